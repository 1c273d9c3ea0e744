#pragma once

#include "balance/engine/formulas/i_formulas_provider.h"
#include "balance/engine/progress/constants_public_model.h"
#include "core/engine/game_manager.h"
#include "core/game/currency_name.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/base/wiring/signal_bus.h"

namespace Ombrel::Tuppet {

struct SpeedUpCostPublicScheme;
class SpeedUpCostPublicModel;

/// Prices and reward factors whose rules are fixed here and whose numbers come from the balance. It takes its tables
/// when the game has started and keeps them from then on. A constant that is missing, or no float, throws.
class FormulasProvider : public IFormulasProvider, public IInitializable {
public:
    void Initialize() override;

    /// Whether the tables are taken.
    bool IsInitialized() const { return _constants != nullptr; }

    static int CalculateCraftSlotCost(int startSlotCount, int openedSlotCount);
    static int CalculatePaddockSlotCost(int startSlotCount, int openedSlotCount, int startProgression = 10);
    static int CalculateMaterialsBundleCost(int fullprice);
    int CalculateFieldCost(int baseCost, int unitsCount) const;
    int CalculateUnitSellCost(int baseCost) const;
    int CalculateSupermarketPrice(int basePrice) const;

    /// Nothing during the tutorial, nor while the balance has no prices.
    int GetSpeedUpCost(int time) const override { return GetSpeedUpCost(time, false); }
    int GetSpeedUpCost(int time, bool ignoreTutorial) const;
    ItemPair SpeedUpPrice(int time) const override { return {CurrencyName::Hard, GetSpeedUpCost(time)}; }

    // Orders are also made while the game starts, and pay the same then.

    float GetMarketOrderSoftRewardMultiplier() const;
    float GetCitizenOrderSoftRewardMultiplier() const;
    float GetDeliveryOrderSoftRewardMultiplier() const;
    float GetMarketOrderExperienceRewardMultiplier() const;
    float GetCitizenOrderExperienceRewardMultiplier() const;
    float GetDeliveryOrderExperienceRewardMultiplier() const;

private:
    void TakeTables();
    float Constant(std::string_view name) const;

    Inject<SignalBus> _signals;
    Inject<IGameManager> _game;
    Inject<ConstantsPublicModel> _constantsModel;
    Inject<SpeedUpCostPublicModel> _speedUpModel;
    Subscription _gameStarted;

    const ConstantsPublicScheme* _constants = nullptr;
    const SpeedUpCostPublicScheme* _speedUpCosts = nullptr;
};

}  // namespace Ombrel::Tuppet
