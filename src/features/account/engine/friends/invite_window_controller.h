#pragma once

#include "kit/canvas/controls/input_field.h"
#include "kit/canvas/label.h"
#include "kit/scene/motion/tween.h"
#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Engine {

class AuthModel;
class FriendsSocketRequest;
class IFacebookAdapter;

/// The player has entered the own friend code.
struct WrongFriendHashSignal {};

/// Shows the player's friend code, and asks the player whose code is typed in.
class InviteWindowController : public BaseWindowController {
public:
    static std::shared_ptr<BaseWindowParams> MakeParams();

private:
    void BeforeOpenHook() override;
    std::string OwnCode() const;
    void OnClickCopyCodeBttn();
    void OnClickInviteBttn();
    void OnInviteFBClick();
    void HideWarning();

    Ref<Button> _copyCodeBttn, _inviteBttn, _inviteFBBttn;
    Ref<Label> _yourCodeTxt;
    Ref<Image> _warningOutline;
    Ref<InputField> _inputFriendCode;

    Tween _warningOutlineTween;
    Inject<AuthModel> _authModel;
    Inject<FriendsSocketRequest> _friendsSocket;
    Inject<IFacebookAdapter> _facebookAdapter;

    RECORD_FRIEND(InviteWindowController);
};
RECORD_DERIVED(InviteWindowController, BaseWindowController, _copyCodeBttn, _inviteBttn, _inviteFBBttn, _yourCodeTxt,
               _warningOutline, _inputFriendCode)

}  // namespace Ombrel::Engine
