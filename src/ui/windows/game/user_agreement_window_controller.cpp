/*
 * Links two buttons to the addresses of the legal texts, and records acceptance in the settings
 * before the window closes.
 */
#include "ui/windows/game/user_agreement_window_controller.h"

#include "core/game/game_info.h"
#include "kit/device/settings_store.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/link_button.h"

namespace Ombrel::Tuppet {

COMPONENT(UserAgreementWindowController, Accept)

void UserAgreementWindowController::Initialize() {
    LinkButtonTo(*_termsButton, _gameInfo->TermsOfUseURL());
    LinkButtonTo(*_privacyButton, _gameInfo->PrivacyPolicyURL());
}

void UserAgreementWindowController::Accept() {
    _settings->SetBool(PP_Key, true);
    // Saved before closing, so that the answer is already stored when whoever waits for it goes
    // on.
    _settings->SaveChanges();
    CloseAnswered();
}

}  // namespace Ombrel::Tuppet
