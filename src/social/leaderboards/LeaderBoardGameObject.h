#pragma once

#include <memory>

#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"

class LocationData;
class ScrollView;
class Template;

// The friends strip of the dialogs around a level: who did how well there. At its end stands what brings more friends.
class LeaderBoardGameObject : public Component {
public:
    Ref<ScrollView> scroller;
    std::shared_ptr<const Template> userBox;
    std::shared_ptr<const Template> connectElement;
    std::shared_ptr<const Template> addFriends;

    void MakeRoom(const LocationData& level) const;  // before the dialog comes
    void ShowLevel(const LocationData& level);       // hides itself where there is no such board

private:
    static bool HasBoard(const LocationData& level);
    void UpdateLeaderBoardState() const;
    SceneObject& Add(const Template& element) const;

    Subscriptions changes_;
};
