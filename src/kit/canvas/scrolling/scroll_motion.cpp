#include "kit/canvas/scrolling/scroll_motion.h"

namespace Ombrel::Kit {
namespace {

// Rates are per second, as in exp(-rate * seconds), so that the frame rate does not change the feel.
constexpr float Friction = 3;
constexpr float SpringRate = 14;
constexpr float SpeedSmoothing = 25;
constexpr float SlowestSpeed = 8;
constexpr float NearEnough = 0.25f;
// The content can be pulled beyond its ends by at most this share of the view.
constexpr float Give = 0.4f;

float Resisted(float pull, float limit) { return pull == 0 ? 0 : pull * limit / (std::abs(pull) + limit); }

float PullBehind(float resisted, float limit) { return resisted * limit / std::max(limit - std::abs(resisted), 1.0f); }

}  // namespace

bool ScrollMotion::IsMoving() const { return IsHeld() || _glide || _speed != 0 || _offset != Clamped(_offset); }

void ScrollMotion::SetLengths(float content, float view) {
    const bool wasAtRest = !IsMoving();
    _view = std::max(view, 0.0f);
    _range = std::max(content - view, 0.0f);
    if (wasAtRest) _offset = Clamped(_offset);
}

void ScrollMotion::JumpTo(float offset) {
    Stop();
    _offset = _offsetAtLastStep = offset;
    if (_heldAt) _heldAt = offset;
}

void ScrollMotion::GlideTo(float offset, float seconds) {
    if (seconds <= 0 || Clamped(offset) == _offset) return JumpTo(Clamped(offset));
    Stop();
    _heldAt.reset();
    _glide = Glide{.From = _offset, .To = Clamped(offset), .Seconds = seconds};
}

void ScrollMotion::Stop() {
    _speed = 0;
    _glide.reset();
}

void ScrollMotion::Grab() {
    Stop();
    _offsetAtLastStep = _offset;
    _heldAt = Clamped(_offset) + PullBehind(_offset - Clamped(_offset), _view * Give);
}

void ScrollMotion::Pull(float distance) {
    if (!_heldAt) return;
    *_heldAt += distance;
    if (!_elastic) _heldAt = Clamped(*_heldAt);
    _offset = Clamped(*_heldAt) + Resisted(*_heldAt - Clamped(*_heldAt), _view * Give);
}

void ScrollMotion::Release() { _heldAt.reset(); }

float ScrollMotion::RestingOffset() const { return _glide ? _glide->To : _offset + _speed / Friction; }

void ScrollMotion::Step(float seconds) {
    if (seconds <= 0) return;
    if (_heldAt) return MeasureSpeed(seconds);
    if (_glide) return StepGlide(seconds);
    if (_offset != Clamped(_offset)) return SpringBack(seconds);
    Coast(seconds);
}

float ScrollMotion::Clamped(float offset) const { return std::clamp(offset, 0.0f, _range); }

void ScrollMotion::MeasureSpeed(float seconds) {
    const float speed = (_offset - _offsetAtLastStep) / seconds;
    _speed = std::lerp(speed, _speed, std::exp(-SpeedSmoothing * seconds));
    _offsetAtLastStep = _offset;
}

void ScrollMotion::StepGlide(float seconds) {
    _glide->Elapsed += seconds;
    const float left = std::max(1 - _glide->Elapsed / _glide->Seconds, 0.0f);
    _offset = std::lerp(_glide->To, _glide->From, left * left * left);
    if (left == 0) _glide.reset();
}

void ScrollMotion::Coast(float seconds) {
    const float speed = _speed * std::exp(-Friction * seconds);
    _offset += (_speed - speed) / Friction;
    _speed = std::abs(speed) < SlowestSpeed ? 0 : speed;
    if (!_elastic && _offset != Clamped(_offset)) JumpTo(Clamped(_offset));
}

// A spring damped just enough not to swing past the end.
void ScrollMotion::SpringBack(float seconds) {
    const float end = Clamped(_offset);
    const float beyond = _offset - end;
    const float push = _speed + SpringRate * beyond;
    const float decay = std::exp(-SpringRate * seconds);
    _offset = end + (beyond + push * seconds) * decay;
    _speed = (_speed - SpringRate * push * seconds) * decay;
    if (!_elastic || (std::abs(_offset - end) < NearEnough && std::abs(_speed) < SlowestSpeed)) JumpTo(end);
}

}  // namespace Ombrel::Kit
