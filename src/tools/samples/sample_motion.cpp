/*
 * Drives a car round a closed route, and floats a balloon that can be popped. The car keeps only
 * the distance it has covered: `OnUpdate` finds the leg for it, and `ShowOnLeg` picks the picture
 * and the place.
 */
#include "tools/samples/sample_motion.h"

#include "kit/base/waits.h"
#include "kit/device/pictures/atlases.h"
#include "kit/device/sound/audio.h"
#include "kit/scene/templates/component_types.h"
#include "tools/samples/sample_unit.h"

namespace Ombrel::Tuppet {
namespace {

/// As seen on the screen.
std::string_view CompassPoint(Vec2 heading) {
    // The cells are drawn turned, so a heading of (1, 0) goes up and to the right: "ne".
    if (std::abs(heading.X) > std::abs(heading.Y)) return heading.X > 0 ? "ne" : "sw";
    return heading.Y > 0 ? "nw" : "se";
}

}  // namespace

COMPONENT(SampleCar)
COMPONENT(SampleBubble, Pop)

void SampleCar::OnUpdate() {
    _distance += _speed * _loop->DeltaTime();
    float legStart = 0;
    for (std::size_t corner = 0; corner < _route.size(); ++corner) {
        const Vec2 leg = _route[(corner + 1) % _route.size()] - _route[corner];
        // A leg without length fails this test once the distance has reached its start, so nothing
        // is divided by zero.
        if (_distance < legStart + leg.Length())
            return ShowOnLeg(_route[corner], leg / leg.Length(), _distance - legStart);
        legStart += leg.Length();
    }
    // Reached after a full lap: 10.5 on a route of 10 becomes 0.5. An empty route has length 0 and
    // is left alone.
    if (legStart > 0) _distance = std::fmod(_distance, legStart);
}

void SampleCar::ShowOnLeg(Vec2 from, Vec2 heading, float distance) {
    constexpr float LaneFromMiddle = 0.18f;
    // A quarter turn clockwise: heading (1, 0) gives (0, -1).
    const Vec2 right{heading.Y, -heading.X};
    const SpriteRef picture = _atlases->Get(Format("{0}_{1}", _model, CompassPoint(heading)));
    Object().Get<SampleUnit>()->Show(picture, from + heading * distance + right * LaneFromMiddle);
}

void SampleBubble::Pop() {
    _audio->Play("pop");
    _balloon->SetActive(false);
    Tasks().Start(ComeBack());
}

// Each floats to a beat of its own, which its place gives it.
void SampleBubble::OnUpdate() {
    constexpr float Height = 3, RadiansPerSecond = 2.5f;
    const auto beat = static_cast<float>(std::sin(_loop->Time() * RadiansPerSecond + Object().WorldPosition().X));
    _balloon->SetLocalPosition({0, beat * Height});
}

Task<> SampleBubble::ComeBack() {
    co_await Delay(4);
    _balloon->SetActive(true);
}

}  // namespace Ombrel::Tuppet
