/*
 * Shows the journey of the market's active order on the trail and plays the tutorial's scenes
 * there. Initialize matches the towns with the balance's records, covers the unopened ones and
 * then lets UpdateOrderActor place the wagon, the camera and the markers from the order's state.
 * Places on the map become shares of one vertex path, from which wagon positions and travel times
 * follow. A departing wagon uncovers its target, and the opened towns are kept in the owner's
 * saved data. Touches, clicks and camera moves close descriptions and fire the event that the
 * tutorial waits for.
 */
#include "features/trade/game/trail/halvyn_trail_location_controller.h"

#include "balance/game/events/trail_points_public_model.h"
#include "core/engine/signals/camera_signals.h"
#include "core/engine/signals/flow_signals.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/time/countdown.h"
#include "flow/engine/commands/command_packs.h"
#include "kit/base/numbers.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"

namespace Ombrel::Tuppet {
namespace {

/// The entry of its path that the order heads for; -1 for an order without a path.
int NextStage(const OpenedMarketOrder& order) {
    // For a path of three entries, stage 5 gives 2 and stage -2 gives 0; an empty path gives
    // min(0, -1), so -1. The cast keeps the size signed, as an unsigned 0 - 1 would wrap.
    return std::min(std::max(order.CurrentStage, 0), static_cast<int>(order.Path.size()) - 1);
}

}  // namespace

COMPONENT(HalvynTrailLocationController, TryHideDescription, GoHome)
COMPONENT(HalvynTutorialAnimationHolder)

void HalvynTrailLocationController::Initialize(IExtraLocationBehaviour& owner, Camera& renderCamera) {
    BaseExtraLocationController::Initialize(owner, renderCamera);
    _isLeaving = false;
    // The path and the towns must be ready before UpdateOrderActor, which looks up towns and
    // measures along the path.
    _vertexPath = _pathCreator->GetVertexPath();
    SetLayers();
    InitRoutePoints();
    UpdateOrderActor(true);

    _whileShown += _signals->On<ClickSignal>([this](const ClickSignal& signal) { OnMapClick(signal); });
    _whileShown += _signals->On<UITouchStartSignal>([this] { HideDescriptionIfExist(); });
    _whileShown += _signals->On<ChangeCameraStateSignal>([this](const ChangeCameraStateSignal& request) {
        if (request.State == CameraState::Move) HideDescriptionIfExist();
    });
}

void HalvynTrailLocationController::UnInitialize() {
    _whileShown.Clear();
    // Also finishes a running move, so that no wagon tween goes on after the location is closed.
    HideAllWagons();
    for (const auto& point : _pathPoints) point->ToggleDescription(false, true);
}

void HalvynTrailLocationController::GoHome() {
    // Only the first call after Initialize registers the closing commands; repeated taps find the
    // flag set.
    if (!std::exchange(_isLeaving, true))
        _signals->Fire(RegisterCommandSignal{_owner->BuildCloseLocationCommandPack()});
}

// ---- The towns

void HalvynTrailLocationController::InitRoutePoints() {
    const std::vector<Point*> towns = Object().FindAllInChildren<Point>();
    const auto records = _pointsModel->GetList();
    // Towns and records are paired by position alone, so differing counts would give towns the
    // wrong ids. An empty trail is refused too, because other methods take the first town as the
    // start without asking.
    if (towns.empty() || towns.size() != records.size())
        throw std::runtime_error(Format("The trail has {0} towns for {1} trail points", towns.size(), records.size()));

    _pathPoints.assign(towns.begin(), towns.end());
    std::vector<Ref<Point>> covered;
    for (std::size_t index = 0; index < towns.size(); ++index) {
        const auto& [id, record] = records[index];
        towns[index]->Initialize({{.Id = id, .Title = record.Title, .IsOpened = IsUncovered(id)},
                                  record.Description,
                                  [this](Point& tapped) { OnTrailUnitClick(tapped); }});
        // Just the first and the last town stay as they are; those between wait until
        // ShowRoutePoints finds them on the order's path.
        if (index > 0 && index + 1 < towns.size()) towns[index]->ToggleActive(false);
        if (!IsUncovered(id)) covered.emplace_back(towns[index]);
    }
    _cloudsController->InitClouds(std::move(covered));
    // The destination shows its name even under a cloud, which is why InitClouds passes over it
    // when it hides the plates.
    if (Point* destination = FindPoint(TrailDestinationId)) destination->DisplayNamePlate(true);
}

void HalvynTrailLocationController::ShowRoutePoints(const OpenedMarketOrder& order) {
    constexpr int CrowdedPath = 9;
    for (const auto& point : _pathPoints) {
        // Eight entries still pass true, nine pass false.
        point->SetUpScale(std::ssize(order.Path) < CrowdedPath);
        // The start is no entry of the path that counts here, so it is kept active by its position
        // in the list.
        point->ToggleActive(point == _pathPoints.front() || std::ranges::count(order.Path, point->Id()) > 0);
    }
    _pathPoints.front()->ToggleRoutePoint(true);
    _pathPoints.front()->DisplayNamePlate(true);

    for (int stage = 0; stage < std::ssize(order.Path); ++stage) {
        Point& point = PointOfStage(order, stage);
        // A town that is still covered keeps its plate as it was; ClearAllClouds is the place that
        // shows it on uncovering.
        if (IsUncovered(point.Id())) point.DisplayNamePlate(true);
        // The wagon stands on the marker of the town that it has reached.
        point.ToggleRoutePoint(order.CurrentStage != stage + 1);
    }
}

std::vector<IExtraLocationUnit*> HalvynTrailLocationController::GetUnits() const {
    std::vector<IExtraLocationUnit*> units;
    for (const auto& point : _pathPoints) units.push_back(point.Get());
    return units;
}

HalvynRoutePointController* HalvynTrailLocationController::FindPoint(std::string_view id) const {
    const auto found = std::ranges::find_if(_pathPoints, [id](const auto& point) { return point->Id() == id; });
    return found == _pathPoints.end() ? nullptr : found->Get();
}

HalvynRoutePointController& HalvynTrailLocationController::PointOfStage(const OpenedMarketOrder& order,
                                                                        int stage) const {
    // Callers pass the stage minus one for the town behind the wagon, so an order at its first leg
    // arrives here with -1 and gets the start.
    if (stage < 0) return *_pathPoints.front();
    if (Point* point = FindPoint(order.Path.at(stage))) return *point;
    throw std::runtime_error("The trail has no town " + order.Path[stage]);
}

void HalvynTrailLocationController::HideRoutePoint(const OpenedMarketOrder& order) {
    // CurrentStage 2 means that Path[1] is the town reached last; CurrentStage 0 gives the start.
    PointOfStage(order, order.CurrentStage - 1).ToggleRoutePoint(false);
}

bool HalvynTrailLocationController::IsUncovered(std::string_view id) const {
    // The start never has a cloud. For other towns the owner's saved list decides, not whether a
    // cloud is on screen.
    return id == TrailStartId || std::ranges::count(_owner->Data.OpenedLocationClouds, id) > 0;
}

void HalvynTrailLocationController::ClearCloud(const std::string& pointId) {
    _cloudsController->HideCloud(pointId, FindPoint(pointId));
    // StartMoveWagon comes here for every departure, so the game is saved only when
    // OpenLocationCloud reports true.
    if (_owner->Data.OpenLocationCloud(pointId)) _owner->Save();
}

void HalvynTrailLocationController::ClearAllClouds() {
    for (const auto& point : _pathPoints) {
        // Skipping the open towns keeps them from going through the lifting and saving again.
        if (IsUncovered(point->Id())) continue;
        ClearCloud(point->Id());
        if (point->Id() != TrailDestinationId) point->DisplayNamePlate(true);
    }
}

// ---- The wagon

void HalvynTrailLocationController::UpdateOrderActor(bool instantly) {
    constexpr float FlightSeconds = 0.4f;
    // Must come before the wagon is placed: it completes the old move, which would otherwise go on
    // setting the position.
    HideAllWagons();
    // Without an order the default one has to serve. Its empty path gives stage -1, and the lookup
    // of -2 below ends at the start.
    const OpenedMarketOrder order = ActiveOrder() ? *ActiveOrder() : OpenedMarketOrder();
    const int stage = NextStage(order);
    const Vec2 reached = PointOfStage(order, stage - 1).PointOnPath();

    if (order.State == OpenedMarketOrder::OrderState::Moving) {
        // A moving order without a running timer counts as having driven the whole leg.
        const float progress = order.Timer && order.Timer->IsPlaying() ? order.Timer->Progress() : 1;
        // Placed before StartMoveWagon, which measures the rest of the way from the wagon's
        // position. A wagon at 0.6 of its leg thus has only the last 0.4 to drive.
        ShowActiveWagon().SetPositionInProgress(reached, PointOfStage(order, stage).PointOnPath(), progress);
        StartMoveWagon(order);
    } else {
        // With no order there is no wagon to report its share, so the road is emptied directly.
        ActiveOrder() ? ShowActiveWagon().SetPosition(reached) : _pathController->FillPath(0);
        _signals->Fire(ChangeCameraStateSignal().SetMoveToPositionState(reached, instantly, false, FlightSeconds));
    }
    ShowRoutePoints(order);
}

void HalvynTrailLocationController::StartMoveWagon(const OpenedMarketOrder& order) {
    const int stage = NextStage(order);
    const Point& target = PointOfStage(order, stage);
    HalvynTrailWagonController& wagon = ShowActiveWagon();
    _signals->Fire(ChangeCameraStateSignal().SetTrackObjectState(wagon.Object()));

    // Completed before the duration is worked out, so that the new move starts where the old one
    // ends.
    _wagonTween.Complete();
    if (order.CurrentStage > 0) PointOfStage(order, stage - 1).ToggleRoutePoint(true);
    _wagonTween = wagon.MoveTo(target.PointOnPath(), CalculateMoveDuration(target.PointOnPath()));
    // The cloud lifts at departure, not on arrival.
    ClearCloud(target.Id());
}

int HalvynTrailLocationController::GetNextPointDuration(const OpenedMarketOrder& order) {
    // Measured from where the wagon is now, so the answer shrinks while it drives. Asking also
    // creates and shows the wagon if need be.
    return CalculateMoveDuration(PointOfStage(order, NextStage(order)).PointOnPath()) + 1;
}

int HalvynTrailLocationController::CalculateMoveDuration(Vec2 target) {
    const float from = _vertexPath->ShareNearest(ShowActiveWagon().Object().WorldPosition());
    // From share 0.25 to 0.5 on a path of length 80 at speed 8 the way is 20 units, so 2.5
    // seconds, rounded up to 3. A target behind the wagon would give a negative time and gets 0.
    return std::max(CeilToInt((_vertexPath->ShareNearest(target) - from) * _vertexPath->Length() / _carSpeed), 0);
}

HalvynTrailWagonController& HalvynTrailLocationController::ShowActiveWagon() {
    if (!ActiveOrder()) throw std::logic_error("The market has no active order");
    // The weak key does not keep a finished order alive, and comparing by owner keeps the map's
    // order valid after a key has expired. The lookup adds an empty entry for a new order, which
    // the next lines fill.
    Ref<HalvynTrailWagonController>& wagon = _customersWagonsMap[ActiveOrder()];
    if (!wagon) {
        wagon = CopyOf(*_mapWagon, Object(), true).Get<HalvynTrailWagonController>();
        SetLayers(wagon->Object());
        // All wagons fill the same road, each through its own callback.
        wagon->Init(ActiveOrder()->Car, *_vertexPath, [this](float time) { _pathController->FillPath(time); });
    }
    wagon->ToggleVisibility(true);
    return *wagon;
}

void HalvynTrailLocationController::HideAllWagons() {
    _wagonTween.Complete();
    for (const auto& [order, wagon] : _customersWagonsMap) wagon->ToggleVisibility(false);
}

// ---- Descriptions

void HalvynTrailLocationController::OnTrailUnitClick(Point& tapped) {
    if (!IsUncovered(tapped.Id())) return;
    // One pass opens the tapped town and closes the others. A town whose hint already shows is
    // closed by a second tap.
    for (const auto& point : _pathPoints) point->ToggleDescription(point.Get() == &tapped && !tapped.HintShown());
}

void HalvynTrailLocationController::OnMapClick(const ClickSignal& signal) {
    // A click that hit something clickable is left to that object, or it would close the
    // description it has just opened.
    if (!signal.ClickableClicked) HideDescriptionIfExist();
}

void HalvynTrailLocationController::HideDescriptionIfExist() {
    _signals->Fire(GameEventSignal(HideDescriptionEvent));
    TryHideDescription();
}

void HalvynTrailLocationController::TryHideDescription() {
    for (const auto& point : _pathPoints) point->ToggleDescription(false);
}

// ---- For the tutorial

void HalvynTutorialAnimationHolder::OnEnable() {
    // An animation cut short by disabling may have left the name plate at scale zero, so the plain
    // state is restored in full.
    _pathAnimation.Kill();
    ShowAnimatedPath(false);
    _namePlate->SetLocalScale({1, 1});
}

void HalvynTutorialAnimationHolder::ShowAnimatedPath(bool isShown) {
    // The plain and the animated line take turns; the cross goes with the animated one.
    _animatedPath->Object().SetActive(isShown);
    _cross->SetActive(isShown);
    _plainPath->Object().SetActive(!isShown);
}

Tween HalvynTutorialAnimationHolder::FillTo(float amount, float seconds) {
    return TweenOf(*_animatedPath, &TrailLine::FillAmount, &TrailLine::SetFillAmount, amount, seconds);
}

void HalvynTutorialAnimationHolder::PlayPathAnimationIn() {
    constexpr float DrawSeconds = 3, PopSeconds = 0.5f;
    _pathAnimation.Kill();
    ShowAnimatedPath(true);
    _cross->SetLocalScale({0, 0});
    _namePlate->SetLocalScale({0, 0});
    _animatedPath->SetFillAmount(0);
    // The line takes 3 seconds, then cross and name plate pop up together in 0.5, so the whole
    // lasts 3.5 seconds. The scales and the fill are zeroed above, since the tweens start from the
    // current values.
    _pathAnimation = Tween::Sequence()
                         .Then(FillTo(1, DrawSeconds).Eased(Ease::Linear))
                         .Then(ScaleTo(*_cross, _crossScale, PopSeconds).Eased(Ease::OutBack))
                         .With(ScaleTo(*_namePlate, {1, 1}, PopSeconds).Eased(Ease::OutBack))
                         .Play();
}

void HalvynTutorialAnimationHolder::PlayPathAnimationOut() {
    constexpr float WipeSeconds = 1, ShrinkSeconds = 0.5f;
    // Completed, not killed: if the drawing is still under way, the name plate must reach its full
    // size, because nothing below scales it.
    _pathAnimation.Complete();
    // The cross is gone after half a second, the line after one; only then does the plain path
    // return.
    _pathAnimation = Tween::Sequence()
                         .Then(FillTo(0, WipeSeconds).Eased(Ease::InBack))
                         .With(ScaleTo(*_cross, {0, 0}, ShrinkSeconds).Eased(Ease::InBack))
                         .BoundTo(*this)
                         .OnComplete([this] { ShowAnimatedPath(false); })
                         .Play();
}

Task<> HalvynTutorialAnimationHolder::PlayPointAnim(int index) {
    // A town under its cloud would not answer the tap.
    const Ref point = _points.at(index);
    Object().Get<HalvynTrailLocationController>()->ClearCloud(point->Id());
    co_await point->PresentAsync();

    // The destructor switches the prompt off however the coroutine ends, also when it is dropped
    // while waiting.
    struct Prompting {
        Ref<SceneObject> Prompt;
        ~Prompting() {
            if (Prompt) Prompt->SetActive(false);
        }
    } const prompting{_prompt};
    _prompt->SetActive(true);

    bool isDismissed = false;
    // Subscribed only after the presentation, so a touch during it does not count as the
    // dismissal. The subscription is declared after the flag that it writes to and is therefore
    // destroyed first.
    const Subscription events = _signals->On<GameEventSignal>([&](const GameEventSignal& signal) {
        isDismissed |= signal.Eventname == HalvynTrailLocationController::HideDescriptionEvent;
    });
    co_await Until([&] { return isDismissed; });
}

}  // namespace Ombrel::Tuppet
