/*
 * Short forms for what views do often: tying a button to an action or to a change of screen, and
 * reckoning the room for the banner.
 */
#pragma once

#include <functional>
#include <utility>

#include "data/AppConfig.h"
#include "engine/scene/SceneObject.h"
#include "views/binding/Navigation.h"

class ViewExtentions {
public:
    static void AddButtonController(BaseView& view, Button& button, std::function<void()> action) {
        view.AddController(button, std::move(action));
    }
    template <class T>
    static void NavigationMap(BaseView& view, Button& button) {
        view.AddController(std::make_shared<NavScreen<T>>(button));
    }

    // What a view leaves free at its edge for the banner.
    static float BannerAdHeight(const Component& view) {
        // A share of the view's own height: a portion of 0.1 would leave 192 of 1920.
        return AppConfig::BannerHeightPortion * view.Place().Size().y;
    }
};
