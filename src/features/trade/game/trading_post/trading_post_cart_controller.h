// A cart on the route map.
#pragma once

#include "kit/animation/state_animator.h"
#include "kit/scene/motion/route.h"
#include "kit/scene/motion/tween.h"
#include "map/engine/input/input_handler.h"

namespace Ombrel::Tuppet {

struct TradingPostOrder;

/// The states of a cart's animator: empty on the way out, loaded on the way back, each in six headings.
enum class TradingPostCartAnimations {
    Forward_110,
    Back_110,
    Forward_63,
    Back_63,
    Forward_222,
    Back_222,
    Forward_138,
    Back_138,
    Forward_Texas_222,
    Back_Texas_222,
    Forward_Texas_63,
    Back_Texas_63,
};
ENUM_NAMES(TradingPostCartAnimations, Forward_110, Back_110, Forward_63, Back_63, Forward_222, Back_222, Forward_138,
           Back_138, Forward_Texas_222, Back_Texas_222, Forward_Texas_63, Back_Texas_63)

/// How a cart looks as it leaves one point of a route, outwards and homewards.
struct CartAnimationDirections {
    TradingPostCartAnimations ForwardDirectionAnimation = TradingPostCartAnimations::Forward_110;
    TradingPostCartAnimations BackDirectionAnimation = TradingPostCartAnimations::Back_110;
};
RECORD(CartAnimationDirections, ForwardDirectionAnimation, BackDirectionAnimation)

/// Stands beside a route's `VertexPathCreator`, with an entry for each of its points.
class TradingPostRoutePointAnimationsProvider : public Component {
public:
    /// `pointIndex` is the point that the cart leaves, counted along the way that it is going.
    TradingPostCartAnimations GetAnimationByRoutePointIndex(int pointIndex, bool forward) const;

private:
    std::vector<CartAnimationDirections> _cartAnimationsOnPathPoints;

    RECORD_FRIEND(TradingPostRoutePointAnimationsProvider);
};
RECORD(TradingPostRoutePointAnimationsProvider, _cartAnimationsOnPathPoints)

/// Shows where a trip stands: out along its route in the first half of the time, home in the second. Its parent's
/// place is its parking spot.
class TradingPostCartController : public Component, public IClickable {
public:
    struct CartParams {
        Route PathTo{{Vec2()}};
        Route PathFrom{{Vec2()}};
        Ref<TradingPostRoutePointAnimationsProvider> AnimationsProvider;
        /// At the end of the way home, before the cart slides to its spot.
        std::function<void()> OnReturnedBack;
    };

    /// Sets out from where the order's countdown has got to, and keeps up with that.
    void Start(const TradingPostOrder& order, CartParams params);
    /// Runs the rest of the way at a quick pace, from that share of the trip or from where it is.
    void SpeedCartUp(std::optional<float> completion = {});
    bool IsOnTheRoad() const { return _movementTween.IsPlaying(); }
    bool IsSpedUp() const { return _isSpedUp; }

    /// The pose of a parked cart. Does nothing on the road.
    void SetCartState(bool isLoaded);
    void SetToDefaultPosition() { Object().SetLocalPosition({}); }

    void SetOnlyListener(std::function<void()> onClick) { _onClick = std::move(onClick); }
    float GetY() const override { return 0; }
    void OnClick() override;

private:
    void OnDisable() override;

    const Route& CurrentRoute() const { return _isForward ? _params.PathTo : _params.PathFrom; }
    float Completion() const;
    void SetPosition(float completion);
    void MoveToNextPoint();
    void Arrive();
    void Play(TradingPostCartAnimations animation, float speed);

    Ref<StateAnimator> _animatorComponent;

    std::function<void()> _onClick = [] {};
    CartParams _params;
    int _totalDuration = 0;
    /// The point of the present route that the cart has passed last.
    int _pointIndex = 0;
    bool _isForward = true;
    bool _isSpedUp = false;
    Tween _movementTween, _slidingTween;
    Subscription _clock;

    RECORD_FRIEND(TradingPostCartController);
};
RECORD(TradingPostCartController, _animatorComponent)

}  // namespace Ombrel::Tuppet
