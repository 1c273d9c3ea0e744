#include "assets/engine/sound/base_sfx.h"
#include "assets/engine/sound/i_sound_adapter.h"
#include "buildings/game/clouds/game_cloud_components.h"
#include "buildings/game/smart_tips/smart_tips_manager.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/economy_signals.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/clouds/cloud_unit_helper.h"
#include "units/engine/unit_controller.h"

namespace Ombrel::Tuppet {
namespace {

/// A building over which smart tips show. A tap on it sends the tip away.
class SmartTipsAgentUnitBehaviour : public BaseUnitBehaviour, public ISmartTipsAgent {
public:
    const BaseUnitPublicScheme& UnitPublicData() const override { return BaseUnitBehaviour::UnitPublicData(); }
    Engine::UnitStateMachine& UnitStateMachine() const override { return StateMachine(); }

    void ShowSmartTip(const SmartTipScheme& scheme) override {
        // A unit has one cloud, and goods that wait for the player matter more than advice. While it is hidden or
        // lifted, so is their cloud.
        if (Unit().UnitHiden() || StateMachine().ContainsBehaviour("Hovering")) return;
        const BaseCloudUnitComponent* present = StateMachine().CloudUnitHelper().CurrentCloud();
        if (present && present != _orderCloud.Get() && present->Object().IsActive()) return;
        const auto tip = std::ranges::find(_tipInstants, &scheme, [](const auto& each) { return &each->Scheme(); });
        _lastTip = tip == _tipInstants.end() ? nullptr : tip->get();
        Tasks().Start(ShowAsync(scheme));
    }

    void HideSmartTip() override {
        if (_orderCloud) _orderCloud->Disable();
    }

    bool IsShowSmartTip() const override { return _orderCloud && _orderCloud->Object().IsActive(); }
    void OnClick() override { HideSmartTip(); }

protected:
    Ref<SmartTipCloudUnitComponent> _orderCloud;
    /// The one that the cloud tells.
    Ref<BaseSmartTip> _lastTip;

private:
    void Init() override {
        RefreshTips();
        On<LevelUpSignal>([this] { RefreshTips(); });
    }

    void Release() override { _tipInstants.clear(); }

    void RefreshTips() {
        _manager->RefreshTips(_tipInstants, UnitPublicData());
        for (const auto& tip : _tipInstants) tip->Assign(*this);
    }

    Task<> ShowAsync(SmartTipScheme scheme) {
        _orderCloud = co_await GetCloudAsync<SmartTipCloudUnitComponent>("UnitSmartTipCloud", [this] { OnClick(); });
        if (!_orderCloud) co_return;
        _orderCloud->SetData(scheme.ImgKey, scheme.TestKey);
        _orderCloud->Enable();
        _orderCloud->Show();
    }

    SmartTipsManager::Tips _tipInstants;
    Inject<SmartTipsManager> _manager;
};

/// Here a tap unfolds the tip, or brings it back.
class FatSmartTipsAgentUnitBehaviour : public SmartTipsAgentUnitBehaviour {
    void OnClick() override {
        _sound->PlaySound(BaseSFX::BaseUI().BaseHUD.ButtonPress);
        if (IsShowSmartTip()) return _orderCloud->OnClick();

        // Workshops are tapped all day long, and must not repeat advice that the player has followed.
        if (!_orderCloud || !_lastTip || _game->IsTutorialState() || !_lastTip->Condition()) return;
        StateMachine().CloudUnitHelper().UpdateCloudPosition();
        _orderCloud->Enable();
    }

    Inject<ISoundAdapter> _sound;
    Inject<IGameManager> _game;
};
UNIT_BEHAVIOUR(FatSmartTipsAgentUnitBehaviour, "SmartTipsAgent", Home)

}  // namespace
}  // namespace Ombrel::Tuppet
