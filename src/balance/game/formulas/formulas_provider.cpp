/*
 * Works out prices and reward factors, partly by fixed arithmetic and partly from two balance
 * tables, the constants and the speed-up costs. Initialize subscribes to the start of the game;
 * when that signal comes, TakeTables keeps pointers to both tables, and later calls read through
 * them. Until then the same calls go to the models' current content, so prices can also be asked
 * for while the game is starting. The slot and bundle prices are static and need no table.
 */
#include "balance/game/formulas/formulas_provider.h"

#include "balance/game/formulas/speed_up_cost_public_model.h"
#include "core/engine/signals/boot_signals.h"
#include "kit/base/log.h"

namespace Ombrel::Tuppet {

// IsInitialized stays false after this returns and turns true when the start signal has been
// handled.
void FormulasProvider::Initialize() {
    _gameStarted = _signals->On<GameStartedSignal>([this](auto&) { TakeTables(); });
}

// Each slot opened beyond the starting ones adds 5: with 2 at the start, the price is 5 at 2
// opened and 15 at 4.
int FormulasProvider::CalculateCraftSlotCost(int startSlotCount, int openedSlotCount) {
    return (openedSlotCount - startSlotCount) * 5 + 5;
}

// Doubles with each slot opened beyond the start, since ldexp multiplies by a power of two: from
// 10 it goes 10, 20, 40. With fewer opened than at the start it halves instead.
int FormulasProvider::CalculatePaddockSlotCost(int startSlotCount, int openedSlotCount, int startProgression) {
    return TruncateToInt(std::ldexp(static_cast<float>(startProgression), openedSlotCount - startSlotCount));
}

int FormulasProvider::CalculateMaterialsBundleCost(int fullprice) {
    return TruncateToInt(static_cast<float>(fullprice));
}

// The added one keeps the first field from being free when there are no units yet. With a factor
// of 0.5, a base of 5 and 2 units, 7.5 becomes 8.
int FormulasProvider::CalculateFieldCost(int baseCost, int unitsCount) const {
    return CeilToInt(Constant("FieldCostCountFactor") * static_cast<float>(unitsCount + 1) *
                     static_cast<float>(baseCost));
}

int FormulasProvider::CalculateUnitSellCost(int baseCost) const {
    return CeilToInt(Constant("UnitSellCostFactor") * static_cast<float>(baseCost));
}

// Rounds to the nearest whole number and halves to the even one, unlike the two costs above, which
// round up: 4.5 gives 4 and 7.5 gives 8.
int FormulasProvider::CalculateSupermarketPrice(int basePrice) const {
    return RoundEven(Constant("SupermarketOverpricedMultiplier") * static_cast<float>(basePrice));
}

// The tutorial check comes before the lookup, so a free speed-up neither reads the table nor logs
// an error. Passing true for ignoreTutorial gets the real price even then.
int FormulasProvider::GetSpeedUpCost(int time, bool ignoreTutorial) const {
    if (!ignoreTutorial && _game->GameState() == GameState::Tutorial) return 0;

    const std::optional<int> cost = (IsInitialized() ? *_speedUpCosts : _speedUpModel->Content()).CostOf(time);
    if (!cost) Log::Error("Speed Up Data is NULL");
    return cost.value_or(0);
}

float FormulasProvider::GetMarketOrderSoftRewardMultiplier() const {
    return Constant("MarketOrderCoinsRewardMultiplier");
}

float FormulasProvider::GetCitizenOrderSoftRewardMultiplier() const {
    return Constant("CitizenOrderCoinsRewardMultiplier");
}

float FormulasProvider::GetDeliveryOrderSoftRewardMultiplier() const {
    return Constant("DeliveryOrderCoinsRewardMultiplier");
}

float FormulasProvider::GetMarketOrderExperienceRewardMultiplier() const {
    return Constant("MarketOrderExperienceRewardMultiplier");
}

float FormulasProvider::GetCitizenOrderExperienceRewardMultiplier() const {
    return Constant("CitizenOrderExperienceRewardMultiplier");
}

float FormulasProvider::GetDeliveryOrderExperienceRewardMultiplier() const {
    return Constant("DeliveryOrderExperienceRewardMultiplier");
}

// Keeps addresses, not copies: the tables still belong to the models and have to outlive their use
// here.
void FormulasProvider::TakeTables() {
    _gameStarted = {};
    // IsInitialized looks at this pointer alone, so both must be set together, or GetSpeedUpCost
    // would dereference a null table.
    _constants = &_constantsModel->Content();
    _speedUpCosts = &_speedUpModel->Content();
}

float FormulasProvider::Constant(std::string_view name) const {
    return (IsInitialized() ? *_constants : _constantsModel->Content()).At(name).GetFloat();
}

}  // namespace Ombrel::Tuppet
