/*
 * Shows who the player is and leads on to the windows that change it. BeforeOpenHook reads name,
 * level and alert afresh; Initialize makes the lasting ties: the length limit, the end of editing,
 * the signal for a changed picture and the callback of the tabs. ShowAvatar is reached from both
 * the opening and that signal, so a picture chosen while this window stands open shows here too.
 * The pages are merely switched on or off.
 */
#include "assets/engine/pictures/i_picture_delivery_service.h"
#include "core/engine/main_config.h"
#include "core/engine/signals/sync_signals.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/string_validator.h"
#include "flow/engine/achievements/achievements_manager.h"
#include "kit/canvas/controls/input_field.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/scene/templates/component_types.h"
#include "state/game/player_model.h"
#include "ui/components/engine/tabs/ui_tab_controller.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "units/engine/unit_controller.h"
#include "units/engine/units_manager.h"

namespace Ombrel::Tuppet {

struct ProfileWindowParams : BaseWindowParams {
    // Which page to open on; 0, the first, unless the sender says otherwise.
    int TabIndex = 0;
};
RECORD_DERIVED(ProfileWindowParams, BaseWindowParams, TabIndex)

/// The player's name, level and picture, with pages for achievements and statistics. Those fill themselves when they
/// are switched on.
class ProfileWindowController : public TypedWindowController<ProfileWindowParams> {
public:
    void OnAvatarButtonClick() {
        OpenWindowSignal request{"AvatarWindow"};
        request.CustomParams->WindowBehaviourType = TypeOf<PopUpWindowBehaviour>();
        _signals->Fire(request);
    }

    // The sign's window waits in the queue until this one has gone.
    void OnChangeNameButtonClick() {
        const UnitController* sign = _units->GetFirstUnitById("s_nameplate");
        // Checked before FireClose: without the sign the window stays open instead of closing with
        // nothing to follow.
        if (!sign) return;
        FireClose();
        sign->StateMachine().BroadcastOnClick();
    }

private:
    void Initialize() override {
        _nameField->SetLimit(_config->PlayerNameMaxLength());
        Keep(_nameField->EditingEnded.On([this](const std::string& text) { OnEndEditInputFied(text); }));
        Keep(_signals->On<AvatarPlayerChanged>([this] { ShowAvatar(); }));
        _tabs->Initialize([this](int key) { OnTabSelected(key); });
    }

    void BeforeOpenHook() override {
        // Relies on the callback from Initialize, through which the chosen tab switches its page
        // on.
        _tabs->SelectTab(CustomParams().TabIndex, true);
        _levelText->SetText(std::to_string(_player->Level()));
        _nameField->SetText(_player->PlayerName());
        _achievementsAlert->SetActive(_achievements.ExistsComplitedAchievement());
        ShowAvatar();
    }

    void OnTabSelected(int key) {
        // A key that matches no index leaves the whole list switched off.
        for (int page = 0; page < std::ssize(_pages); ++page) _pages[page]->SetActive(page == key);
    }

    void OnEndEditInputFied(const std::string& text) {
        const std::string name(Trim(StringValidator::FormatName(text)));
        // Blank input is not stored. The field then takes the model's name in either case, so the
        // player sees what was kept and not what was typed.
        if (!name.empty() && text != _player->PlayerName()) _player->SetPlayerName(name);
        _nameField->SetText(_player->PlayerName());
    }

    // A picture from the network may come after the player has chosen another.
    void ShowAvatar() {
        // An empty avatar stands for the default one, so the request has a key to go by.
        const std::string key = _player->Avatar().empty() ? _config->DefaultAvatar() : _player->Avatar();
        // Set before the request, in case the picture comes at once and the callback compares
        // straight away.
        _wantedAvatar = key;
        _pictures->SetSpriteCallbackWithQuery(key, [self = Ref(this)](SpriteRef picture, const std::string& query) {
            if (self && self->_wantedAvatar == query) self->_avatar->SetSprite(std::move(picture));
        });
    }

    Ref<InputField> _nameField;
    Ref<Label> _levelText;
    Ref<Image> _avatar;
    Ref<UiTabController> _tabs;
    Ref<SceneObject> _achievementsAlert;
    std::vector<Ref<SceneObject>> _pages;  // by the key of their tab

    std::string _wantedAvatar;
    AchievementsViewService _achievements;
    Inject<PlayerModel> _player;
    Inject<IMainConfig> _config;
    Inject<IPictureDeliveryService> _pictures;
    Inject<UnitsManager> _units;

    RECORD_FRIEND(ProfileWindowController);
};
RECORD_DERIVED(ProfileWindowController, BaseWindowController, _nameField, _levelText, _avatar, _tabs,
               _achievementsAlert, _pages)
COMPONENT(ProfileWindowController, OnAvatarButtonClick, OnChangeNameButtonClick)

}  // namespace Ombrel::Tuppet
