#pragma once

// Where a piece faces or moves, clockwise. Level files hold the numbers.
enum class Directions { None = -1, Up = 0, Right = 1, Down = 2, Left = 3 };

// Where pieces fall. Level files hold the numbers.
enum class GravityDirection { Down = 0, Up = 1, Left = 2, Right = 3 };
