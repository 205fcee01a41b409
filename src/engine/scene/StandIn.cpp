/*
 * Keeps one set answer and a list of notes per service, both emptied when FrameLoop resets.
 */
#include "engine/scene/StandIn.h"

#include <map>
#include <utility>

#include "engine/scene/FrameLoop.h"

namespace {

constexpr size_t kMostNotes = 1000;  // nobody looks while the game is just played

// The transparent std::less<> lets Answer search by string_view without making a string.
std::map<std::string, std::string, std::less<>> standInAnswers;
std::map<std::string, std::vector<std::string>> standInNotes;

const bool kStandInReset = FrameLoop::OnReset([] {
    standInAnswers.clear();
    standInNotes.clear();
});

}  // namespace

std::string StandIn::Answer(std::string_view service, std::string_view usual) {
    auto found = standInAnswers.find(service);
    return found == standInAnswers.end() ? std::string(usual) : found->second;
}

void StandIn::SetAnswer(const std::string& service, std::string answer) { standInAnswers[service] = std::move(answer); }

void StandIn::NoteAsked(const std::string& service, std::string what) {
    std::vector<std::string>& notes = standInNotes[service];
    // Once the list is full, further notes are dropped and the oldest stay, until TakeAsked
    // empties it.
    if (notes.size() < kMostNotes) notes.push_back(std::move(what));
}

std::vector<std::string> StandIn::TakeAsked(const std::string& service) {
    // Leaves an empty list behind, so each note is handed out once.
    return std::exchange(standInNotes[service], {});
}
