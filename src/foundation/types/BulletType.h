#pragma once

// What carries an explosion's hits over the board.
enum class BulletType { BASE = 0, AREA = 1, LINE = 2 };
