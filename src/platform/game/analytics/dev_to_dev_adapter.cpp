/*
 * Maps game events to DevToDev messages about levels, tutorial steps, currency movements and
 * payments. SendEvent routes a signal by its name, and what has no branch of its own goes on to
 * the base class. Payments with real money are sent from there directly, while those with a
 * currency of the game meet in SendPayment. They reach it from SendPricedPayment or, for coins,
 * from SendCurrencyAccrual. The free functions read parameters and build the purchase's id.
 */
#include "platform/game/analytics/dev_to_dev_adapter.h"

#include "core/engine/adapter_configs.h"
#include "core/engine/game_events/base_game_events.h"
#include "kit/base/numbers.h"
#include "kit/base/records/json.h"

namespace Ombrel::Tuppet {
namespace {

using Events = BaseGameEvents;
using enum EventParams;

// Both marks travel in the same field as the numbers of AnalyticMainTutorialStep, so a real step
// of -1 or -2 would read as the start or the finish.
constexpr int TutorialStart = -1;
constexpr int TutorialFinish = -2;

/// What the player pays for with a currency of the game.
constexpr std::array<std::string_view, 8> PricedEvents{
    Events::CraftSpeedUp,        Events::FieldSpeedUp,    Events::FeedAnimalSpeedUp, Events::UnitBuildSpeedUp,
    Events::GameZoneOpenSpeedUp, Events::PortShipSpeedUp, Events::ItemBuy,           Events::ItemsBundleBuy};

std::vector<std::string_view> RegistredEvents() {
    std::vector<std::string_view> names{Events::LevelUp,
                                        Events::AnalyticMainTutorialOpened,
                                        Events::AnalyticMainTutorialStep,
                                        Events::AnalyticMainTutorialCompleted,
                                        Events::AnalyticSecondTutorialOpened,
                                        Events::AnalyticSecondTutorialStep,
                                        Events::AnalyticSecondTutorialCompleted,
                                        Events::MainTutorialException,
                                        Events::SecondTutorialException,
                                        Events::ItemGet,
                                        Events::ItemSpent,
                                        Events::Purchase,
                                        Events::PayForHard,
                                        Events::Minigame2048Start,
                                        Events::Minigame2048Finish};
    // Appended from the list that SendEvent searches, so an event added there is both registered
    // and sent as a payment.
    names.insert(names.end(), PricedEvents.begin(), PricedEvents.end());
    return names;
}

std::string TextOf(const GameEventSignal& signal, EventParams param) { return signal.GetParam<std::string>(param); }

Vec2 PositionOf(const GameEventSignal& signal) {
    // A position may be held in whole cells or as a Vec2. When it is not held as a Vec2Int, get_if
    // gives null and it is read as a Vec2.
    const auto* cell = std::get_if<Vec2Int>(signal.GetAll().Find(Position));
    return cell ? ToVec2(*cell) : signal.GetParam<Vec2>(Position);
}

/// The purchase's id, and how many things it was.
std::pair<std::string, int> PurchaseOf(const GameEventSignal& signal) {
    const std::string& name = signal.Eventname;
    if (name == Events::PortShipSpeedUp) return {name, 1};
    // A zone has no id here, so its place makes one: a zone at 3, 4 gives the event's name
    // followed by "_(3:4)".
    if (name == Events::GameZoneOpenSpeedUp)
        return {Format("{0}_({1}:{2})", name, PositionOf(signal).X, PositionOf(signal).Y), 1};
    // Five of "axe" from the mechanic "shop" give "shop_axe" and 5. This id leaves out the event's
    // name, which SendPayment sends as the type.
    if (name == Events::ItemBuy)
        return {TextOf(signal, Mechanick) + '_' + TextOf(signal, ID), signal.GetParam<int>(Amount)};
    // The speed-ups that are left concern one thing with an id, so they count as 1. Past this line
    // only a bundle remains.
    if (name != Events::ItemsBundleBuy) return {name + '_' + TextOf(signal, ID), 1};

    // A bundle from "shop" with 2 of "axe" and 3 of "rope" gives "shop_axe_rope" and 5. The ids
    // are joined in the order of the list, so the same items in another order give another id.
    std::pair bundle(TextOf(signal, Mechanick), 0);
    for (const auto& [id, count] : signal.GetParam<ItemPairs>(ItemsGet)) {
        bundle.first += '_' + id;
        AddTo(bundle.second, count);
    }
    return bundle;
}

std::string Describe(const GameEventSignal& signal) {
    std::vector<std::string> params;
    for (const auto& [name, param] : signal.GetAllToString()) {
        // Whatever type a parameter holds becomes a Value. Text is then written bare, and the rest
        // as JSON.
        const Value value = std::visit([](const auto& held) { return ToValue(held); }, param);
        params.push_back(name + " = " + (value.IsText() ? value.AsText() : ToJson(value)));
    }
    return Join(params, ", ");
}

}  // namespace

DevToDevAdapter::DevToDevAdapter() : BaseAnalyticsAdapter({"DevToDev", "#0000EE"}, RegistredEvents()) {}

void DevToDevAdapter::OnInitialized() {
    if (!IsAvailable()) Log::Message("DevToDev Adapter initialized, but Service unavailable.");
}

void DevToDevAdapter::SetAppParams() { _trackingAvailability = _config->DTDAnaliticsConfig().IsTracking; }

void DevToDevAdapter::SendEvent(const GameEventSignal& signal) {
    const std::string& name = signal.Eventname;
    if (name == Events::ItemGet || name == Events::ItemSpent) return SendCurrencyAccrual(signal);
    if (std::ranges::count(PricedEvents, name) > 0) return SendPricedPayment(signal);

    if (name == Events::LevelUp) return Send("LevelUp", {{"level", signal.GetParam<int>(Level)}});
    if (name == Events::AnalyticMainTutorialOpened) return SendTutorialStep(TutorialStart);
    if (name == Events::AnalyticMainTutorialStep) return SendTutorialStep(signal.GetParam<int>(TutorialStep));
    if (name == Events::AnalyticMainTutorialCompleted) return SendTutorialStep(TutorialFinish);
    // The second tutorial, both tutorial exceptions, PayForHard and the 2048 minigame are
    // registered but have no branch above, so the base class sends them. From here on the signal
    // is a purchase with real money.
    if (name != Events::Purchase) return BaseAnalyticsAdapter::SendEvent(signal);

    Send("RealCurrencyPayment", {{"orderId", TextOf(signal, ID)},
                                 {"price", signal.GetParam<float>(Price)},
                                 {"productId", TextOf(signal, Token)},
                                 {"currencyCode", TextOf(signal, CurrencyISO)}});
}

void DevToDevAdapter::SendTutorialStep(int step) { Send("Tutorial", {{"step", step}}); }

void DevToDevAdapter::SendCurrencyAccrual(const GameEventSignal& signal) {
    const std::string currency = TextOf(signal, ID);
    const std::string source = TextOf(signal, Mechanick);
    const int amount = signal.GetParam<int>(Amount);
    // The amount is passed on as it came, so the direction shows only in the type, "spent" or
    // "earned".
    const bool isSpent = signal.Eventname == Events::ItemSpent;

    Send("CurrencyAccrual",
         {{"currency", currency}, {"amount", amount}, {"source", source}, {"type", isSpent ? "spent" : "earned"}});
    // Spent coins are reported twice. 50 coins spent at "shop" send an accrual of 50 and then a
    // payment of one thing at a price of 50, so the accrual's amount becomes the payment's price.
    // Other currencies send only the accrual.
    if (isSpent && currency == "coins") SendPayment(signal, signal.Eventname + '_' + source, 1, amount, currency);
}

void DevToDevAdapter::SendPricedPayment(const GameEventSignal& signal) {
    const int price = signal.GetParam<int>(Price);
    // What the tutorial gives away is nobody's mistake.
    if (price == 0 && _game.TryGet() && _game->IsTutorialState()) return;
    // A price of zero is never sent as a payment. During the tutorial it is dropped without a
    // word, and otherwise, or when there is no game manager to ask, the warning lists the
    // parameters so that the event's source can be found.
    if (price == 0)
        return Log::Warning("[DevToDev] Price is not presented for VirtualCurrencyPayment: {0}", Describe(signal));

    const auto [purchaseId, amount] = PurchaseOf(signal);
    SendPayment(signal, purchaseId, amount, price, TextOf(signal, CurrencyISO));
}

// The price goes out as given and is not multiplied by the amount. The type is the name of the
// event, which keeps payments from ItemSpent apart from those of the priced events.
void DevToDevAdapter::SendPayment(const GameEventSignal& signal, std::string purchaseId, int amount, int price,
                                  std::string currency) {
    Send("VirtualCurrencyPayment", {{"purchaseId", std::move(purchaseId)},
                                    {"purchaseType", signal.Eventname},
                                    {"amount", amount},
                                    {"price", price},
                                    {"currency", std::move(currency)}});
}

}  // namespace Ombrel::Tuppet
