/*
 * Answers what several configuration interfaces ask, partly from fixed values and partly from the
 * `GameSettings` given to the constructor. The installer binds the class under its interfaces, so
 * a caller sees just the part it needs. Getters that hand out a setting unchanged stand here,
 * while those that fall back to another value, tidy an address or ask the device or the
 * translations are in the .cpp. The settings are stored once and have no setter, so they stay the
 * same for the life of the object.
 */
#pragma once

#include "core/engine/adapter_configs.h"
#include "core/engine/main_config.h"
#include "core/game/game_info.h"
#include "core/game/game_settings.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
// Declaring these two is enough for the `Inject` fields; the .cpp includes their definitions,
// because it uses their members.
struct DeviceInfo;
class Translations;
}  // namespace Ombrel::Kit

namespace Ombrel::Tuppet {

/// This game's fixed configuration. The data folder and the language come from the `DeviceInfo` in the container.
class GameConfig : public IMainConfig, public IDevToDevConfig, public IADSConfig, public IGameInfo {
public:
    static constexpr auto CityAmbientSoundKey = "city_ambient";
    static constexpr auto ForestAmbientSoundKey = "forest_ambient";
    static constexpr auto RiverAmbientSoundKey = "river_ambient";
    static constexpr auto SeaAmbientSoundKey = "sea_ambient";
    static constexpr auto RoomAmbientSoundKey = "room_ambient";
    /// In hours.
    static constexpr int ServerZoneOffset = 2;

    explicit GameConfig(GameSettings settings = {});

    // The values as they were given. For addresses, prefer the methods below, which fill in empty
    // ones and settle the final slashes.
    const GameSettings& Settings() const { return _settings; }

    Path PersistentDataPath() const;
    Path StreamingAssetsPath() const { return ContentFolder(); }
    Path PrivateDataPath() const override { return PersistentDataPath() / "UserData"; }
    // Has the same folder name as `PublicDataStreamingPath()` but lies under the device's data
    // folder, so a file of one relative path can exist in both places.
    Path PublicDataPersistentPath() const override { return PersistentDataPath() / "GameData"; }
    Path PublicDataStreamingPath() const override { return StreamingAssetsPath() / "GameData"; }
    std::string FilePassPhrase() const override { return _settings.FilePassPhrase; }
    std::string ContentPassPhrase() const override { return _settings.ContentPassPhrase; }

    // The return type needs `Engine::`, because inside the class the bare name means this method.
    // The reference is valid for as long as the config lives.
    const Engine::BuildParams& BuildParams() const override { return _buildParams; }

    const std::vector<std::string>& Langs() const override;
    std::string DefaultLang() const override;
    bool IsRTLLang(std::string_view language) const override { return language == "ar"; }
    // Differs from `IsRTLLang()` for "ko", which is true here and false there. Both compare the
    // whole code, so "ar-EG" matches neither.
    bool IsCustomFont(std::string_view language) const override { return language == "ar" || language == "ko"; }

    std::string GetMainLocationId() const override { return "Main"; }
    int TargetFrameRate() const override { return 30; }
    float SameSoundTimeout() const override { return 0.1f; }
    bool FenceInSide() const override { return true; }
    bool FenceOutSide() const override { return false; }

    std::string BackendUrl() const override;
    std::string SocketUrl() const override;
    std::string FilesUrl() const override;
    std::string ConnectivityCheckUrl() const override;
    std::string MarketUrl() const override { return _settings.MarketUrl; }
    std::string FacebookGroupUrl() const override { return _settings.FacebookGroupUrl; }
    std::string SupportMail() const override { return _settings.SupportMail; }
    std::string PrivacyPolicyURL() const override { return _settings.PrivacyPolicyURL; }
    std::string TermsOfUseURL() const override { return _settings.TermsOfUseURL; }
    std::string SocialFacebookUrl() const override { return _settings.SocialFacebookUrl; }
    std::string DiscordUrl() const override { return _settings.DiscordUrl; }
    std::string GameTitle() const override { return _settings.GameTitle; }

    const OrderedMap<std::string, std::string>& CurrencyTextPresets() const override;

    int FriendLimit() const override { return 50; }
    int FriendLimitWithFB() const override { return 150; }
    int PossibleFriendRefreshInterval() const override { return 8; }
    int FriendGiftsRefreshInterval() const override { return 24; }
    int FriendGiftAmount() const override { return 5; }

    int PlayerNameMaxLength() const override { return 20; }
    std::string ConnectFacebookRewardId() const override { return "return_3"; }
    std::string DefaultAvatar() const override { return "default_avatar"; }
    std::string DefaultPlayerName() const override;
    int MaxActivatedBoosterCount() const override { return 3; }

    std::string DevToDevPlatformAppKey() const override { return _settings.DevToDevPlatformAppKey; }
    DevToDevOptions DTDAnaliticsConfig() const override;

private:
    Inject<DeviceInfo> _device;
    Inject<Translations> _translations;
    // Must stay above `_buildParams`, which is filled from it: fields are initialised in the order
    // of their declaration, whatever the constructor's list says.
    GameSettings _settings;
    Engine::BuildParams _buildParams;
};

}  // namespace Ombrel::Tuppet
