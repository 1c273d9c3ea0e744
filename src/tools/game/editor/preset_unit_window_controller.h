#pragma once

#include "kit/canvas/controls/input_field.h"
#include "kit/canvas/controls/toggle.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {
class UnitsManager;
struct UnitScheme;
}  // namespace Ombrel::Engine

namespace Ombrel::Constructor {

using namespace Engine;

struct PresetUnitWindowParams : BaseWindowParams {
    int InstanceId = 0;
};
RECORD_DERIVED(PresetUnitWindowParams, BaseWindowParams, InstanceId)

/// Edits what the map editor saves of a unit: its state, which is its level too, and whether it only keeps a place.
class PresetUnitWindowController : public TypedWindowController<PresetUnitWindowParams> {
public:
    static constexpr auto WindowName = "PresetUnitWindow";

    void OnSave();

private:
    void BeforeOpenHook() override;
    std::shared_ptr<UnitScheme> Record();

    Ref<Label> _title;
    Ref<InputField> _stateField;
    Ref<Toggle> _ghostToggle;
    Inject<UnitsManager> _units;

    RECORD_FRIEND(PresetUnitWindowController);
};
RECORD_DERIVED(PresetUnitWindowController, BaseWindowController, _title, _stateField, _ghostToggle)

}  // namespace Ombrel::Constructor
