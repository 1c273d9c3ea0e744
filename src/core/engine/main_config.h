#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/engine/build_params.h"
#include "kit/base/files.h"
#include "kit/base/records/ordered_map.h"

namespace Ombrel::Engine {

/// What the engine needs to know of the game that it runs. Nothing of it changes while the game runs, except the
/// default name with the language.
class IMainConfig {
public:
    virtual ~IMainConfig() = default;

    /// The folders of the player's state, of the balance cache, and of the data that came with the build.
    virtual Path PrivateDataPath() const = 0;
    virtual Path PublicDataPersistentPath() const = 0;
    virtual Path PublicDataStreamingPath() const = 0;
    /// Enciphers the files in them.
    virtual std::string FilePassPhrase() const = 0;
    /// That of the locations which come with the game.
    virtual std::string ContentPassPhrase() const = 0;

    virtual const Engine::BuildParams& BuildParams() const = 0;

    virtual const std::vector<std::string>& Langs() const = 0;
    /// The device's language if the game speaks it, else English.
    virtual std::string DefaultLang() const = 0;
    virtual bool IsRTLLang(std::string_view language) const = 0;
    virtual bool IsCustomFont(std::string_view language) const = 0;

    virtual std::string GetMainLocationId() const = 0;
    virtual int TargetFrameRate() const = 0;
    virtual float SameSoundTimeout() const = 0;
    virtual bool FenceInSide() const = 0;
    virtual bool FenceOutSide() const = 0;

    /// Ends in "/".
    virtual std::string BackendUrl() const = 0;
    /// Does not end in "/".
    virtual std::string SocketUrl() const = 0;
    /// The host of the balance and the language tables. Ends in "/".
    virtual std::string FilesUrl() const = 0;
    /// Answers with status 204 to whoever is online.
    virtual std::string ConnectivityCheckUrl() const = 0;
    virtual std::string MarketUrl() const = 0;
    virtual std::string FacebookGroupUrl() const = 0;
    virtual std::string SupportMail() const = 0;

    /// By currency: the mark-up around an amount, which stands in it as "{0}".
    virtual const OrderedMap<std::string, std::string>& CurrencyTextPresets() const = 0;

    virtual int FriendLimit() const = 0;
    virtual int FriendLimitWithFB() const = 0;
    /// Both in hours.
    virtual int PossibleFriendRefreshInterval() const = 0;
    virtual int FriendGiftsRefreshInterval() const = 0;
    virtual int FriendGiftAmount() const = 0;

    virtual int PlayerNameMaxLength() const = 0;
    virtual std::string ConnectFacebookRewardId() const = 0;
    virtual std::string DefaultAvatar() const = 0;
    virtual std::string DefaultPlayerName() const = 0;
    virtual int MaxActivatedBoosterCount() const = 0;
};

}  // namespace Ombrel::Engine
