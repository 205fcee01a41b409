/*
 * Keeps the list of parasite areas in step with the board and lets them grow. Play starts with one
 * area for each joined group. At the end of a cycle undamaged areas choose a cell and a queued
 * command creates the parasites, after which Merge unites areas that have met. Each removed
 * parasite comes in through OnRemoved and may shrink, delete or split its area.
 */
#include "rules/parasite/ParasiteController.h"

#include <algorithm>

#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "board/pieces/Frame.h"
#include "engine/base/Log.h"
#include "foundation/utils/LoggerExtensions.h"
#include "rules/level/Location.h"
#include "rules/level/TipsLocationController.h"
#include "rules/parasite/CreateParasites.h"
#include "rules/parasite/Parasite.h"
#include "rules/turn/EventBus.h"
#include "rules/turn/StepQueue.h"

namespace {

template <class... Args>
void LogOfParasites(const ParasiteController& writer, fmt::format_string<Args...> text, Args&&... args) {
    Log::Write(LogKind::Info, LoggerExtensions::LogFormat(fmt::format(text, std::forward<Args>(args)...), writer));
}

void RemoveEqual(std::vector<ParasiteArea>& areas, const ParasiteArea& area) {
    // Areas are compared by their cells, not by identity, and at most one is removed.
    auto found = std::ranges::find(areas, area);
    if (found != areas.end()) areas.erase(found);
}

}  // namespace

void ParasiteController::OnBeginPlay() {
    LocController::OnBeginPlay();
    infectedAreas_.clear();
    for (const Ref<Element>& piece : Loc().grid->GetAllElementsOnLayer(Layer::Match)) {
        if (piece->type != ElementType::Parasite) continue;
        // Joined already took in the whole group at its first parasite, so the others of that
        // group are passed over.
        auto holds = [&](const ParasiteArea& area) { return area.ContainNode(piece->point); };
        if (std::ranges::none_of(infectedAreas_, holds)) infectedAreas_.push_back(ParasiteArea::Joined(piece->point));
    }
    kills_ = Parasite::OnRemoved.Add(this, [this](Element& parasite) { OnParasiteKill(parasite); });
    LogOfParasites(*this, "OnBeginPlay infectedCells count: {}", infectedAreas_.size());
}

void ParasiteController::OnEndPlay() {
    LocController::OnEndPlay();
    // OnRemoved is static and outlives the level, so the subscription has to end with play.
    kills_.End();
    LogOfParasites(*this, "OnEndPlay infectedCells count: {}", infectedAreas_.size());
}

void ParasiteController::OnCycleEnd() {
    if (Loc().State() != LocState::Play) return;
    // While tips are present, the first cycle end that gets here still passes and clears
    // firstTime_; later ones are skipped until the tips are gone.
    bool tutorial = Loc().eventBus->Contains<TipsLocationController>() && !firstTime_;
    if (!tutorial) firstTime_ = false;
    if (infectedAreas_.empty()) return;
    if (tutorial) {
        LogOfParasites(*this, "Skip turn, because of tutorial");
        return;
    }
    LogOfParasites(*this, "OnCycleEnd start, infectedCells count: {}", infectedAreas_.size());

    std::vector<Growth> grown;
    std::vector<Point> points;
    for (ParasiteArea& area : infectedAreas_) {
        // Reads and clears the flag in one step, so a damaged area misses one cycle end and can
        // grow at the next. New areas start out damaged and therefore sit out their first one too.
        if (std::exchange(area.damaged, false)) continue;
        auto point = area.GetRandomOutElement();
        if (!point) continue;
        // The cell joins the area before its parasite stands. The copy made next includes it,
        // which lets Merge find this area again by its cells.
        area.AddNewNode(*point);
        grown.push_back({*point, area});
        points.push_back(*point);
    }
    LogOfParasites(*this, "OnCycleEnd end, {} points to create", points.size());
    if (points.empty()) return;
    // The queue may run this after the controller is gone, so the reference is checked first.
    auto merge = [self = Ref(this), grown] {
        if (self) self->Merge(grown);
    };
    Loc().queue->Add(std::make_shared<CreateFewParasitesCommand>(points, merge), StepQueuePriority::Late);
}

