#pragma once

#include "core/engine/boot/base_async_bootable.h"

namespace Ombrel::Kit {
class SettingsStore;
}

namespace Ombrel::Engine {

/// Holds the start-up behind the user agreement until the player has answered it. This game asks for none, so it does
/// not bind the step; binding it is all that a publisher who needs one has to do.
class UserAgreementManager : public BaseAsyncBootable {
public:
    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;

private:
    Inject<SettingsStore> _settings;
};

}  // namespace Ombrel::Engine
