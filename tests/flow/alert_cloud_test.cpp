/*
 * Checks that a cloud over a unit follows the alerts of its tag. Registering an alert shows it at
 * once, a click runs the callback given at its setup, and deleting the alerts hides it again. The
 * signals pass through the alerts manager, which must be bound before the cloud is set up.
 */
#include "core/engine/signals/alert_signals.h"
#include "flow/engine/alerts/alerts_manager.h"
#include "flow/game/alerts/alerts_group_indicator_cloud.h"
#include "support/units_test.h"
#include "units/engine/clouds/base_cloud_unit_component.h"
#include "units/engine/unit_state_machine.h"

namespace Ombrel::Tuppet {
namespace {

// Waits for nothing at boot, so the manager works in a test without a server.
struct AlertsWithoutServer : AlertsManager {
    BootDependencies Dependencies() const override { return {}; }
};

using AlertClouds = UnitsTest;

TEST_F(AlertClouds, StandOverTheirUnitWhileThereAreAlerts) {
    container.Bind<AlertsWithoutServer>().As<AlertsManager>();
    container.Bind<AlertsModel>();
    container.Get<AlertsModel>().Setup();
    templates.Define("Units/TradeCloud", R"({"BaseCloudUnitComponent": {}})");
    Define("post", {1, 1});
    LoadTown(R"([{"Id": "post", "InstanceId": 2, "X": 2, "Y": 2}])");

    int taps = 0;
    auto& indicator = Unit(2).Object().Add<AlertsGroupIndicatorCloud>();
    Await(indicator.InitAlertCloud("TradeCloud", {"cart"}, Unit(2).StateMachine(), [&] { ++taps; }));
    auto& cloud = *Named("TradeCloud").Get<BaseCloudUnitComponent>();
    Settle();
    EXPECT_FALSE(cloud.Object().IsActive());

    signals.Fire(RegisterAlertSignal({"cart", "first"}));
    EXPECT_TRUE(cloud.Object().IsActive());
    cloud.OnClick();
    EXPECT_EQ(taps, 1);

    DeleteAlertSignal request({"cart"});
    // Asks for the removal of all alerts under the tag, not just one.
    request.DeleteAll = true;
    signals.Fire(request);
    Settle();
    EXPECT_FALSE(cloud.Object().IsActive());
}

}  // namespace

}  // namespace Ombrel::Tuppet
