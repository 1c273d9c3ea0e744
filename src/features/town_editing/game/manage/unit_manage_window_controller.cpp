#include "features/town_editing/game/manage/unit_manage_window_controller.h"

#include "assets/engine/sound/base_sfx.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "balance/game/units/units_public_model.h"
#include "kit/scene/templates/component_types.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Tuppet {

COMPONENT(UnitManageWindowController)

void UnitManageWindowController::UpdateButtons() {
    BaseUnitManageWindowController::UpdateButtons();
    _title->SetTextKey(ManagedUnit()->UnitPublicData().Title);
    _preview->SetSprite(_atlases->GetSprite(_catalogue->GetIconKey(ManagedUnit()->Id()), "units"));
}

std::string_view UnitManageWindowController::SoundWindowOpen() const {
    return BaseSFX::BaseUI().BaseWindows.SmallWindowOpen;
}

std::string_view UnitManageWindowController::SoundWindowClose() const {
    return BaseSFX::BaseUI().BaseWindows.SmallWindowClose;
}

}  // namespace Ombrel::Tuppet
