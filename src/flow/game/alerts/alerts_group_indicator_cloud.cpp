#include "flow/game/alerts/alerts_group_indicator_cloud.h"

#include "units/engine/clouds/base_cloud_unit_component.h"
#include "units/engine/unit_state_machine.h"

namespace Ombrel::Tuppet {

Task<> AlertsGroupIndicatorCloud::InitAlertCloud(std::string keyCloud, Tags tags, UnitStateMachine& unit,
                                                 std::function<void()> onClickCloud) {
    Setup(std::move(tags));
    const Ref<AlertsGroupIndicatorCloud> self = this;
    const Ref<BaseCloudUnitComponent> cloud =
        co_await unit.GetCloudAsync(std::move(keyCloud), self, std::move(onClickCloud));
    if (!self || !cloud) co_return;

    _baseCloud = cloud;
    Refresh();
}

// Counting may use an alert up, so it waits until there is a cloud to show it.
void AlertsGroupIndicatorCloud::Recount() {
    if (_baseCloud) AlertsGroupIndicator::Recount();
}

// One that was only hidden would come back with all others, such as after the town was edited.
void AlertsGroupIndicatorCloud::SetActive(bool isActive) { isActive ? _baseCloud->Enable() : _baseCloud->Disable(); }

}  // namespace Ombrel::Tuppet
