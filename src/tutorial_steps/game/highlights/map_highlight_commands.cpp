// The steps that point at something on a map.
#include "assets/engine/loading/i_asset_service.h"
#include "assets/engine/loading/view_template.h"
#include "kit/scene/stage.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/drawable.h"
#include "kit/scene/world/scenery.h"
#include "map/engine/extra_locations/extra_location_unit_controller.h"
#include "map/engine/extra_locations/extra_locations_manager.h"
#include "tutorial_steps/game/highlights/base_highlight_commands.h"
#include "tutorial_steps/game/town_checks.h"
#include "units/engine/clouds/cloud_unit_helper.h"
#include "units/engine/on_click_unit_component.h"
#include "units/engine/units_manager.h"
#include "units/engine/views/unit_arrow_pointer_component.h"

namespace Ombrel::Tuppet {
namespace {

/// Holds a view of the interface on a point of the map. There it lies above the shade, and keeps its size at any zoom.
class MapPin : public Component {
public:
    explicit MapPin(Vec2 point) : _point(point) {}

private:
    void OnLateUpdate() override {
        if (const Camera* camera = GetStage().GetScenery().MainCamera())
            Object().SetWorldPosition(camera->WorldToScreen(_point));
    }

    Vec2 _point;
};

class BaseMapHighlightCommand : public BaseHighlightCommand {
protected:
    /// Gives the middle of the box on the screen.
    Vec2 FocusOn(Rect box, bool isByPress) {
        Camera& camera = *Ref(_stage->GetScenery().MainCamera());
        SetupFocus(std::make_shared<TutorialWorldTargetFocusParams>(box, camera, TutorialTargetFocusParams::Form(),
                                                                    FocusActions(isByPress)),
                   true);
        return camera.WorldToScreen(box.Centre());
    }

    Inject<Stage> _stage;
};

/// A unit of the town, to which it takes the camera.
class HighlightWorldComponentCommand : public BaseMapHighlightCommand {
    static constexpr float CanvasUnitsPerMapUnit = 76;
    static constexpr Vec2 CloudSize{1, 1.2f};

    void Configure() override {
        BaseMapHighlightCommand::Configure();
        _unit = FindUnit();
        if (!_unit) return;
        const std::optional<Rect> bounds = _unit->CalculateUnitVisualBounds();
        if (!bounds) throw std::runtime_error("Nothing shows of the unit " + _unit->ToText());
        _target = *bounds;
    }

    /// Null only when the script asks for one in a state in which there is none.
    UnitController* FindUnit() const {
        if (!Setting("is"))
            return &_unitsManager->FindUnitForTutor(Optional("instanceId", 0), TextSetting("unitId").value_or(""));
        const std::vector<UnitController*> units = UnitsThatAre(RequiredText("is"), RequiredText("unitId"));
        return units.empty() ? nullptr : units.front();
    }

    Task<int> RunAsync() override { co_return _unit ? co_await BaseMapHighlightCommand::RunAsync() : FailExit(); }

    Task<Vec2> CallHighlite() override {
        FocusOn(WithCloud(_target), Optional("touchDown", false));
        _unitsManager->SetHighlightedUnit(_unit.Get());
        _isOutlined = true;
        if (auto* behaviour = _unit->GetBehaviourByInterface<BaseUnitBehaviour>()) behaviour->CenterInViewport();

        const std::string key = Format("UiElements/Tutorial/Unit{0}Pointer", IsFinger() ? "Finger" : "Arrow");
        const auto view = co_await _assetService->GetAssetAsync<ViewTemplate>(key, TypeOf<BaseHighlightCommand>());
        if (!view) throw std::runtime_error("The pointer " + key + " can't be loaded");
        _pointer = view->Instantiate(uiService->Container(), false).Get<UnitArrowPointerComponent>();
        PlacePointer();
        _pointer->Object().Add<MapPin>(_pointer->Object().WorldPosition());
        _pointer->Object().SetLocalScale({CanvasUnitsPerMapUnit, CanvasUnitsPerMapUnit});
        _pointer->Play();
        co_return _stage->ScreenSize() / 2;
    }

