#pragma once

#include "tools/engine/report/base_mail_service.h"

namespace Ombrel::Tuppet {

class GameConfig;

/// Sends from the mailbox that the publisher's settings name.
class MailService : public Engine::BaseMailService {
protected:
    Engine::MailAccount Account() const override;

private:
    Inject<GameConfig> _config;
};

}  // namespace Ombrel::Tuppet
