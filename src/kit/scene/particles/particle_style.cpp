/*
 * Makes particles by chance and then works out from their age alone where and how they appear.
 * Make does all the drawing by lot; PlaceOf and Draw compute place, size and tint without changing
 * the particle. Reach bounds the same motion for the whole style, so a change to the formulas in
 * PlaceOf or Draw needs one there too.
 */
#include "kit/scene/particles/particle_style.h"

#include <numbers>

#include "kit/base/random.h"

namespace Ombrel::Kit {
namespace {

constexpr float RadiansPerDegree = std::numbers::pi_v<float> / 180;

template <class T>
T OneOf(const std::vector<T>& choices, Random& random) {
    return choices.empty() ? T() : choices[random.Range(0, static_cast<int>(choices.size()))];
}

// With [0, 1, 1, 0] a share of 0.1 falls at place 0.3, between the first two factors, and gives
// 0.3. At a share of 1, `after` is held to the last index.
float FactorAt(std::span<const float> factors, float share) {
    if (factors.empty()) return 1;
    const float place = std::clamp(share, 0.f, 1.f) * static_cast<float>(factors.size() - 1);
    const auto before = static_cast<std::size_t>(place);
    const std::size_t after = std::min(before + 1, factors.size() - 1);
    return Lerp(factors[before], factors[after], place - static_cast<float>(before));
}

/// How far a speed of 1 carries in this time.
float Carry(float drag, float seconds) { return drag > 0 ? -std::expm1(-drag * seconds) / drag : seconds; }

}  // namespace

float Between::Draw(Random& random) const { return random.Range(Least, Most); }

// Least never ends up above Most, even for [5, 2]; Reach counts on that when it takes Most as the
// bound.
void Between::ReadFrom(Reader& from) {
    Vec2 ends{Least, Most};
    if (from.Kind() == ValueKind::List) {
        ends.ReadFrom(from);
    } else {
        Codec<float>::Read(from, ends.X);
        ends.Y = ends.X;
    }
    *this = {std::min(ends.X, ends.Y), std::max(ends.X, ends.Y)};
}

Value Between::ToValue() const { return Vec2{Least, Most}.ToValue(); }

Particle ParticleStyle::Make(Random& random) const {
    const float heading = Direction.Draw(random) * RadiansPerDegree;
    // Braced initialisers run in the order written, so moving a field changes what a given seed
    // yields.
    return {.Life = Life.Draw(random),
            .Start = Area * Vec2{random.Range(-0.5f, 0.5f), random.Range(-0.5f, 0.5f)},
            .Velocity = Vec2{std::cos(heading), std::sin(heading)} * Speed.Draw(random),
            .Size = Size.Draw(random),
            .Turn = Turn.Draw(random),
            .Spin = Spin.Draw(random),
            .Tumble = Tumble.Draw(random),
            .Tint = OneOf(Colors, random),
            .Picture = OneOf(Sprites, random)};
}

Vec2 ParticleStyle::PlaceOf(const Particle& particle) const {
    // Drag slows only the speed from birth: at a drag of 1, a speed of 1 has carried 0.63 after a
    // second and never gets beyond 1.
    return particle.Start + particle.Velocity * Carry(Drag, particle.Age) + Pull * (particle.Age * particle.Age / 2);
}

void ParticleStyle::Draw(Painter& painter, const Particle& particle, const Affine& toTarget, Color shade) const {
    if (!particle.Picture) return;
    const float share = particle.Age / particle.Life;
    const Vec2 pixels = particle.Picture->PixelSize();
    // Scaled by the width, so the picture keeps its proportions: 64 by 32 pixels at a Size of 2
    // become 2 by 1.
    const Vec2 size = pixels * (particle.Size * FactorAt(SizeOverLife, share) / pixels.X);
    const Vec2 tumbled{std::cos(particle.Tumble * particle.Age * RadiansPerDegree), 1};
    const Affine placed = Affine::Of(PlaceOf(particle), tumbled, particle.Turn + particle.Spin * particle.Age);
    const Color tint = particle.Tint.WithAlpha(particle.Tint.A * FactorAt(AlphaOverLife, share));
    DrawSprite(painter, *particle.Picture, Rect::Around({}, size), toTarget * placed,
               {.Tint = tint * shade, .Blending = Blending});
}

Rect ParticleStyle::Reach() const {
    float tallest = 1;
    for (const SpriteRef& sprite : Sprites) {
        if (sprite) tallest = std::max(tallest, sprite->PixelSize().Y / sprite->PixelSize().X);
    }
    const float largest = Size.Most * tallest * (SizeOverLife.empty() ? 1 : std::ranges::max(SizeOverLife));
    // A negative speed flies backwards, hence `-Speed.Least`. The whole side is added, not half,
    // which leaves room for the corners of a turned picture.
    const float radius = std::max(Speed.Most, -Speed.Least) * Carry(Drag, Life.Most) + largest;
    const Vec2 size = Area + Vec2{radius, radius} * 2;
    // Pull shifts along a straight line, so the boxes at its start and end take in all between.
    return Rect::Around({}, size).Union(Rect::Around(Pull * (Life.Most * Life.Most / 2), size));
}

}  // namespace Ombrel::Kit
