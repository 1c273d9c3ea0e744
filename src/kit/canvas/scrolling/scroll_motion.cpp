/*
 * Moves one offset by the finger, by its own speed and by a spring. Between `Grab` and `Release`,
 * `Pull` sets the offset and `Step` only measures its speed; after that `Step` coasts at this
 * speed, or springs back from beyond the ends. Both solve their motion in closed form, so the path
 * does not hang on the length of a frame.
 */
#include "kit/canvas/scrolling/scroll_motion.h"

namespace Ombrel::Kit {
namespace {

constexpr float SpringRate = 14;
constexpr float SpeedSmoothing = 25;
constexpr float NearEnough = 0.25f;
constexpr float CoarsestShare = 1e-6f;
constexpr float UsualGive = 0.4f;

// The resistance grows evenly: half-way to the limit, the content follows the finger at half its speed.
float Resisted(float pull, float limit) { return std::copysign(-limit * std::expm1(-std::abs(pull) / limit), pull); }

// The inverse of `Resisted`. The cap of 0.99 keeps the logarithm finite when the content is as far
// out as it can go.
float PullBehind(float resisted, float limit) {
    return std::copysign(-limit * std::log1p(-std::min(std::abs(resisted) / limit, 0.99f)), resisted);
}

}  // namespace

bool ScrollMotion::IsMoving() const { return IsHeld() || _speed != 0 || _offset != Clamped(_offset); }

void ScrollMotion::SetFeel(const ScrollFeel& feel, bool isElastic) {
    const bool wasAtRest = !IsMoving();
    _feel = feel;
    _isElastic = isElastic;
    if (wasAtRest) _offset = Clamped(_offset);
}

void ScrollMotion::SetLengths(float content, float view) {
    // Asked before the lengths change, since a new range alone can make resting content look as if
    // it were beyond an end.
    const bool wasAtRest = !IsMoving();
    _view = std::max(view, 0.0f);
    _range = std::max(content - view, 0.0f);
    _spare = std::max(view - content, 0.0f);
    if (wasAtRest) _offset = Clamped(_offset);
}

float ScrollMotion::Clamped(float offset) const {
    // Content of 100 in a viewport of 300 has a range of 0 and 200 to spare; with a place of 0.5
    // it rests at -100.
    return std::clamp(offset, 0.0f, _range) - _spare * _feel.ShortContentPlace;
}

void ScrollMotion::JumpTo(float offset) {
    Stop();
    _offset = _offsetAtLastStep = offset;
    if (_heldAt) _heldAt = offset;
}

void ScrollMotion::Grab() {
    Stop();
    _offsetAtLastStep = _offset;
    // Content caught beyond an end gets the pull that would have brought it there, so the first
    // `Pull` goes on without a jump.
    _heldAt = Clamped(_offset) + PullBehind(_offset - Clamped(_offset), Give());
}

void ScrollMotion::Pull(float distance) {
    if (!_heldAt) return;
    *_heldAt += distance;
    if (!_isElastic) _heldAt = Clamped(*_heldAt);
    _offset = Clamped(*_heldAt) + Resisted(*_heldAt - Clamped(*_heldAt), Give());
}

void ScrollMotion::Step(float seconds) {
    if (seconds <= 0) return;
    if (_heldAt) return MeasureSpeed(seconds);
    if (_offset != Clamped(_offset)) return SpringBack(seconds);
    Coast(seconds);
}

float ScrollMotion::Give() const { return std::max(_feel.Give.value_or(_view * UsualGive), 1.0f); }

void ScrollMotion::MeasureSpeed(float seconds) {
    const float speed = (_offset - _offsetAtLastStep) / seconds;
    // The old speed keeps a weight of exp(-25 * seconds), about 0.37 after 0.04 seconds, so one
    // uneven frame doesn't decide the coasting.
    _speed = std::lerp(speed, _speed, std::exp(-SpeedSmoothing * seconds));
    _offsetAtLastStep = _offset;
}

// A long frame may hold the end of the coasting, or the meeting with an end: each takes effect at its own moment.
void ScrollMotion::Coast(float seconds) {
    if (std::abs(_speed) <= _feel.SlowestSpeed) return Stop();
    const float slowed = _speed * std::exp(-_feel.Friction * seconds);
    const bool stops = std::abs(slowed) <= _feel.SlowestSpeed;
    const float reached =
        _offset + (_speed - (stops ? std::copysign(_feel.SlowestSpeed, _speed) : slowed)) / _feel.Friction;
    const float end = Clamped(reached);
    if (end == reached) {
        _offset = reached;
        _speed = stops ? 0 : slowed;
        return;
    }

    // Friction takes the same speed for each unit of the way: at 600 and a friction of 3, an end
    // 50 units off is met at 450. What is left of the frame goes to the spring.
    const float speedAtEnd = _speed - (end - _offset) * _feel.Friction;
    const float secondsToEnd = std::log(_speed / speedAtEnd) / _feel.Friction;
    _offset = end;
    _speed = speedAtEnd;
    SpringBack(std::max(seconds - secondsToEnd, 0.0f));
}

// A spring damped just enough not to swing past the end.
void ScrollMotion::SpringBack(float seconds) {
    const float end = Clamped(_offset);
    const float beyond = _offset - end;
    const float push = _speed + SpringRate * beyond;
    const float decay = std::exp(-SpringRate * seconds);
    _offset = end + (beyond + push * seconds) * decay;
    _speed = (_speed - SpringRate * push * seconds) * decay;

    // Far down a long list, a float has no room for the spring's last small steps.
    const float near = std::max(NearEnough, std::abs(end) * CoarsestShare);
    // Content that is not elastic skips the spring and lands on the end at once.
    if (!_isElastic || (std::abs(_offset - end) < near && std::abs(_speed) < 2 * SpringRate * near)) JumpTo(end);
}

}  // namespace Ombrel::Kit
