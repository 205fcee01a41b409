/*
 * Reads skeletons and atlases from JSON and finds armatures and pictures by name. The text first
 * fills plain records that mirror the file; SkeletonBuilder then resolves names to indices and
 * converts to the engine's terms: y upwards, angles counter-clockwise, colours from 0 to 1, times
 * in seconds. Names are looked up among what was read before, so order in the files matters. An
 * armature with a fault is logged and left out, while the others are still read. Catalogues that
 * were kept share one static map, which FindArmature searches after the catalogue asked for and
 * which is emptied on reset.
 */
#include "engine/skeleton/SkeletonCatalogue.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <optional>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Resources.h"

namespace {

// A place as the file has it, with y downwards and clockwise degrees. The defaults leave things
// where they are.
struct PlaceRecord {
    float x = 0, y = 0, skX = 0, skY = 0, scX = 1, scY = 1;
    // The strings are the keys in the file, here and in the records below; members carry the
    // default for a key that is absent.
    static void Fields(auto& field, auto& place) {
        field("x", place.x);
        field("y", place.y);
        field("skX", place.skX);
        field("skY", place.skY);
        field("scX", place.scX);
        field("scY", place.scY);
    }
    // Equal skX and skY are a plain turn: 30 and 30 give angle -30 and skew 0. With skX 10 and skY
    // 30 the skew is 20, so that the y axis ends at -30 + 20 = -10, which is -skX.
    BonePlace Place() const { return {{x, -y}, -skY, skY - skX, {scX, scY}}; }
};

struct ColorRecord {  // per cent
    float aM = 100, rM = 100, gM = 100, bM = 100;
    static void Fields(auto& field, auto& color) {
        field("aM", color.aM);
        field("rM", color.rM);
        field("gM", color.gM);
        field("bM", color.bM);
    }
    // A value of 50 becomes 0.5. Alpha comes first in the file but last in Color.
    Color Value() const { return {rM / 100, gM / 100, bM / 100, aM / 100}; }
};

struct DisplayRecord {
    std::string name;
    std::string path;
    PlaceRecord transform;
    static void Fields(auto& field, auto& display) {
        field("name", display.name);
        field("path", display.path);
        field("transform", display.transform);
    }
};

// Serves the armature's slots as well as the slots of skins, of which only name and display are
// used.
struct SlotRecord {
    std::string name;
    std::string parent;
    int displayIndex = 0;
    std::string blendMode;
    ColorRecord color;
    std::vector<DisplayRecord> display;
    static void Fields(auto& field, auto& slot) {
        field("name", slot.name);
        field("parent", slot.parent);
        field("displayIndex", slot.displayIndex);
        field("blendMode", slot.blendMode);
        field("color", slot.color);
        field("display", slot.display);
    }
};

struct SkinRecord {
    std::vector<SlotRecord> slot;
    static void Fields(auto& field, auto& skin) { field("slot", skin.slot); }
};

struct BoneRecord {
    std::string name;
    std::string parent;
    PlaceRecord transform;
    static void Fields(auto& field, auto& bone) {
        field("name", bone.name);
        field("parent", bone.parent);
        field("transform", bone.transform);
    }
};

struct FrameRecord {
    int duration = 1;
    // Optional, because 0 and absent differ: 0 is an even glide, while a frame with no easing from
    // anywhere holds its value.
    std::optional<float> tweenEasing;
    std::optional<Ease> ease;
    static void Fields(auto& field, auto& frame) {
        field("duration", frame.duration);
        field("tweenEasing", frame.tweenEasing);
        field("ease", frame.ease);
    }
};

// One record for shifts, turns and scales. x and y are optional because an absent one means 0 in a
// shift but 1 in a scale.
struct MoveRecord : FrameRecord {
    std::optional<float> x, y;
    float rotate = 0, skew = 0;
    static void Fields(auto& field, auto& frame) {
        FrameRecord::Fields(field, frame);
        field("x", frame.x);
        field("y", frame.y);
        field("rotate", frame.rotate);
        field("skew", frame.skew);
    }
};

struct DisplayFrameRecord : FrameRecord {
    int value = 0;
    static void Fields(auto& field, auto& frame) {
        FrameRecord::Fields(field, frame);
        field("value", frame.value);
    }
};

struct ColorFrameRecord : FrameRecord {
    ColorRecord value;
    static void Fields(auto& field, auto& frame) {
        FrameRecord::Fields(field, frame);
        field("value", frame.value);
    }
};

struct EventRecord {
    std::string name;
    static void Fields(auto& field, auto& event) { field("name", event.name); }
};

struct EventFrameRecord : FrameRecord {
    std::vector<EventRecord> events;
    static void Fields(auto& field, auto& frame) {
        FrameRecord::Fields(field, frame);
        field("events", frame.events);
    }
};

struct BoneLineRecord {
    std::string name;
    std::vector<MoveRecord> translateFrame, rotateFrame, scaleFrame;
    static void Fields(auto& field, auto& line) {
        field("name", line.name);
        field("translateFrame", line.translateFrame);
        field("rotateFrame", line.rotateFrame);
        field("scaleFrame", line.scaleFrame);
    }
};

struct SlotLineRecord {
    std::string name;
    std::vector<DisplayFrameRecord> displayFrame;
    std::vector<ColorFrameRecord> colorFrame;
    static void Fields(auto& field, auto& line) {
        field("name", line.name);
        field("displayFrame", line.displayFrame);
        field("colorFrame", line.colorFrame);
    }
};

// A bone and its slot in one, and what they do.
struct PartRecord {
    std::string name;
    std::string parent;
    PlaceRecord transform;
    // They become the slot's displays in this order, and the keys of show pick them by index.
    std::vector<std::string> pictures;
    std::string blendMode;
    ColorRecord color;
    static void Fields(auto& field, auto& part) {
        field("name", part.name);
        field("parent", part.parent);
        field("transform", part.transform);
        field("pictures", part.pictures);
        field("blendMode", part.blendMode);
        field("color", part.color);
    }
};

struct PartLineRecord {
    std::string name;
    // Texts in the form that EasedKeys::Read takes, with times in frames. y and turn have the
    // file's direction, but alpha is used as it stands, with 1 as full, not in per cent.
    std::string move, turn, scale, alpha, show;
    static void Fields(auto& field, auto& line) {
        field("name", line.name);
        field("move", line.move);
        field("turn", line.turn);
        field("scale", line.scale);
        field("alpha", line.alpha);
        field("show", line.show);
    }
};

struct AnimationRecord {
    std::string name;
    // When absent, the longest line decides.
    std::optional<int> duration;
    int playTimes = 1;
    // For frames that have neither an ease nor a tweenEasing of their own.
    std::optional<Ease> ease;
    std::vector<BoneLineRecord> bone;
    std::vector<SlotLineRecord> slot;
    std::vector<PartLineRecord> part;
    std::vector<EventFrameRecord> frame;
    static void Fields(auto& field, auto& animation) {
        field("name", animation.name);
        field("duration", animation.duration);
        field("playTimes", animation.playTimes);
        field("ease", animation.ease);
        field("bone", animation.bone);
        field("slot", animation.slot);
        field("part", animation.part);
        field("frame", animation.frame);
    }
};

struct ArmatureRecord {
    std::string name;
    float frameRate = 24;
    std::vector<BoneRecord> bone;
    std::vector<SlotRecord> slot;
    std::vector<SkinRecord> skin;
    std::vector<PartRecord> part;
    std::vector<AnimationRecord> animation;
    static void Fields(auto& field, auto& armature) {
        field("name", armature.name);
        field("frameRate", armature.frameRate);
        field("bone", armature.bone);
        field("slot", armature.slot);
        field("skin", armature.skin);
        field("part", armature.part);
        field("animation", armature.animation);
    }
};

// Read from the same object as the armature itself, ahead of it, to learn which earlier record to
// start from.
struct LikeRecord {
    std::string like;
    OrderedMap<std::string, std::string> instead;
    static void Fields(auto& field, auto& record) {
        field("like", record.like);
        field("instead", record.instead);
    }
};

// x to height is the place in the atlas, in pixels from its upper left. The frame values describe
// the picture before its empty border was cut off; a frame size of 0 means that nothing was cut.
struct SubTextureRecord {
    std::string name;
    float x = 0, y = 0, width = 0, height = 0, frameX = 0, frameY = 0, frameWidth = 0, frameHeight = 0;
    static void Fields(auto& field, auto& part) {
        field("name", part.name);
        field("x", part.x);
        field("y", part.y);
        field("width", part.width);
        field("height", part.height);
        field("frameX", part.frameX);
        field("frameY", part.frameY);
        field("frameWidth", part.frameWidth);
        field("frameHeight", part.frameHeight);
    }
};

struct AtlasRecord {
    std::vector<SubTextureRecord> SubTexture;
    static void Fields(auto& field, auto& atlas) { field("SubTexture", atlas.SubTexture); }
};

// Builds one skeleton from its record. The first fault ends it.
class SkeletonBuilder {
public:
    // Only a reference is kept, so the record must outlive the builder.
    explicit SkeletonBuilder(const ArmatureRecord& record) : record_(record) {}

