#pragma once

#include "features/account/engine/friends/friend_item_controller.h"
#include "kit/canvas/scrolling/scroll_view.h"
#include "ui/components/engine/tabs/ui_tab_controller.h"
#include "ui/windows/engine/animations/horizontal_scroll_content_bump_component.h"
#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Engine {
class IFacebookAdapter;
class TimeConvertUtil;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class SignInReward;

/// The player's friends in five tabs, whose keys are the numbers of `FriendsTabType`.
class FriendsWindowController : public BaseWindowController {
public:
    void Initialize() override;

private:
    void BeforeOpenHook() override;
    void AfterCloseHook() override;

    void OnTabSelected(FriendsTabType tab);
    void OpenInviteWindow();
    void ShowWhatIsMissing();
    void HideList();
    void ForgetSeenAlerts();
    Task<> BumpAsync();
    void ShowGiftsAmount();
    void ShowAddingError();

    void ShowFacebookOffer();

    Ref<UiTabController> _tabs;
    Ref<SceneObject> _facebookConnectItem, _facebookReward, _giftCounter, _findTimer, _emptyNote;
    Ref<Button> _facebookConnectButton, _inviteButton;
    /// One behind each of the first cards. Those that no friend has taken yet lead to the invitation.
    std::vector<Ref<Button>> _freePlots;
    Ref<SceneObject> _grove;  // trees, in the tabs without plots
    Ref<Label> _facebookRewardText, _giftCounterText, _findTimerText, _adviceText, _emptyText;
    Ref<ScrollView> _scroll;
    Ref<HorizontalScrollContentBumpComponent> _contentBump;
    SpawnStrategyComponentInstantiate<FriendItemController> _spawnStrategy;

    BaseFriendsListController::Cards _cards;
    std::optional<FriendsWindowModel> _model;
    std::unique_ptr<BaseFriendsListController> _currentList;
    /// The tag of the alerts that the player has seen in the tab that was chosen last.
    std::string _pendingAlertDeletion;
    FriendsTabType _invitedFrom{};
    Tween _slide;
    Inject<FriendsManager> _friends;
    Inject<IFacebookAdapter> _facebook;
    Inject<TimeConvertUtil> _timeTexts;
    Inject<SignInReward> _reward;

    RECORD_FRIEND(FriendsWindowController);
};
RECORD_DERIVED(FriendsWindowController, BaseWindowController, _tabs, _facebookConnectItem, _facebookReward,
               _giftCounter, _findTimer, _emptyNote, _facebookConnectButton, _inviteButton, _freePlots, _grove,
               _facebookRewardText, _giftCounterText, _findTimerText, _adviceText, _emptyText, _scroll, _contentBump,
               _spawnStrategy)

}  // namespace Ombrel::Tuppet
