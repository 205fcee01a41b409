#pragma once

#include <functional>
#include <string>

#include "engine/draw/Renderer.h"
#include "foundation/types/BoosterType.h"
#include "foundation/types/Point.h"
#include "views/BaseDialog.h"

class TextTranslator;

// The player chooses where a booster is used. Everything but the board and the booster's button is dimmed: the level's
// screen goes behind the board for that time, and this just in front of it.
class UseBoosterDialog : public BaseDialog {
public:
    Ref<TextTranslator> nameText;
    Ref<TextTranslator> descriptionText;
    int bottomSortingOrder = -9;  // of this dialog, behind the board

    void SetCloseAction(std::function<void()> action) { onCloseAction_ = std::move(action); }
    void Explain(const std::string& name, const std::string& description) const;  // keys of texts
    using BaseDialog::Close;
    void Close() override;

protected:
    void OnShowBegin() override;
    void OnHideBegin() override;
    void OnHideEnd() override;
    void OnBackButton() override {}

private:
    void OnBoosterUsed(Point point, BoosterType type);
    void LowerLevelScreen();
    void RunCloseAction();

    std::function<void()> onCloseAction_;
    int oldLocScreenOrder_ = 0;
    SortingLayer oldLocScreenLayer_ = SortingLayer::UI;
    Ref<BaseView> screen_;
    Subscriptions boosterUse_;
};
