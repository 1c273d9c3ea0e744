#include "core/engine/signals/window_signals.h"
#include "events/game/renovation/finished_places.h"
#include "events/game/renovation/renovation_window_params.h"
#include "units/engine/behaviours/unit_behaviour_register.h"

namespace Ombrel::Tuppet {

/// As the building was furnished when the balance gave it.
struct RenovationInfoSettingsScheme : BaseSettingsScheme, RenovationInfoDataScheme {};
RECORD_DERIVED(RenovationInfoSettingsScheme, BaseSettingsScheme, EventId, CompletedSteps)

/// A renovated building: it remembers how the player furnished it, and a tap shows that.
class RenovationInfoUnitBehaviour : public TypedUnitBehaviour<RenovationInfoSettingsScheme> {
public:
    void OnClick() override {
        auto params = std::make_shared<RenovationInfoWindowParams>();
        params->RenovationInfo = _data;
        _signals->Fire(OpenWindowSignal{RenovationInfoWindowParams::WindowName(_data.EventId), std::move(params)});
    }

private:
    void Init() override {
        On<PlaceRefurnishedSignal>([this](const PlaceRefurnishedSignal& signal) {
            if (signal.Furnishing.EventId != _data.EventId) return;
            _data = signal.Furnishing;
            Save(_data);
        });
    }
    void ParseSave(const Value& saved) override { _data = ReadSave<RenovationInfoDataScheme>(saved); }
    void Setup() override {
        _data = Settings();
        Save(_data);
    }

    RenovationInfoDataScheme _data;
};
UNIT_BEHAVIOUR(RenovationInfoUnitBehaviour, "RenovationInfo", Home)

}  // namespace Ombrel::Tuppet
