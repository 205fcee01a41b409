/*
 * Builds a state machine from XML and looks up states and conditions in it. Reading has two
 * passes: first the states and their ways are collected, then the name of each way's goal becomes
 * an index, so a way may lead to a state further down in the file. LoadAsset and Parse share all
 * of this and differ only in where the XML comes from.
 */
#include "engine/animation/AnimationStates.h"

#include <algorithm>
#include <pugixml.hpp>

#include "engine/animation/XmlAsset.h"
#include "engine/scene/FieldReader.h"

namespace {

using Way = AnimationStates::Way;

void ReadWays(const XmlAsset& file, const pugi::xml_node& parent, std::vector<Way>& ways) {
    for (const pugi::xml_node& element : parent.children("To")) {
        Way way;
        file.Attributes(element, [&](std::string_view name, std::string_view value) {
            if (name == "fade") return field_text::Numbers(value, &way.fade, 1);
            if (name == "after") return field_text::Numbers(value, &way.after.emplace(), 1);
            if (name == "state") way.toName = value;
            // The text "Open !IsFull" gives {Open, true} and {IsFull, false}. Doubled spaces make
            // empty words, which have to be skipped before word[0] is read.
            if (name == "when")
                for (std::string_view word : field_text::Split(value, ' '))
                    if (!word.empty()) way.when.push_back({std::string(word.substr(word[0] == '!')), word[0] != '!'});
            return name == "state" || name == "when";
        });
        // With no condition and no time the way would hold at once, so it is made to wait for the
        // whole clip.
        if (way.when.empty() && !way.after) way.after = 1;
        ways.push_back(std::move(way));
    }
}

void ReadState(const XmlAsset& file, const pugi::xml_node& element, AnimationStates& machine) {
    AnimationStates::State state;
    // Empty means that the file says nothing, and then the clip's own wrap decides. An explicit
    // loop="false" thus overrules a looping clip.
    std::optional<bool> loops;
    file.Attributes(element, [&](std::string_view name, std::string_view value) {
        if (name == "speed") return field_text::Numbers(value, &state.speed, 1) && state.speed >= 0;
        if (name == "clip") return (state.clip = Resources::Load<Clip>(std::string(value))) != nullptr;
        if (name == "loop") loops = value == "true";
        if (name == "name") state.name = value;
        return name == "loop" || name == "name";
    });
    state.loops = loops.value_or(state.clip && state.clip->wrap == ClipWrap::Loop);
    ReadWays(file, element, state.ways);
    machine.states.push_back(std::move(state));
}

void FindGoals(const XmlAsset& file, const pugi::xml_node& root, const AnimationStates& machine,
               std::vector<Way>& ways) {
    for (Way& way : ways) {
        way.to = machine.Find(way.toName);
        if (way.to < 0) file.Fault(root, "there is no state " + way.toName);
    }
    // Animator uses `to` as an index without checking it, so ways without a goal must not stay in
    // the list.
    std::erase_if(ways, [](const Way& way) { return way.to < 0; });
}

void ReadStateMachine(const XmlAsset& file, const pugi::xml_node& root, AnimationStates& machine) {
    for (const pugi::xml_node& element : root.children()) {
        std::string_view kind = element.name();
        if (kind == "State")
            ReadState(file, element, machine);
        else if (kind == "Any")
            ReadWays(file, element, machine.fromAny);
        else if (element.type() == pugi::node_element)
            file.Fault(element, "a state machine has no " + std::string(kind));
    }
    // Only now are all states known and their indices final.
    for (AnimationStates::State& state : machine.states) FindGoals(file, root, machine, state.ways);
    FindGoals(file, root, machine, machine.fromAny);
}

// `load` is handed a reader and calls it with the file and its root.
template <class Load>
std::shared_ptr<AnimationStates> MakeStateMachine(const std::string& path, const Load& load) {
    auto machine = std::make_shared<AnimationStates>();
    machine->name = path;
    bool read = load([&](const auto& file, const auto& root) { ReadStateMachine(file, root, *machine); });
    // A machine without states counts as failed, because Animator enters state 0 without asking
    // whether there is one.
    return read && !machine->states.empty() ? machine : nullptr;
}

}  // namespace

int AnimationStates::Find(std::string_view state) const {
    // Of several states with the same name, the first is found.
    auto found = std::ranges::find(states, state, &State::name);
    return found == states.end() ? -1 : static_cast<int>(found - states.begin());
}

// Looks through every way of the machine. Animator needs it only to warn about a name that no way
// mentions.
bool AnimationStates::Asks(std::string_view condition) const {
    auto asks = [&](const Way& way) {
        return std::ranges::find(way.when, condition, &Condition::name) != way.when.end();
    };
    return std::ranges::any_of(fromAny, asks) ||
           std::ranges::any_of(states, [&](const State& state) { return std::ranges::any_of(state.ways, asks); });
}

std::shared_ptr<AnimationStates> AnimationStates::LoadAsset(const std::string& path) {
    return MakeStateMachine(path, [&](const auto& read) { return XmlAsset::Load(path, "AnimationStates", read); });
}

std::shared_ptr<AnimationStates> AnimationStates::Parse(const std::string& path, const std::string& xml) {
    return MakeStateMachine(path,
                            [&](const auto& read) { return XmlAsset::Parse(path, xml, "AnimationStates", read); });
}
