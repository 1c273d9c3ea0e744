/*
 * Edits one placed unit, found by the InstanceId in the window's parameters. Opening copies the
 * record into the controls, and OnSave writes the controls back, fires UnitChangedSignal and
 * closes the window. The record is looked up again at saving, so if it can no longer be found the
 * window just closes.
 */
#include "tools/game/editor/preset_unit_window_controller.h"

#include <charconv>

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/game/units/units_public_model.h"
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
    ShowUnit(record->Id);
    _stateField->SetText(std::to_string(record->State));

    // A ghost only keeps its place and is not seen in the town, so it is pale here.
    const auto showGhost = [this] {
        _picture->Object().Get<OpacityGroup>()->SetAlpha(_ghostToggle->IsOn() ? 0.35f : 1);
    };
    KeepWhileOpen(_ghostToggle->Changed.On([showGhost](bool) { showGhost(); }));
    _ghostToggle->SetOn(record->Ghost);
    // Called directly as well, so that the picture is right even if setting the toggle brought no
    // change.
    showGhost();
}

void PresetUnitWindowController::ShowUnit(const std::string& id) {
    _title->SetText(id);
    const Tuppet::UnitPublicScheme* unit = _balance->GetUnitPublicSchemeFromUnitId(id);
    unit ? _nameText->SetTextKey(unit->Title) : _nameText->SetText(id);
    SpriteRef picture = _atlases->TryGetSprite(id + "_preview", "units");
    // A unit without a "_preview" sprite shows the one under its plain id.
    _picture->SetSprite(picture ? picture : _atlases->TryGetSprite(id, "units"));
}

void PresetUnitWindowController::OnSave() {
    if (const auto record = Record()) {
        int state = 0;
        const std::string& text = _stateField->Text();
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), state);
        // The whole text has to be a number: "3" gives 3, while "3a", an empty field or a number
        // too large for int gives 0.
        record->State = record->Level = error == std::errc() && end == text.data() + text.size() ? state : 0;
        record->Ghost = _ghostToggle->IsOn();
        _signals->Fire(UnitChangedSignal{record->Index});
    }
    FireClose();
}

}  // namespace Ombrel::Constructor
