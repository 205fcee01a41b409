#pragma once

class DailyBonusDialog;

// Who comes back day after day gets more from day to day, five days long, then it begins again.
class DailyBonus {
public:
    static inline bool enabled = true;  // false for whoever plays without a person

    static DailyBonusDialog* Show();  // none: it isn't due

private:
    static bool Take();
};
