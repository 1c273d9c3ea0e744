/*
 * Shows the player's own code and sends a friend request to the owner of a typed one. The typed
 * text is first brought to one spelling, then sorted into three cases: nothing typed blinks a
 * warning, the own code fires a signal, and any other code is sent and closes the window. Copying
 * the code and finding friends through Facebook work apart from this.
 */
#include "features/account/engine/friends/invite_window_controller.h"

#include "core/engine/signals/hud_signals.h"
#include "flow/engine/friends/friends_socket_request.h"
#include "kit/device/device_info.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "net/engine/auth/auth_model.h"
#include "platform/engine/logins/i_social_adapter.h"

namespace Ombrel::Engine {

class PopUpWindowBehaviour;

COMPONENT(InviteWindowController)

namespace {

/// What a Russian keyboard types looks the same, also to whoever compares it; and no code has the letter O.
std::string ReadFriendCode(std::string_view typed) {
    // The strings are matched by position and must stay equally long. Decoding first makes each
    // character one element, whereas in UTF-8 a Cyrillic letter takes two bytes. A typed "№ао 1b"
    // loses its space and becomes "#A01B".
    constexpr std::u32string_view Typed = U"№oOаАвВеЕкКмМнНоОрРсСтТуУхХ";
    constexpr std::string_view Meant = "#00AABBEEKKMMHH00PPCCTTYYXX";
    std::u32string letters = DecodeUtf8(Trim(typed));
    std::erase(letters, U' ');
    for (char32_t& letter : letters)
        if (const std::size_t found = Typed.find(letter); found != Typed.npos) letter = Meant[found];
    return ToUpper(EncodeUtf8(letters));
}

}  // namespace

std::shared_ptr<BaseWindowParams> InviteWindowController::MakeParams() {
    const auto params = std::make_shared<BaseWindowParams>();
    params->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
    return params;
}

void InviteWindowController::BeforeOpenHook() {
    HideWarning();
    _yourCodeTxt->SetText(OwnCode());
    KeepWhileOpen(_copyCodeBttn->Clicked.On([this] { OnClickCopyCodeBttn(); }));
    KeepWhileOpen(_inviteBttn->Clicked.On([this] { OnClickInviteBttn(); }));
    KeepWhileOpen(_inviteFBBttn->Clicked.On([this] { OnInviteFBClick(); }));
}

std::string InviteWindowController::OwnCode() const { return _authModel->Credentials()->Hash; }

void InviteWindowController::HideWarning() {
    // Stopped before the alpha is reset, since a running blink would go on changing it.
    _warningOutlineTween.Kill();
    _warningOutline->SetAlpha(0);
    _warningOutline->Object().SetActive(false);
}

void InviteWindowController::OnClickCopyCodeBttn() {
    SetClipboardText(OwnCode());
    _signals->Fire(ShotFlyTextSignal{"friends:copied", _copyCodeBttn->Object().WorldPosition()});
}

void InviteWindowController::OnClickInviteBttn() {
    HideWarning();
    const std::string code = ReadFriendCode(_inputFriendCode->Text());
    // The field is emptied whatever the outcome, so the code is read before.
    _inputFriendCode->SetText("");
    if (code.empty()) {
        _warningOutline->Object().SetActive(true);
        // Six passes of 0.2 seconds make three flashes in 1.2 seconds. The even number ends the
        // blink at alpha 0, where it began.
        _warningOutlineTween = FadeTo(*_warningOutline, 1, 0.2f).Eased(Ease::Linear).Loops(6, Looping::BackAndForth);
        _warningOutlineTween.Play();
        return;
    }
    // The typed code is in capitals already, so the own one is raised to match. The window stays
    // open, and the friends' window answers the signal with an error message.
    if (code == ToUpper(OwnCode())) return void(_signals->Fire<WrongFriendHashSignal>());

    Log::Message("<color=green> Send friend rquest by hash '{0}'</color>", code);
    _friendsSocket->SendRequestByHash(code);
    FireClose();
}

void InviteWindowController::OnInviteFBClick() {
    // Holds the adapter and not the window, which may have closed by the time the login is
    // through.
    const auto openFinder = [adapter = &*_facebookAdapter] { adapter->OpenFriendFinderDialog(); };
    _facebookAdapter->IsLoggedIn() ? openFinder() : _facebookAdapter->Login(openFinder, nullptr);
}

}  // namespace Ombrel::Engine
