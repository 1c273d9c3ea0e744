#pragma once

#include "kit/canvas/controls/input_field.h"
#include "kit/canvas/controls/toggle.h"
#include "kit/canvas/image.h"
#include "kit/canvas/opacity_group.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {
class SpriteAtlasManager;
class UnitsManager;
struct UnitScheme;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {
class UnitsPublicModel;
}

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
    void ShowUnit(const std::string& id);

    Ref<Label> _title;
    Ref<Label> _nameText;
    Ref<Image> _picture;
    Ref<InputField> _stateField;
    Ref<Toggle> _ghostToggle;
    Inject<UnitsManager> _units;
    Inject<Tuppet::UnitsPublicModel> _balance;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(PresetUnitWindowController);
};
RECORD_DERIVED(PresetUnitWindowController, BaseWindowController, _title, _nameText, _picture, _stateField, _ghostToggle)

}  // namespace Ombrel::Constructor
