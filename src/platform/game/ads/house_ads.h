#pragma once

#include "kit/base/tasks/task.h"
#include "platform/engine/ads/i_ad_network.h"

namespace Ombrel::Tuppet {

/// Stands where an advertising network would: it shows the game's own adverts, the templates "Services/Adverts/...",
/// over the whole screen and in turn. They earn nothing. It has no banners and no offer wall.
class HouseAds : public IAdNetwork {
public:
    enum class Trouble { None, NothingReady, ShowFails };

    /// How it misbehaves on purpose, to show that the game copes.
    void SetTrouble(Trouble trouble);

    std::string Version() const override { return "house adverts"; }
    void Start(const std::string& appKey) override;

    bool IsReady(AdFormat format) const override;
    void LoadInterstitial() override;
    void Show(AdFormat format, const std::string& placement) override;
    void LoadBanner(const std::string& placement, Vec2Int size, bool isOnTop) override;

private:
    Task<> Play(AdFormat format, std::string placement);
    void Report(AdFormat format, AdStep step, const std::string& placement = {}) const;
    void ReportFailure(AdFormat format, AdStep step, std::string description) const;
    void ReportAvailability() const { Report(AdFormat::RewardedVideo, AdStep::AvailabilityChanged); }

    Trouble _trouble = Trouble::None;
    bool _isStarted = false;
    bool _isShowing = false;
    std::size_t _shown = 0;
    TaskScope _tasks;
};

}  // namespace Ombrel::Tuppet
