#pragma once

// How far a figure is turned on the board.
enum class FigureRotation { Rotation0 = 0, Rotation90 = 1, Rotation180 = 2, Rotation270 = 3 };
