#include "tools/game/editor/preset_unit_window_controller.h"

#include <charconv>

#include "core/engine/signals/unit_signals.h"
#include "kit/canvas/label.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/town/units_model.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Constructor {

COMPONENT(PresetUnitWindowController, OnSave)

std::shared_ptr<UnitScheme> PresetUnitWindowController::Record() {
    return _units->UnitsModel().Get(CustomParams().InstanceId);
}

void PresetUnitWindowController::BeforeOpenHook() {
    const auto record = Record();
    if (!record) return;
    if (_title) _title->SetText(record->Id);
    _stateField->SetText(std::to_string(record->State));
    _ghostToggle->SetOn(record->Ghost);
}

void PresetUnitWindowController::OnSave() {
    if (const auto record = Record()) {
        int state = 0;
        const std::string& text = _stateField->Text();
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), state);
        record->State = record->Level = error == std::errc() && end == text.data() + text.size() ? state : 0;
        record->Ghost = _ghostToggle->IsOn();
        _signals->Fire(UnitChangedSignal{record->Index});
    }
    FireClose();
}

}  // namespace Ombrel::Constructor
