/*
 * Writes the moves left into a label, at the start and at each change. It needs a running level
 * when it starts.
 */
#include "screens/level/LocationComplitionProgress.h"

#include "app/App.h"
#include "board/model/Completion.h"
#include "board/model/LocModel.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "rules/level/Location.h"

COMPONENT(LocationComplitionProgress, BaseView)
    .Needs("completionText", &LocationComplitionProgress::completionText)
    .Field("medalImage", &LocationComplitionProgress::medalImage);

void LocationComplitionProgress::OnStart() {
    ActiveData<int>& movesLeft = App::Location()->model->completion->Data();
    moves_ += movesLeft.UpdateEvent.Add(this, [this](int value) { OnUpdate(value); });
    // Shows the present value without waiting for the first change.
    OnUpdate(movesLeft.Value());
}

void LocationComplitionProgress::OnUpdate(int movesLeft) { completionText->text = std::to_string(movesLeft); }

void LocationComplitionProgress::OnDestroy() {
    // Ended before the base class cleans up, so no change reaches a view that is going away.
    moves_.End();
    BaseView::OnDestroy();
}
