#pragma once

#include "hud/engine/base_hud_mechanical_icons_manager.h"
#include "kit/canvas/controls/button.h"

namespace Ombrel::Engine {
class ILevelAvailable;
class UnitController;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class UnitService;

/// A short cut to a building: it shows once the building is open, and a tap on it is a tap on the building.
/// A building site is shown first, so that the player sees what rises there. Its object must start switched on. The
/// icons of the single buildings are in the source file.
class BaseIconHudController : public IHudIconController {
public:
    void UpdateIconStatus() override { UpdateActiveStateByUnitIdAvailable(_unitID); }

protected:
    explicit BaseIconHudController(std::string unitId = {}) : _unitID(std::move(unitId)) {}

    virtual void OpenMechanicalWindow();

    /// Tells whether the unit is open. Without an id it says no and changes nothing.
    bool UpdateActiveStateByUnitIdAvailable(const std::string& unitId);
    void SetActiveButton(bool isShown) { Object().SetActive(isShown); }

    /// In the town that is shown; null when it has none.
    UnitController* FirstUnit() const;

    Inject<SignalBus> _signals;
    Inject<ILevelAvailable> _player;
    /// For an `Initialize` to clear and fill.
    Subscriptions _subscriptions;

private:
    void OnStart() override;
    void OnDestroy() final;

    Ref<Button> _button;
    std::string _unitID;
    Inject<UnitService> _unitService;
    Inject<BaseHudMechanicalIconsManager> _manager;

    RECORD_FRIEND(BaseIconHudController);
};
RECORD(BaseIconHudController, _button, _unitID)

}  // namespace Ombrel::Tuppet