void ParasiteController::Merge(const std::vector<Growth>& grown) {
    std::vector<ParasiteArea> fresh;
    for (const Growth& one : grown) fresh.push_back(ParasiteArea::Joined(one.point));
    int combined = 0;
    for (size_t i = 0; i < grown.size(); ++i)
        for (size_t k = i + 1; k < grown.size(); ++k) {
            // Two areas have met when the groups around their new cells are equal. If {A, B} and
            // {C, D} touch through B and C, both give {A, B, C, D}: the two old areas go and the
            // joint one is added once.
            if (!(fresh[i] == fresh[k])) continue;
            RemoveEqual(infectedAreas_, grown[i].area);
            RemoveEqual(infectedAreas_, grown[k].area);
            if (std::ranges::find(infectedAreas_, fresh[i]) == infectedAreas_.end()) {
                // Overrides the default, so a merged area can grow at the very next cycle end.
                fresh[i].damaged = false;
                infectedAreas_.push_back(fresh[i]);
            }
            // Counts pairs, not areas: three areas that become one add three.
            ++combined;
        }
    LogOfParasites(*this, "OnCycleEnd end, created new parasites count: {}, area combined: {}", grown.size(), combined);
}

void ParasiteController::OnParasiteKill(Element& parasite) {
    if (parasite.frame) parasite.frame->UpdateFrame();
    Point point = parasite.point;
    auto area = std::ranges::find_if(infectedAreas_, [&](const ParasiteArea& one) { return one.ContainNode(point); });
    if (area == infectedAreas_.end()) return;

    std::vector<Point> neighbours = ParasiteArea::ParasitesBeside(point);
    area->damaged = true;
    area->RemoveNode(point);
    // The last parasite of an area takes the area with it, and no neighbours are left to check.
    if (area->Nodes().empty()) {
        infectedAreas_.erase(area);
        LogOfParasites(*this, "OnParasiteKill destroyed this area, left area count: {}", infectedAreas_.size());
        return;
    }
    for (Point neighbour : neighbours)
        if (const auto& frame = (*Loc().grid)[neighbour]->frame) frame->UpdateFrame();

    // Only the neighbours of the lost cell can have been parted, so the search starts from them.
    // When A B C loses B, A and C give two different groups, and these replace the old area.
    std::vector<ParasiteArea> parts = FindNewSeparatedArea(neighbours);
    if (parts.empty()) {
        LogOfParasites(*this, "OnParasiteKill without new area, all area count: {}", infectedAreas_.size());
        return;
    }
    infectedAreas_.erase(area);
    // The parts are fresh areas and thus count as damaged, like the one they came from.
    infectedAreas_.insert(infectedAreas_.end(), parts.begin(), parts.end());
    LogOfParasites(*this, "OnParasiteKill new area count {}, all area count: {}", parts.size(), infectedAreas_.size());
}

std::vector<ParasiteArea> ParasiteController::FindNewSeparatedArea(const std::vector<Point>& pointsToCheck) {
    std::vector<ParasiteArea> joined;
    for (Point point : pointsToCheck) joined.push_back(ParasiteArea::Joined(point));
    std::vector<ParasiteArea> parts;
    auto addNew = [&](const ParasiteArea& area) {
        if (std::ranges::find(parts, area) == parts.end()) parts.push_back(area);
    };
    // Comparing neighbours in the list is enough: if all such pairs are equal, there is one group,
    // and otherwise each group borders on a different one somewhere. For groups X, Y, X the result
    // is X and Y. With fewer than two points it is empty.
    for (size_t i = 0; i + 1 < joined.size(); ++i) {
        if (joined[i] == joined[i + 1]) continue;
        addNew(joined[i]);
        addNew(joined[i + 1]);
    }
    return parts;
}
