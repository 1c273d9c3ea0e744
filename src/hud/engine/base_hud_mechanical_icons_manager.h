#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "kit/scene/component.h"

namespace Ombrel::Engine {

/// An icon of the HUD that comes and goes with the player's level and the town that is shown.
class IHudIconController : public Component {
public:
    /// Decides whether to show now.
    virtual void UpdateIconStatus() = 0;
    /// Once the player's state is there. One that registers late in the start-up hears it twice.
    virtual void Initialize() {}
};

/// Initialises the icons of buildings and events, and has them look again at each level-up and in each town.
class BaseHudMechanicalIconsManager : public BaseAsyncBootable {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

    void RegisterIcon(IHudIconController& icon);
    void RemoveIcon(IHudIconController& icon);

private:
    void ForEachIcon(void (IHudIconController::*operation)());

    std::vector<Ref<IHudIconController>> _iconList;
    bool _hasGameStarted = false;
    Subscriptions _subscriptions;
};

}  // namespace Ombrel::Engine
