#pragma once

#include <cstdint>

#include "editor/preview/LevelContextPanel.h"

class ButtonIndicator;
class Image;
class NumField;
class Toggle;

// Something that a level may ask for. What its designer changes goes into the level at once.
class BaseTaskPanel : public LevelContextPanel {
public:
    Ref<Image> icon;
    ElementType elementType = ElementType::Simple;

protected:
    std::shared_ptr<RemoveTaskConfigData> FindTask(uint8_t color = 0) const;  // only a simple piece's has a colour
    void UpdateTask(const RemoveTaskConfigData& task) const;
    void RemoveTask(uint8_t color = 0) const;
    void UpdateCount(int count, uint8_t color = 0) const;  // none for 0
};

// Whether the level plays with a colour, and how many pieces of it are to be collected.
class SimpleColorTaskPanel : public BaseTaskPanel {
public:
    Ref<NumField> countField;
    Ref<Toggle> isActiveToggle;
    uint8_t color = 0;

protected:
    void OnInitialize() override;
};

// Whether all pieces of a kind that the board begins with are to go.
class StaticElementTaskPanel : public BaseTaskPanel {
public:
    Ref<ButtonIndicator> button;  // lit for one that is asked for

protected:
    void OnWake() override;
    void OnInitialize() override;

private:
    void UpdateView() const;
};

// How many bombs of a kind are to be set off, or other pieces to go, wherever they come from.
class SimpleTaskPanel : public BaseTaskPanel {
public:
    Ref<NumField> countField;

protected:
    void OnInitialize() override;

private:
    int Count() const;
};

// Whether pieces of a kind fall in during play. Its button opens their settings.
class ElementTypeTaskPanel : public BaseTaskPanel {
public:
    Event<ElementTypeTaskPanel&> OnClickAction;
    Ref<ButtonIndicator> button;  // lit while its settings are open
    Ref<Toggle> isActiveToggle;

    bool IsTask() const;  // all of them are to go, those that the board begins with included
    void UpdateTask(bool isTask) const;

protected:
    void OnWake() override;
    void OnInitialize() override;

private:
    void UpdateSpawnConfig(bool isActive);
};
