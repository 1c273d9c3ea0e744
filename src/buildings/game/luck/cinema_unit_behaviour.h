#pragma once

#include "core/engine/utility/item_pairs.h"
#include "platform/game/ads/timed_ads_bridges.h"
#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Tuppet {

class PlayerModel;
class RewardTemplateProvider;

struct CinemaSettingsScheme : BaseSettingsScheme {
    struct CinemaByLevelConfig {
        /// The player's level from which it holds.
        int Level = 0;
        /// Ids of reward templates with commas between them, one for each prize.
        std::string Reward;
    };

    std::vector<CinemaByLevelConfig> ByLevelConfigs;
};
RECORD(CinemaSettingsScheme::CinemaByLevelConfig, Level, Reward)
RECORD_DERIVED(CinemaSettingsScheme, BaseSettingsScheme, ByLevelConfigs)

struct CinemaUnitScheme {
    struct Reward {
        std::string Id;
        int Count = 0;
        bool Collected = false;
    };

    std::vector<Reward> Rewards;
};
RECORD(CinemaUnitScheme::Reward, Id, Count, Collected)
RECORD(CinemaUnitScheme, Rewards)

/// The cinema on the map. Each film comes with a few prizes, and each advert that is watched gives one of them. A cloud
/// calls the player while there is both an advert and a prize.
class CinemaUnitBehaviour : public TypedUnitBehaviour<CinemaSettingsScheme> {
public:
    /// In seconds: how long the pause between two adverts and the film still last. `Clock` has what they told last.
    Event<int> CapTickEvent, CycleTickEvent;
    /// The pause, from 0 to 1.
    Event<float> CapProgressEvent;
    /// An advert may be available now, or no longer.
    Event<> OnCapCooldown;

    struct Times {
        int Cap = 0;
        int Cycle = 0;
        float CapProgress = 0;
    };
    const Times& Clock() const { return _clock; }

    const std::vector<CinemaUnitScheme::Reward>& Rewards() const { return _data.Rewards; }
    CinemaAdsBridge& AdsBridge() {
        if (!_adsBridge) _adsBridge.emplace();
        return *_adsBridge;
    }

    /// For a watched advert: gives one of the prizes that are left. `onSeen` is called when its chest has closed.
    void GiveReward(std::function<void()> onSeen);

    void OnClick() override;

private:
    void ParseSave(const Value& saved) override;
    void Setup() override;
    void Release() override;

    void CheckAdCloudAsync();
    void StartAdsBridge();
    void GenerateReward();
    const std::string& RewardTemplates() const;
    bool HasRewardLeft() const;
    Task<> ShowCloudAsync();
    Task<> CheckAdsWithDelayAsync();

    CinemaUnitScheme _data;
    /// Made at its first use: a component exists before the balance does.
    std::optional<CinemaAdsBridge> _adsBridge;
    Times _clock;
    Subscriptions _bridgeEvents;
    Ref<BaseCloudUnitComponent> _cloud;
    bool _isRunningAdsCheckProcess = false;
    Inject<PlayerModel> _player;
    Inject<RewardTemplateProvider> _revardProvider;
    Inject<Random> _random;
};

}  // namespace Ombrel::Tuppet
