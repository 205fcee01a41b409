// How much the game holds: what grows from level to level is never given back.

#include "engine/scene/Scene.h"
#include "robot/Robot.h"

#if __has_feature(address_sanitizer)
#include <sanitizer/allocator_interface.h>
#else
#include <malloc.h>
#endif

namespace {

size_t BytesInUse() {
#if __has_feature(address_sanitizer)
    return __sanitizer_get_current_allocated_bytes();
#else
    struct mallinfo2 heap = mallinfo2();
    return heap.uordblks + heap.hblkhd;
#endif
}

size_t CountObjects(const std::vector<SceneObject*>& objects) {
    size_t count = objects.size();
    for (const SceneObject* object : objects) count += CountObjects(object->Children());
    return count;
}

const bool kMemoryCommand = Robot::Learn("memory", [](Robot& robot, Words&) -> Robot::Answer {
    robot.NeedGame();
    return {{"bytes", BytesInUse()}, {"objects", CountObjects(Scene::Roots())}};
});

}  // namespace
