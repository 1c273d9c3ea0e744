/*
 * Passes a wheel's whole notches on as pages, and adds up the fractional parts of a touchpad's
 * stroke until they reach half a notch: of 0.2, 0.2 and 0.2 in quick succession, the third turns
 * the stroke's one page.
 */
#include "kit/canvas/scrolling/page_wheel.h"

#include "kit/base/tasks/frame_loop.h"

namespace Ombrel::Kit {

int PageWheel::Turn(float notches) {
    // A touchpad tells more often, also of a finger that slows down.
    constexpr double SecondsBetweenStrokes = 0.15;
    constexpr float ShortestStroke = 0.5f;

    const double now = FrameLoop::Current().RealTime();
    const double pause = now - std::exchange(_lastTime, now);
    const bool goesOn = _isStroke && pause < SecondsBetweenStrokes;
    _isStroke = goesOn || notches != std::round(notches);
    if (!_isStroke) return static_cast<int>(notches);

    const float before = goesOn ? _way : 0;
    _way = before + notches;
    const bool turns = std::abs(before) < ShortestStroke && std::abs(_way) >= ShortestStroke;
    return !turns ? 0 : _way > 0 ? 1 : -1;
}

}  // namespace Ombrel::Kit
