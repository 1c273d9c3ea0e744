/*
 * Keeps a fixed number of birds crossing an area, from the top or a side down to the left or
 * right. The controller copies the birds, launches them one by one, and draws a start and a target
 * for each; the bird moves itself and asks for a new way once `HasLeft` says so. The controller
 * must outlive its birds, which hold a plain pointer to it.
 */
#include "map/game/sky/birds_on_map_controller.h"

#include <numbers>

#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "map/engine/ambient_random.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float BirdScale = 0.7f;
constexpr float DegreesToTheLeft = 25, DegreesToTheRight = 155;
/// A bird counts as gone so near to a side.
constexpr float SideMargin = 1;

}  // namespace

COMPONENT(BirdOnMap)
COMPONENT(BirdsOnMapController)

// ---- A bird

void BirdOnMap::StartFly(Vec2 start, Vec2 target, bool isMirrored) {
    _target = target;
    Object().SetWorldPosition(start);
    for (const auto& picture : _spriteRendererList)
        picture->SetLocalScale({isMirrored ? -BirdScale : BirdScale, BirdScale});
    Object().SetActive(true);
}

void BirdOnMap::OnUpdate() {
    if (!_controller) return;
    const Vec2 from = Object().WorldPosition();
    const float way = (_target - from).Length();
    const float step = _moveSpeed * FrameLoop::Current().DeltaTime();
    // The first case keeps a long frame from overshooting, and avoids a division by zero at the
    // target.
    const Vec2 position = step >= way ? _target : Lerp(from, _target, step / way);
    Object().SetWorldPosition(position);
    // A bird from above starts on the top edge, where `HasLeft` is already true. It has to move
    // first, or a frame of no length would send it off anew.
    if (step > 0 && _controller->HasLeft(position)) _controller->CreateWayForBird(*this);
}

// ---- All of them

void BirdsOnMapController::OnStart() {
    _area = {_borderMin->WorldPosition(), _borderMax->WorldPosition()};
    std::vector<Ref<BirdOnMap>> birds;
    for (const auto& [original, count] : listToInstance) {
        for (int made = 0; made < count; ++made) {
            birds.push_back(CopyOf(original->Object(), Object(), false).Get<BirdOnMap>());
            birds.back()->Initialize(*this);
        }
    }
    // No routine, as a visit to a friend would end that with birds still on the ground.
    Tasks().Start(Launch(std::move(birds)));
}

Task<> BirdsOnMapController::Launch(std::vector<Ref<BirdOnMap>> birds) {
    for (const auto& bird : birds) {
        // The waits add up: the third bird starts 3 to 9 seconds after the launch begins.
        co_await Delay(_random->Range(1.f, 3.f));
        CreateWayForBird(*bird);
    }
}

void BirdsOnMapController::CreateWayForBird(BirdOnMap& bird) {
    const bool fliesLeft = _random->Range(0, 10) >= 3;
    const Vec2 start = DrawStart(fliesLeft, _random->Range(0, 10) >= 5);
    bird.StartFly(start, GetRectIntersect(start, fliesLeft ? DegreesToTheLeft : DegreesToTheRight), fliesLeft);
}

bool BirdsOnMapController::HasLeft(Vec2 point) const {
    return point.Y >= _area.Max.Y || point.Y <= _area.Min.Y || point.X >= _area.Max.X - SideMargin ||
           point.X <= _area.Min.X + SideMargin;
}

// Never within an eighth of the edge that it flies towards.
Vec2 BirdsOnMapController::DrawStart(bool fliesLeft, bool comesFromAbove) {
    const auto [min, max] = _area;
    const Vec2 eighth = _area.Size() / 8;
    if (!comesFromAbove)
        return {fliesLeft ? max.X - _offsetPosition : min.X + _offsetPosition,
                _random->Range(min.Y + eighth.Y, max.Y - 1)};
    return {fliesLeft ? _random->Range(min.X + eighth.X, max.X - SideMargin)
                      : _random->Range(min.X + SideMargin, max.X - eighth.X),
            max.Y};
}

// Follows the line down to the bottom edge and, if that point lies outside, takes the side
// instead. In an area from (0, 0) to (20, 10), a start at (18, 10) with 25 degrees meets the
// bottom at x = -3.4, so the target is about (0, 1.6).
Vec2 BirdsOnMapController::GetRectIntersect(Vec2 start, float degrees) const {
    const auto [min, max] = _area;
    const float slope = std::tan(degrees * std::numbers::pi_v<float> / 180);
    const float xAtBottom = start.X + (min.Y - start.Y) / slope;
    if (xAtBottom >= min.X && xAtBottom <= max.X) return {xAtBottom, min.Y};

    const float side = degrees > 90 ? max.X : min.X;
    const float yAtSide = start.Y + (side - start.X) * slope;
    if (yAtSide >= min.Y && yAtSide <= max.Y) return {side, yAtSide};
    // Swapped corners end here, as no point lies between them.
    throw std::logic_error("Point A or point B set wrong! Fix me");
}

}  // namespace Ombrel::Tuppet
