/*
 * Lists the camera's states as plain consecutive values, which can't be combined like flags.
 */
#pragma once

namespace Ombrel::Engine {

enum class CameraState {
    None,
    Move,
    Zoom,
    MoveToPoint,
    SetZoom,
    TrackBorder,
    TrackObject,
    MoveToObject,
    Hold,
    MoveToAndZoomTo
};

}  // namespace Ombrel::Engine