    // Bones come before slots, slots before skins, and animations last, because each step looks up
    // names that the earlier ones have added. After a fault the remaining steps still run, but the
    // result is thrown away and null returned.
    std::shared_ptr<Skeleton> Build() {
        made_->name = record_.name;
        made_->frameRate = record_.frameRate;
        if (record_.frameRate <= 0) Fault("frameRate must be above 0");
        for (const BoneRecord& bone : record_.bone)
            made_->bones.push_back({bone.name, FindBone(bone.parent), bone.transform.Place()});
        for (const SlotRecord& slot : record_.slot) AddSlot(slot);
        for (const SkinRecord& skin : record_.skin)
            for (const SlotRecord& slot : skin.slot) AddDisplays(slot);
        for (const PartRecord& part : record_.part) AddPart(part);
        for (const AnimationRecord& animation : record_.animation) AddAnimation(animation);
        return fault.empty() ? made_ : nullptr;
    }

    std::string fault;

private:
    void Fault(std::string text) {
        // The first text is kept, since later faults may only follow from it.
        if (fault.empty()) fault = std::move(text);
    }

    template <class List>
    int FindNamed(const List& list, const std::string& name, const char* kind) {
        // Only what has been added so far is searched. A bone can therefore never come before its
        // parent, which Armature::Pose relies on when it multiplies the matrices.
        auto found = std::ranges::find_if(list, [&](const auto& one) { return one.name == name; });
        if (found != list.end()) return static_cast<int>(found - list.begin());
        Fault("there is no " + std::string(kind) + " " + name + " before it is named");
        // Merely a filler, which may not even exist in an empty list: look at fault before using
        // it as an index.
        return 0;
    }
    // No parent is not a fault: -1 stands for the armature's origin.
    int FindBone(const std::string& name) { return name.empty() ? -1 : FindNamed(made_->bones, name, "bone"); }

