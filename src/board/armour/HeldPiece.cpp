#include "board/armour/HeldPiece.h"

#include <memory>

#include "app/App.h"
#include "board/armour/BaseArmor.h"
#include "board/pieces/Element.h"
#include "board/pieces/Graviton.h"
#include "rules/commands/CycleCommands.h"
#include "rules/commands/GravityCommand.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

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
    if (!piece->graviton) piece->graviton = piece->Get<Graviton>();
    return [armor = piece->armor, life = life_] {
        if (!armor || armor->Life() != life) return;
        armor->isLocked = false;
        Location* level = App::Location();
        if (!level) return;
        // Baskets and forms look at their pieces after a fall. The move may be over by then.
        level->queue->AddIfNotContains(std::make_shared<GravityCommand>(), StepQueuePriority::Automatch);
        level->queue->AddIfNotContains(std::make_shared<CheckShuffleCommand>(), StepQueuePriority::Finalize);
    };
}
