#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/scene/Event.h"
#include "foundation/types/ActiveData.h"
#include "foundation/types/Award.h"
#include "foundation/types/BoosterType.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/ItemType.h"

// One kind of booster that the player owns, and how its button looks.
class BoosterData {
public:
    static constexpr int OrderLocation = 50;  // of the button while its booster is used on the board

    explicit BoosterData(BoosterType type) : type(type) {}

    const BoosterType type;
    ActiveData<int> count;
    bool isAvailable = false;    // the player has come far enough
    bool isUpper = false;        // the button stands above overlays
    bool isAnimated = false;     // the button draws attention
    bool isSelected = false;     // chosen for the next level, or in use on the board
    bool isTipsBooster = false;  // used because a tip says so
    int buttonSortingOrder = 0;
    Event<> UpdateButtonStateView;  // any of these but the count may have changed

    bool IsPreleveBooster() const;  // chosen before a level; BoostersController uses the others on the board

    // Both save.
    void SubBooster(int number);
    void AddBooster(int number);
    // A tutorial lends one, which isn't saved. It goes with the next use, or back with the end of the tutorial.
    void AddFakeBooster();
    void EndTip();
    int OwnCount() const { return count.Value() - (isLent_ ? 1 : 0); }

    bool CanShowPrelevelBooster(int levelNum) const;  // the level is the one that brings it
    void SetPrelevelBoosterAvailable(int levelNum);
    void SetBoosterAvailable(int levelNum);

    void ToggleSelection();
    void ShowInUse();     // the player chooses where on the board
    void OnDialogHide();  // that is over
    void MoveOnTopByTip(int sortingOrder);
    void SelectByTip(int sortingOrder);

    static int GetBoosterAvailableLevel(BoosterType type);  // 0 for one that no level brings
    // The same as the player hears of it: what is chosen before a level comes only when that one is done.
    static int FirstLevelWith(BoosterType type);
    static const std::vector<ElementType>& BoosterToElements(
        BoosterType type);  // what one chosen before a level puts there
    static std::optional<BoosterType> GetBoosterByItemData(ItemType itemType);
    static bool IsItemBooster(ItemType itemType) { return GetBoosterByItemData(itemType).has_value(); }

    static const std::vector<BoosterType>& OfPlayers();  // no other kind can be owned
    // Whatever reads items from outside leaves out the boosters that players can't own, with a warning.
    static bool IsForPlayers(ItemType itemType);
    static void KeepThoseForPlayers(std::vector<Award>& awards);

private:
    void RaiseButton(int sortingOrder);

    bool isLent_ = false;
};
