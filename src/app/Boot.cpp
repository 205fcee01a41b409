#include "app/Boot.h"

#include "app/FirstScene.h"

void Boot::Start() { FirstScene::Open(); }
