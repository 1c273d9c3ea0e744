/*
 * Times one change to an alert while 500 alerts are registered, against the same change while 5
 * are. Building a `Shop` wires the services, registers the alerts through the signal bus, hangs 50
 * badges on a headless stage and steps one frame. The timed loop then only fires signals: a
 * deletion and a new registration for each iteration, with no frame stepped in between.
 */
#include "core/engine/signals/alert_signals.h"
#include "core/engine/time/time_manager.h"
#include "core/game/game_config.h"
#include "flow/engine/alerts/alerts_manager.h"
#include "flow/game/alerts/alerts_group_indicator.h"
#include "kit/base/clock.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/wiring/container.h"
#include "kit/canvas/canvas_installer.h"
#include "kit/device/device_info.h"
#include "kit/device/display.h"
#include "kit/scene/stage.h"
#include "kit/scene/stage_installer.h"
#include "kit/scene/templates/view_templates.h"
#include "measure.h"

namespace Ombrel::Tuppet {
namespace {

constexpr int Badges = 50;
constexpr int Tabs = 5;

/// A shop's alerts, with 50 badges: one on its button, one on each tab, and the rest on cards of other goods.
class Shop {
public:
    explicit Shop(int alertCount) {
        _services.BindFactory<Display>([] { return Display::Open({.IsHeadless = true}).value(); });
        _services.Bind<DeviceInfo>(
            DeviceInfo{.DataFolder = std::filesystem::temp_directory_path() / "tuppet-measures"});
        _services.Bind<Files>();
        _services.BindInstance(_loop);
        _services.BindInstance(_signals);
        _services.Bind<ManualClock>().As<Clock>();
        _services.Bind<GameConfig>().As<IMainConfig>();
        _services.Bind<TimeManager>();
        _services.Bind<AlertsModel>();
        _services.Bind<AlertsManager>();
        InstallStage(_services);
        InstallCanvas(_services);
        _services.Get<AlertsModel>().Setup();
        _services.Get<AlertsManager>().InitializeAsync().TakeResult();
        _services.Get<AlertsManager>().MakeInitialised();

        for (int index = 0; index < alertCount; ++index) {
            // With five tabs, alert 7 gets the tags shop, tab_2, good_7. So 500 alerts put 100
            // under each tab, and 5 alerts put one under each.
            _alerts.push_back({"shop", Format("tab_{0}", index % Tabs), Format("good_{0}", index)});
            _signals.Fire(RegisterAlertSignal(_alerts.back()));
        }
        AddBadge({"shop"});
        for (int tab = 0; tab < Tabs; ++tab) AddBadge({"shop", Format("tab_{0}", tab)});
        // Starts at 6, since the button and the five tabs already have their badges: cards 6 to 49
        // are 44 more, which makes 50. No alert is registered under a card tag.
        for (int card = 1 + Tabs; card < Badges; ++card) AddBadge({"shop", Format("card_{0}", card)});
        _loop.Step(1.0 / 30);
    }

    /// The oldest alert goes, and comes again.
    void ChangeOne() {
        // Goes round the list: with 5 alerts, the sixth change takes the first alert again. The
        // list must not be empty, as the remainder is taken by its size.
        const AlertsModel::Tags& tags = _alerts[_changes++ % _alerts.size()];
        DeleteAlertSignal request(tags);
        request.DeleteAll = true;
        _signals.Fire(request);
        // Putting the alert back leaves as many as before, so each iteration meets the same load.
        _signals.Fire(RegisterAlertSignal(tags));
    }

private:
    void AddBadge(AlertsModel::Tags tags) {
        SceneObject* badge =
            _services.Get<ViewTemplates>().Instantiate("Common/AlertBadge", _services.Get<Stage>().Root());
        badge->Get<AlertsGroupIndicator>()->Setup(std::move(tags));
    }

    // The loop and the bus are bound as instances, so they stand before the container and are
    // destroyed after it.
    FrameLoop _loop;
    SignalBus _signals;
    Container _services;
    std::vector<AlertsModel::Tags> _alerts;
    std::size_t _changes = 0;
};

template <int AlertCount>
void ChangeOneAlert(benchmark::State& state) {
    Shop shop(AlertCount);
    for (auto _ : state) shop.ChangeOne();
}

// A hundred times as many alerts may cost at most three times as much.
const Measure alerts("alerts/change-one-of-500", ChangeOneAlert<500>, ChangeOneAlert<5>, Times{3});

}  // namespace

}  // namespace Ombrel::Tuppet
