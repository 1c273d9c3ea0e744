#pragma once

#include "flow/game/alerts/alerts_group_indicator.h"

namespace Ombrel::Engine {
class BaseCloudUnitComponent;
class UnitStateMachine;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// A badge whose mark is a cloud over a unit on the map. A behaviour adds one to its own object.
class AlertsGroupIndicatorCloud : public AlertsGroupIndicator {
public:
    /// Ends when the cloud is there and follows the alerts.
    Task<> InitAlertCloud(std::string keyCloud, Tags tags, UnitStateMachine& unit, std::function<void()> onClickCloud);

    bool GetIsActiveState() const override { return Object().IsActive(); }

private:
    void Recount() override;
    void SetActive(bool isActive) override;

    Ref<BaseCloudUnitComponent> _baseCloud;
};

}  // namespace Ombrel::Tuppet
