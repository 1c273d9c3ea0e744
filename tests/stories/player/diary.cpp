/*
 * Keeps a record of one running game, prints a summary whenever a level ends, and holds it against
 * fixed bars. The figures come in two ways: game events on the bus bring sales, gains and
 * spending, while the caller tells of deeds, delays and rests. All of this gathers in one page,
 * which ReportLevel prints, checks and then replaces. Missed bars add up over the levels until
 * ReportBars prints them.
 */
#include "stories/player/diary.h"

#include <iostream>

#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/game/currency_name.h"
#include "core/game/halvyn_game_events.h"
#include "economy/engine/orders/order_manager.h"
#include "economy/game/orders/order_types.h"
#include "economy/game/stock/stock_capacity_service.h"
#include "kit/base/wiring/signal_bus.h"
#include "state/engine/progress/quests_model.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/player_model.h"
#include "stories/player/openings.h"
#include "stories/player/wishes.h"
#include "stories/runner/game_driver.h"

namespace Ombrel::Tuppet {
namespace {

// Both ends of the span are still on time, counted in minutes of play since the diary began. A bar
// is checked when the level before it ends.
struct Bar {
    int Level = 0;
    double FromMinutes = 0, ToMinutes = 0;
};
/// When the player should reach these levels.
constexpr Bar Arrivals[] = {{5, 15, 25}, {10, 180, 300}};
/// As long as the level before.
constexpr double MostTimes = 2;
/// From the end of the first lessons on.
constexpr int FirstLevelWithQuests = 3, FewestOpenQuests = 2;
/// Some goods are rare.
constexpr int LevelsToAsk = 3;
constexpr int LastBusyLevel = 8, MostIdleSeconds = 60, MostRivals = 2;

std::string Length(TimeSpan span) {
    // Below 100 minutes it stays in minutes: 90 gives "90.0 min", 150 gives "2.5 h".
    const double minutes = TotalSeconds(span) / 60;
    return minutes < 100 ? Format("{0:0.0} min", minutes) : Format("{0:0.0} h", minutes / 60);
}

/// The largest first: "660 MarketWindow, 67 s_delivery"
std::string Largest(const std::map<std::string, double>& amounts, std::size_t most, bool withAmounts) {
    std::vector<std::pair<double, std::string>> sorted;
    for (const auto& [name, amount] : amounts) sorted.emplace_back(amount, name);
    std::ranges::sort(sorted, std::greater());
    // Without the min, a short list would be filled up with empty entries.
    sorted.resize(std::min(sorted.size(), most));
    std::vector<std::string> texts;
    for (const auto& [amount, name] : sorted) texts.push_back(withAmounts ? Format("{0} {1}", amount, name) : name);
    return Join(texts, ", ");
}

std::string SumOf(const std::map<std::string, double>& amounts) {
    double sum = 0;
    for (const auto& [name, amount] : amounts) sum += amount;
    return Format("{0}: {1}", sum, Largest(amounts, 8, true));
}

int OpenQuests(GameDriver& game) {
    return static_cast<int>(std::ranges::count(game.Get<QuestsModel>().Quests(), QuestState::OPENED,
                                               [](const auto& quest) { return quest.second.State; }));
}

int RivalsForOneGood(GameDriver& game) {
    // The amount wanted does not matter: three market orders that want bread make 3, even if one
    // wants ten.
    std::map<std::string, int> customers;
    int most = 0;
    for (const auto& order : game.Get<IOrderManager>().GetOpenedOrders(OrderTypes::Market))
        for (const auto& [id, count] : order->Required) most = std::max(most, ++customers[id]);
    return most;
}

/// Those of earlier levels: "c_foundry of level 14"
std::string Overdue(GameDriver& game, int level) {
    std::vector<std::string> texts;
    for (const Bill& bill : UnpaidBills(game, level - 1))
        texts.push_back(Format("{0} of level {1}", bill.Id, bill.Level));
    return Join(texts, ", ");
}

}  // namespace

Diary::Diary(GameDriver& game) : _game(game), _demand(game), _start(game.Now()) {
    // The handler holds on to this, so the diary must stay at the address where it was made.
    _events = game.Get<SignalBus>().On<GameEventSignal>([this](const GameEventSignal& signal) { OnGameEvent(signal); });
}

void Diary::OnGameEvent(const GameEventSignal& signal) {
    // The player model is read as already holding the new level, so the one that ended is one
    // lower: at 5, level 4 is reported.
    if (signal.Eventname == BaseGameEvents::LevelUp) return ReportLevel(_game.Get<PlayerModel>().Level() - 1);
    if (signal.Eventname == HalvynGameEvents::MarketOrderSell || signal.Eventname == BaseGameEvents::CitizenOrderSell ||
        signal.Eventname == HalvynGameEvents::DeliveryBoxFill) {
        // Measured before LastSale moves, or the gap would come out as zero.
        _page.LongestWithoutSale = std::max(_page.LongestWithoutSale, TimePlayed() - _page.LastSale);
        _page.LastSale = TimePlayed();
    }
    const bool isGain = signal.Eventname == BaseGameEvents::ItemGet;
    if (!isGain && signal.Eventname != BaseGameEvents::ItemSpent) return;

    // A gain of any item, experience included, ends the idle time; spending does not.
    if (isGain) _page.Idle = 0;
    const auto id = signal.GetParam<std::string>(EventParams::ID);
    const auto source = signal.GetParam<std::string>(EventParams::Mechanick);
    const int amount = signal.GetParam<int>(EventParams::Amount);
    if (id == CurrencyName::Soft) (isGain ? _page.Earned : _page.Spent)[source] += amount;
    if (id == CurrencyName::Experience && isGain) _page.Experience[source] += amount;
}

void Diary::NoteDeed() {
    ++_page.Deeds;
    _demand.Note();
}

void Diary::NoteRest(double seconds, double idle, const Wishes& lacking) {
    // Each lacking good gets the full time, so these may add up to more than the rest itself: 30 s
    // without two goods gives 30 to both.
    for (const auto& [id, count] : lacking.All()) _page.Lacked[id] += seconds;
    _page.Rested += seconds;
    // Idle runs on over several rests until something is gained: 40 s and then 30 s make 70, and
    // that is what LongestIdle keeps.
    _page.Idle += idle;
    _page.LongestIdle = std::max(_page.LongestIdle, _page.Idle);
    _page.MostRivals = std::max(_page.MostRivals, RivalsForOneGood(_game));
    const int quests = OpenQuests(_game);
    _page.FewestQuests = std::min(_page.FewestQuests.value_or(quests), quests);
}

// A sum below zero is given out as 0 and forgotten.
double Diary::TakeDelay() { return std::max(std::exchange(_delay, 0), 0.); }

TimeSpan Diary::TimePlayed() const {
    // Adds the delay that the clock has not caught up with yet, so that a report made before
    // TakeDelay does not come out too early. Whole seconds count: 2.9 adds 2.
    return _game.Now() - _start + TimeSpan(std::chrono::seconds(static_cast<int>(std::max(_delay, 0.))));
}

void Diary::ReportLevel(int level) {
    const IStockModel& stock = _game.Get<IStockModel>();
    const StockCapacityService& warehouse = _game.Get<StockCapacityService>();
    const TimeSpan took = TimeOnLevel();
    const std::string overdue = Overdue(_game, level);
    // The first level has none before it; 1 keeps it clear of the bar for long levels.
    const double times = _lastLevelTook.count() > 0 ? TotalSeconds(took) / TotalSeconds(_lastLevelTook) : 1;
    std::cout
        << Format(
               "level {0} took {1}, {2:0.0} times the one before, until {3}; {4} deeds, {5} coins, {6} citizens; "
               "warehouse {7} of {8}\n",
               level, Length(took), times, Length(TimePlayed()), _page.Deeds, stock.Count(CurrencyName::Soft),
               stock.Count(CurrencyName::Citizens), warehouse.GetStockFill(), warehouse.GetStockVolume())
        << Format(
               "    nothing to sell or collect for up to {0:0} s, no sale for up to {1}; at least {2} quests open, "
               "up to {3} customers for one good\n",
               _page.LongestIdle, Length(_page.LongestWithoutSale), _page.FewestQuests.value_or(OpenQuests(_game)),
               _page.MostRivals)
        << Format("    rested {0:0} min, lacked {1}\n", _page.Rested / 60, Largest(_page.Lacked, 5, false))
        << "    experience " << Largest(_page.Experience, 8, true) << "\n    earned " << SumOf(_page.Earned)
        << "\n    spent " << SumOf(_page.Spent) << "\n    not yet paid " << overdue << "\n    to be built "
        << NamesOf(Openings(_game, level).Missing()) << std::endl;
    // Has to come before the page is replaced, since the bars read it.
    HoldAgainstBars(level, times, overdue);
    _lastLevelTook = took;
    // LastSale starts at this moment too, so that a wait on the level before is not counted on the
    // new one.
    _page = {.Began = TimePlayed(), .LastSale = TimePlayed()};
}

void Diary::HoldAgainstBars(int level, double times, const std::string& overdue) {
    const double minutes = TotalSeconds(TimePlayed()) / 60;
    const bool isEarly = level <= LastBusyLevel;
    for (const Bar& bar : Arrivals)
        if (level + 1 == bar.Level && (minutes < bar.FromMinutes || minutes > bar.ToMinutes))
            Miss(Format("level {0} comes after {1}", bar.Level, Length(TimePlayed())), !isEarly);
    // If no rest was noted on this level, no quests were counted; the fallback equals the bar, so
    // that is no miss.
    if (const int quests = _page.FewestQuests.value_or(FewestOpenQuests);
        level >= FirstLevelWithQuests && quests < FewestOpenQuests)
        Miss(Format("level {0} has but {1} quests open", level, quests), !isEarly);
    if (times > MostTimes) Miss(Format("level {0} takes {1:0.0} times the one before", level, times), true);
    if (!overdue.empty()) Miss(Format("level {0} ends without {1}", level, overdue), true);
    // People get three levels to ask: when level 10 ends, the goods of level 7 are looked at.
    if (const auto unasked = _demand.NeverAskedFor(level - LevelsToAsk); !unasked.empty())
        Miss(Format("level {0} ends, and nobody has asked for {1}", level, Join(unasked, ", ")), true);
    if (isEarly && _page.MostRivals > MostRivals)
        Miss(Format("level {0} has {1} customers for one good", level, _page.MostRivals), true);
    if (isEarly && _page.LongestIdle > MostIdleSeconds)
        Miss(Format("level {0} has nothing to do for {1:0} s", level, _page.LongestIdle), true);
}

void Diary::Miss(std::string bar, bool isByChance) {
    // Keeps the first fault only, though the list gets every miss. It copies the text, which is
    // moved away on the next line.
    if (!isByChance && _fault.empty()) _fault = bar;
    _missed.push_back(std::move(bar));
}

Result<> Diary::ReportBars() const {
    std::cout << (_missed.empty() ? "all bars hold" : "bars missed:\n    " + Join(_missed, "\n    ")) << std::endl;
    return _fault.empty() ? Result<>() : Failure(_fault);
}

void Diary::ReportOpenings(int level) {
    const Openings openings(_game, level);
    std::cout << Format("open after {0}: {1}", Length(TimePlayed()), NamesOf(openings.Open())) << std::endl;
    if (!openings.Missing().empty()) std::cout << "missing: " << NamesOf(openings.Missing()) << std::endl;
    _demand.Report();
}

}  // namespace Ombrel::Tuppet
