/*
 * Shows the ranking of one event as a scrolling list, counts down its time and lets the player's
 * row climb to a better place. The player's row exists twice: playerInner_ keeps the place in the
 * list unseen, and player_ is the visible copy that follows it. OnInitialize builds the rows
 * before it starts ShowPlayer, and OnFrame drives the timer. With contextData.withReward it is the
 * final ranking, and closing it claims the result; without, it closes itself once the result is
 * there.
 */
#include "social/competition/CompetitionDialog.h"

#include <algorithm>
#include <utility>

#include "app/App.h"
#include "data/AppSoundsConfig.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Template.h"
#include "engine/skeleton/Armature.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "foundation/localisation/Language.h"
#include "foundation/localisation/TextTranslator.h"
#include "foundation/sound/TableSounds.h"
#include "screens/map/DialogRelay.h"
#include "social/competition/CompetitionLeaderItem.h"
#include "social/competition/CompetitionManager.h"
#include "social/competition/CompetitionRewardDialog.h"
#include "social/competition/CompetitionTimer.h"
#include "views/UIManager.h"

COMPONENT(CompetitionDialog, BaseView)
    .Needs("closeButton", &CompetitionDialog::closeButton)
    .Needs("multiplierButton", &CompetitionDialog::multiplierButton)
    .Needs("leaguesButton", &CompetitionDialog::leaguesButton)
    .Needs("timer", &CompetitionDialog::timer)
    .Needs("timerText", &CompetitionDialog::timerText)
    .Needs("ended", &CompetitionDialog::ended)
    .Needs("itemTemplate", &CompetitionDialog::itemTemplate)
    .Needs("scroll", &CompetitionDialog::scroll)
    .Needs("pinned", &CompetitionDialog::pinned)
    .Needs("figure", &CompetitionDialog::figure)
    .Needs("confetti", &CompetitionDialog::confetti)
    .Needs("elements", &CompetitionDialog::elements)
    .Needs("multiplierText", &CompetitionDialog::multiplierText)
    .Needs("leaguesTitleGo", &CompetitionDialog::leaguesTitleGo)
    .Needs("leaguesTitleText", &CompetitionDialog::leaguesTitleText)
    .Needs("leagueSprites", &CompetitionDialog::leagueSprites)
    .Needs("leagueNow", &CompetitionDialog::leagueNow)
    .Needs("leagueNext", &CompetitionDialog::leagueNext);

namespace {

constexpr float kRowSwollen = 1.05f;
constexpr float kRowSwell = 0.5f;
constexpr float kTravel = 2;

// The index outlives the dialogs, so it is put back to -1 on a reset, or the next dialog could
// show a climb from an old place.
const bool kPreviousIndexReset = FrameLoop::OnReset([] { CompetitionDialog::PreviousPlayerIndex = -1; });

}  // namespace

void CompetitionDialog::OnWake() {
    AddController(*closeButton, [this] { Close(); });
    AddController(*multiplierButton,
                  [this] { LeaveFor([] { App::CompetitionManager()->ShowMultiplierInfoDialog(); }); });
    AddController(*leaguesButton, [this] { LeaveFor([] { App::CompetitionManager()->ShowLeaguesDialog(); }); });
}

// Only remembers what comes next; OnHideBegin starts it. The first button pressed wins.
void CompetitionDialog::LeaveFor(std::function<void()> next) {
    if (IsClosing()) return;
    onCloseAction_ = std::move(next);
    Close();
}

void CompetitionDialog::OnInitialize() {
    ShowLeague();
    AddRows();
    CompetitionElement(contextData.data.element).ShowIn(*elements);
    multiplierText->text = Language::Fill("x{0}", {App::CompetitionManager()->CurrentMultiplier()});
    timer->SetActive(true);
    ended->SetActive(false);
    // Needs ended to be inactive, set just above, or it returns at once. For an event that is
    // already over it switches the view before the first frame.
    UpdateTimer();
    Start(ShowPlayer());
}