    void AddSlot(const SlotRecord& record) {
        // Other modes, known or not, are drawn as normal.
        Blend blend = record.blendMode == "add"        ? Blend::Add
                      : record.blendMode == "multiply" ? Blend::Multiply
                                                       : Blend::Normal;
        made_->slots.push_back({.name = record.name,
                                .bone = FindBone(record.parent),
                                .display = record.displayIndex,
                                .color = record.color.Value(),
                                .blend = blend,
                                .displays = {}});
        // The slot has to be in the list already, because it is found by name again.
        AddDisplays(record);
    }

    void AddDisplays(const SlotRecord& record) {
        // Displays are appended, so those of skins go on counting after the slot's own: behind two
        // of the slot, a skin's first has index 2.
        int slot = FindNamed(made_->slots, record.name, "slot");
        if (!fault.empty()) return;
        // The path names the picture if there is one, otherwise the name does.
        for (const DisplayRecord& display : record.display)
            made_->slots[static_cast<size_t>(slot)].displays.push_back(
                {display.path.empty() ? display.name : display.path, display.transform.Place().ToMatrix()});
    }

    void AddPart(const PartRecord& record) {
        // The bone goes in first, because the slot of the same name then hangs on it. Its parent
        // is looked up before it is added, so a part can't be its own parent.
        made_->bones.push_back({record.name, FindBone(record.parent), record.transform.Place()});
        SlotRecord slot{
            .name = record.name, .parent = record.name, .blendMode = record.blendMode, .color = record.color};
        for (const std::string& picture : record.pictures) slot.display.push_back({.name = picture});
        AddSlot(slot);
    }

