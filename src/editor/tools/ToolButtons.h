#pragma once

#include <memory>

#include "app/widgets/ButtonIndicator.h"
#include "board/config/CellConfigData.h"
#include "foundation/types/Directions.h"

class BaseTool;

// Selects a tool that places no piece, and is lit while that one is selected.
class BaseToolButton : public ButtonIndicator {
public:
    ElementType type = ElementType::Empty;

protected:
    void OnWake() override;
    virtual void OnSelect() = 0;
    void SelectTool(std::shared_ptr<BaseTool> tool);

private:
    std::shared_ptr<BaseTool> tool_;  // that it selected last
};

class CellTypeToolButton : public BaseToolButton {
public:
    CellType cellType = CellType::Normal;

protected:
    void OnSelect() override;
};

class CleanToolButton : public BaseToolButton {
protected:
    void OnSelect() override;
};

class DecorToolButton : public BaseToolButton {
public:
    Layer layer = Layer::Match;

protected:
    void OnSelect() override;
};

class BasketToolButton : public BaseToolButton {
protected:
    void OnSelect() override;
};

class GravityToolButton : public BaseToolButton {
public:
    GravityDirection gravityDirection = GravityDirection::Down;

protected:
    void OnSelect() override;
};

// Asks for the weights first.
class RandomToolButton : public BaseToolButton {
protected:
    void OnSelect() override;
};