void CompetitionDialog::ShowLeague() {
    int highest = static_cast<int>(leagueSprites.size());
    for (size_t i = 0; i < leaguesTitleGo.size(); ++i)
        leaguesTitleGo[i]->SetActive(static_cast<int>(i) + 1 == contextData.league);
    leaguesTitleText->originText = "competition_league_name" + std::to_string(contextData.league);
    leaguesTitleText->ApplyTranslations();
    // Leagues count from 1 and pictures from 0. The clamp keeps an unexpected league within the
    // list: with six pictures, league 7 shows the sixth.
    leagueNow->picture = leagueSprites[static_cast<size_t>(std::clamp(contextData.league, 1, highest) - 1)];
    // The highest league has no next picture, and the image is hidden then.
    leagueNext->picture = GetLeagueSprite(1);
    leagueNext->Object().SetActive(leagueNext->picture != nullptr);
}

void CompetitionDialog::AddRows() {
    for (const CompetitionPlaceItem& item : contextData.items) {
        CompetitionLeaderItem& row = AddRow(item, *scroll->content);
        items_.emplace_back(row);
        if (row.IsLocalPlayer()) playerInner_ = row;
    }
    // The player may be missing from the ranking. Both references stay empty then, and the later
    // steps test for that.
    if (!playerInner_) return;
    player_ = AddRow(playerInner_->Item(), *pinned);
    player_->group->interactable = player_->group->blocksTouches = false;  // the list below can be dragged
    // Invisible but not inactive, so the row still takes up its place in the list.
    playerInner_->group->alpha = 0;
}

CompetitionLeaderItem& CompetitionDialog::AddRow(const CompetitionPlaceItem& item, SceneObject& parent) {
    const auto& settings = App::CompetitionManager()->ParseConfig();
    const auto* league = settings ? settings->League(contextData.league) : nullptr;
    // ChangeAt counts places from 1. With an upgradePlace of 3, index 2 still goes up and index 3
    // doesn't. Without settings no change is shown.
    int change = league ? league->ChangeAt(item.index + 1) : 0;
    auto& row = *itemTemplate->Copy(&parent).Get<CompetitionLeaderItem>();
    row.Init(item, {.element = CompetitionElement(contextData.data.element).Picture(),
                    .league = GetLeagueSprite(change),
                    .leagueState = change});
    return row;
}

// Takes a change of league, not a league. From league 3, a change of 1 gives index 3, the picture
// of league 4, and -1 gives index 1, that of league 2. No change, or a league beyond the list,
// gives none.
PicturePtr CompetitionDialog::GetLeagueSprite(int leagueState) const {
    int next = contextData.league + leagueState - 1;
    bool isThere = leagueState != 0 && next >= 0 && next < static_cast<int>(leagueSprites.size());
    return isThere ? leagueSprites[static_cast<size_t>(next)] : nullptr;
}

void CompetitionDialog::OnShowEnd() {
    DataContextDialog::OnShowEnd();
    isShowed_ = true;
}

void CompetitionDialog::OnFrame() {
    DataContextDialog::OnFrame();
    UpdateTimer();
    GiveWayToResult();
}

void CompetitionDialog::UpdateTimer() {
    // The active label also serves as the mark that the switch is done. Without this test the
    // result would be asked for again in every frame after the end.
    if (ended->ActiveSelf()) return;
    timerText->text = CompetitionTimeLeft(contextData.data.endDate);
    if (!timerText->text.empty()) return;
    timer->SetActive(false);
    ended->SetActive(true);
    multiplierButton->Object().SetActive(false);
    leaguesButton->Object().SetActive(false);
    if (!contextData.withReward) App::CompetitionManager()->CheckUpdatedResultForEvent();
}

// Others may have won points until the very end. The final ranking waits to open when this one has closed.
void CompetitionDialog::GiveWayToResult() {
    const CompetitionManager& competition = *App::CompetitionManager();
    // A result alone isn't enough; the last update must have succeeded too. Repeated calls in
    // later frames do no harm, as Close ignores them while closing.
    if (!contextData.withReward && competition.HasResultOf(contextData.data.eventId) && competition.UpdateSuccess())
        Close();
}

void CompetitionDialog::OnLateFrame() { PinPlayer(); }

// The visible row takes its position from the hidden one, so whatever moves that one, scrolling or
// the climb, moves both.
void CompetitionDialog::PinPlayer() const {
    if (player_ && playerInner_) player_->Place().SetPosition(scroll->PlaceInView(playerInner_->Object()));
}

void CompetitionDialog::CenterPlayer() const {
    // The rows may have just been added or reordered, so they are laid out before one is scrolled
    // to.
    Layout::Update(scroll->Object());
    scroll->ScrollTo(playerInner_->Object());
}

