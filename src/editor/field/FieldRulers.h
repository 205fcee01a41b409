#pragma once

#include <vector>

#include "editor/preview/LevelContextPanel.h"
#include "engine/base/Color.h"

class Label;
class Template;

// Numbers columns and rows beside the board, from 0 as messages count them, and marks those of faulty cells.
class FieldRulers : public LevelContextPanel {
public:
    std::shared_ptr<Template> number;
    std::shared_ptr<Template> frame;  // of a faulty cell
    Color faultColor;

    void Mark(std::vector<Point> places);
    bool HasMarks() const { return !marks_.empty(); }

protected:
    void OnInitialize() override;

private:
    void UpdateView();
    void AddNumber(int index, bool isMarked, Vec2 anchor, Vec2 side);

    std::vector<Point> marks_;
    std::vector<Ref<SceneObject>> objects_;
};
