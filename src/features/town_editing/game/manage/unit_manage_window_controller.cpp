#include "features/town_editing/game/manage/unit_manage_window_controller.h"

#include "assets/engine/sound/base_sfx.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "balance/game/units/units_public_model.h"
#include "kit/scene/stage.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/world/camera.h"
#include "kit/scene/world/scenery.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Tuppet {

COMPONENT(UnitManageWindowController)

void UnitManageWindowController::UpdateButtons() {
    BaseUnitManageWindowController::UpdateButtons();
    _title->SetTextKey(ManagedUnit()->UnitPublicData().Title);
    _preview->SetSprite(_atlases->GetSprite(_catalogue->GetIconKey(ManagedUnit()->Id()), "units"));
}

void UnitManageWindowController::OnLateUpdate() {
    if (!Relocation()) return;
    const Rect cells = CellsOnCanvas(*ManagedUnit());
    const Vec2 middle = _bar->Object().LocalPosition();
    if (!cells.Overlaps({middle - _bar->Size() / 2, middle + _bar->Size() / 2})) return;

    const bool goesUp = cells.Centre().Y < _bar->ParentRect()->Area().Centre().Y;
    const float margin = std::abs(_bar->Offset().Y);
    _bar->SetAnchors(Anchors::At({0.5f, goesUp ? 1.f : 0.f}));
    _bar->SetOffset({0, goesUp ? -margin : margin});
}

Rect UnitManageWindowController::CellsOnCanvas(const UnitController& unit) const {
    const Camera& camera = *Ref(GetStage().GetScenery().MainCamera());
    const auto onCanvas = [&](Vec2 point) { return Object().WorldToLocal(camera.WorldToScreen(point)); };
    // Cells are twice as wide as high, and so is every footprint.
    const float height = unit.GetUnitRelativeCenterPosition().Y * 2;
    const Vec2 middle = unit.GetUnitBaseCenterPosition(), half{height, height / 2};
    return {onCanvas(middle - half), onCanvas(middle + half)};
}

std::string_view UnitManageWindowController::SoundWindowOpen() const {
    return BaseSFX::BaseUI().BaseWindows.SmallWindowOpen;
}

std::string_view UnitManageWindowController::SoundWindowClose() const {
    return BaseSFX::BaseUI().BaseWindows.SmallWindowClose;
}

}  // namespace Ombrel::Tuppet