// Remembers the index for the next opening and shows the climb since the last one. From 7 to 4,
// the row is first put back to 7, and MoveToPlace takes it up to 4 once the dialog is fully open.
Routine CompetitionDialog::ShowPlayer() {
    if (!playerInner_) co_return;
    int index = playerInner_->Item().index;
    int previous = std::exchange(PreviousPlayerIndex, index);
    SceneObject& row = playerInner_->Object();
    // Read before the row is put back to its old place, since it is where the climb has to end.
    int target = row.SiblingIndex();
    // Neither -1, for no earlier place, nor 0, the top, leaves anything to climb from.
    bool hasClimbed = previous > 0 && index < previous;
    if (hasClimbed) row.SetSiblingIndex(std::clamp(previous, 0, static_cast<int>(items_.size()) - 1));
    CenterPlayer();
    co_yield NextFrame{};
    CenterPlayer();
    if (!hasClimbed) co_return;
    co_yield Until{[this] { return isShowed_; }};
    co_yield MoveToPlace(row.SiblingIndex(), target);
}

void CompetitionDialog::SetLayoutOn(bool on) const {
    scroll->content->Get<LineLayout>()->SetEnabled(on);
    scroll->content->Get<FitToContent>()->SetEnabled(on);
}

// The rows between make room, each by one place.
Routine CompetitionDialog::MoveToPlace(int indexFrom, int indexTo) {
    Transform& row = playerInner_->Place();
    SetLayoutOn(false);
    PlaySound(&UISounds::leaderboardClimb);
    // Swells the pinned copy, as the row in the list can't be seen.
    co_yield Tween::Scale(player_->Place(), kRowSwollen, kRowSwell);
    const auto& rows = scroll->content->Children();
    Vec2 target = rows[static_cast<size_t>(indexTo)]->transform.AnchoredPosition();
    // Down is negative. Rows 100 high with a spacing of 10 move by -110 each.
    Vec2 step(0, -row.Size().y - scroll->content->Get<LineLayout>()->spacing);
    // From 7 to 4, the rows 4, 5 and 6 go down by one, and the player's row takes the spot that
    // row 4 had.
    for (int i = indexTo; i < indexFrom; ++i) {
        Transform& other = rows[static_cast<size_t>(i)]->transform;
        Tween::MoveAnchored(other, other.AnchoredPosition() + step, kTravel).SetEase(Ease::InOutSine);
    }
    Tween travel = Tween::MoveAnchored(row, target, kTravel).SetEase(Ease::InOutSine);
    travel.OnStep([this] { scroll->ScrollTo(playerInner_->Object()); });
    co_yield travel;
    figure->Play(ANIM_JUMP_NAME, 1);
    figure->Queue(ANIM_IDLE_NAME);
    confetti->SetActive(true);
    co_yield Tween::Scale(player_->Place(), 1, kRowSwell).SetEase(Ease::OutBack);
    // Has to come before the layout is switched on again, which would otherwise set the rows back
    // in their old order.
    row.Object().SetSiblingIndex(indexTo);
    SetLayoutOn(true);
}

void CompetitionDialog::Close() {
    // Also keeps Claim from running twice for one dialog.
    if (IsClosing()) return;
    DataContextDialog::Close();
    if (contextData.withReward && App::CompetitionManager()->HasResultOf(contextData.data.eventId)) Claim();
}

// The result counts as claimed in every case, also without a prize.
void CompetitionDialog::Claim() {
    const CompetitionPlaceItem* own = playerInner_ ? &playerInner_->Item() : nullptr;
    // A prize needs points: a player with none collected gets nothing, even at a prize place.
    const CompetitionConfig::Reward* prize =
        own && own->collected > 0 ? contextData.data.RewardFor(contextData.league, own->index) : nullptr;
    // The dialog is told the place from 1 and ClaimReward the index from 0, so index 2 is shown as
    // 3. An index of -1 stands for a player who isn't in the ranking.
    if (prize) UIManager::OpenDialog<CompetitionRewardDialog>()->Show(own->index + 1, *prize);
    App::CompetitionManager()->ClaimReward(own ? own->index : -1, prize);
}

void CompetitionDialog::OnHideBegin() {
    DataContextDialog::OnHideBegin();
    // Empty when the dialog was closed by its close button or gave way to the result; nothing
    // follows from here then.
    if (onCloseAction_) DialogRelay::Lead(*this, onCloseAction_);
}
