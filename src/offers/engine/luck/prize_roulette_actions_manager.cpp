/*
 * Runs the life of the prize roulettes, from the board created at the start to its removal at the
 * end. After the game has started, and at each level-up, the manager creates the boards that are
 * due and hands the observer two lists: boards with prizes left, and roulettes still to begin. The
 * observer sets a timer for each of the former and checks the latter every second, calling back
 * into the manager to create or delete a board. `Spin` sells the next prize of a board. Changes to
 * the set of boards end in `Refresh`, which tells the listeners.
 */
#include "offers/engine/luck/prize_roulette_actions_manager.h"

#include "balance/engine/offers/prize_roulette_public_model.h"
#include "balance/engine/rewards/i_reward_template_provider.h"
#include "core/engine/debug_options.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/offer_signals.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_manager.h"
#include "economy/engine/rewards/drawn_prize.h"
#include "kit/base/log.h"
#include "net/engine/sync/sync_manager.h"
#include "state/engine/offers/prize_roulette_private_model.h"
#include "state/engine/player/base_player_model.h"
#include "ui/components/engine/buttons/i_till.h"

namespace Ombrel::Engine {
namespace {

std::string TextOf(const auto& entries) {
    std::vector<std::string> texts;
    for (const auto& entry : entries) texts.push_back(entry->ToText());
    return Join(texts, ",");
}

}  // namespace

// ---- The observer

void PrizeRouletteActionsObserver::Observe(Actions active, const PublicSchemes& pending) {
    _activeActions = std::move(active);
    // Walks a copy, so the loop would stay valid even if a timer led to `RemoveAction`, which
    // erases from the list.
    for (const auto& action : Actions(_activeActions)) {
        if (_prizeRouletteTimersMap.contains(action->Id)) continue;
        if (const auto* roulette = _owner.GetPrizeRoulettePublicScheme(action->Id)) CreateActionTimer(*roulette);
    }

    _pendingActions.clear();
    for (const PrizeRoulettePublicScheme* roulette : pending) _pendingActions.push_back(roulette->Id);
    // The check every second runs only while something is waiting. A subscription that exists
    // already is kept, so that the handler is not registered twice.
    if (_pendingActions.empty())
        _everySecond = {};
    else if (!_everySecond)
        _everySecond = _signals->On<EverySecondSignal>([this] { OnEverySecondSignal(); });
}

bool PrizeRouletteActionsObserver::IsActionExists(std::string_view id) const {
    return std::ranges::any_of(_activeActions, [&](const auto& action) { return action->Id == id; });
}

// The pointer leads into the map and is valid until `RemoveAction` erases the entry, so don't keep
// it past the roulette's end.
Countdown* PrizeRouletteActionsObserver::GetActionTimer(std::string_view id) {
    const auto timer = _prizeRouletteTimersMap.find(id);
    return timer == _prizeRouletteTimersMap.end() ? nullptr : &timer->second;
}

void PrizeRouletteActionsObserver::OnEverySecondSignal() {
    // A copy of the ids, because the loop erases from the list itself.
    for (const std::string& id : std::vector(_pendingActions)) {
        const PrizeRoulettePublicScheme* roulette = _owner.GetPrizeRoulettePublicScheme(id);
        // With a start of 1000, the roulette waits at 999 and opens at 1000. An id that the
        // balance no longer has falls through and is dropped from the list.
        if (roulette && roulette->StartTime() > _time->CurrentTime()) continue;
        // Erased before the board is created, so each id gets one attempt, even when a board
        // exists already and null comes back.
        std::erase(_pendingActions, id);
        const auto action = roulette ? _owner.TryCreateActionPrivateScheme(*roulette) : nullptr;
        if (!action) continue;
        _activeActions.push_back(action);
        CreateActionTimer(*roulette);
        _owner.Refresh();
    }
}

void PrizeRouletteActionsObserver::CreateActionTimer(const PrizeRoulettePublicScheme& roulette) {
    // The callback holds its own copy of the id, since the scheme may be replaced by a new balance
    // before the time is up.
    _prizeRouletteTimersMap[roulette.Id].StartUntil(DateTime::FromUnixSeconds(roulette.EndTime()),
                                                    [this, id = roulette.Id] { RemoveAction(id); });
}

void PrizeRouletteActionsObserver::RemoveAction(const std::string& id) {
    if (!IsActionExists(id)) return;
    // A copy: `id` may belong to the callback of the very timer that is erased below.
    const std::string ended = id;
    std::erase_if(_activeActions, [&](const auto& action) { return action->Id == ended; });
    _prizeRouletteTimersMap.erase(ended);
    // Comes last because it fires the refresh: listeners that then ask the observer no longer find
    // the board or its timer.
    _owner.DeleteAction(ended);
}

// ---- The manager

BootDependencies PrizeRouletteActionsManager::Dependencies() const { return DependsOn<SyncManager>(); }

Task<> PrizeRouletteActionsManager::InitializeAsync() {
    // Without this subscription nothing else starts: no boards are set up, and `GetOfferIcons`
    // stays empty, as `_levelUp` is never set.
    if (_debugOptions.TryGet() && _debugOptions->FreezesOffers) return {};
    _gameStarted = _signals->On<GameStartedSignal>([this] { OnGameStarted(); });
    return {};
}

void PrizeRouletteActionsManager::Dispose() {
    _gameStarted = {};
    _levelUp = {};
    _observer.Stop();
}

void PrizeRouletteActionsManager::OnGameStarted() {
    _gameStarted = {};
    // Also serves as the mark that the game has started, which `GetOfferIcons` checks.
    _levelUp = _signals->On<LevelUpSignal>([this] { ObserveAll(); });
    // Deletes straight from the model without a refresh; the one at the end of
    // `TrySetupPrivateSchemes`, which `ObserveAll` calls next, covers it.
    TryDeleteExpiredActions();
    ObserveAll();
}

void PrizeRouletteActionsManager::ObserveAll() {
    // Must come first, as the list of uncompleted boards holds only boards that exist by then.
    TrySetupPrivateSchemes();
    _observer.Observe(GetUncompletedSortedActionPrivateSchemes(), GetPendingActions());
    ObservationStarted.Fire();
}

void PrizeRouletteActionsManager::TryDeleteExpiredActions() {
    for (const auto& board : _boards->GetActions()) {
        const PrizeRoulettePublicScheme* roulette = GetPrizeRoulettePublicScheme(board->Id);
        // A board goes when the balance no longer knows its roulette, when the end is reached (an
        // end of 2000 counts as over at 2000), or when the balance lists no active roulette at
        // all.
        if (!roulette || roulette->EndTime() <= _time->CurrentTime() || _roulettes->GetActiveActions().empty())
            _boards->Delete(board->Id);
    }
}

void PrizeRouletteActionsManager::TrySetupPrivateSchemes() {
    const std::vector<const PrizeRoulettePublicScheme*> available = GetAvailablePublicActionSchemes();
    Log::Message("Roulette Actions > GetAvailablePublicActionSchemes: {0}", TextOf(available));
    Log::Message("Roulette Actions > now: {0}", _time->CurrentDateTime().ToText());
    for (const PrizeRoulettePublicScheme* roulette : available) TryCreateActionPrivateScheme(*roulette);
    Log::Message("TrySetupPrivateSchemes: {0}", TextOf(_boards->GetActions()));
    Refresh();
}

std::vector<const PrizeRoulettePublicScheme*> PrizeRouletteActionsManager::GetAvailablePublicActionSchemes() const {
    const int now = _time->CurrentTime();
    std::vector<const PrizeRoulettePublicScheme*> available = _roulettes->GetActiveActions();
    std::erase_if(available, [&](const PrizeRoulettePublicScheme* roulette) {
        // The start belongs to the span and the end does not: from 1000 to 2000 at level 5, a
        // player of level 5 has it from 1000 through 1999. `TryDeleteExpiredActions` draws the
        // line at the same second.
        return roulette->StartTime() > now || now >= roulette->EndTime() || _player->Level() < roulette->Level;
    });
    return available;
}

std::vector<OfferIcon> PrizeRouletteActionsManager::GetOfferIcons() const {
    std::vector<OfferIcon> icons;
    if (!_levelUp) return icons;
    for (const PrizeRoulettePublicScheme* roulette : GetAvailablePublicActionSchemes()) {
        // Captures copies of the bus and the id, not the scheme, so the icon can still open the
        // window after the scheme is gone.
        const auto open = [signals = _signals, id = roulette->Id] {
            const auto params = std::make_shared<PrizeRouletteWindowParams>();
            params->ActionToShowOnStart = id;
            signals->Fire(OpenWindowSignal{PrizeRouletteWindowParams::WindowName, params});
        };
        icons.push_back({.Id = roulette->Id,
                         .IconPath = roulette->IconPath,
                         .EndDate = DateTime::FromUnixSeconds(roulette->EndTime()),
                         .Order = *roulette,
                         .IsRankedOnHud = true,
                         .Open = open});
    }
    return icons;
}

std::vector<const PrizeRoulettePublicScheme*> PrizeRouletteActionsManager::GetPendingActions() const {
    std::vector<const PrizeRoulettePublicScheme*> pending = _roulettes->GetActiveActions();
    std::erase_if(pending, [&](const auto* roulette) { return roulette->StartTime() <= _time->CurrentTime(); });
    return pending;
}

PrizeRouletteActionsObserver::Actions PrizeRouletteActionsManager::GetUncompletedSortedActionPrivateSchemes() const {
    std::vector<const PrizeRoulettePublicScheme*> available = GetAvailablePublicActionSchemes();
    // Stable, so roulettes with the same start keep the order of the balance: A at 300, B at 100
    // and C at 100 become B, C, A.
    std::ranges::stable_sort(available, {}, &PrizeRoulettePublicScheme::StartTime);

    const PrizeRouletteActionsObserver::Actions boards = _boards->GetActions();
    PrizeRouletteActionsObserver::Actions uncompleted;
    for (const PrizeRoulettePublicScheme* roulette : available) {
        const auto board = std::ranges::find(boards, roulette->Id, [](const auto& each) { return each->Id; });
        // With 8 prizes, a board with 7 won stays and one with 8 won is left out. A roulette
        // without a board is passed over.
        if (board != boards.end() && (*board)->CompletedPrizesCount() < roulette->GetAllPrizesCount())
            uncompleted.push_back(*board);
    }
    return uncompleted;
}

const PrizeRoulettePublicScheme* PrizeRouletteActionsManager::GetPrizeRoulettePublicScheme(std::string_view id) const {
    return _roulettes->GetAction(id);
}

const PrizeItemScheme* PrizeRouletteActionsManager::NextPrize(std::string_view id) const {
    const PrizeRoulettePublicScheme* roulette = GetPrizeRoulettePublicScheme(id);
    if (!roulette || !_boards->HasAction(id)) return nullptr;
    // The first prize not yet won is the next one: of a, b and c with a won, it is b. Nothing is
    // stored about the position, so it follows from the completed prizes alone.
    for (const PrizeItemScheme* prize : roulette->GetAllPrizes())
        if (!_boards->IsPrizeCompleted(id, prize->Id)) return prize;
    return nullptr;
}

// The order protects the player's money. The reward is generated before the till is asked, so a
// prize whose reward cannot be made costs nothing; the prize is marked as won only after payment,
// so a refused payment leaves the same prize next.
const PrizeItemScheme* PrizeRouletteActionsManager::Spin(std::string_view id, DrawnPrize& shown) {
    const PrizeItemScheme* prize = NextPrize(id);
    const std::optional<ItemPairs> reward =
        prize ? _rewards->GenerateReward(prize->RewardKey, prize->RewardSeed()) : std::nullopt;
    if (!reward) return nullptr;
    // Cannot be null here: a reward implies a prize, and `NextPrize` gives one only for a roulette
    // that the balance has.
    const PrizeRoulettePublicScheme& roulette = *GetPrizeRoulettePublicScheme(id);
    if (!_till->Take({{roulette.CurrencyId, prize->Price}}, roulette.Title)) return nullptr;
    _boards->AddCompletedPrize(id, prize->Id);
    shown.Draw(RewardSignal(*reward, roulette.Title).SetChest({}));
    return prize;
}

std::shared_ptr<PrizeRoulettePrivateScheme> PrizeRouletteActionsManager::TryCreateActionPrivateScheme(
    const PrizeRoulettePublicScheme& roulette) {
    return _boards->TryCreateAndAddAction(roulette.Id);
}

// Removes only the stored board. The observer's list and timer are untouched, which is why
// `RemoveAction` clears those before it calls this.
void PrizeRouletteActionsManager::DeleteAction(std::string_view id) {
    _boards->Delete(id);
    Refresh();
}

void PrizeRouletteActionsManager::Refresh() {
    _signals->Fire(RefreshPrizeRouletteActionsSignal{});
    OfferIconsChanged.Fire();
}

}  // namespace Ombrel::Engine
