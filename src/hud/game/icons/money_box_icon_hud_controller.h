#pragma once

#include "core/engine/boot/game_start.h"
#include "economy/engine/rewards/resource_target_component.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/label.h"

namespace Ombrel::Engine {
class PaymentsPrivateModel;
}

namespace Ombrel::Tuppet {

class MoneyBoxManager;

/// The money box on the HUD, with its points. Points that are won fly into it.
class MoneyBoxIconController : public ResourceTargetComponent {
public:
    bool IsIconShown() const { return _isIconShown; }
    void Show();
    void Hide(std::function<void()> then);
    void UpdateState(int points, bool isFull);

protected:
    void OnCreate() override;

private:
    void OnClick();
    void RegisterAlert();

    Ref<Label> _counterField;
    Ref<SceneObject> _tooltip;
    Ref<Button> _button;

    bool _isIconShown = false;
    Tween _scaling;
    Inject<SignalBus> _signals;
    Inject<PaymentsPrivateModel> _payments;

    RECORD_FRIEND(MoneyBoxIconController);
};
RECORD_DERIVED(MoneyBoxIconController, ResourceTargetComponent, _counterField, _tooltip, _button)

/// Shows the icon while the money box runs.
class MoneyBoxIconHudController : public Component {
private:
    void OnStart() override;
    void OnStateChanged(int points, bool isFull);

    Ref<MoneyBoxIconController> _icon;  // starts switched off
    GameStart _gameStart;
    Inject<MoneyBoxManager> _moneyBoxManager;

    RECORD_FRIEND(MoneyBoxIconHudController);
};
RECORD(MoneyBoxIconHudController, _icon)

}  // namespace Ombrel::Tuppet
