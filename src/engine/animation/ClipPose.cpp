/*
 * Writes the values of a clip at a given time into the targets that its names led to. Bind fills
 * the two lists that the show methods go through, one for numbers and one for texts. For a switch,
 * TakeOver notes where things stand and where they belong, and ShowFrom blends from the one to the
 * other.
 */
#include "engine/animation/ClipPose.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Log.h"

namespace {

float MixOfClips(const ClipTarget& target, float from, float to, float share) {
    // From 350 to 10 the difference -340 becomes 20, so the angle goes to 370 and is 360 halfway.
    if (target.IsAngle()) to = from + std::remainder(to - from, 360.f);  // the short way round
    return Lerp(from, to, share);
}

template <class List>
bool AllTargetsAlive(const List& list) {
    return std::ranges::all_of(list, [](const auto& one) { return one.target.Alive(); });
}

}  // namespace

bool ClipPose::Bound() const { return tried_ && AllTargetsAlive(moved_) && AllTargetsAlive(changed_); }

bool ClipPose::Bind(SceneObject& root, bool quiet) {
    // Forgets what was shown, even if the binding is kept, so that the next show writes the texts
    // again over what others may have set.
    for (Changed& one : changed_) one.shown = nullptr;
    if (!clip_ || (complete_ && Bound())) return true;
    moved_.clear();
    changed_.clear();
    std::string missing;
    for (const ClipTrack& track : clip_->tracks) {
        if (auto target = ClipTarget::FindNumber(root, track.target))
            moved_.push_back({*target, &track});
        else
            missing += " \"" + track.target + '"';
    }
    for (const ClipTexts& texts : clip_->texts) {
        if (auto target = ClipTarget::FindField(root, texts.target))
            changed_.push_back({*target, &texts});
        else
            missing += " \"" + texts.target + '"';
    }
    tried_ = true;
    complete_ = missing.empty();
    if (!complete_ && !quiet) Log::Warning("The clip {} doesn't find{} from '{}'.", clip_->name, missing, root.Name());
    return complete_;
}

void ClipPose::Show(float time, float weight) {
    for (const Moved& one : moved_) {
        float value = one.track->keys.At(time);
        one.target.Set(weight >= 1 ? value : MixOfClips(one.target, one.target.Get(), value, weight));
    }
    ShowTexts(time);
}

void ClipPose::ShowTexts(float time) {
    for (Changed& one : changed_) {
        const auto& keys = one.texts->keys;
        auto next = std::ranges::upper_bound(keys, time, {}, &ClipTexts::Key::time);
        // A key holds from its own time on: with keys at 0 and 0.5, time 0.5 takes the second.
        // Before the first key, the first one counts.
        const ClipTexts::Key* key = next == keys.begin() ? &*next : &*(next - 1);
        if (one.shown == key) continue;
        one.shown = key;
        one.target.Set(key->text);
    }
}

// Belongs after Bind and before the first ShowFrom. The resting place is handed on from pose to
// pose, so it survives several switches in a row; it is filled only here.
void ClipPose::TakeOver(const ClipPose& before) {
    for (Moved& one : moved_) {
        one.from = one.target.Get();
        auto known = std::ranges::find(before.moved_, one.target, &Moved::target);
        one.rest = known == before.moved_.end() ? one.from : known->rest;
    }
    for (const Moved& old : before.moved_)
        if (std::ranges::find(moved_, old.target, &Moved::target) == moved_.end())
            moved_.push_back({old.target, nullptr, old.target.Get(), old.rest});
}

void ClipPose::ShowFrom(float time, float share) {
    for (const Moved& one : moved_) {
        // What has no track goes home: moved from 0 to 5 by the clip before, it stands at 2.5 when
        // the share is 0.5.
        float value = one.track ? one.track->keys.At(time) : one.rest;
        one.target.Set(share >= 1 ? value : MixOfClips(one.target, one.from, value, share));
    }
    // These have just been set to their resting place. Dropping them leaves them free for others
    // to move.
    if (share >= 1) std::erase_if(moved_, [](const Moved& one) { return !one.track; });
    ShowTexts(time);
}
