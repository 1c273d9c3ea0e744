#pragma once

#include "core/engine/boot/base_async_bootable.h"

namespace Ombrel::Engine {

class IStockModel;
struct RewardSignal;

/// The one receiver of `RewardSignal`. It credits the items of a plain reward at once; no icons fly yet. A reward of
/// another kind, which needs a window or gives units, throws `std::logic_error`.
class ResourceManager : public BaseAsyncBootable {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

private:
    void OnReward(const RewardSignal& signal);

    Inject<IStockModel> _stock;
    Subscription _rewarded;
};

}  // namespace Ombrel::Engine
