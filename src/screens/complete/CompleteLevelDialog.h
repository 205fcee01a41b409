#pragma once

#include <memory>
#include <string>

#include "engine/scene/Event.h"
#include "engine/scene/Routine.h"
#include "views/BaseDialog.h"

class Armature;
class Canvas;
class CanvasGroup;
class CompleteInfoPanel;
class FireworksAnimation;
class LeaderBoardGameObject;
class ParticleSystem;
struct CompleteLevelData;

// A won level: the lark cheers, stars and score are counted, and one button leads back to the map.
class CompleteLevelDialog : public DataContextDialog<std::shared_ptr<CompleteLevelData>> {
public:
    Ref<Button> closeButton;  // comes when the lark has jumped
    Ref<CompleteInfoPanel> infoPanel;
    Ref<CanvasGroup> canvasGroup;
    float fadeDuration = 0.5f;
    Ref<FireworksAnimation> fireworks;
    Ref<ParticleSystem> vfxParticles;
    int vfxPatriclesOrderOffset = -1;  // these three: as seen from the dialog's own order
    Ref<::Canvas> canvasStar;
    int canvasStartOrderOffset = 3;
    Ref<Armature> characterAnimation;
    int characterCanvasOffset = 2;
    Ref<LeaderBoardGameObject> leaderBoard;

    void Close() override { GoToLevelMap(); }
    void FadeOut();  // makes room for the gift of an event

protected:
    void OnWake() override;
    void OnStart() override;
    void OnInitialize() override;
    void OnShowBegin() override;
    void OnShowEnd() override;
    void OnBackButton() override;

private:
    void OnDialogChanged(const std::string& name) const;
    Routine Jump();
    void GoToLevelMap();
    bool ShowLevelMapScreen() const;  // not while another screen is coming

    bool isLeaving_ = false;
};
