/*
 * Plays the flight of the lights from the wreath to their points on the board. The wreath grows in
 * the middle and stands for a moment, then SendAll starts a flight for each light that has a point
 * and lets the wreath shrink. All of them share the counter flights_, and whichever ends last
 * closes the dialog. OnBlow tells the owner of each landing.
 */
#include "events/lights/XmasLightsLocationBoostersDialog.h"

#include "app/App.h"
#include "board/grid/GridPositioner.h"
#include "effects/view/ViewGroup.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Sequence.h"
#include "events/lights/XmasLightsWreath.h"
#include "rules/level/Location.h"

COMPONENT(XmasLightsLocationBoostersDialog, BaseDialog)
    .Needs("wreath", &XmasLightsLocationBoostersDialog::wreath)
    .Needs("boosters", &XmasLightsLocationBoostersDialog::boosters);

namespace {

constexpr float kWreathSeconds = 0.9f;
constexpr float kWreathGoesSeconds = 0.25f;
constexpr float kPauseBetween = 0.2f;
constexpr float kFlightSeconds = 1.25f;
constexpr float kLandingSeconds = 0.1f;
constexpr float kHighest = 2.5f;  // as large as it gets on its way
constexpr float kTurn = 270;

const GridPositioner& Board() { return *App::Location()->view->gridPositioner; }

}  // namespace

void XmasLightsLocationBoostersDialog::OnInitialize() {
    wreath->Place().SetPosition(Board().GlobalCenter());
    wreath->Show(contextData.winsCount);
    // Hidden until Send has put them at the place of their light.
    for (const auto& booster : boosters) booster->SetActive(false);
}

void XmasLightsLocationBoostersDialog::OnShowEnd() {
    DataContextDialog::OnShowEnd();
    wreath->Place().SetLocalScale(0);
    Tween::Scale(wreath->Place(), 1, kWreathSeconds / 2).SetEase(Ease::OutBack);
    // An empty tween as a timer: the wreath has grown after 0.45 seconds and stands until 0.9.
    Tween::Run(*this, kWreathSeconds, [](float) {}).OnComplete([this] { SendAll(); });
}

void XmasLightsLocationBoostersDialog::SendAll() {
    // Counted even if no light flies, so that OnLanded still comes and closes the dialog.
    ++flights_;  // the wreath, which goes as well
    // A negative count has to become 0 before the cast, or it would turn into a huge size_t. The
    // smallest of the three keeps both lists in range.
    size_t count =
        std::min({static_cast<size_t>(std::max(contextData.winsCount, 0)), contextData.points.size(), boosters.size()});
    for (size_t i = 0; i < count; ++i)
        if (contextData.points[i]) Send(i, *contextData.points[i]);
    wreath->Show(0);
    Tween::Scale(wreath->Place(), 0, kWreathGoesSeconds).SetEase(Ease::InBack).OnComplete([this] { OnLanded(); });
}

// Its time runs ever faster, and with it the landing.
void XmasLightsLocationBoostersDialog::Send(size_t number, Point point) {
    ++flights_;
    Transform& booster = boosters[number]->transform;
    booster.SetPosition(wreath->LightPosition(number));
    boosters[number]->SetActive(true);
    Vec3 target = Board().PointToGlobalPos(point);
    // The third light, number 2, starts 0.4 seconds after the first.
    float start = static_cast<float>(number) * kPauseBetween;
    float size = booster.LocalScale().x;
    // Turns one way left of the centre and the other way right of it.
    float turn = target.x < Board().GlobalCenter().x ? -kTurn : kTurn;

    Sequence flight = Sequence::Create();
    flight.SetOwner(*this);
    flight.Insert(start, Tween::Move(booster, target, kFlightSeconds).SetEase(Ease::InOutQuad));
    flight.Insert(start, Tween::RotateBy(booster, {0, 0, turn}, kFlightSeconds).SetEase(Ease::InOutQuad));
    // Later lights grow less: number 0 reaches 2.5 times its size, number 2 only 2.5 - 0.4 = 2.1
    // times.
    flight.Insert(start, Tween::Scale(booster, size * (kHighest - start), kFlightSeconds / 2).SetEase(Ease::InOutQuad));
    flight.Insert(start + kFlightSeconds / 2, Tween::Scale(booster, size, kFlightSeconds / 2).SetEase(Ease::InOutQuad));
    flight.Insert(start + kFlightSeconds, Tween::Scale(booster, 0, kLandingSeconds));
    // Placed inside the sequence, so that the easing of the whole moves it along with the arrival.
    flight.Insert(start + kFlightSeconds, [this, number] { contextData.OnBlow(static_cast<int>(number)); });
    flight.SetEase(Ease::InQuad).OnComplete([this] { OnLanded(); });
}

void XmasLightsLocationBoostersDialog::OnLanded() {
    if (--flights_ == 0) ForceClose();
}
