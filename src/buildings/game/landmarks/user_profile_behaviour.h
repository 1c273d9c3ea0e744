#pragma once

#include "flow/engine/achievements/achievements_manager.h"
#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Tuppet {

/// The town hall: a tap opens the player's profile, and a cloud tells of an achievement that can be collected,
/// and leads to it.
class UserProfileBehaviour : public BaseUnitBehaviour {
public:
    /// While the lesson about avatars runs, its cloud stands in place of the achievements'. This is not saved.
    void SetTutorial(bool isReady);
    void HideUnitCloud();
    void HideTutorialCloud();

    void OnClick() override;

private:
    void Init() override;
    void SwitchClouds();
    void OpenProfile(int page);
    /// A tap on the cloud opens that page of the profile.
    Task<> ShowCloudAsync(Ref<BaseCloudUnitComponent>& cloud, std::string key, int page);

    AchievementsViewService _viewService;
    Ref<BaseCloudUnitComponent> _cloudObj;
    Ref<BaseCloudUnitComponent> _tutorialCloud;
    bool _avatarTutorialReady = false;
    TaskScope _fetching;
};

}  // namespace Ombrel::Tuppet
