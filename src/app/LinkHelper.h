#pragma once

class LinkHelper {
public:
    static void OpenGameInMarket();  // the game's page in the application store
};
