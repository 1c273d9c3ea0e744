/*
 * Gathers the server, address, password and certificates of the report mailbox from the game
 * config's settings, afresh at each call.
 */
#include "tools/game/debug_panel/mail_service.h"

#include "core/game/game_config.h"

namespace Ombrel::Tuppet {

MailAccount MailService::Account() const {
    const GameSettings& settings = _config->Settings();
    return {settings.ReportMailServer, settings.ReportMailAddress, settings.ReportMailPassword,
            settings.ReportMailCertificates};
}

}  // namespace Ombrel::Tuppet
