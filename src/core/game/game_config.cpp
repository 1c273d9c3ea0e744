/*
 * Works out the answers that need more than a stored value, such as addresses, the language and
 * the text styles of currencies. Addresses are put together on each call, and an empty socket,
 * files or check address is derived from the game server's. The device and the translations are
 * also asked at the time of the call, not in the constructor.
 */
#include "core/game/game_config.h"

#include "kit/canvas/text/translations.h"
#include "kit/device/device_info.h"

namespace Ombrel::Tuppet {
namespace {

// Removes every slash at the end, not just one, so callers can add exactly one or none.
std::string WithoutFinalSlash(std::string address) {
    while (address.ends_with('/')) address.pop_back();
    return address;
}

}  // namespace

// `_buildParams` reads from `_settings`, because the parameter has already been moved from.
GameConfig::GameConfig(GameSettings settings)
    : _settings(std::move(settings)), _buildParams{.AdsAppKey = _settings.AdsAppKey} {}

Path GameConfig::PersistentDataPath() const { return _device->DataFolder; }

const std::vector<std::string>& GameConfig::Langs() const {
    static const std::vector<std::string> langs{"en", "ru", "de", "es", "fr", "it", "pt"};
    return langs;
}

std::string GameConfig::DefaultLang() const {
    // A device language outside the list, such as "ja", gives "en".
    return std::ranges::count(Langs(), _device->Language) > 0 ? _device->Language : "en";
}

std::string GameConfig::BackendUrl() const { return WithoutFinalSlash(_settings.BackendUrl) + '/'; }

std::string GameConfig::SocketUrl() const {
    // The result ends without a slash, unlike those of `BackendUrl()` and `FilesUrl()`.
    std::string address = WithoutFinalSlash(_settings.SocketUrl.empty() ? _settings.BackendUrl : _settings.SocketUrl);
    // "http" becomes "ws", and so "https" becomes "wss".
    constexpr std::string_view http = "http";
    if (address.starts_with(http)) address.replace(0, http.size(), "ws");
    return address;
}

std::string GameConfig::FilesUrl() const {
    return _settings.FilesUrl.empty() ? BackendUrl() : WithoutFinalSlash(_settings.FilesUrl) + '/';
}

std::string GameConfig::ConnectivityCheckUrl() const {
    return _settings.ConnectivityCheckUrl.empty() ? BackendUrl() + "generate_204" : _settings.ConnectivityCheckUrl;
}

const OrderedMap<std::string, std::string>& GameConfig::CurrencyTextPresets() const {
    // The keys are the texts of `CurrencyName::Hard` and `CurrencyName::Soft`; {0} is left for the
    // caller to fill.
    static const OrderedMap<std::string, std::string> presets{
        {"bucks", R"-(<font="ChunkFive" material="6) ChunkFive LightGreenShadowDarkOutline">)-"
                  "<color=#95f24f>{0}</color></font>"},
        {"coins", R"-(<font="ChunkFive" material="5) ChunkFive LightBrownShadowDarkOutline">)-"
                  "<color=#ffde00>{0}</color></font>"},
    };
    return presets;
}

std::string GameConfig::DefaultPlayerName() const { return _translations->Translate("s_nameplate_default_name"); }

DevToDevOptions GameConfig::DTDAnaliticsConfig() const { return {.ApplicationVersion = _device->AppVersion}; }

}  // namespace Ombrel::Tuppet
