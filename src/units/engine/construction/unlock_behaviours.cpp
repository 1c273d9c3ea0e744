// What keeps a building of the town's first plan shut: the player's level, and then perhaps a price.
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/window_signals.h"
#include "state/engine/player/level_available.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/construction/pay_and_build_window_params.h"
#include "units/engine/placement/i_base_shop_unit_service.h"

namespace Ombrel::Engine {

struct UnlockOnLevelSettings : BaseSettingsScheme {
    /// A tap tells the level by a flying text, and not by a window.
    bool ShowFlyText = false;
};
RECORD_DERIVED(UnlockOnLevelSettings, BaseSettingsScheme, ShowFlyText)

class UnlockOnLevelUnitBehaviour : public TypedUnitBehaviour<UnlockOnLevelSettings> {
    bool IsInteractableOnClosedZone() const override { return true; }

    void Init() override {
        // Catches the level being reached while the building already stands here locked.
        On<LevelUpSignal>([this] { CheckLevel(); });
    }
    // A player who has the level already may get no further LevelUpSignal, so the check is also
    // made at once.
    void Setup() override { CheckLevel(); }

    void OnClick() override {
        if (!Settings().ShowFlyText) return OpenNotAvailableOnLevelWindow(RequiredLevel());
        ShowFlyText("available_at_level", Unit().GetUnitBaseUpPosition(), {std::to_string(RequiredLevel())});
    }

    // The required level itself is enough: with 5 required, level 5 goes on and level 4 stays.
    void CheckLevel() {
        if (_player->Level() >= RequiredLevel()) GoOn();
    }

    // Asked anew at each check and tap, by unit id, instance and the unit's own level, which is
    // not the player's.
    int RequiredLevel() const { return _shop->GetRequiredLevel(UnitId(), Unit().Data.Instance, Unit().Data.Level); }

    Inject<IBaseShopUnitService> _shop;
    Inject<ILevelAvailable> _player;
};
UNIT_BEHAVIOUR(UnlockOnLevelUnitBehaviour, "UnlockOnLevel", Home)

class PayAndBuildUnitBehavior : public TypedUnitBehaviour<BaseSettingsScheme> {
    bool IsInteractableOnClosedZone() const override { return Unit().IsInteractableOnClosedZone(); }

    void OnClick() override {
        const auto params = std::make_shared<PayAndBuildWindowParams>();
        // The reference is to the copy inside params, so the price is asked for the same unit data
        // that the window gets.
        const UnitData& unit = params->UnitData = Unit().Data;
        params->Price = _shop->GetPrice(unit.Id, unit.Instance, unit.Level);
        params->Builder = this;
        // The price is captured by value: what the till takes is what the window was given, even
        // if the shop would answer differently by then.
        params->Build = [this, price = params->Price](const Deed& buildLater) {
            // GoOn comes only after the till has taken the price. On a refusal the unit stays in
            // this state, and false tells the caller that nothing was built.
            if (!_till->Take(price, PayAndBuildWindowParams::WindowName, buildLater)) return false;
            GoOn();
            return true;
        };
        _signals->Fire(OpenWindowSignal{PayAndBuildWindowParams::WindowName, params});
    }

    Inject<IBaseShopUnitService> _shop;
    Inject<ITill> _till;
};
UNIT_BEHAVIOUR(PayAndBuildUnitBehavior, "PayAndBuild", Home)

}  // namespace Ombrel::Engine
