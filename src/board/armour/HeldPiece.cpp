/*
 * Tracks one piece by reference and life number, so an object that comes back as another piece no
 * longer counts as held. Hold locks the armor and takes the graviton away. SetFree gives the
 * graviton back at once but leaves the lock on and enters the piece in a list kept in LevelMemory;
 * LetTakeHits opens the lock later.
 */
#include "board/armour/HeldPiece.h"

#include <algorithm>
#include <memory>
#include <vector>

#include "app/App.h"
#include "board/armour/BaseArmor.h"
#include "board/pieces/Element.h"
#include "board/pieces/Graviton.h"
#include "board/turn/LevelMemory.h"
#include "rules/commands/CheckCompletion.h"
#include "rules/commands/CycleCommands.h"
#include "rules/commands/GravityCommand.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

namespace {

// One that refuses hits for a moment more: what has freed it doesn't hurt it, too.
struct Freed {
    Ref<BaseArmor> armor;
    int life;

    bool IsThere() const { return armor && armor->Life() == life; }
    bool operator==(const Freed&) const = default;
};
using FreedPieces = std::vector<Freed>;

// Baskets and forms look at their pieces after a fall, and the move may be over by then.
void LetTakeHits(const Freed& freed) {
    // The entry works as a ticket: whichever caller comes second erases 0 and leaves, so unlocking
    // and queueing happen once.
    if (std::erase(LevelMemory::Of<FreedPieces>(), freed) == 0 || !freed.IsThere()) return;
    freed.armor->isLocked = false;
    Location* level = App::Location();
    if (!level) return;
    level->queue->AddIfNotContains(std::make_shared<GravityCommand>(), StepQueuePriority::Automatch);
    level->queue->AddIfNotContains(std::make_shared<CheckCompletion>(), StepQueuePriority::Finalize);
    level->queue->AddIfNotContains(std::make_shared<CheckShuffleCommand>(), StepQueuePriority::Finalize);
}

}  // namespace

Element* HeldPiece::Get() const {
    bool there = piece_ && piece_->armor && !piece_->armor->IsDestroyed() && piece_->armor->Life() == life_;
    return there ? piece_.Get() : nullptr;
}

void HeldPiece::Remember(Element& piece) {
    piece_ = piece;
    life_ = piece.armor ? piece.armor->Life() : 0;
}

void HeldPiece::Hold(Element& piece) {
    Remember(piece);
    // Goes through Get(), so Remember must have stored the piece and its life first.
    KeepLocked();
    piece.graviton = nullptr;
}

void HeldPiece::KeepLocked() {
    if (Element* piece = Get()) piece->armor->isLocked = true;
}

std::function<void()> HeldPiece::SetFree() {
    Element* piece = Get();
    Forget();
    if (!piece) return [] {};
    // A piece that was merely remembered may still have its graviton, which is then kept.
    if (!piece->graviton) piece->graviton = piece->Get<Graviton>();
    // Forget clears only the reference, so life_ is still the right one here.
    Freed freed{piece->armor, life_};
    LevelMemory::Of<FreedPieces>().push_back(freed);
    return [freed] { LetTakeHits(freed); };
}

bool HeldPiece::IsAnyoneFreed() { return std::ranges::any_of(LevelMemory::Of<FreedPieces>(), &Freed::IsThere); }

void HeldPiece::LetFreedTakeHits() {
    // Walks a copy, because LetTakeHits erases from the list itself.
    for (const Freed& freed : FreedPieces(LevelMemory::Of<FreedPieces>())) LetTakeHits(freed);
}
