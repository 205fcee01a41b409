#pragma once

#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"

class ClipPlayer;

// How the dish, or what stands beside it, looks after so many won levels. The clips are those of its object.
class TableElement : public Component {
public:
    using All = std::vector<Ref<TableElement>>;

    int stage = 0;
    std::string fadeIn;
    std::string fadeOut;
    std::string downgradeIn;  // when a win is lost again
    std::string downgradeOut;

    void UpdateElement(int currentStage) const;

    // From one look to another. One that is missing takes no time.
    static void Show(const All& elements, int stage);
    static Routine Upgrade(All elements, int stage);
    static Routine Downgrade(All elements, int stage);

private:
    static Routine Change(All elements, int from, int to, std::string TableElement::* out,
                          std::string TableElement::* in);
    static Routine Play(All elements, int stage, std::string TableElement::* clip);
};

// An ingredient of the icebox, which belongs to a level: frozen at first, asked for when that level is next, and used
// when it is won.
class Ingredient : public Component {
public:
    enum class IngredientState { Off, InProgress, Done };

    int stage = 0;                       // its level
    std::vector<Ref<ClipPlayer>> looks;  // by state, each with the clip of its coming

    void UpdateElement(int currentStage) const;
    void SetState(IngredientState state) const;
    Routine PlayAnimation(IngredientState state) const;
};
