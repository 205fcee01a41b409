#pragma once

// What is heard when a dialog opens. The numbers are stored.
enum class DialogSounds {
    None = 0,  // when it closes neither
    Standard = 1,
    OutOfMoves = 2,
    LevelFailed = 3,
    LevelGoalsDone = 4,
    LevelCompleted = 5,
    ShowTips = 6,
};

void PlayInSound(DialogSounds sounds);
void PlayOutSound(DialogSounds sounds);
