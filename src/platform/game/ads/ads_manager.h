#pragma once

#include "core/engine/boot/base_async_bootable.h"

namespace Ombrel::Engine {
class TimeManager;
}

namespace Ombrel::Tuppet {

class AdsManagerPrivateModel;

/// Clears the advert counters of all mechanics once a day.
class AdsManager : public BaseAsyncBootable {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

private:
    void CheckMidnight();

    Inject<AdsManagerPrivateModel> _model;
    Inject<TimeManager> _time;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Tuppet
