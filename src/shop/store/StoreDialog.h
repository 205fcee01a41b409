#pragma once

#include <memory>
#include <string>
#include <vector>

#include "foundation/types/StatisticLogLocations.h"
#include "views/BaseDialog.h"

class CanvasGroup;
class ClipPlayer;
class CommonPackItem;
class ColumnLayout;
class DialogOverlay;
class FeedingStorePart;
class GridLayout;
class PurchaseItem;
class RowLayout;
class ScrollView;
class SpecialOffers;
class StoreData;

// The shop: a market stall. At first its shelf has a few packs that suit the player, and what is on offer; a button
// brings the others.
class StoreDialog : public DataContextDialog<std::shared_ptr<StoreData>> {
public:
    Ref<Button> closeButton;
    Ref<Button> expandButton;
    Ref<SceneObject> expandPanel;
    std::vector<Ref<PurchaseItem>> items;  // one for each pack of diamonds
    std::vector<Ref<CommonPackItem>> commonPacks;
    Ref<SpecialOffers> specialOffers;
    Ref<FeedingStorePart> feedingStorePart;  // hidden until ShowFeeding
    Ref<SceneObject> testPushSalesPanel;
    Ref<SceneObject> noAdsBadge;
    Ref<ScrollView> scrollView;
    Ref<DialogOverlay> dialogOverlay;

    Ref<SceneObject> panel;     // the stall
    Ref<CanvasGroup> buttons;   // all that are on it
    Ref<SceneObject> placings;  // of the stall's parts: Wide, WideOffer, Upright, UprightOffer
    Ref<GridLayout> commonGrid;
    Ref<GridLayout> diamondsGrid;
    Ref<RowLayout> row;        // how the two stand beside each other
    Ref<ColumnLayout> column;  // or one below the other

    void ShowFeeding(bool isOn);  // also in a shop that is open already

    // For animations that play in the shop.
    void SetActiveAllButtons(bool active);
    void SetActiveScrollView(bool active);

    void Close() override;

protected:
    void OnWake() override;
    void OnFrame() override;
    void OnInitialize() override;
    void OnShowBegin() override;
    void OnShowEnd() override;
    void OnHideEnd() override;
    void OnViewActive(bool active) override;
    void OnBackButton() override;

private:
    struct Arrangement {
        bool isUpright = false;
        bool hasOffer = false;
        bool isExpanded = false;
        float scale = 0;
        bool operator==(const Arrangement&) const = default;
    };

    bool IsFeeding() const;
    void ShowBestPacks();
    void ShowAllPacks();
    void Arrange();
    void ArrangePacks(bool inColumn);
    std::vector<Ref<ClipPlayer>> ShownParts() const;
    Routine Open();
    void ExpandStore();
    Routine Expand();
    void UpdateNoAdsBadge();
    void OnPurchaseSuccess(const std::string& productId);

    StatisticLogLocations openedFrom_ = StatisticLogLocations::NONE;
    bool isOpening_ = true;  // it can't be closed yet
    bool isExpanded_ = false;
    Arrangement arrangement_;
    Subscriptions purchases_;
};
