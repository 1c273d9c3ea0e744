#pragma once

#include "core/engine/boot/base_async_bootable.h"

namespace Ombrel::Engine {

class IStockModel;
struct RewardSignal;

/// The one receiver of `RewardSignal`. It credits the items of a plain reward or a chest at once; no icons fly and no
/// chest opens yet. A reward of another kind, or one that gives units, throws `std::logic_error`.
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
