#pragma once

#include "kit/device/pictures/sprite_drawing.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Kit {

class Random;

/// A number that is drawn anew for each particle. In data: [least, most], or one number.
struct Between {
    float Least = 0;
    float Most = 0;

    float Draw(Random& random) const;

    void ReadFrom(Reader& from);
    Value ToValue() const;
};

/// What a particle is born with. All else follows from its age, so one that nobody sees needs no work.
struct Particle {
    float Age = 0;
    float Life = 0;
    Vec2 Start;
    Vec2 Velocity;
    float Size = 0;
    float Turn = 0;
    float Spin = 0;
    float Tumble = 0;
    Color Tint;
    SpriteRef Picture;

    /// Where the emitter was at its birth, in the world.
    Vec2 Birthplace;
};

/// How the particles of an emitter look and fly. Lengths are in the units of its object, angles in degrees.
struct ParticleStyle {
    /// Each particle gets one of each, by chance.
    std::vector<SpriteRef> Sprites;
    std::vector<Color> Colors;
    Blend Blending = Blend::Normal;

    Between Life{1, 1};  ///< seconds
    Between Size{1, 1};  ///< the width

    /// Factors of size and opacity, spread evenly from birth to end: [0, 1, 1, 0] comes, stays and goes.
    std::vector<float> SizeOverLife;
    std::vector<float> AlphaOverLife;

    Vec2 Area;  ///< the size of the box in which they are born
    Between Direction{0, 360};
    Between Speed;
    Vec2 Pull;       ///< gravity and wind: speed gained in a second
    float Drag = 0;  ///< how fast the speed from birth dies down; at 1 about a third is left after a second

    Between Turn;
    Between Spin;    ///< degrees a second
    Between Tumble;  ///< degrees a second around the upright axis, as a tossed coin

    Particle Make(Random& random) const;
    Vec2 PlaceOf(const Particle& particle) const;

    /// `toTarget` carries the space in which the particle was born to the painter's pixels.
    void Draw(Painter& painter, const Particle& particle, const Affine& toTarget, Color shade) const;

    /// No particle ever leaves this area around its birthplace.
    Rect Reach() const;
};
RECORD_KEYS(ParticleStyle, Sprites, Colors, (Blending, "blend"), Life, Size, SizeOverLife, AlphaOverLife, Area,
            Direction, Speed, Pull, Drag, Turn, Spin, Tumble)

}  // namespace Ombrel::Kit
