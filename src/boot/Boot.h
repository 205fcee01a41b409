#pragma once

// Makes the first scene of the game in an application that stands ready.
class Boot {
public:
    static void Start();
    static void StartEditor();  // the same, with the level editor as the first screen

    // Who works on the game has agreed to the privacy policy before.
    static void AcceptPrivacyPolicy();
};
