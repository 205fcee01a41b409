// How much the game holds: what grows from level to level is never given back.

#include "engine/base/Heap.h"
#include "engine/scene/Scene.h"
#include "robot/Robot.h"

namespace {

size_t CountObjects(const std::vector<SceneObject*>& objects) {
    size_t count = objects.size();
    for (const SceneObject* object : objects) count += CountObjects(object->Children());
    return count;
}

const bool kMemoryCommand = Robot::Learn("memory", [](Robot& robot, Words&) -> Robot::Answer {
    robot.NeedGame();
    return {{"bytes", Heap::InUse().allocated}, {"objects", CountObjects(Scene::Roots())}};
});

}  // namespace
