#include "stories/player/diary.h"

#include <iostream>

#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/game/currency_name.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "kit/base/wiring/signal_bus.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/player_model.h"
#include "stories/player/openings.h"
#include "stories/player/wishes.h"
#include "stories/runner/game_driver.h"

namespace Ombrel::Tuppet {
namespace {

std::string Hours(TimeSpan span) { return Format("{0:0.00} h", TotalSeconds(span) / 3600); }

/// The largest first: "660 MarketWindow, 67 s_delivery"
template <class Amount>
std::string Largest(const std::map<std::string, Amount>& amounts, std::size_t most, bool withAmounts) {
    std::vector<std::pair<Amount, std::string>> sorted;
    for (const auto& [name, amount] : amounts) sorted.emplace_back(amount, name);
    std::ranges::sort(sorted, std::greater());
    sorted.resize(std::min(sorted.size(), most));
    std::vector<std::string> texts;
    for (const auto& [amount, name] : sorted) texts.push_back(withAmounts ? Format("{0} {1}", amount, name) : name);
    return Join(texts, ", ");
}

}  // namespace

Diary::Diary(GameDriver& game) : _game(game), _start(game.Now()), _levelBegan(_start) {
    _gains = game.Get<SignalBus>().On<GameEventSignal>([this](const GameEventSignal& signal) {
        if (signal.Eventname != BaseGameEvents::ItemGet) return;
        const auto& values = signal.GetAll();
        if (std::get<std::string>(values.At(EventParams::ID)) != CurrencyName::Experience) return;
        _experience[std::get<std::string>(values.At(EventParams::Mechanick))] +=
            std::get<int>(values.At(EventParams::Amount));
    });
}

void Diary::NoteRest(double seconds, const Wishes& lacking) {
    for (const auto& [id, count] : lacking.All()) _lacked[id] += seconds;
    _secondsRested += seconds;
}

TimeSpan Diary::TimePlayed() const { return _game.Now() - _start; }

TimeSpan Diary::TimeOnLevel() const { return _game.Now() - _levelBegan; }

void Diary::ReportLevel() {
    const int level = _game.Get<PlayerModel>().Level();
    const IStockModel& stock = _game.Get<IStockModel>();
    const StockCapacityService& warehouse = _game.Get<StockCapacityService>();
    std::cout << Format(
                     "level {0} after {1}, {2} deeds, {3} coins, {4} citizens; warehouse {5} of {6}; rested {7:0.00} h",
                     level, Hours(TimePlayed()), _deeds, stock.Count(CurrencyName::Soft),
                     stock.Count(CurrencyName::Citizens), warehouse.GetStockFill(), warehouse.GetStockVolume(),
                     _secondsRested / 3600)
              << "\n    lacked " << Largest(_lacked, 5, false) << "\n    experience " << Largest(_experience, 8, true)
              << "\n    to be built " << NamesOf(Openings(_game, level).Missing()) << std::endl;
    _levelBegan = _game.Now();
    _secondsRested = 0;
    _lacked.clear();
    _experience.clear();
}

void Diary::ReportOpenings(int level) {
    const Openings openings(_game, level);
    std::cout << Format("open after {0}: {1}", Hours(TimePlayed()), NamesOf(openings.Open())) << std::endl;
    if (!openings.Missing().empty()) std::cout << "missing: " << NamesOf(openings.Missing()) << std::endl;
}

}  // namespace Ombrel::Tuppet
