/*
 * Chooses between two clouds over the building, and the page of the profile that a tap leads to. A
 * completed achievement, a closed profile, a building that becomes visible and a turn of the
 * tutorial all end in SwitchClouds, which decides afresh and puts the tutorial before the
 * achievements. It drops the fetch of the decision before, so that the latest one holds.
 */
#include "buildings/game/landmarks/user_profile_behaviour.h"

#include "core/engine/game_events/base_game_events.h"
#include "core/engine/signals/game_event_signal.h"
#include "core/engine/signals/window_signals.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/clouds/base_cloud_unit_component.h"
#include "units/engine/unit_controller.h"
#include "units/engine/unit_state_machine.h"

namespace Ombrel::Tuppet {
namespace {

/// The pages of the player's profile.
constexpr int MePage = 0, AchievementsPage = 1;

}  // namespace

UNIT_BEHAVIOUR(UserProfileBehaviour, "UserProfile", Home)

void UserProfileBehaviour::Init() {
    On<GameEventSignal>([this](const GameEventSignal& event) {
        if (event.Eventname == BaseGameEvents::AchievementCompleted) SwitchClouds();
    });
    On<WindowClosedSignal>([this](const WindowClosedSignal& closed) {
        // OpenProfile has hidden the achievements' cloud, and the player may have collected some
        // meanwhile, so the closed window is the time to decide again.
        if (closed.WindowName == "ProfileWindow") SwitchClouds();
    });
    Keep(Unit().OnChangeVisibleEvent.On([this](bool isVisible) {
        if (isVisible) return SwitchClouds();
        HideUnitCloud();
        HideTutorialCloud();
    }));
    SwitchClouds();
}

void UserProfileBehaviour::SetTutorial(bool isReady) {
    if (std::exchange(_avatarTutorialReady, isReady) != isReady) SwitchClouds();
}

void UserProfileBehaviour::HideUnitCloud() {
    if (_cloudObj) _cloudObj->Disable();
}

void UserProfileBehaviour::HideTutorialCloud() {
    if (_tutorialCloud) _tutorialCloud->Disable();
}

void UserProfileBehaviour::OnClick() { OpenProfile(MePage); }

void UserProfileBehaviour::OpenProfile(int page) {
    HideUnitCloud();
    OpenWindowSignal request{"ProfileWindow"};
    request.CustomParams->SpecialOptions.Set("TabIndex", page);
    _signals->Fire(request);
}

void UserProfileBehaviour::SwitchClouds() {
    // An earlier fetch that finished late could otherwise enable a cloud that is no longer due.
    _fetching.Clear();
    if (_avatarTutorialReady) {
        HideUnitCloud();
        return _fetching.Start(ShowCloudAsync(_tutorialCloud, "TutorialCloud", MePage));
    }
    HideTutorialCloud();
    if (!_viewService.ExistsComplitedAchievement()) return HideUnitCloud();
    _fetching.Start(ShowCloudAsync(_cloudObj, "UserAchievementCloud", AchievementsPage));
}

// The unit holds one cloud at a time: the reference to the one that this replaces then reads as null.
Task<> UserProfileBehaviour::ShowCloudAsync(Ref<BaseCloudUnitComponent>& cloud, std::string key, int page) {
    // The parameter refers to the member itself, so a fetched cloud is found again by the next
    // call. One that still exists keeps its tap handler and is only put in its place.
    if (cloud)
        StateMachine().UpdateCloudPosition();
    else
        cloud = co_await GetCloudAsync(std::move(key), [this, page] { OpenProfile(page); });
    if (cloud) cloud->Enable();
}

}  // namespace Ombrel::Tuppet
