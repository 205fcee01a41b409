#pragma once

// Begins a new run of the game without anything that was kept: a new player on a new device.
void ClearAllGameData();
