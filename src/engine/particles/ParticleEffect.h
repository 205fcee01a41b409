#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/animation/EasedKeys.h"
#include "engine/base/Color.h"
#include "engine/draw/Brush.h"

enum class ParticleShape { Point, Circle, Ring, Box };

// Each particle takes a value between the two.
struct ParticleRange {
    float low = 0;
    float high = 0;
};

// What a ParticleSystem throws about, as an XML file under assets/:
//
//     <ParticleEffect pictures="Effects/Spark; Effects/Star" blend="Add"
//         duration="0.5" burst="0 12 16; 0.2 5" rate="30"
//         shape="Circle" area="40" direction="90" spread="360" speed="100 260" gravity="0 -400"
//         life="0.4 0.8" size="20 40" sizeOverLife="0 0.5; 0.2 1 OutQuad; 1 0"
//         colors="#ffffff; #ffe080" colorOverLife="0.7 #ffffff; 1 #ffffff00"/>
//
// Two numbers are a range. Times are in seconds, but over life from 0 to 1; lengths in units of the system's object;
// angles in degrees, 90 is up.
class ParticleEffect {
public:
    struct Burst {
        float time = 0;
        ParticleRange count;
    };

    std::vector<PicturePtr> pictures;  // one of them for each
    Blend blend = Blend::Normal;

    float duration = 1;  // of throwing
    bool loop = false;
    bool prewarm = false;  // a looping one begins as if it had been there before
    float rate = 0;        // per second
    std::vector<Burst> bursts;
    int most = 500;  // at one time

    ParticleShape shape = ParticleShape::Point;
    Vec2 area;             // radius, or width and height
    bool outward = false;  // away from the middle, in place of a direction
    ParticleRange direction{90, 90};
    float spread = 0;
    ParticleRange speed;
    Vec2 gravity;
    float drag = 0;       // how fast the speed fades: after 1 / drag seconds a third is left
    bool ofWorld = true;  // those thrown stay where they are when the object moves on

    ParticleRange life{1, 1};
    ParticleRange size{20, 20};  // width
    EasedKeys sizeOverLife;
    std::vector<Color> colors{Color::White()};  // one of them for each
    Eased<Color> colorOverLife;
    ParticleRange angle;
    ParticleRange spin;     // degrees in a second
    bool alongWay = false;  // turned into the direction in which it flies

    static std::shared_ptr<ParticleEffect> LoadAsset(const std::string& path);
    static std::shared_ptr<ParticleEffect> Parse(const std::string& path, const std::string& xml);
};
