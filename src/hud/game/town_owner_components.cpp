// What the HUD shows of the one whose town is on the screen. Templates are the only users, so there is no header.
#include "assets/engine/pictures/i_picture_delivery_service.h"
#include "core/engine/boot/game_start.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/sync_signals.h"
#include "core/engine/signals/time_signals.h"
#include "core/engine/signals/window_signals.h"
#include "flow/engine/friends/friend_services.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/scene/templates/component_types.h"
#include "state/game/player_model.h"
#include "units/engine/locations/location_friend_choose_controller.h"
#include "units/engine/locations/location_manager.h"

namespace Ombrel::Tuppet {

/// The player's picture, or during a visit the friend's. At home its button and the town's name open the choice of
/// pictures.
class HUDAvatarComponent : public Component {
public:
    void OpenPictures() {
        if (_location->IsHomeLocation()) _signals->Fire(OpenWindowSignal{"AvatarWindow"});
    }

private:
    void OnStart() override {
        Keep(_gameStart.Then([this] { Initialize(); }));
    }

    void Initialize() {
        if (_avatarButton) Keep(_avatarButton->Clicked.On([this] { OpenPictures(); }));
        Keep(_signals->On<PrivateModelChangedSignal>([this](const PrivateModelChangedSignal& change) {
            if (change.ModelName == "player" && change.Key.starts_with("Avatar")) ShowOwner();
        }));
        Keep(_signals->On<AvatarPlayerChanged>([this](const AvatarPlayerChanged& change) { Load(change.AvatarKey); }));
        Keep(_location->OnUpdateStateLocation.On([this](LocationMode) { ShowOwner(); }));
        ShowOwner();
    }

    void ShowOwner() {
        const FriendItemData* host = _location->IsHomeLocation() ? nullptr : _location->GetFriendItemData().get();
        const bool isShown = host ? !host->Avatar.empty() : _player->AvatarShow();
        _avatarLayout->SetLocalScale(isShown ? Vec2{1, 1} : Vec2{});
        Load(host ? host->Avatar : _player->Avatar());
    }

    // A picture that comes late must not replace that of the next town.
    void Load(const std::string& key) {
        _wantedKey = key;
        if (key.empty()) return;
        _pictures->SetSpriteCallbackWithQuery(key, [self = Ref(this)](SpriteRef picture, const std::string& query) {
            if (self && self->_wantedKey == query) self->_avatar->SetSprite(std::move(picture));
        });
    }

    Ref<SceneObject> _avatarLayout;
    Ref<Image> _avatar;
    Ref<Button> _avatarButton;  // optional

    std::string _wantedKey;
    GameStart _gameStart;
    Inject<SignalBus> _signals;
    Inject<PlayerModel> _player;
    Inject<IPictureDeliveryService> _pictures;
    Inject<LocationFriendChooseController> _location;

    RECORD_FRIEND(HUDAvatarComponent);
};
RECORD(HUDAvatarComponent, _avatarLayout, _avatar, _avatarButton)
COMPONENT(HUDAvatarComponent, OpenPictures)

/// The name of the friend whom the player visits.
class FriendNameComponent : public Component {
    void OnEnable() override {
        KeepWhileRunning(_signals->On<LocationLoadedSignal>([this] { Draw(); }));
        if (_locations.TryGet()) Draw();
    }

    void Draw() {
        _nameText->SetRich(false);
        _nameText->SetText(_locations->LocationOwnerName());
    }

    Ref<Label> _nameText;
    Inject<SignalBus> _signals;
    Inject<LocationManager> _locations;

    RECORD_FRIEND(FriendNameComponent);
};
RECORD(FriendNameComponent, _nameText)
COMPONENT(FriendNameComponent)

/// How often the player may still dig for free in this town, and the shovels of his own.
class FriendsTreasureFreeToolCountComponent : public Component {
    void OnCreate() override {
        if (!_treasure.TryGet() || !_countText) return;
        Keep(_gameStart.Then([this] {
            Keep(_signals->On<LocationLoadedSignal>([this] { UpdateText(); }));
            Keep(_signals->On<StockChangedSignal>([this] { UpdateText(); }));
            Keep(_treasure->OnDig.On([this] { UpdateText(); }));
            Keep(_signals->On<OnMidnightSignal>([this] { UpdateText(); }));
            UpdateText();
        }));
    }

    void UpdateText() {
        const int left = _treasure->AvailableFreeTool(_locations->LocationOwnerId());
        const int own = _treasure->OwnTools();
        const std::string bought = own > 0 ? Format(" +{0}", own) : "";
        _countText->SetText(Format("{0}/{1}{2}", left, _treasure->ToolPerFriend(), bought));
    }

    Ref<Label> _countText;
    GameStart _gameStart;
    Inject<SignalBus> _signals;
    Inject<IFriendsTreasureManager> _treasure;
    Inject<LocationManager> _locations;

    RECORD_FRIEND(FriendsTreasureFreeToolCountComponent);
};
RECORD(FriendsTreasureFreeToolCountComponent, (_countText, "countText"))
COMPONENT(FriendsTreasureFreeToolCountComponent)

}  // namespace Ombrel::Tuppet