    /// A phrase may speak of the bubble above a unit, and outside lessons both answer. Its place is asked for, because
    /// the bubble itself may just be popping up.
    Rect WithCloud(Rect box) const {
        if (!HasCloud()) return box;
        CloudUnitHelper& clouds = _unit->StateMachine().CloudUnitHelper();
        return box.Union(Rect::Around(clouds.CloudPoint().Position() + Vec2{0, CloudSize.Y / 2}, CloudSize));
    }

    bool HasCloud() const { return _unit->StateMachine().CloudUnitHelper().CurrentCloud() != nullptr; }

    void PlacePointer() {
        using enum ArrowVerticalPositions;
        const std::optional<Vec2> offset = PositionSetting("offset");
        const auto* cloud =
            Optional("spawnOnCloud", true) ? _unit->Object().FindInChildren<CloudPointHelper>() : nullptr;
        // By itself an arrow stands on the bubble, since it would hide whose wish or which goods it shows.
        const Vec2 lift{0, cloud && HasCloud() && !IsFinger() ? CloudSize.Y : 0};
        if (cloud || offset)
            _pointer->Initialize((cloud ? cloud->Position() : _unit->Object().WorldPosition()) + offset.value_or(lift),
                                 Top);
        else
            _pointer->Initialize(*_unit, IsFinger() ? Center : Top);
    }

    bool IsFinger() const { return pointerType == PointerTypes::Finger; }
    bool IsTargetShown() const override { return _unit && _unit->UnitScheme(); }

    // The step's outline goes first: a field outlines itself when it is tapped, and its window lives on that.
    void OnAccepted() override {
        StopPointing();
        if (auto* view = _unit->Object().FindInChildren<OnClickUnitComponent>()) view->Bump();
        if (!Optional("realclick", true)) return;
        UnitStateMachine& unit = _unit->StateMachine();
        Optional("touchDown", false) ? unit.BroadcastOnTouchDown() : unit.BroadcastOnClick();
    }

    void CleanUp() override {
        BaseMapHighlightCommand::CleanUp();
        StopPointing();
    }

    void StopPointing() {
        if (_pointer) _pointer->Object().Destroy();
        if (std::exchange(_isOutlined, false) && _unit) _unitsManager->SetHighlightedUnit(nullptr);
    }

    Inject<UnitsManager> _unitsManager;
    Inject<IAssetService> _assetService;
    Ref<UnitController> _unit;
    Rect _target;
    Ref<UnitArrowPointerComponent> _pointer;
    bool _isOutlined = false;
};
REGISTER_TYPE(ICommand, HighlightWorldComponentCommand, "HighlightWorldComponent")

/// A place on the extra location that is shown.
class HighlightExtraLocationTargetCommand : public BaseMapHighlightCommand {
    void Configure() override {
        BaseMapHighlightCommand::Configure();
        const std::string name = RequiredText("targetName");
        if (const IExtraLocationView* location = _extraLocations->GetCurrent()) {
            for (IExtraLocationUnit* unit : location->GetUnits())
                if (!_locationPoint && unit->Id() == name) _locationPoint = dynamic_cast<ExtraLocationPoint*>(unit);
        }
        if (!_locationPoint) throw std::runtime_error("No extra location shows the place " + name);
    }

    Task<Vec2> CallHighlite() override {
        const std::optional<Rect> box = WorldBoundsOfSprites(_locationPoint->Object());
        if (!box) throw std::runtime_error("Nothing shows of the place " + _locationPoint->Id());
        co_return FocusOn(*box, false);
    }

    bool IsTargetShown() const override { return _locationPoint && _locationPoint->Object().IsActiveInScene(); }
    void OnAccepted() override { _locationPoint->OnClick(); }

    Inject<ExtraLocationsManager> _extraLocations;
    Ref<ExtraLocationPoint> _locationPoint;
};
REGISTER_TYPE(ICommand, HighlightExtraLocationTargetCommand, "HighlightExtraLocationTargetCommand")

}  // namespace
}  // namespace Ombrel::Tuppet
