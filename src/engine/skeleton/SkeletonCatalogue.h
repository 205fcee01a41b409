#pragma once

#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/skeleton/Skeleton.h"

// Skeletons in the DragonBones JSON format 5.5, any number of them in one file:
//
//     {"frameRate": 30, "armature": [{
//         "name": "exportMC/UI/Star",
//         "bone": [{"name": "star"},
//                  {"name": "tail", "parent": "star", "transform": {"x": 10, "y": 40, "skX": 5, "skY": 5}}],
//         "slot": [{"name": "tail", "parent": "tail", "blendMode": "add", "color": {"aM": 50}},
//                  {"name": "star", "parent": "star"}],
//         "skin": [{"slot": [{"name": "tail", "display": [{"name": "UI/Tail", "transform": {"scX": 2}}]},
//                            {"name": "star", "display": [{"name": "UI/Star"}, {"name": "UI/StarFull"}]}]}],
//         "animation": [{
//             "name": "Shine", "duration": 30, "playTimes": 0,
//             "bone": [{"name": "star",
//                       "translateFrame": [{"duration": 30, "tweenEasing": 0, "y": -50}, {"duration": 0}],
//                       "rotateFrame": [{"duration": 30, "tweenEasing": 0, "rotate": -10}, {"duration": 0}],
//                       "scaleFrame": [{"duration": 10, "tweenEasing": 1, "x": 0, "y": 0}, {"duration": 20}]}],
//             "slot": [{"name": "star",
//                       "displayFrame": [{"duration": 15}, {"duration": 15, "value": 1}],
//                       "colorFrame": [{"duration": 30, "tweenEasing": 0, "value": {"aM": 0}}, {"duration": 0}]}],
//             "frame": [{"duration": 12}, {"duration": 18, "events": [{"name": "hit"}]}]}]}]}
//
// As the format has it, y grows downwards and angles clockwise; durations are in frames; a frame without "tweenEasing"
// (from -1, speeding up, over 0, even, to 1, slowing down, and 2, both) holds until the next one. Everything else of
// the format is passed over: meshes, inner armatures, inverse kinematics, draw order, colour offsets, drawn eases,
// turns by "clockwise".
//
// For skeletons written by hand there is more: "ease": "OutBack" (any Ease) in a frame, or in an animation for all its
// frames; "display" in the slot itself in place of a skin; angles beyond 180 as they are written; a duration left out
// is that of the longest line; an animation without a name has the last part of its armature's; and texts among the
// armatures, which are paths of further such files. A "part" is a bone and its slot in one, whose lines are written as
// in clips (EasedKeys), with frames for times:
//
//     {"name": "exportMC/UI/Star_Shine",
//      "part": [{"name": "star", "pictures": ["UI/Star", "UI/StarFull"]},
//               {"name": "glow", "parent": "star", "pictures": ["UI/Glow"], "blendMode": "add"}],
//      "animation": [{"part": [
//          {"name": "star", "move": "0 0 0; 15 0 -40 OutQuad", "turn": "0 0; 30 360", "scale": "0 1; 5 1.2 0.8",
//           "show": "0 0; 15 1"},
//          {"name": "glow", "alpha": "15 0; 20 1; 30 0"}]}]},
//     {"name": "exportMC/UI/Moon_Shine", "like": "exportMC/UI/Star_Shine", "instead": {"UI/Star": "UI/Moon"}}
//
// A display's picture is the part of that name in the atlas, when there is one, else the game's picture of that path.
class SkeletonCatalogue {
public:
    // The atlas text is of the same format ("SubTexture": name, x, y, width, height, frameX ...; none is turned).
    // Faults are logged, and the armature that has one is left out.
    static std::shared_ptr<SkeletonCatalogue> Parse(const std::string& name, std::string_view skeletons,
                                                    std::string_view atlas = {}, PicturePtr atlasPicture = nullptr);
    // `path`/skeleton and, when there are, `path`/texture as text and as picture.
    static std::shared_ptr<SkeletonCatalogue> LoadAsset(const std::string& path);

    // Catalogues kept under a name, for armatures to find theirs in.
    static void Keep(const std::string& name, std::shared_ptr<const SkeletonCatalogue> catalogue);
    static void Forget(const std::string& name);
    static std::shared_ptr<const SkeletonCatalogue> Find(const std::string& name);
    struct Found {
        std::shared_ptr<const SkeletonCatalogue> catalogue;
        SkeletonPtr skeleton;
    };
    // In the catalogue that is kept under that name, or is an asset of that path; when it isn't there, in the first one
    // kept that has it.
    static Found FindArmature(const std::string& catalogue, std::string_view armature);

    const std::vector<SkeletonPtr>& Skeletons() const { return skeletons_; }
    SkeletonPtr SkeletonOf(std::string_view armature) const;
    PicturePtr PictureOf(const std::string& display) const;  // one that is missing is logged once

private:
    struct Reading;
    void ReadSkeletons(const std::string& file, std::string_view text, int depth, Reading& reading);
    void ReadAtlas(std::string_view text, const PicturePtr& whole);

    std::string name_;
    std::vector<SkeletonPtr> skeletons_;
    OrderedMap<std::string, PicturePtr> atlas_;
    mutable std::set<std::string> missing_;
};
