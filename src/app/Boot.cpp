#include "app/Boot.h"

#include "app/App.h"
#include "app/AppView.h"
#include "app/FirstScene.h"
#include "data/LocalSaveData.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Clock.h"
#include "engine/scene/Template.h"

void Boot::Start() {
    Wake();
    FirstScene::Open();
}

// The order counts: what wakes later uses what stands by then.
void Boot::Wake() {
    Clock::SetScale(1);
    SceneObject& camera = SceneObject::Create("MainCamera");
    camera.SetSurvives(true);
    camera.Add<Camera>().background = Color::FromBytes(27, 42, 94);
    App::SaveData().InitData();
    App::View().Initialize();
}
