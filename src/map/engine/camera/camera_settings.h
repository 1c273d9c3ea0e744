#pragma once

#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// The limits, speeds and times of one camera. A size is half of the world units that are seen from bottom to top.
struct CameraSettings {
    float MaxCameraSize = 200;
    float MinCameraSize = 50;
    /// A pinch may go this far, and then springs back.
    float MaxElasticCameraSize = 230;
    float MinElasticCameraSize = 40;
    /// How fine the map's pictures are. On a screen that would enlarge them the camera stays farther away; 0 is no
    /// limit.
    float SharpPixelsPerUnit = 0;
    /// The usual view, from 0 at the closest to 1 at the farthest.
    float BaseZoomRatio = 0.23077f;
    float ZoomLerpMultiplier = 9;
    float TimeToSetZoom = 1;

    /// The glide after a drag, which is braked harder above the `MaxMoveSpeed`.
    bool IsIntertiaMoveAvailable = true;
    float MoveByInertiaDeceleration = 2;
    float MaxMoveSpeed = 7;

    /// Edge scrolling begins so many inches from an edge, and has this speed at the edge itself.
    float BorderDistance = 50;
    float MoveSpeed = 20;

    /// The longest flight to a point, and the distance from which on it takes that long.
    float MaxTimeToMoveToPosition = 2;
    float MaxTimeMoveToPositionDistance = 7;
    float SpeedUpTimeOnMoveToObject = 0.5f;
    float MaxSpeedOnMoveToObject = 30;

    /// Added, each with its sign, to the four limits of the camera's centre: world units, then screen pixels.
    float OffsetMoveCameraOutBorderLeftX = 3;
    float OffsetMoveCameraOutBorderRightX = -3;
    float OffsetMoveCameraOutBorderUpY = 20;
    float OffsetMoveCameraOutBorderDownY = 3;
    float CameraMarginLeft = 0;
    float CameraMarginRight = 0;
    float CameraMarginUp = 0;
    float CameraMarginDown = 0;

    float GetTimeToMoveToPosition(float distance) const {
        return MaxTimeToMoveToPosition * std::clamp(distance / MaxTimeMoveToPositionDistance, 0.f, 1.f);
    }
};
RECORD(CameraSettings, MaxCameraSize, MinCameraSize, MaxElasticCameraSize, MinElasticCameraSize, SharpPixelsPerUnit,
       BaseZoomRatio, ZoomLerpMultiplier, TimeToSetZoom, IsIntertiaMoveAvailable, MoveByInertiaDeceleration,
       MaxMoveSpeed, BorderDistance, MoveSpeed, MaxTimeToMoveToPosition, MaxTimeMoveToPositionDistance,
       SpeedUpTimeOnMoveToObject, MaxSpeedOnMoveToObject, OffsetMoveCameraOutBorderLeftX,
       OffsetMoveCameraOutBorderRightX, OffsetMoveCameraOutBorderUpY, OffsetMoveCameraOutBorderDownY, CameraMarginLeft,
       CameraMarginRight, CameraMarginUp, CameraMarginDown)

}  // namespace Ombrel::Engine
