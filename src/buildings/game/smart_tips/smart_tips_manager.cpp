/*
 * Decides when a tip is tested, queued and shown. Each tip tests itself on its own countdown and
 * joins the manager's queue when its condition holds; one coroutine takes tips from there, tests
 * them again and shows them one after another. RefreshTips makes the tips of a building, but they
 * stay at rest until Assign gives them an agent. The queue and the shown tip are held by
 * references that turn empty when a building drops its tips, so they are checked again before use.
 */
#include "buildings/game/smart_tips/smart_tips_manager.h"

#include "balance/engine/public_model_provider.h"
#include "balance/engine/units/base_unit_public_scheme.h"
#include "core/engine/debug_options.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/time/time_manager.h"
#include "kit/base/tasks/waits.h"
#include "state/engine/player/base_player_model.h"
#include "state/engine/runtime_model_provider.h"

namespace Ombrel::Tuppet {

// ---- A tip

void BaseSmartTip::Initialize(int id, SmartTipScheme scheme, SmartTipsManager& manager) {
    _id = id;
    _scheme = std::move(scheme);
    _manager = &manager;
}

// Agents assign all their tips again after each refresh. Only the first call finds no former agent
// and starts the tests, so a tip that was kept doesn't get a second round. The agent is in place
// before Check, because conditions read it.
void BaseSmartTip::Assign(ISmartTipsAgent& agent) {
    if (!std::exchange(_agent, &agent)) Guarded("A smart tip failed", [this] { Check(); });
}

void BaseSmartTip::Check() {
    // If this throws, the countdown below is never started, which is how a failing tip drops out.
    // With a Period of 10 and a Cooldown of 300, the next test comes 300 later if the condition
    // holds, otherwise 10 later.
    const bool holds = Condition();
    if (holds) _manager->AddToQueue(*this);
    // A countdown without a duration would finish inside its own start, for ever.
    _timer.Start(_time->CurrentTime(), std::max(holds ? _scheme.Cooldown : _scheme.Period, 1), [this] { Check(); });
}

// ---- The manager

BootDependencies SmartTipsManager::Dependencies() const {
    return DependsOn<RuntimeModelProvider, PublicModelProvider>();
}

Task<> SmartTipsManager::InitializeAsync() {
    _gameStarted = _signals->On<GameStartedSignal>([this] {
        // The signal may come more than once; without this a second cycle would run beside the
        // first.
        _cycle.Clear();
        if (!_debugOptions.TryGet() || !_debugOptions->SkipsSmartTips) _cycle.Start(ShowCycleAsync());
    });
    return {};
}

// A missing bound is replaced by the player's own level and so always passes; both bounds are
// inclusive. With a MinLevel of 5 and no MaxLevel, the tip applies from level 5 on. An empty
// UnitID or UnitType fits every building.
bool SmartTipsManager::Applies(const SmartTipScheme& scheme, const BaseUnitPublicScheme& unit) const {
    const int level = _player->Level();
    return level >= scheme.MinLevel.value_or(level) && level <= scheme.MaxLevel.value_or(level) &&
           (scheme.UnitID.empty() || scheme.UnitID == unit.Id()) &&
           (scheme.UnitType.empty() || scheme.UnitType == unit.RawType);
}

void SmartTipsManager::RefreshTips(Tips& tips, const BaseUnitPublicScheme& unit) {
    std::erase_if(tips, [&](const auto& tip) {
        const SmartTipScheme* scheme = _balance->Content().Find(tip->Id());
        if (scheme && Applies(*scheme, unit)) return false;
        // The cloud belongs to the agent and would stay up after its tip is destroyed.
        if (tip.get() == _shown.Get()) tip->Hide();
        return true;
    });
    for (const auto& [id, scheme] : _balance->Content()) {
        // A tip that is already there is left alone, and so keeps its running countdown.
        if (!Applies(scheme, unit) || std::ranges::count(tips, id, &BaseSmartTip::Id) > 0) continue;
        if (auto tip = TypeRegister<BaseSmartTip>::Make(scheme.ConditionTypeKey))
            tips.emplace_back(std::move(tip))->Initialize(id, scheme, *this);
    }
}

void SmartTipsManager::AddToQueue(BaseSmartTip& tip) {
    // Alike means the same id, even over different buildings: the first to come waits for them
    // all.
    const auto isAlike = [&](const Ref<BaseSmartTip>& waiting) { return waiting && waiting->Id() == tip.Id(); };
    if (std::ranges::none_of(_queue, isAlike)) _queue.emplace_back(tip);
}

Ref<BaseSmartTip> SmartTipsManager::TakeNext() {
    // Must come first, since the search below reads the scheme of every entry.
    std::erase_if(_queue, [](const Ref<BaseSmartTip>& tip) { return !tip; });
    while (!_queue.empty()) {
        // The lowest number goes first, and among equals the one that has waited longest: of
        // priorities 3, 1, 1 the earlier 1 is taken.
        const auto next = std::ranges::min_element(_queue, {}, [](const auto& tip) { return tip->Scheme().Priority; });
        const Ref<BaseSmartTip> tip = *next;
        // Removed before the test, so a condition that fails or throws can't hold up the queue.
        // Such a tip may join again at its next own test.
        _queue.erase(next);
        if (tip->Condition()) return tip;
    }
    return nullptr;
}

Task<> SmartTipsManager::ShowCycleAsync() {
    const auto isQuiet = [this] { return !_game->IsTutorialState(); };
    // The first tutorial begins a moment after the game.
    co_await RealDelay(1);
    while (true) {
        if (!isQuiet()) co_await Until(isQuiet);
        // If this throws while taking a tip, nothing is shown, the loop below is skipped and the
        // cycle goes on after the usual pause.
        Guarded("A smart tip failed", [this] {
            if ((_shown = TakeNext())) _shown->Show();
        });
        for (int second = 1; _shown; ++second) {
            co_await RealDelay(1);
            // The tip may vanish during the wait, along with its building. An agent that declined
            // to show it, or a player who tapped it away, ends it here within a second.
            const bool goesOn = _shown && second < DURATION && _shown->IsShow() && isQuiet();
            if (_shown && !goesOn) std::exchange(_shown, nullptr)->Hide();
        }
        // Also waited out when the queue was empty, so a tip that joins meanwhile can wait up to a
        // minute.
        co_await RealDelay(DELAY);
    }
}

}  // namespace Ombrel::Tuppet