    void AddAnimation(const AnimationRecord& record) {
        // Both are set before any line is read: EaseOf asks the record for its default ease, and
        // the lines raise longest_, which must not carry over from the animation before.
        animation_ = &record;
        longest_ = 0;
        Skeleton::Animation animation;
        // Without a name it takes the last piece of the armature's: "a/b/glow" gives "glow". With
        // no slash, rfind returns npos, and adding 1 wraps to 0, which leaves the whole name.
        animation.name = record.name.empty() ? record_.name.substr(record_.name.rfind('/') + 1) : record.name;
        animation.count = record.playTimes;
        for (const BoneLineRecord& line : record.bone) animation.bones.push_back(ReadBoneLine(line));
        for (const SlotLineRecord& line : record.slot) animation.slots.push_back(ReadSlotLine(line));
        for (const PartLineRecord& line : record.part) ReadPartLine(line, animation);
        Walk(record.frame, [&](float time, const EventFrameRecord& frame) {
            for (const EventRecord& event : frame.events) animation.events.push_back({time, event.name});
        });
        // Has to follow all the reading. Lines of 20 and 30 frames make 30, which is 1.25 seconds
        // at 24 frames a second; a written duration wins even if it is shorter.
        animation.frames = record.duration.value_or(longest_);
        animation.length = static_cast<float>(animation.frames) / made_->frameRate;
        // An event behind a shorter written duration is moved to the end, so that none lies
        // outside the turn.
        for (Skeleton::Event& event : animation.events) event.time = std::min(event.time, animation.length);
        made_->animations.push_back(std::move(animation));
    }

    template <class Frames, class Take>
    void Walk(const Frames& frames, const Take& take) {
        // A frame starts where the durations before it add up to: 5, 3 and 0 start at frames 0, 5
        // and 8. Negative ones count as 0 and can't turn time back. The sum also covers the last
        // frame's duration.
        int at = 0;
        for (const auto& frame : frames) {
            take(static_cast<float>(at) / made_->frameRate, frame);
            at += std::max(frame.duration, 0);
        }
        longest_ = std::max(longest_, at);
    }

    // How a frame leads to the next one; none when it holds.
    std::optional<Ease> EaseOf(const FrameRecord& frame) const {
        // The frame's own ease comes first, then its tweenEasing, then the animation's default.
        if (frame.ease || !frame.tweenEasing) return frame.ease ? frame.ease : animation_->ease;
        float kind = *frame.tweenEasing;
        // Below 0 starts slowly, 0 is even, up to 1 ends slowly, and above 1 does both.
        return kind < 0 ? Ease::InQuad : kind == 0 ? Ease::Linear : kind <= 1 ? Ease::OutQuad : Ease::InOutQuad;
    }

