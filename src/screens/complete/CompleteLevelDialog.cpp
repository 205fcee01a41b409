/*
 * Runs the dialog of a won level from its entrance to the way back. The context data fills the
 * info panel and the leaderboard first; when the dialog stands, the fireworks start, and the close
 * button appears after the character's jump. The close button, Close and the back button lead to
 * GoToLevelMap, where isLeaving_ keeps a second press from starting another change of screen.
 */
#include "screens/complete/CompleteLevelDialog.h"

#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/InitialStepController.h"
#include "board/config/LocationData.h"
#include "data/AppSoundsConfig.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/scene/ComponentType.h"
#include "engine/skeleton/Armature.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "events/GameEventsPanelDialog.h"
#include "foundation/sound/TableSounds.h"
#include "rules/level/CompleteLevelData.h"
#include "rules/level/LevelHost.h"
#include "screens/complete/LevelInfoPanels.h"
#include "screens/loader/LoaderScreens.h"
#include "social/leaderboards/LeaderBoardGameObject.h"
#include "views/UIManager.h"
#include "views/animated/CanvasExtension.h"
#include "views/animated/FireworksAnimation.h"

COMPONENT(CompleteLevelDialog, BaseDialog)
    .Needs("closeButton", &CompleteLevelDialog::closeButton)
    .Needs("infoPanel", &CompleteLevelDialog::infoPanel)
    .Needs("canvasGroup", &CompleteLevelDialog::canvasGroup)
    .Field("fadeDuration", &CompleteLevelDialog::fadeDuration)
    .Needs("fireworks", &CompleteLevelDialog::fireworks)
    .Needs("vfxParticles", &CompleteLevelDialog::vfxParticles)
    .Field("vfxPatriclesOrderOffset", &CompleteLevelDialog::vfxPatriclesOrderOffset)
    .Needs("canvasStar", &CompleteLevelDialog::canvasStar)
    .Field("canvasStartOrderOffset", &CompleteLevelDialog::canvasStartOrderOffset)
    .Needs("characterAnimation", &CompleteLevelDialog::characterAnimation)
    .Field("characterCanvasOffset", &CompleteLevelDialog::characterCanvasOffset)
    .Needs("leaderBoard", &CompleteLevelDialog::leaderBoard);

namespace {

constexpr const char* kIdle = "Idle";
constexpr const char* kJump = "Jump";

}  // namespace

void CompleteLevelDialog::OnWake() {
    AddController(*closeButton, [this] { GoToLevelMap(); });
    closeButton->Object().SetActive(false);
    fireworks->SetActive(false);
    // A canvas of its own lets the character be sorted apart from the dialog. OnStart and
    // OnDialogChanged fetch it without a check, so it must be there from the beginning.
    characterAnimation->Object().GetOrAdd<::Canvas>();
    UIManager::DialogManager().DialogChanged.Add(this, [this](const std::string& name) { OnDialogChanged(name); });
}

// The orders are relative to the dialog's canvas. With the default offsets and a dialog at order
// 10, the particles get 9, the character 12 and the star 13.
void CompleteLevelDialog::OnStart() {
    const ::Canvas& canvas = *Canvas();
    vfxParticles->SetLayer(canvas.Layer());
    vfxParticles->SetOrder(canvas.Order() + vfxPatriclesOrderOffset);
    CanvasExtension::UpdateOrder(*characterAnimation->Get<::Canvas>(), canvas.Layer(),
                                 canvas.Order() + characterCanvasOffset);
    CanvasExtension::UpdateOrder(*canvasStar, canvas.Layer(), canvas.Order() + canvasStartOrderOffset);
}

// The lark stands in front of what an event gives for the level.
void CompleteLevelDialog::OnDialogChanged(const std::string& name) const {
    if (name != "IceSculptureGiftDialog" && name != "LevelUpGiftDialog") return;
    // The gift's canvas is taken from the top dialog, so this relies on the gift being on top
    // already when DialogChanged comes. A gift at order 20 puts the character at 21.
    const ::Canvas& gift = *UIManager::DialogManager().TopDialog()->Canvas();
    Log::Info("[CompleteLevelDialog] DialogManagerOnDialogChanged {} {} {}", name, gift.Order(),
              EnumName(gift.Layer()));
    characterAnimation->Get<::Canvas>()->SetOrder(gift.Order() + 1);
}

void CompleteLevelDialog::OnInitialize() {
    infoPanel->Initialize(contextData);
    leaderBoard->MakeRoom(*contextData->location);
}

void CompleteLevelDialog::OnShowBegin() {
    DataContextDialog::OnShowBegin();
    characterAnimation->Play(kIdle, 1);
    PlayAnyOf(&UISounds::santaSounds);
}

void CompleteLevelDialog::OnShowEnd() {
    DataContextDialog::OnShowEnd();
    fireworks->SetActive(true);
    leaderBoard->ShowLevel(*contextData->location);
    Start(Jump());
}

// Waits in real seconds for exactly the length of the jump; the queued idle animation takes over
// as the button comes.
Routine CompleteLevelDialog::Jump() {
    characterAnimation->Play(kJump, 1);
    characterAnimation->Queue(kIdle, 0);
    co_yield RealSeconds{characterAnimation->Duration(kJump)};
    closeButton->Object().SetActive(true);
}

// A gift that waits comes first.
void CompleteLevelDialog::OnBackButton() {
    // The cast gives null for any other dialog on top, and then the back button leaves the level.
    auto* events = dynamic_cast<GameEventsPanelDialog*>(UIManager::DialogManager().TopDialog());
    if (events)
        events->ClickBlocker();
    else
        GoToLevelMap();
}

void CompleteLevelDialog::GoToLevelMap() {
    // The flag is set before the change of screen begins, so a call that comes in during it
    // returns here.
    if (std::exchange(isLeaving_, true)) return;
    // If the change was refused, the flag falls back to false and the player can press again.
    // Without this the dialog would stay shut to every later try.
    isLeaving_ = ShowLevelMapScreen();
    if (isLeaving_ && contextData->location->IsOfMap())
        App::Controllers().initialStepController->OnLevelCompleteDialogShown(contextData->location->Number());
}

// Tells whether leaving has really begun. It is false while another screen is coming or when no
// loader was given; a level from the editor returns there instead of to the map.
bool CompleteLevelDialog::ShowLevelMapScreen() const {
    if (UIManager::IsChangingScreen()) return false;
    if (contextData->location->isEditor) {
        LevelHost::Current().GoToEditor(contextData->location);
        return true;
    }
    auto* loader = UIManager::ChangeScreen<LevelsMapLoaderScreen>();
    if (loader) loader->Initialize({.showAds = true, .loadedFromLevel = true});
    return loader;
}

void CompleteLevelDialog::FadeOut() {
    // The particles vanish at once, while the fireworks stay on until the fade is over. The fade
    // runs in real time, so a paused or slowed game doesn't hold it up.
    vfxParticles->Object().SetActive(false);
    Tween::Fade(*canvasGroup, 0, fadeDuration).InRealTime().OnComplete([this] { fireworks->SetActive(false); });
}
