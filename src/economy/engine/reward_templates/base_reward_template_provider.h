#pragma once

#include "balance/engine/rewards/i_reward_template_provider.h"
#include "core/engine/boot/base_async_bootable.h"

namespace Ombrel::Engine {

class ILevelAvailable;

/// What the reward providers of all games share: they are ready once the balance and the player's level are there.
class BaseRewardTemplateProvider : public BaseAsyncBootable, public IRewardTemplateProvider {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override { return {}; }

protected:
    int PlayerLevel() const;

    /// Rounds down.
    virtual int ApplyScaleFactor(int count, float factor) const;

private:
    Inject<ILevelAvailable> _player;
};

}  // namespace Ombrel::Engine
