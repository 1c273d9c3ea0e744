#pragma once

#include "ui/windows/engine/typed_window_controller.h"
#include "units/engine/unit_windows.h"

namespace Ombrel::Engine {

struct DebugOptions;
class IRelocateUnitBehaviour;
class ISkinableUnitBehaviour;
class TilemapGridService;
class UnitController;
class UnitPlacement;
class UnitsManager;

/// The buttons of a lifted unit. It follows the player from unit to unit. Every way of closing it but accepting,
/// selling and storing takes the move back.
class BaseUnitManageWindowController : public TypedWindowController<UnitManageWindowParams> {
public:
    /// Shows a skin for the player to try.
    void OnClickSkinButton(int index);
    void CancelManageProcess();
    void ChangeUnit(Ref<UnitStateMachine> stateMachine);

protected:
    /// The window has closed, and no unit is lifted.
    virtual void OnUnitReleased() {}

    virtual void UpdateButtons();
    virtual void UpdateSellButton() = 0;
    virtual void UpdatePutOnStockButton() = 0;
    virtual void UpdateSkinButton() = 0;

    /// Says no where the unit cannot be sold now.
    virtual bool SellUnit() = 0;

    virtual void SellHandler();
    virtual void SkinHandler();

    /// Each is null when the unit is gone, or has no such behaviour.
    UnitController* ManagedUnit();
    IRelocateUnitBehaviour* Relocation();
    ISkinableUnitBehaviour* Skins();

    Ref<SceneObject> _buttonsPanel;
    Ref<Button> _choiceButton;
    Ref<Button> _sellButton;
    Ref<Button> _stockButton;
    Inject<UnitsManager> _unitsManager;
    Inject<UnitPlacement> _placement;
    Inject<DebugOptions> _debugOptions;

private:
    void BeforeOpenHook() final;
    void BeforeCloseHook() final;
    void AfterCloseHook() final;
    void ListenToButtons();
    void ChoiceHandler();
    void PutOnStockClickHandler();
    void TurnHandler();
    void HideUnits();
    void DiscardRelocate();
    void ShowWarning();
    std::string ReasonOfRefusal(const UnitController& unit) const;

    Ref<Button> _cancelButton;
    Ref<Button> _turnButton;
    Ref<Button> _hideUnitsButton;
    std::vector<Ref<SceneObject>> _hidenablesObjects;

    Inject<TilemapGridService> _tilemapGridService;
    bool _unitsHiden = false;
    bool _manageInProcess = false;

    RECORD_FRIEND(BaseUnitManageWindowController);
};
RECORD_DERIVED(BaseUnitManageWindowController, BaseWindowController, _buttonsPanel, _cancelButton, _sellButton,
               _stockButton, _turnButton, _choiceButton, _hideUnitsButton, _hidenablesObjects)

}  // namespace Ombrel::Engine
