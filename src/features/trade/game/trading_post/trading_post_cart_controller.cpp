/*
 * Moves a cart over the map in step with its order's countdown. Start turns the progress of the
 * countdown into a place on the route, and from there MoveToNextPoint runs one tween for each
 * piece, whose end starts the next, turning round at the far end and finishing in Arrive. The
 * countdown does not drive the cart; it just corrects one that lags or leads too much. Whether
 * `_movementTween` is playing decides if the cart counts as on the road, so it must be cleared
 * before anything that is meant for a parked cart.
 */
#include "features/trade/game/trading_post/trading_post_cart_controller.h"

#include "buildings/game/trading_post/trading_post_schemes.h"
#include "core/engine/time/countdown.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float AnimSpeedDefault = 0.8f;
constexpr float AnimSpeedSpeedUp = 1.4f;
// Near zero, so the animation of a parked cart all but stands still.
constexpr float AnimSpeedParked = 0.01f;
constexpr float FinalSlideSeconds = 0.4f;
/// There and back.
constexpr float SpedUpTripSeconds = 12;
/// A cart that is further than this from its countdown jumps to its place.
constexpr float LargestLagSeconds = 3;

/// The point at which the piece of the route begins that has this position on it.
int SegmentStart(const std::vector<Vec2>& points, Vec2 position) {
    const auto nearest = std::ranges::min_element(points, {}, [&](Vec2 point) { return (point - position).Length(); });
    const int index = static_cast<int>(nearest - points.begin());
    if (index == 0) return 0;
    // The nearest point may lie ahead or behind. With points at 0, 10 and 30, both 8 and 12 are
    // nearest to 10: 8 is 3 from the middle of the first piece, less than its half of 5, so the
    // result is 0, while 12 is 7 away and gives 1.
    const Vec2 middle = (points[index - 1] + points[index]) / 2;
    return (middle - points[index - 1]).Length() > (middle - position).Length() ? index - 1 : index;
}

}  // namespace

COMPONENT(TradingPostRoutePointAnimationsProvider)
COMPONENT(TradingPostCartController)

TradingPostCartAnimations TradingPostRoutePointAnimationsProvider::GetAnimationByRoutePointIndex(int pointIndex,
                                                                                                 bool forward) const {
    // The entries are in outward order, so the way home reads them from the end: of five, point 0
    // homewards takes entry 4.
    const auto& table = _cartAnimationsOnPathPoints;
    return forward ? table.at(pointIndex).ForwardDirectionAnimation
                   : table.at(table.size() - 1 - pointIndex).BackDirectionAnimation;
}

void TradingPostCartController::Start(const TradingPostOrder& order, CartParams params) {
    Object().SetName("CartTo" + order.Destination.value());
    _params = std::move(params);
    _totalDuration = order.Timer->Duration();
    _isSpedUp = false;
    // Needs the route, the duration and the pace set above, as it starts the first tween at once.
    SetPosition(order.Timer->Progress());

    // The game's clock runs on while the game is in the background, and the cart does not.
    _clock = order.Timer->SubscribeToProgress([this](float progress) {
        // With a duration of 600, a progress of 0.50 against a cart at 0.49 is 6 seconds apart and
        // makes it jump; 0.497 is 1.8 seconds and is let be.
        if (IsOnTheRoad() && std::abs(progress - Completion()) * _totalDuration > LargestLagSeconds)
            SetPosition(progress);
    });
}

void TradingPostCartController::SpeedCartUp(std::optional<float> completion) {
    // The quick run leaves the countdown behind, whose corrections would otherwise pull the cart
    // back.
    _clock.Reset();
    _isSpedUp = true;
    if (IsOnTheRoad()) SetPosition(completion.value_or(Completion()));
}

float TradingPostCartController::Completion() const {
    // The reverse of SetPosition: a share of 0.6 of the route is 0.3 of the trip on the way out
    // and 0.8 on the way home.
    return (CurrentRoute().ShareNearest(Object().WorldPosition()) + (_isForward ? 0 : 1)) / 2;
}

void TradingPostCartController::SetPosition(float completion) {
    _movementTween.Kill();
    _slidingTween.Kill();
    _isForward = completion <= 0.5f;
    const Vec2 position = CurrentRoute().PointAt(_isForward ? 2 * completion : 2 * completion - 1);
    Object().SetWorldPosition(position);
    _pointIndex = SegmentStart(CurrentRoute().Points(), position);
    MoveToNextPoint();
}

void TradingPostCartController::MoveToNextPoint() {
    // Looks at the present route at each call, so the second test below is about the way home once
    // the cart has turned.
    const auto isAtEnd = [this] { return _pointIndex + 1 >= std::ssize(CurrentRoute().Points()); };
    if (_isForward && isAtEnd()) {
        _isForward = false;
        _pointIndex = 0;
    }
    if (isAtEnd()) return Arrive();

    Play(_params.AnimationsProvider->GetAnimationByRoutePointIndex(_pointIndex, _isForward),
         _isSpedUp ? AnimSpeedSpeedUp : AnimSpeedDefault);
    const Route& route = CurrentRoute();
    const Vec2 target = route.Points()[_pointIndex + 1];
    // Measured from where the cart is, not from the last point, so a start in mid-piece takes just
    // the time of the rest.
    const float share = std::max(route.ShareNearest(target) - route.ShareNearest(Object().WorldPosition()), 0.f);
    // Each way has half the time: a piece of 0.2 of the route takes 60 seconds of a trip of 600,
    // and 1.2 when sped up.
    _movementTween = MoveInWorldTo(Object(), target, share * (_isSpedUp ? SpedUpTripSeconds : _totalDuration) / 2)
                         .Eased(Ease::Linear)
                         .BoundTo(*this)
                         .OnComplete([this] {
                             ++_pointIndex;
                             MoveToNextPoint();
                         })
                         .Play();
}

void TradingPostCartController::Arrive() {
    // Cleared first, as `OnReturnedBack` may call SetCartState, which does nothing while this
    // tween plays. The pose is also set before the callback, so that the callback can replace it.
    _movementTween = {};
    _clock.Reset();
    Play(TradingPostCartAnimations::Back_110, 1);
    if (_params.OnReturnedBack) _params.OnReturnedBack();
    _slidingTween = MoveTo(Object(), {}, FinalSlideSeconds)
                        .BoundTo(*this)
                        .OnComplete([this] { _animatorComponent->SetSpeed(AnimSpeedParked); })
                        .Play();
}

void TradingPostCartController::SetCartState(bool isLoaded) {
    if (IsOnTheRoad()) return;
    Play(isLoaded ? TradingPostCartAnimations::Back_110 : TradingPostCartAnimations::Forward_110, AnimSpeedParked);
}

void TradingPostCartController::Play(TradingPostCartAnimations animation, float speed) {
    // The speed is set even when the state stays the same, but the state is not started over,
    // which would make the animation jump at each point.
    _animatorComponent->SetSpeed(speed);
    const std::string state(NamesOf<TradingPostCartAnimations>()[std::to_underlying(animation)].Name);
    if (_animatorComponent->State() != state) _animatorComponent->PlayState(state);
}

// A cart that has brought nothing is free at once, and gets another listener then.
void TradingPostCartController::OnClick() {
    // The copy keeps the running function alive if `_onClick` is replaced during the call.
    const auto onClick = _onClick;
    onClick();
}

// The map places its carts anew whenever it is shown.
void TradingPostCartController::OnDisable() {
    _movementTween.Kill();
    _slidingTween.Kill();
    _clock.Reset();
}

}  // namespace Ombrel::Tuppet
