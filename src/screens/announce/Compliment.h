#pragma once

class SceneObject;

// A word of praise for a move of many matches.
class Compliment {
public:
    static void Show(SceneObject& over, int level);  // from 1; nothing for other levels
};