    template <class Frames, class Get>
    EasedKeys ReadKeys(const Frames& frames, const Get& get) {
        std::vector<EasedKeys::Key> keys;
        std::optional<Ease> ease;
        Walk(frames, [&](float time, const auto& frame) {
            // A frame that holds gets a second key with its old value at the next one's time. With
            // 1 at frame 0 and 5 at frame 10 the keys are 1 at 0, 1 at 10 and 5 at 10, a jump
            // instead of a glide.
            if (!keys.empty() && !ease) keys.push_back({time, keys.back().value});
            keys.push_back({time, get(frame), ease.value_or(Ease::Linear)});
            // The file puts the ease on the frame that is left, the keys on the one that is
            // reached, so it is carried over to the next round.
            ease = EaseOf(frame);
        });
        return EasedKeys(std::move(keys));
    }

    // Angles as they are exported, from -180 to 180, mean the short way; larger ones are meant as they stand.
    EasedKeys ReadAngles(const std::vector<MoveRecord>& frames) {
        // The value as written is kept beside the running angle, which may grow beyond 180 and so
        // can't tell whether the frame was an exported one.
        float written = 0;
        float angle = 0;
        bool first = true;
        // The function carries state from frame to frame, so it depends on ReadKeys calling it
        // once for each, in order.
        return ReadKeys(frames, [&](const MoveRecord& frame) {
            bool asExported = !first && std::abs(written) <= 180 && std::abs(frame.rotate) <= 180;
            // 170 followed by -170 gives a remainder of 20 and an angle of 190; a following 170
            // leads back by -20. A written 400 is taken as 400, more than a full turn.
            angle = asExported ? angle + std::remainder(frame.rotate - angle, 360.f) : frame.rotate;
            written = frame.rotate;
            first = false;
            return -angle;
        });
    }

    Skeleton::BoneLine ReadBoneLine(const BoneLineRecord& record) {
        Skeleton::BoneLine line{};
        line.bone = FindNamed(made_->bones, record.name, "bone");
        line.x = ReadKeys(record.translateFrame, [](const MoveRecord& frame) { return frame.x.value_or(0); });
        line.y = ReadKeys(record.translateFrame, [](const MoveRecord& frame) { return -frame.y.value_or(0); });
        // The rotate frames feed two lines, angle and skew. Where the file has no frames, the
        // lines stay empty and change nothing.
        line.angle = ReadAngles(record.rotateFrame);
        line.skew = ReadKeys(record.rotateFrame, [](const MoveRecord& frame) { return -frame.skew; });
        line.scaleX = ReadKeys(record.scaleFrame, [](const MoveRecord& frame) { return frame.x.value_or(1); });
        line.scaleY = ReadKeys(record.scaleFrame, [](const MoveRecord& frame) { return frame.y.value_or(1); });
        return line;
    }

    Skeleton::SlotLine ReadSlotLine(const SlotLineRecord& record) {
        Skeleton::SlotLine line{.slot = FindNamed(made_->slots, record.name, "slot"), .displays = {}, .color = {}};
        Walk(record.displayFrame, [&](float time, const auto& frame) { line.displays.push_back({time, frame.value}); });
        // With no lines for colour the slot keeps its own.
        if (record.colorFrame.empty()) return line;
        // Red, green, blue, alpha: Armature::Move picks the lines by this order.
        for (float Color::* channel : {&Color::r, &Color::g, &Color::b, &Color::a})
            line.color.push_back(ReadKeys(record.colorFrame,
                                          [&](const ColorFrameRecord& frame) { return frame.value.Value().*channel; }));
        return line;
    }

