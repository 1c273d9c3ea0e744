#pragma once

#include "ui/windows/engine/controllers/prompt_windows.h"

namespace Ombrel::Kit {
class SettingsStore;
}

namespace Ombrel::Tuppet {

class IGameInfo;

/// Leads to the terms and the privacy policy, and closes only when the player accepts them.
class UserAgreementWindowController : public BaseUserAgreementWindowController {
public:
    void Initialize() override;
    void Accept();

private:
    Ref<Button> _termsButton;
    Ref<Button> _privacyButton;
    Inject<IGameInfo> _gameInfo;
    Inject<SettingsStore> _settings;

    RECORD_FRIEND(UserAgreementWindowController);
};
RECORD_DERIVED(UserAgreementWindowController, BaseWindowController, _termsButton, _privacyButton)

}  // namespace Ombrel::Tuppet
