/*
 * Shows a sign at the screen's edge for each place of an extra location that is out of view.
 * `StartObserve` copies one label per place from a template and starts a routine, which checks
 * them all a few times a second until `StopObserve` clears it. Each check decides whether a label
 * is shown, which side's layout holds it and where its arrow points. A click on a label sends the
 * camera to the place by a signal. Labels and places are paired in `_labels`, and a place may be
 * gone before its label is.
 */
#include "units/engine/locations/location_units_ui_labels_controller.h"

#include <numbers>

#include "assets/engine/sprite_atlas_manager.h"
#include "core/engine/signals/camera_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/canvas/layout/layout_rule.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "kit/scene/world/camera.h"
#include "map/engine/camera/cameras_manager.h"
#include "map/engine/extra_locations/extra_locations_manager.h"
#include "state/engine/player/level_available.h"
#include "units/engine/base_unit_service.h"

namespace Ombrel::Engine {
namespace {

// Longer than the time between two checks, so a check can find a fade or a turn still running.
// That is why both are killed before a new one starts.
constexpr float MotionSeconds = 0.4f;
constexpr double CheckSeconds = 0.25;

}  // namespace

COMPONENT(ExtraLocationUnitUILabel)
COMPONENT(LocationUnitsUILabelsController)

void ExtraLocationUnitUILabel::Init(const IExtraLocationUnit& owner, SpriteRef icon, std::function<void()> onClick) {
    // The label keeps the subscription, so the click handler stays connected only as long as
    // `_clicked` holds it.
    _clicked = _button->Clicked.On(std::move(onClick));
    _stateUnitIcon->SetSprite(std::move(icon));
    Object().SetName(owner.LocalizedTitle());
    SetOpenedState(owner.IsOpened());
    // Forced, because a new label counts as shown and would otherwise fade out in plain sight.
    Toggle(false, true);
}

// The flag is also the index of the tint, 0 for closed and 1 for open. A template with fewer than
// two tints makes `at` throw.
void ExtraLocationUnitUILabel::SetOpenedState(bool isOpened) {
    _lockObj->SetActive(!isOpened);
    _stateUnitIcon->SetColor(_colorStates.at(isOpened));
}

// To fade in, the container is switched on at zero opacity first; to fade out, it stays on until
// the tween ends and is switched off then. The old fade is killed at the start, lest the end of a
// fade-out switch off a label that has been shown again meanwhile.
void ExtraLocationUnitUILabel::Toggle(bool value, bool force) {
    _isShown = value;
    _fade.Kill();
    const float alpha = value ? 1 : 0;
    if (force || value) {
        _container->Object().SetActive(value);
        _container->SetAlpha(force ? alpha : 0);
    }
    if (force) return;
    _fade = FadeTo(*_container, alpha, MotionSeconds)
                .OnComplete([&container = _container->Object(), value] { container.SetActive(value); })
                .Play();
}

void ExtraLocationUnitUILabel::ShowDirection(Vec2 screenPosition) {
    const Vec2 way = screenPosition - Object().WorldPosition();
    // Degrees counted from straight up, with the left positive: a place above gives 0, one to the
    // left 90, one to the right -90.
    const float degrees = std::atan2(-way.X, way.Y) * 180 / std::numbers::pi_v<float>;
    // Brings the difference into -180 to 180, so the arrow takes the short way round. From -170 to
    // 170 the difference is 340, which becomes a turn of -20.
    const float shortestTurn = std::remainder(degrees - _arrow->LocalRotation(), 360.f);
    // Without this threshold each check would start the tween again for a turn nobody can see.
    if (std::abs(shortestTurn) < 0.5f) return;
    _turn.Kill();
    _turn = RotateTo(*_arrow, _arrow->LocalRotation() + shortestTurn, MotionSeconds).Play();
}

// The window's view may outlive the location's, so the labels are made for each visit.
void LocationUnitsUILabelsController::StartObserve() {
    if (!_showLabels) return;
    // A second start without a stop between would otherwise leave the old labels and their routine
    // beside the new ones.
    StopObserve();
    BuildLabels();
    Routines().Start(ObserveAsync());
}

void LocationUnitsUILabelsController::StopObserve() {
    // The routine goes first, as it walks over the labels that are destroyed next.
    Routines().Clear();
    for (const Entry& entry : std::exchange(_labels, {})) entry.Label->Object().Destroy();
}

// Another window, such as the bank, hides this one for a while.
void LocationUnitsUILabelsController::OnEnable() {
    if (!_labels.empty()) Routines().Start(ObserveAsync());
}

void LocationUnitsUILabelsController::BuildLabels() {
    const IExtraLocationView* location = _locationsManager->GetCurrent();
    if (!location || location->GetUnits().empty())
        throw std::runtime_error(Format("units of location {0} does not specified!", location ? location->Id() : ""));

    for (IExtraLocationUnit* unit : location->GetUnits()) {
        // Kept as a component reference, so that the click handler and the checks can test whether
        // the place still exists. The cast throws for a unit that is not a component.
        const Ref<Component> place = dynamic_cast<Component&>(*unit);
        auto* label = CopyOf(_locationUnitUiLabelRef->Object(), Object(), true).Get<ExtraLocationUnitUILabel>();
        label->Init(*unit, _atlases->GetSprite(unit->Id(), "units"), [this, place] {
            if (place) OnLabelClick(*place);
        });
        _labels.push_back({place, label});
    }
}

Task<> LocationUnitsUILabelsController::ObserveAsync() {
    for (;;) {
        // The wait comes first, so new labels stay hidden until the first check. The camera is
        // asked for again each round, since the current one may change.
        co_await Delay(CheckSeconds);
        const Camera* camera = _camerasManager->CurrentCamera();
        for (const Entry& entry : _labels)
            if (camera && entry.Place) Check(entry, *camera);
    }
}

void LocationUnitsUILabelsController::Check(const Entry& entry, const Camera& camera) {
    const auto& unit = dynamic_cast<const IExtraLocationUnit&>(*entry.Place);
    ExtraLocationUnitUILabel& label = *entry.Label;
    // An open place needs no level. A closed one needs its level reached, and one that names no
    // level counts as level 0.
    const bool isWanted = (unit.IsOpened() || _player->IsAvailableLevel(unit.LevelAvailable().value_or(0))) &&
                          !BaseUnitService::CheckIfUnitFitEntirelyWithinViewport(unit.BoundsRect(), camera);
    if (label.IsShown() != isWanted) label.Toggle(isWanted);

    const Vec2 onScreen = camera.WorldToScreen(entry.Place->Object().WorldPosition());
    // An unwanted label leaves its side's layout at once and fades out under the controller's own
    // object, in the place where it was.
    SceneObject& parent = isWanted ? ContainerFor(onScreen) : Object();
    if (label.Object().Parent() != &parent) {
        label.Object().SetParent(parent, Keeping::WorldPlace);
        Arrange(parent);
        // The layout must be applied before `ShowDirection`, which measures the arrow's angle from
        // where the label now stands.
        LayoutRule::ApplyNow(parent);
    }
    if (!isWanted) return;
    label.SetOpenedState(unit.IsOpened());
    label.ShowDirection(onScreen);
}

// Top and bottom are tested first, so they get the corners. On a screen of 1000 by 600, {-50, 700}
// goes to the top, {-50, 300} to the left and {1100, 300} to the right, as does any point that
// passes none of the tests.
SceneObject& LocationUnitsUILabelsController::ContainerFor(Vec2 screenPosition) const {
    if (screenPosition.Y > GetStage().ScreenSize().Y) return *_topLayout;
    if (screenPosition.Y < 0) return *_bottomLayout;
    return screenPosition.X < 0 ? *_leftLayout : *_rightLayout;
}

// Signs in another order than their places would have their arrows cross.
void LocationUnitsUILabelsController::Arrange(SceneObject& side) {
    // A copy is sorted, so `_labels` keeps its own order.
    std::vector<Entry> signs = _labels;
    std::erase_if(signs, [&](const Entry& entry) { return !entry.Place || entry.Label->Object().Parent() != &side; });
    const bool isRow = &side == _topLayout.Get() || &side == _bottomLayout.Get();
    std::ranges::stable_sort(signs, {}, [isRow](const Entry& entry) {
        const Vec2 place = entry.Place->Object().WorldPosition();
        // Rows run by rising X. Columns run from the highest place down, hence the minus: heights
        // 5 and 2 sort as -5 and -2.
        return isRow ? place.X : -place.Y;
    });
    for (const Entry& entry : signs) entry.Label->Object().MoveToFront();
}

void LocationUnitsUILabelsController::OnLabelClick(const Component& place) {
    _signals->Fire(
        ChangeCameraStateSignal().SetMoveToPositionState(place.Object().WorldPosition(), false, false, MotionSeconds));
}

void LocationUnitsUILabelsController::SetBottomLayoutAnchors(int openedCarts) {
    CanvasRect& rect = _bottomLayout->GetOrAdd<CanvasRect>();
    Anchors anchors = rect.GetAnchors();
    // Moves only the layout's lower left anchor: up to 3 carts give 0.4, 4 give 0.5, and 5 or more
    // give 0.6. The upper right one stays, so the layout gets narrower.
    anchors.Min = {openedCarts < 4 ? 0.4f : openedCarts == 4 ? 0.5f : 0.6f, 0};
    rect.SetAnchors(anchors);
}

}  // namespace Ombrel::Engine
