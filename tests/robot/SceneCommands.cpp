// Commands about what is on screen: looking at it, clicking it, pressing keys.

#include <algorithm>
#include <string_view>

#include "app/App.h"
#include "data/AppConfig.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Error.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Sprite.h"
#include "engine/input/Input.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Control.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Touches.h"
#include "foundation/localisation/Language.h"
#include "robot/Robot.h"
#include "rules/level/Location.h"

namespace {

using Json = Robot::Answer;

// Takes the centre of the object's own rectangle through its transform into the world and from
// there to pixels of the window. Without a camera it throws, which is why Describe() asks for one
// first.
Vec2 MiddleOnScreen(const SceneObject& object) {
    const Camera* camera = Camera::Main();
    if (!camera) throw Error("Nothing is seen: there is no camera.");
    return camera->WorldToScreen(object.transform.ToWorld(Vec3(object.transform.LocalRect().Center())));
}

// By name anywhere, or by path from any object; the last drawn that is on.
std::vector<SceneObject*> Named(const std::string& path) {
    std::vector<SceneObject*> found;
    std::string first = path.substr(0, path.find('/'));
    // A lambda can't call itself by name, so it is handed itself as an argument.
    auto walk = [&](auto& self, SceneObject& object) -> void {
        if (!object.Active()) return;
        // Copies of templates may carry "(Clone)" in their names; the caller needn't write it.
        if (object.Name() == first || object.Name() == first + "(Clone)") {
            // Without a slash both sizes are equal and the object itself is meant. For "Shop/Buy"
            // the first name has 4 letters, and the search goes on from index 5, behind the slash.
            SceneObject* one = path.size() == first.size() ? &object : object.Find(path.substr(first.size() + 1));
            if (one && one->Active()) found.push_back(one);
        }
        for (SceneObject* child : object.Children()) self(self, *child);
    };
    for (SceneObject* root : Scene::Roots()) walk(walk, *root);
    return DrawOrder::Sort(found);
}

Json ClickOn(Robot& robot, Words& words) {
    std::string name = words.Rest("a name");
    robot.NeedGame();
    std::vector<SceneObject*> found = Named(name);
    if (found.empty()) throw Error("Nothing on screen is named \"" + name + "\".");
    // Of several with that name the one drawn last counts, as it lies over the others.
    SceneObject& target = *found.back();
    Vec2 point = MiddleOnScreen(target);
    // Asks what a finger at this point would meet, instead of clicking the target directly. So a
    // button that is covered can't be clicked here any more than by a player.
    SceneObject* touched = Touches::At(Camera::Main()->ScreenToWorld(point).XY());
    SceneObject* taker = Touches::Taker(touched, PointerListener::Click);
    if (!taker) taker = Touches::Taker(touched, PointerListener::Select);  // to type there
    // The taker may be above the named object, as a button is above its label, or below it, as a
    // button is within a named panel. Anything else means that another object would get the click.
    if (!taker || !(taker->IsUnder(target) || target.IsUnder(*taker)))
        throw Error("\"" + name + "\" " +
                    (touched ? "is covered by \"" + touched->Name() + "\"." : "can't be touched."));
    // Press and release are in different frames, so that the game sees the finger down before it
    // goes up. The last frames let the click take effect.
    Input::PushPointer(0, point, true);
    robot.Frames(3);
    Input::PushPointer(0, point, false);
    robot.Frames(2);
    return {};
}

// A touch anywhere in the window, also where nothing is, and drawn to a second place when there is one. Places are
// pixels from the left and from the bottom, as "tree" tells them.
Json TouchPlace(Robot& robot, Words& words) {
    auto place = [&words] {
        // In a statement of its own: C++ doesn't fix the order in which arguments are evaluated,
        // and the two numbers must be read from left to right.
        auto x = static_cast<float>(words.Number("a place from the left"));
        return Vec2(x, static_cast<float>(words.Number("a place from the bottom")));
    };
    Vec2 from = place();
    // With one place only, both ends are the same and the finger rests there.
    Vec2 to = words.More() ? place() : from;
    robot.NeedGame();
    constexpr int kSteps = 4;
    // Five presses, a frame each, with both ends included: a drag from 100 to 300 goes through
    // 100, 150, 200, 250 and 300. The steps between let the game see a movement and not a jump.
    for (int i = 0; i <= kSteps; ++i) {
        Input::PushPointer(0, from + (to - from) * (static_cast<float>(i) / kSteps), true);
        robot.Frames(1);
    }
    Input::PushPointer(0, to, false);
    robot.Frames(1);
    return {};
}

// Each with a finger of its own, which stays there.
Json HoldDown(Robot& robot, Words& words) {
    std::string name = words.Rest("a name");
    robot.NeedGame();
    std::vector<SceneObject*> found = Named(name);
    if (found.empty()) throw Error("Nothing on screen is named \"" + name + "\".");
    int finger = 0;
    // Fingers count from 1, because "click" and "touch" use pointer 0 and can go on working while
    // these are held. No release is sent.
    for (SceneObject* one : found) Input::PushPointer(++finger, MiddleOnScreen(*one), true);
    robot.Frames(10);
    return {};
}

// What these parts ask for as soon as they are there.
struct Need {
    // Compared with the type name of a component, not with the name of an object.
    std::string_view part;
    // A function and not a value, as the answer changes while the game runs.
    bool (*isMet)();
    // Ends the sentence of the error, as in "TipsDialog needs a running level."
    const char* what;
};

bool HasLevel() { return App::Location() != nullptr; }
bool IsDevelopers() { return AppConfig::CHEATS_ENABLED; }
// "show" has no way to hand over data, so parts with this need are always refused, and the error
// points to the command that can.
bool HasData() { return false; }

constexpr const char* kLevel = "a running level";
constexpr const char* kDevelopers = "the developers' game";
constexpr const char* kData = "data, as the command \"dialog\" gives it";
constexpr Need kNeeds[] = {
    {"LevelGoalAnnounceGoalsContainer", &HasLevel, kLevel},
    {"LocationScreen", &HasLevel, kLevel},
    {"PrefailGoalsContainer", &HasLevel, kLevel},
    {"SwapBoosterDialog", &HasLevel, kLevel},
    {"TipsDialog", &HasLevel, kLevel},
    {"UseBoosterButton", &HasLevel, kLevel},
    {"ActionsTab", &IsDevelopers, kDevelopers},
    {"DebugOverlay", &IsDevelopers, kDevelopers},
    {"AwesomeDealDialog", &HasData, kData},
    {"ScoreRedactorDialog", &HasData, kData},
};

// Goes through the components of the whole copy and throws at the first need that isn't met. It
// has to run while the copy is still inactive, since these parts ask for their things as soon as
// they wake.
void CheckNeeds(const SceneObject& asleep) {
    for (const Component* part : asleep.GetAllInChildren<Component>(Search::All))
        for (const Need& need : kNeeds)
            if (TypeName(*part) == need.part && !need.isMet())
                throw Error(std::string(need.part) + " needs " + need.what + ".");
}

// Any template, over everything else, in place of the last one shown.
Json ShowTemplate(Robot& robot, Words& words) {
    static Ref<SceneObject> shown;
    std::string path = words.Rest("a template");
    robot.NeedGame();
    auto made = Resources::Load<Template>(path);
    if (!made) throw Error("There is no template " + path + ".");
    // Only after the new template was found: a wrong path leaves the last one on screen.
    if (shown) shown->Destroy();
    shown = SceneObject::Create("Shown");
    // Switched off before the copy is put below it, so that nothing in the copy wakes before
    // CheckNeeds() has looked at it. If that throws, the sleeping object stays in shown and the
    // next call destroys it.
    shown->SetActive(false);
    SceneObject& copy = made->Copy(&*shown);
    CheckNeeds(*shown);
    auto* canvas = copy.Get<Canvas>();
    // A template with a canvas of its own keeps it; otherwise the parent gets one. Either way
    // canvas is set for the layer below.
    if (!canvas) {  // a part of a view
        shown->Add<CanvasScaler>();
        canvas = &shown->Add<Canvas>();
    }
    shown->SetActive(true);
    canvas->SetLayer(SortingLayer::UIEffects);
    robot.Frames(3);
    return {};
}

Json SpeakLanguage(Robot& robot, Words& words) {
    // Parsed before the game starts, so an unknown language is answered at once.
    auto language = ParseEnum<LanguagesList>(words.Next("a language such as Ger"));
    if (!language) throw Error("The game doesn't speak that language.");
    robot.NeedGame();
    Language::SetTranslations(*language);
    robot.Frames(2);
    return {};
}

Json PressKey(Robot& robot, Words& words) {
    std::string name = words.Next("a key");
    auto key = ParseEnum<Key>(name);
    // None and Count are names in the enum, too, and would be parsed, but they are no keys.
    if (!key || *key == Key::None || *key == Key::Count) throw Error("There is no key \"" + name + "\".");
    robot.NeedGame();
    Input::PushKey(*key, true);
    robot.Frames(2);
    Input::PushKey(*key, false);
    robot.Frames(1);
    return {};
}

// Sends the text as a whole, not as single keys. A field that shall get it has to be selected
// before, for example by "click".
Json Type(Robot& robot, Words& words) {
    std::string text = words.Rest("a text");
    robot.NeedGame();
    Input::PushText(text);
    robot.Frames(2);
    return {};
}

// Describes the object and, by calling itself, all that is below it, also what is inactive. Text,
// picture and the like appear only for objects that have them; where there is both an image and a
// sprite with a picture, the sprite's name is the one that stays.
Json Describe(const SceneObject& object) {
    Json one{{"name", object.Name()}, {"on", object.Active()}};
    if (auto* label = object.Get<Label>()) one["text"] = label->text;
    if (auto* image = object.Get<Image>(); image && image->picture) one["picture"] = image->picture->name;
    if (auto* sprite = object.Get<Sprite>(); sprite && sprite->picture) one["picture"] = sprite->picture->name;
    if (auto* control = object.Get<Control>()) one["usable"] = control->Usable();
    // Without a camera the place would be an error and spoil the whole tree, so it is left out
    // then, and for inactive objects.
    if (Camera::Main() && object.Active()) {
        Vec2 at = MiddleOnScreen(object);
        one["at"] = {std::lround(at.x), std::lround(at.y)};
    }
    // The first push_back() turns the missing entry into an array, so an object without children
    // has no "children" at all.
    for (const SceneObject* child : object.Children()) one["children"].push_back(Describe(*child));
    return one;
}

Json ShowTree(Robot& robot, Words& words) {
    robot.NeedGame();
    // An array from the beginning, so that a scene without roots gives an empty list and not null.
    Json trees = Json::array();
    if (words.More()) {
        std::string name = words.Rest("a name");
        std::vector<SceneObject*> found = Named(name);
        if (found.empty()) throw Error("Nothing on screen is named \"" + name + "\".");
        trees.push_back(Describe(*found.back()));
    } else {
        // All roots, inactive ones included, whereas a name finds only what is active.
        for (const SceneObject* root : Scene::Roots()) trees.push_back(Describe(*root));
    }
    return {{"tree", trees}};
}

const bool kSceneCommands = Robot::Learn("click", &ClickOn) && Robot::Learn("touch", &TouchPlace) &&
                            Robot::Learn("hold", &HoldDown) && Robot::Learn("show", &ShowTemplate) &&
                            Robot::Learn("speak", &SpeakLanguage) && Robot::Learn("key", &PressKey) &&
                            Robot::Learn("type", &Type) && Robot::Learn("tree", &ShowTree);

}  // namespace