    // Lines as people write them, in frames.
    std::vector<EasedKeys> ReadWritten(const std::string& text) {
        std::vector<EasedKeys> lines = EasedKeys::Read(text);
        // An empty text simply means no change; only a text that yields no line is a fault.
        if (lines.empty() && !text.empty()) Fault("\"" + text + "\" can't be read");
        for (EasedKeys& line : lines) {
            // Measured before the times become seconds, because longest_ counts frames. An end at
            // 12.5 counts as 13.
            longest_ = std::max(longest_, static_cast<int>(std::ceil(line.EndTime())));
            std::vector<EasedKeys::Key> keys = line.Keys();
            for (EasedKeys::Key& key : keys) key.time /= made_->frameRate;
            line = EasedKeys(std::move(keys));
        }
        return lines;
    }

    static EasedKeys Negative(const EasedKeys& line) {
        // Works on a copy of the keys, so the line passed in is unchanged.
        std::vector<EasedKeys::Key> keys = line.Keys();
        for (EasedKeys::Key& key : keys) key.value = -key.value;
        return EasedKeys(std::move(keys));
    }

    // One line of a part becomes a bone line for move, turn and scale and a slot line for show and
    // alpha.
    void ReadPartLine(const PartLineRecord& record, Skeleton::Animation& animation) {
        Skeleton::BoneLine moves{};
        moves.bone = FindNamed(made_->bones, record.name, "part");
        if (auto move = ReadWritten(record.move); move.size() == 2) {
            moves.x = move[0];
            // Negated, like turn below, because the file's y points down and its angles run
            // clockwise.
            moves.y = Negative(move[1]);
        } else if (!move.empty()) {
            Fault("a move needs x and y");
        }
        if (auto turn = ReadWritten(record.turn); !turn.empty()) moves.angle = Negative(turn[0]);
        // A single line is both front and back, so it scales both axes alike.
        if (auto scale = ReadWritten(record.scale); !scale.empty()) {
            moves.scaleX = scale.front();
            moves.scaleY = scale.back();
        }
        animation.bones.push_back(std::move(moves));

        Skeleton::SlotLine look{.slot = FindNamed(made_->slots, record.name, "part"), .displays = {}, .color = {}};
        // Below, the slot's index is used to read its colour, which the filler 0 of a failed
        // search does not allow.
        if (!fault.empty()) return;
        // Displays switch at the keys and don't glide, so eases are dropped and fractions cut off:
        // 1.9 shows display 1.
        if (auto show = ReadWritten(record.show); !show.empty())
            for (const EasedKeys::Key& key : show[0].Keys())
                look.displays.push_back({key.time, static_cast<int>(key.value)});
        if (auto alpha = ReadWritten(record.alpha); !alpha.empty()) {
            const Color& own = made_->slots[static_cast<size_t>(look.slot)].color;
            // Colour lines come as four or not at all, so red, green and blue each get a single
            // key with the slot's own value, and only alpha moves.
            for (float channel : {own.r, own.g, own.b})
                look.color.push_back(EasedKeys({{.time = 0, .value = channel}}));
            look.color.push_back(alpha[0]);
        }
        animation.slots.push_back(std::move(look));
    }

    const ArmatureRecord& record_;
    std::shared_ptr<Skeleton> made_ = std::make_shared<Skeleton>();
    const AnimationRecord* animation_ = nullptr;
    int longest_ = 0;
};

using KeptCatalogues = OrderedMap<std::string, std::shared_ptr<const SkeletonCatalogue>>;
// Made at the first call, so it can be used during static initialisation in whatever order that
// runs.
KeptCatalogues& Kept() {
    static KeptCatalogues kept;
    return kept;
}

const bool kCataloguesReset = FrameLoop::OnReset([] { Kept().Clear(); });

// Files named in the first one are depth 1. A file at depth 4 is still read, but those it names
// are not, which also ends files that name each other in a circle.
constexpr int kDeepestSkeletonFile = 4;

}  // namespace

struct SkeletonCatalogue::Reading {
    // Finished records by name, with everything taken from their models. Nested files share them,
    // so a model may stand in another file that was read earlier.
    std::map<std::string, ArmatureRecord> done;

