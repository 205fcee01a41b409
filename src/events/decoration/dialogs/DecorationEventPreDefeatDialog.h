#pragma once

#include "screens/prefail/PrefailDialog.h"

class HummersLoseProgressAnimation;
class TextTranslator;

// Out of moves in a level of the event: the hammers that it has brought would be lost with it.
class DecorationEventPreDefeatDialog : public PrefailDialog {
public:
    DecorationEventPreDefeatDialog() : PrefailDialog(StatisticLogLocations::DECO_PREDEFEAT_DIALOG) {}

    Ref<HummersLoseProgressAnimation> hummersLoseProgressAnimation;
    Ref<TextTranslator> heading;
    Ref<SceneObject> goals;  // which are missing; seen as long as no hammers are at stake

    void ShowChest(int chest) const;  // the one that they would fill, from 0
    // What the chest has, what this level has brought, and what fills the chest. The player sees it before giving up.
    void SetHummersData(int currentHummers, int loseHummers, int maxHummers);

protected:
    void OnExit() override;

private:
    bool couldClose_ = true;
};
