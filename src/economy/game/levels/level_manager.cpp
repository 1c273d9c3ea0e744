#include "economy/game/levels/level_manager.h"

#include "balance/game/progress/levels_balance_public_model.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"
#include "core/game/currency_name.h"
#include "economy/engine/levels/level_windows.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {

int LevelManager::Threshold() const { return _levels->GetBalanceByLevel(_player->Level()).Exp; }

// The bar fills first.
bool LevelManager::IsNeedLevelUp() const { return _stock->Count(CurrencyName::Experience) >= Threshold(); }

// Silently: the next level is looked at when this one's reward lands.
void LevelManager::TakeExperience() { _stock->TakeItem(CurrencyName::Experience, Threshold(), "LevelManager", true); }

void LevelManager::ConfirmLevelUp(Vec2 place) {
    BaseLevelManager::ConfirmLevelUp();
    // Its landing changes the stock, which brings the next level's window; a reward without items has to ask.
    _signals->Fire(RewardSignal(_levels->GetBalanceByLevel(_player->Level()).Reward, LevelUpWindowParams::WindowName)
                       .AddPosition(place)
                       .SetOnClose([this] { CheckLevelUp(false); }));
}

std::string LevelManager::OpenWindowLevelUp() {
    constexpr float OwnWeightDisplace = 1;
    const auto params = std::make_shared<LevelUpWindowParams>();
    params->Level = _player->Level() + 1;
    // In a lesson a tap anywhere goes on.
    if (!_gameManager->IsTutorialState()) params->MissClickBehaviour = WindowMissClickEffect::Block;
    if (const IWindowController* top = _windowManager->GetTopWindow(); top && top->WeightDisplace() < OwnWeightDisplace)
        params->WindowBehaviourType = TypeOf<HideOtherWindowBehaviour>();
    _signals->Fire(OpenWindowSignal{LevelUpWindowParams::WindowName, params});
    return LevelUpWindowParams::WindowName;
}

}  // namespace Ombrel::Tuppet
