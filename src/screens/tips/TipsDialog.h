#pragma once

#include <memory>

#include "engine/base/Vec.h"
#include "foundation/types/BoosterType.h"
#include "views/BaseDialog.h"

class ABTestObjects;
class BoosterData;
class TextTranslator;
class TipsFigure;
class TipsHandManager;
class TipsShadowMaker;
struct OneElementalTip;

// A step of a level's tutorial, over the running level: the lark says what to do, and a hand shows it. It is closed by
// the move that it asks for, by a tap, by the booster that it presents, or by skipping the tutorial.
class TipsDialog : public DataContextDialog<std::shared_ptr<OneElementalTip>> {
public:
    // From templates.
    Ref<SceneObject> container;  // of the shadow; what the step shows are its siblings
    Ref<::Canvas> textContainer;
    Ref<TextTranslator> tipsText;
    Ref<TipsFigure> dearRectTransform;
    Ref<ABTestObjects> abTestObjects;

    void CloseByTap();  // and goes on with the next step

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnStart() override;
    void OnShowEnd() override;
    void OnHideBegin() override;
    void OnDestroy() override;

private:
    Routine Build();
    Routine LayOut();
    void TakeScreenScale() const;
    void PutOnTop(SceneObject& object) const;
    void ShowSkip() const;
    void ShowTapToContinue() const;
    float TapTextHeight() const;  // of its middle, from the lower edge
    void ShowHint() const;
    void ShowText() const;
    Vec2 TextPosition(int row) const;
    Vec2 UprightTextPosition() const;
    void PresentBooster();
    void OnUseBooster(BoosterType type);
    void OnSelectBooster();
    void Skip();

    Ref<TipsShadowMaker> shadow_;
    Ref<TipsHandManager> handMan_;
    std::shared_ptr<BoosterData> tipBooster_;
    bool keepsBooster_ = false;  // for the next step, or because it was used
    Subscriptions boosterEvents_;
};