    // The record of an armature, which may be another one with other pictures.
    bool Read(const Json& json, ArmatureRecord& record, std::string& error) {
        LikeRecord model;
        if (!FromJson(json, model, &error)) return false;
        if (!model.like.empty()) {
            auto found = done.find(model.like);
            if (found == done.end()) {
                error = "there is no armature " + model.like + " before it";
                return false;
            }
            // Takes over everything, the frame rate too, even if this file has set another as its
            // default.
            record = found->second;
        }
        // Pictures are exchanged in the copied parts before the entry itself is read, so parts
        // that the entry lists are not affected.
        for (PartRecord& part : record.part)
            for (std::string& picture : part.pictures)
                if (const std::string* other = model.instead.Find(picture)) picture = *other;
        if (!FromJson(json, record, &error)) return false;
        done[record.name] = record;
        return true;
    }
};

std::shared_ptr<SkeletonCatalogue> SkeletonCatalogue::Parse(const std::string& name, std::string_view skeletons,
                                                            std::string_view atlas, PicturePtr atlasPicture) {
    auto catalogue = std::make_shared<SkeletonCatalogue>();
    catalogue->name_ = name;
    Reading reading;
    catalogue->ReadSkeletons(name, skeletons, 0, reading);
    // The atlas needs both its text and its picture. Without either, PictureOf looks for separate
    // pictures. Faults are only logged, so the result is never null, though it may be empty.
    if (!atlas.empty() && atlasPicture) catalogue->ReadAtlas(atlas, atlasPicture);
    return catalogue;
}

std::shared_ptr<SkeletonCatalogue> SkeletonCatalogue::LoadAsset(const std::string& path) {
    auto skeletons = Resources::TryLoad<TextFile>(path + "/skeleton");
    // Only the skeleton text is required; atlas and picture may be missing.
    if (!skeletons) return nullptr;
    auto atlas = Resources::TryLoad<TextFile>(path + "/texture");
    auto picture = atlas ? Resources::TryLoad<Picture>(path + "/texture") : nullptr;
    return Parse(path, skeletons->text, atlas ? atlas->text : std::string(), picture);
}

void SkeletonCatalogue::ReadSkeletons(const std::string& file, std::string_view text, int depth, Reading& reading) {
    std::string error;
    auto json = ParseJson(text, &error);
    const Json* armatures = json ? FindJson(*json, "armature") : nullptr;
    // A file that can't be read ends only its own reading; what other files gave stays.
    if (!armatures || !armatures->is_array()) {
        Log::Error("Skeletons of {}: {}", file, error.empty() ? "a list \"armature\" was expected" : error);
        return;
    }
    const Json* frameRate = FindJson(*json, "frameRate");
    for (const Json& armature : *armatures) {
        // A text in place of an object is the path of a further file, whose armatures take their
        // place in the order here.
        if (armature.is_string()) {
            auto path = armature.get<std::string>();
            auto further = depth < kDeepestSkeletonFile ? Resources::Load<TextFile>(path) : nullptr;
            if (further) ReadSkeletons(path, further->text, depth + 1, reading);
            continue;
        }
        ArmatureRecord record;
        // The file's rate is only a default, set before Read so that the armature's own can
        // replace it.
        if (frameRate && frameRate->is_number()) record.frameRate = frameRate->get<float>();
        bool read = reading.Read(armature, record, error);
        SkeletonBuilder builder(record);
        SkeletonPtr skeleton = read ? builder.Build() : nullptr;
        if (skeleton)
            skeletons_.push_back(std::move(skeleton));
        else
            Log::Error("Skeletons of {}, armature \"{}\": {}", file, record.name, read ? builder.fault : error);
    }
}

