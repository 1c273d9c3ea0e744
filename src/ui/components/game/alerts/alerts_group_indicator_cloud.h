#pragma once

#include "ui/components/game/alerts/alerts_group_indicator.h"

namespace Ombrel::Tuppet {

/// A badge whose mark is a cloud over a unit on the map. A behaviour adds one to its own object.
class AlertsGroupIndicatorCloud : public AlertsGroupIndicator {
public:
    /// Ends when the cloud is there and follows the alerts. `unit` is the unit's state machine, or whatever else has
    /// `GetCloudAsync(key, onClick)` for a component with `Enable()`, `Show(forcibly)` and `Hide()`.
    template <class CloudOwner>
    Task<> InitAlertCloud(std::string keyCloud, Tags tags, CloudOwner& unit, std::function<void()> onClickCloud) {
        Setup(std::move(tags));
        const Ref self = this;
        const Ref cloud = co_await unit.GetCloudAsync(std::move(keyCloud), std::move(onClickCloud));
        if (!self || !cloud) co_return;

        _showCloud = [cloud](bool isShown) {
            if (cloud) isShown ? void(cloud->Show(false)) : void(cloud->Hide());
        };
        cloud->Enable();
        Refresh();
    }

    bool GetIsActiveState() const override { return Object().IsActive(); }

private:
    // Counting may use an alert up, so it waits until there is a cloud to show it.
    void Recount() override {
        if (_showCloud) AlertsGroupIndicator::Recount();
    }
    void SetActive(bool isActive) override { _showCloud(isActive); }

    std::function<void(bool)> _showCloud;
};

}  // namespace Ombrel::Tuppet
