#pragma once

#include "buildings/game/market/market_unit_behaviour.h"
#include "features/trade/game/trail/halvyn_route.h"
#include "features/trade/game/trail/halvyn_trail_clouds_controller.h"
#include "features/trade/game/trail/halvyn_trail_wagon_controller.h"
#include "map/engine/extra_locations/base_extra_location_controller.h"

namespace Ombrel::Tuppet {

/// The market's side map: the journey of its active order from town to town. It only shows that order, and never
/// advances it. Without an order it shows the empty road.
///
/// The towns below it stand in the order of the balance's trail points.
class HalvynTrailLocationController : public BaseExtraLocationController<MarketUnitBehaviour> {
public:
    /// Fired whenever the player does something that closes descriptions, also while none is shown.
    static constexpr auto HideDescriptionEvent = "HalvynPointHideDescription";

    void Initialize(IExtraLocationBehaviour& owner, Camera& renderCamera) override;
    void UnInitialize() override;
    void OnMapClick(const ClickSignal& signal) override;
    std::vector<IExtraLocationUnit*> GetUnits() const override;

    /// Null when the market has none. What moves a wagon needs one.
    const MarketUnitBehaviour::Slot& ActiveOrder() const { return _owner->ActiveOrder(); }
    void UpdateOrderActor(bool instantly);

    /// Sends the active order's wagon to the next town of `order`, and uncovers that town.
    void StartMoveWagon(const OpenedMarketOrder& order);
    void OnSellOrderAction(const OpenedMarketOrder& order) { StartMoveWagon(order); }
    /// In seconds, with one to spare.
    int GetNextPointDuration(const OpenedMarketOrder& order);
    bool ActorInMove() const { return _wagonTween.IsPlaying(); }

    /// Hides the marker of the town that the order has reached last.
    void HideRoutePoint(const OpenedMarketOrder& order);
    void ClearCloud(const std::string& pointId);
    /// For a player who may look around.
    void ClearAllClouds();
    void TryHideDescription();
    /// Takes the player back to the town.
    void GoHome();

private:
    using Point = HalvynRoutePointController;

    void InitRoutePoints();
    void ShowRoutePoints(const OpenedMarketOrder& order);
    Point* FindPoint(std::string_view id) const;
    /// The town of an entry of the order's path; the start for -1.
    Point& PointOfStage(const OpenedMarketOrder& order, int stage) const;
    bool IsUncovered(std::string_view id) const;

    HalvynTrailWagonController& ShowActiveWagon();
    void HideAllWagons();
    int CalculateMoveDuration(Vec2 target);

    void OnTrailUnitClick(Point& tapped);
    void HideDescriptionIfExist();

    Ref<VertexPathCreator> _pathCreator;
    /// In world units a second.
    float _carSpeed = 1;
    /// Switched off; each order gets a copy.
    Ref<SceneObject> _mapWagon;
    Ref<HalvynRouteController> _pathController;
    Ref<HalvynTrailCloudsController> _cloudsController;

    std::vector<Ref<Point>> _pathPoints;
    std::optional<Route> _vertexPath;
    std::map<std::weak_ptr<OpenedMarketOrder>, Ref<HalvynTrailWagonController>, std::owner_less<>> _customersWagonsMap;
    Tween _wagonTween;
    bool _isLeaving = false;
    Subscriptions _whileShown;
    Inject<SignalBus> _signals;
    Inject<TrailPointsPublicModel> _pointsModel;

    RECORD_FRIEND(HalvynTrailLocationController);
};
RECORD_DERIVED(HalvynTrailLocationController, ExtraLocationView, _pathCreator, _carSpeed, _mapWagon, _pathController,
               _cloudsController)

/// What the tutorial plays on the trail. It stands beside the location's controller.
class HalvynTutorialAnimationHolder : public Component {
public:
    /// Draws the whole way as on a treasure map, with a cross at its end, and wipes it again. Both run on by
    /// themselves.
    void PlayPathAnimationIn();
    void PlayPathAnimationOut();

    /// Uncovers and presents a town, and ends when the player has dismissed its description.
    Task<> PlayPointAnim(int index);

private:
    void OnCreate() override { _crossScale = _cross->LocalScale(); }
    void OnEnable() override;
    void ShowAnimatedPath(bool isShown);
    Tween FillTo(float amount, float seconds);

    Ref<TrailLine> _plainPath;
    Ref<TrailLine> _animatedPath;
    Ref<SceneObject> _cross;
    /// The destination's.
    Ref<SceneObject> _namePlate;
    std::vector<Ref<HalvynRoutePointController>> _points;
    /// Asks for the touch that dismisses a description.
    Ref<SceneObject> _prompt;

    Vec2 _crossScale;
    Tween _pathAnimation;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(HalvynTutorialAnimationHolder);
};
RECORD(HalvynTutorialAnimationHolder, _plainPath, _animatedPath, _cross, _namePlate, _points, _prompt)

}  // namespace Ombrel::Tuppet