void SkeletonCatalogue::ReadAtlas(std::string_view text, const PicturePtr& whole) {
    AtlasRecord atlas;
    std::string error;
    if (!ReadJson(text, atlas, &error)) {
        Log::Error("Atlas of {}: {}", name_, error);
        return;
    }
    const Rect& page = whole->uv;  // of the part that the page holds, whose upper left corner may be cut off
    // How many pixels the page lacks on the left and at the top. part counts from the lower left,
    // so with a height of 256 and a top at 250, 6 are missing above.
    Vec2 cut{whole->part.x, whole->size.y - whole->part.Top()};
    // Texture coordinates for one pixel: a part 512 pixels wide that spans 1 gives 1/512.
    Vec2 share{page.width / whole->part.width, page.height / whole->part.height};
    for (const SubTextureRecord& part : atlas.SubTexture) {
        auto picture = std::make_shared<Picture>();
        picture->name = part.name;
        picture->texture = whole->texture;
        // The size before cutting, so that pivots refer to the whole picture and not to what is
        // left of it.
        picture->size = {part.frameWidth > 0 ? part.frameWidth : part.width,
                         part.frameHeight > 0 ? part.frameHeight : part.height};
        // The file measures from the top with negative offsets, part from the bottom. In a frame
        // 100 high with frameY -10 and a height of 60, the part starts at 100 - 10 - 60 = 30.
        picture->part = {-part.frameX, picture->size.y + part.frameY - part.height, part.width, part.height};
        // Atlas positions count from the uncut page, so what was cut off is subtracted first.
        picture->uv = {page.x + (part.x - cut.x) * share.x, page.y + (part.y - cut.y) * share.y, part.width * share.x,
                       part.height * share.y};
        atlas_[part.name] = std::move(picture);
    }
}

void SkeletonCatalogue::Keep(const std::string& name, std::shared_ptr<const SkeletonCatalogue> catalogue) {
    // Replaces a catalogue of the same name. Armatures built from the old one hold it themselves
    // and go on with it.
    Kept()[name] = std::move(catalogue);
}

void SkeletonCatalogue::Forget(const std::string& name) { Kept().Remove(name); }

std::shared_ptr<const SkeletonCatalogue> SkeletonCatalogue::Find(const std::string& name) {
    // Looks only among the kept ones and loads nothing.
    const auto* found = Kept().Find(name);
    return found ? *found : nullptr;
}

SkeletonCatalogue::Found SkeletonCatalogue::FindArmature(const std::string& catalogue, std::string_view armature) {
    // A kept catalogue goes before a resource of the same name.
    auto named = Find(catalogue);
    if (!named) named = Resources::TryLoad<SkeletonCatalogue>(catalogue);
    if (auto skeleton = named ? named->SkeletonOf(armature) : nullptr) return {named, skeleton};
    // Reached when the named catalogue is missing or lacks the armature; the first kept one that
    // has it wins. It is returned along with the skeleton, because its atlas holds the pictures.
    for (const auto& [name, other] : Kept())
        if (auto skeleton = other ? other->SkeletonOf(armature) : nullptr) return {other, skeleton};
    return {};
}

SkeletonPtr SkeletonCatalogue::SkeletonOf(std::string_view armature) const {
    // If two armatures have the same name, the one read first is found.
    auto found = std::ranges::find_if(skeletons_, [&](const SkeletonPtr& one) { return one->name == armature; });
    return found == skeletons_.end() ? nullptr : *found;
}

PicturePtr SkeletonCatalogue::PictureOf(const std::string& name) const {
    // The atlas goes before separate pictures of the same name.
    if (const PicturePtr* part = atlas_.Find(name)) return *part;
    // Names that failed once are remembered, so that each is searched for and logged only once per
    // catalogue.
    if (name.empty() || missing_.contains(name)) return nullptr;
    auto picture = Resources::TryLoad<Picture>(name);
    if (!picture) {
        Log::Warning("Skeletons of {}: there is no picture \"{}\".", name_, name);
        missing_.insert(name);
    }
    return picture;
}
