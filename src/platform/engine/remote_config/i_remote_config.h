#pragma once

#include "kit/base/tasks/task.h"

namespace Ombrel::Engine {

/// Such as "1.4" or "1.4.0.2". Numbers that are left out count as 0.
struct AppVersion {
    /// Two to four numbers with dots between them; none for any other text.
    static std::optional<AppVersion> Parse(std::string_view text);

    auto operator<=>(const AppVersion&) const = default;

    std::array<int, 4> Numbers{};
};

/// Settings that the publisher can change without a new build. A bootable that reads them depends on this.
class IRemoteConfig {
public:
    static constexpr auto MinAppVersionKey = "min_app_version";
    static constexpr auto MarketAppVersionKey = "market_app_version";

    virtual ~IRemoteConfig() = default;

    /// Each start-up does so by itself, once it has the player's state.
    virtual Task<> FetchAsync() = 0;

    /// Empty for a key without a value.
    virtual std::string GetString(std::string_view key) const = 0;
    /// The running version where the key holds none, so that nobody is asked to update by mistake.
    virtual AppVersion GetVersion(std::string_view key) const = 0;
    virtual bool GetBoolean(std::string_view key) const = 0;
};

}  // namespace Ombrel::Engine
