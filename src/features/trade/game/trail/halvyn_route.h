// The trail's road: the towns along it, and how far the wagon has come.
#pragma once

#include "kit/base/wiring/signal_bus.h"
#include "map/engine/extra_locations/extra_location_unit_controller.h"
#include "map/engine/extra_locations/route_point.h"
#include "map/engine/paths/vertex_path_creator.h"

namespace Ombrel::Tuppet {

class HalvynRoutePointController;

/// Never lies under a cloud.
inline constexpr std::string_view TrailStartId = "Independence";
/// Shows its name even under its cloud.
inline constexpr std::string_view TrailDestinationId = "HalvynCity";

struct HalvynTrailUnitParams : ExtraLocationUnitParams {
    /// The key of a text.
    std::string Description;
    std::function<void(HalvynRoutePointController&)> OnClick;
};

/// A town on the trail. Its name plate needs an `OpacityGroup`, and its marker on the road is a `RoutePoint` below it.
class HalvynRoutePointController : public ExtraLocationUnitController<HalvynTrailUnitParams> {
public:
    void Initialize(HalvynTrailUnitParams params) override;
    void OnClick() override;
    void ToggleDescription(bool isShown, bool isForced = false) override;

    Vec2 PointOnPath() const { return _routePoint->Object().WorldPosition(); }
    void ToggleRoutePoint(bool isShown) { isShown ? _routePoint->Show() : _routePoint->Hide(); }

    /// An active town lies on the way of the shown order. With `SetUpScale` it stands out by its size.
    bool Active() const { return _isActive; }
    void ToggleActive(bool isActive);
    void SetUpScale(bool isEnlarged) { _upscale = isEnlarged; }

    void DisplayNamePlate(bool isShown);

    /// Takes the camera there, shows the name, and taps the town for the player.
    Task<> PresentAsync();

    std::string ToString() const;

private:
    void OnCreate() override;
    Vec2 UpScale() const;
    Vec2 StateScale() const override { return _isActive ? UpScale() : NormalScale(); }

    Curve _scaleCurve{{{0, 0, 0, 6}, {0.2f, 1.3f, 0, 0}, {0.3f, 1, 0, 0}}};
    /// A tap shows the reward of the order's progress bar in place of a description.
    bool isShowReward = false;

    Ref<RoutePoint> _routePoint;
    bool _isActive = false;
    bool _upscale = false;
    Tween _growth;
    Tween _namePlateBump;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(HalvynRoutePointController);
};
RECORD_DERIVED(HalvynRoutePointController, ExtraLocationPoint, _scaleCurve, isShowReward)

/// A line of like pieces along a way, of which a share shows. It grows along the way and not across the map, since the
/// road doubles back.
class TrailLine : public Component {
public:
    float FillAmount() const { return _fillAmount; }
    /// Kept from 0 to 1.
    void SetFillAmount(float amount);

private:
    void LayPieces();

    Ref<VertexPathCreator> _pathCreator;
    /// Switched off, and pointing to the right.
    Ref<SceneObject> _piece;
    /// In world units, from one piece to the next.
    float _spacing = 0.25f;

    std::vector<Ref<SceneObject>> _pieces;
    float _fillAmount = 0;
    int _shownPieces = 0;

    RECORD_FRIEND(TrailLine);
};
RECORD(TrailLine, _pathCreator, _piece, _spacing)

/// Colours the road and its dots behind the wagon.
class HalvynRouteController : public Component {
public:
    /// `time` is the wagon's share of the whole way.
    void FillPath(float time);

private:
    void LayDots();

    Ref<TrailLine> _pathFill;
    Ref<VertexPathCreator> _pathCreator;
    /// Switched off; it has a `RoutePoint`.
    Ref<SceneObject> _dot;
    int _dotCount = 10;
    /// A dot that has been passed, and one ahead.
    SpriteRef _defaultMaterial;
    SpriteRef _bwMaterial;

    std::vector<Ref<RoutePoint>> _pathDots;
    std::optional<int> _passedDots;

    RECORD_FRIEND(HalvynRouteController);
};
RECORD(HalvynRouteController, _pathFill, _pathCreator, _dot, _dotCount, _defaultMaterial, _bwMaterial)

}  // namespace Ombrel::Tuppet
