/*
 * Lets tween tests read a position and a diary, in which the callbacks made by Note leave their
 * texts in the order they ran.
 */
#pragma once

#include <gtest/gtest.h>

#include "../scene/World.h"
#include "engine/scene/SceneObject.h"

// A clean scene with one object to move.
struct MovedPiece : testing::Test {
    World world;
    SceneObject& object = SceneObject::Create("Piece");
    Transform& place = object.transform;
    Diary diary;

    std::function<void()> Note(std::string text) {
        return [this, text] { diary.push_back(text); };
    }
    float X() const { return object.transform.LocalPosition().x; }
};
