/*
 * Builds the friends strip for one level out of templates and rebuilds it whole at each change.
 * ShowLevel points the shared LeaderBoardManager at the level, draws what it has already and then
 * listens for new scores and for a change of the Facebook connection. MakeRoom works apart from
 * this and only adjusts the surrounding dialog.
 */
#include "social/leaderboards/LeaderBoardGameObject.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/widgets/UprightPlaces.h"
#include "board/config/LocationData.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "social/accounts/FbController.h"
#include "social/accounts/FbHelper.h"
#include "social/leaderboards/LeaderBoardManager.h"
#include "social/leaderboards/LeaderBoardUserBox.h"

COMPONENT(LeaderBoardGameObject, Component)
    .Needs("scroller", &LeaderBoardGameObject::scroller)
    .Needs("userBox", &LeaderBoardGameObject::userBox)
    .Needs("connectElement", &LeaderBoardGameObject::connectElement)
    .Needs("addFriends", &LeaderBoardGameObject::addFriends);

// Friends are compared in the levels of the map.
bool LeaderBoardGameObject::HasBoard(const LocationData& level) {
    return App::Models().leaderBoardManager->enabled && AppConfig::FacebookConnectEnabled() && level.IsOfMap();
}

void LeaderBoardGameObject::ShowLevel(const LocationData& level) {
    bool isShown = HasBoard(level);
    Object().SetActive(isShown);
    // Subscriptions of an earlier level end even if the strip gets hidden now; otherwise each
    // further call would add another redraw per event.
    changes_.End();
    if (!isShown) return;
    LeaderBoardManager& board = *App::Models().leaderBoardManager;
    // Init fills the leaders at once, but nobody here listens yet, so the first drawing is called
    // by hand.
    board.Init(level.Number());
    UpdateLeaderBoardState();
    changes_ += board.OnUpdate.Add(this, [this](const auto&) { UpdateLeaderBoardState(); });
    changes_ += App::Controllers().fbController->OnFBButtonUpdate.Add(this, [this] { UpdateLeaderBoardState(); });
}

// On tablets there is none beside the dialog: it gets smaller and moves down.
void LeaderBoardGameObject::MakeRoom(const LocationData& level) const {
    constexpr float kHighEnough = 1400;
    auto* places = Object().GetInParents<UprightPlaces>(Search::All);
    if (!places) return;
    // Without a board the dialog keeps no special tablet places; with one, only tablets get the
    // higher reference, which makes everything on the canvas smaller.
    if (!HasBoard(level))
        places->tabletPlaces = nullptr;
    else if (UprightPlaces::IsTablet())
        places->Get<CanvasScaler>()->reference.y = kHighEnough;
}

void LeaderBoardGameObject::UpdateLeaderBoardState() const {
    for (SceneObject* old : scroller->content->Children()) {
        old->SetActive(false);  // it is there until the end of this frame
        old->Destroy();
    }
    // The own box is remembered here, as scrolling to it has to wait until all boxes stand.
    SceneObject* own = nullptr;
    for (const Models::LeaderBoardData& leader : App::Models().leaderBoardManager->LeaderData()) {
        SceneObject& box = Add(*userBox);
        box.Get<LeaderBoardUserBox>()->Init(leader);
        if (leader.isYou) own = &box;
    }
    if (App::Controllers().fbController->IsConnected())
        Add(*addFriends).Get<Button>()->OnClick.Add(this, [] { FbHelper::InviteFacebookFriends("FRIENDS_STRIP"); });
    else
        Add(*connectElement);
    // The new boxes need their places before ScrollTo can aim at one of them.
    Layout::Update(scroller->Object());
    if (own) scroller->ScrollTo(*own);
}

SceneObject& LeaderBoardGameObject::Add(const Template& element) const { return element.Copy(&*scroller->content); }
