/*
 * Turns four game events into messages with AppsFlyer's own names and parameters. The constructor
 * registers the events with the base adapter, and SendEvent picks the message by the signal's
 * name. A purchase goes through SendPurchase, which also logs what was sent.
 */
#include "platform/game/analytics/apps_flyer_adapter.h"

#include "core/engine/game_events/base_game_events.h"
#include "kit/base/numbers.h"

namespace Ombrel::Tuppet {

using Events = BaseGameEvents;

AppsFlyerAdapter::AppsFlyerAdapter()
    : BaseAnalyticsAdapter({"AppsFlyer", "#FF00EE"}, {Events::LevelUp, Events::AnalyticMainTutorialOpened,
                                                      Events::AnalyticMainTutorialCompleted, Events::Purchase}) {}

void AppsFlyerAdapter::SendEvent(const GameEventSignal& signal) {
    const std::string& name = signal.Eventname;
    if (name == Events::LevelUp)
        return Send("af_level_achieved", {{"af_level", std::to_string(signal.GetParam<int>(EventParams::Level))}});
    // Opening and completing share one event name, and only af_success tells them apart.
    if (name == Events::AnalyticMainTutorialOpened) return Send("af_tutorial_completion", {{"af_success", "false"}});
    if (name == Events::AnalyticMainTutorialCompleted) return Send("af_tutorial_completion", {{"af_success", "true"}});
    if (name == Events::Purchase) return SendPurchase(signal);
    // An event added to the constructor's list needs a branch above, or it ends in this throw.
    throw std::logic_error("AppsFlyerAdapter can't handle event " + name);
}

void AppsFlyerAdapter::SendPurchase(const GameEventSignal& signal) {
    const Value::Map params{{"af_currency", signal.GetParam<std::string>(EventParams::CurrencyISO)},
                            {"af_revenue", NumberText(signal.GetParam<float>(EventParams::Price))},
                            {"af_quantity", "1"},
                            {"af_content_id", signal.GetParam<std::string>(EventParams::ID)}};
    Send("af_purchase", params);
    for (const auto& [name, value] : params) Log::Message("{0} = {1}", name, value.AsText());
}

}  // namespace Ombrel::Tuppet
