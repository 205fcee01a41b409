#pragma once

#include <gtest/gtest.h>

#include "app/AppControllers.h"
#include "backend/ParseWorld.h"
#include "backend/wallet/SyncedDiamonds.h"
#include "data/UserData.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Resources.h"
#include "foundation/localisation/TextTranslator.h"
#include "views/OpenDialogs.h"
#include "views/dialogs/GameBlockerDialog.h"
#include "views/dialogs/OkDialog.h"

// A game beside a backend in memory whose dialogs open.
struct DialogWorld : ParseWorld, OpenDialogs {
    DialogWorld() {
        Resources::AddRoot(ASSETS);
        SceneObject::Create("Camera").Add<Camera>();
        App::Models().user->coins->Initialize();
    }
    ~DialogWorld() { Resources::RemoveRoot(ASSETS); }

    // The text that ends it all; the game isn't covered any more.
    static std::string Told() {
        EXPECT_FALSE(Open<GameBlockerDialog>());
        auto* dialog = Open<OkDialog>();
        return dialog ? dialog->infoText->originText : "";
    }
};
