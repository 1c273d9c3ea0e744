/*
 * Prepares the window for a failed connection. `Initialize` wires the retry button and the help
 * links once, and each opening picks title, text and picture from the failure it is given.
 */
#include "ui/windows/game/no_connection_window_controller.h"

#include "core/engine/main_config.h"
#include "core/game/game_info.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/device/pictures/atlases.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/link_button.h"

namespace Ombrel::Tuppet {

namespace {

std::string EscapeUrl(std::string_view text) {
    constexpr std::string_view HexDigits = "0123456789ABCDEF";
    std::string escaped;
    // Unsigned bytes keep the table indexes below from going negative for text outside ASCII.
    for (const unsigned char byte : text) {
        // The range check keeps bytes from 0x80 up away from `isalnum`, whose answer for them
        // depends on the locale.
        if ((byte < 0x80 && std::isalnum(byte)) || std::string_view("-_.~").contains(byte)) {
            escaped += byte;
        } else {
            // A space is 32, which gives digits 2 and 0, so "Help issue." becomes "Help%20issue.".
            escaped += {'%', HexDigits[byte / 16], HexDigits[byte % 16]};
        }
    }
    return escaped;
}

}  // namespace

COMPONENT(NoConnectionWindowController)

void NoConnectionWindowController::Initialize() {
    _retryButton->AddListener([this] { OnRetry(); });

    const std::string email = _config->SupportMail();
    // The address is built only when there is a mail, since "mailto:" alone would make the link
    // look set.
    LinkButtonTo(*_emailBtn, email.empty() ? "" : SupportMailAddress(email, _gameInfo->GameTitle()));
    LinkButtonTo(*_discordIconBtn, _gameInfo->DiscordUrl());
    LinkButtonTo(*_discordTextBtn, _gameInfo->DiscordUrl());
}

void NoConnectionWindowController::BeforeOpenHook() {
    BaseNoConnectionWindowController::BeforeOpenHook();
    const NoConnectionWindowParams& failure = CustomParams();
    // The order decides: a full disk wins over a full day, and both return before the general text
    // and the account message.
    if (failure.IsDiskFull)
        return Say("no_connection:disk_full", "no_connection:disk_full_text", "ui_icons/filled_big_box");
    if (failure.IsFullForToday)
        return Say("no_connection:full_today", "no_connection:full_today_text", "ui_icons/calendar");
    Say("no_connection:title", "no_connection:text", "ui_icons/globe");
    const std::string& folder = failure.UnknownAccountFolder;
    // Only the message is replaced here, while the general title and picture stay.
    if (!folder.empty()) _message->SetTextKey("no_connection:unknown_account", {folder});
}

void NoConnectionWindowController::Say(const std::string& titleKey, const std::string& textKey,
                                       const std::string& picture) {
    _title->SetTextKey(titleKey);
    _message->SetTextKey(textKey);
    _picture->SetSprite(_atlases->Get(picture));
}

std::string NoConnectionWindowController::SupportMailAddress(std::string_view email, std::string_view gameTitle) {
    return Format("mailto:{0}?subject={1}&body={2}", email, EscapeUrl(gameTitle), EscapeUrl("Help issue."));
}

}  // namespace Ombrel::Tuppet
