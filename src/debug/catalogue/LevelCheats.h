#pragma once

// What testers do with levels and progress.
namespace LevelCheats {

// With the running level; when none is played they only close the panel.
void RestartLevel();
void PrecompleteShow();
void CompleteShow();
void PreDefeatShow();
void DefeatShow();
void Shuffle();
void AddScore();

void GoToLevelMap();
void GoToMainMenu();
void ShowEditLevelScreen();  // for a level that its designer tries
void ShowLevelsScreen();     // where the level editor begins, or the level that is being tried there

// Counts so many more levels as done, with some score each. Numbers beyond the last level leave the player where he is.
void OpenLevels(int count);
// With `skipRewards` the star chests on the way are opened, too.
void OpenNextLevels(int count, bool skipRewards);
void OpenAllLevelsMinus(int count, bool skipRewards);

}  // namespace LevelCheats
