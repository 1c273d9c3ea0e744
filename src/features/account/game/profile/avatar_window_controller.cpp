/*
 * Lets the player look through pictures before choosing one. A tap on a cell leads to Show, which
 * marks the cell, puts its key in _selectedAvatarId and adapts the picture, buttons and condition
 * to it; the player model gets that key when OnSelectClick stores it. The network's cell takes a
 * path of its own, which first asks whether the player is logged in. Cells are built from the
 * balance on opening and kept for the next one, so an opening has to reset their marks before it
 * picks the one in use.
 */
#include "assets/engine/pictures/i_picture_delivery_service.h"
#include "balance/engine/progress/achievements_public_model.h"
#include "balance/game/features/avatars_public_model.h"
#include "core/engine/game_manager.h"
#include "core/engine/main_config.h"
#include "core/engine/signals/sync_signals.h"
#include "flow/engine/achievements/achievements_manager.h"
#include "flow/game/alerts/alerts_group_indicator.h"
#include "kit/canvas/controls/toggle.h"
#include "kit/canvas/image.h"
#include "kit/canvas/text/translations.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "platform/engine/logins/i_social_adapter.h"
#include "state/game/player_model.h"
#include "ui/windows/engine/base_window_controller.h"

namespace Ombrel::Tuppet {

/// One picture to choose from. Its frame marks the one on display, its tick the one in use.
class AvatarGridElement : public Component {
public:
    /// Without a sprite it keeps the one that it has.
    void Initialize(std::string id, SpriteRef sprite, std::function<void()> onClick, bool isAvailable) {
        _id = std::move(id);
        if (sprite) _image->SetSprite(std::move(sprite));
        _image->SetGrey(!isAvailable);
        _lock->SetActive(!isAvailable);
        // Initialize runs again on each opening, so the listener is replaced; adding one would
        // answer a single tap several times.
        _button->SetOnlyListener(std::move(onClick));
        _badge->Setup({"NewItem", "avatar", _id});
        _badge->Refresh();
        // Clears the tick of the last opening. BeforeOpenHook sets it afterwards on the cell now
        // in use.
        SetHardSelected(false);
    }

    const std::string& Id() const { return _id; }
    void SetSelected(bool isSelected) { _frame->SetActive(isSelected); }
    void SetHardSelected(bool isInUse) { _inUseMark->SetActive(isInUse); }

private:
    Ref<Image> _image;
    Ref<AlertsGroupIndicator> _badge;
    Ref<SceneObject> _frame;
    Ref<SceneObject> _inUseMark;
    Ref<SceneObject> _lock;
    Ref<Button> _button;
    std::string _id;

    RECORD_FRIEND(AvatarGridElement);
};
RECORD(AvatarGridElement, _image, _badge, _frame, _inUseMark, _lock, _button)
COMPONENT(AvatarGridElement)

/// The choice of the player's picture: the default one, that of the social network, or one of the balance.
class AvatarWindowController : public BaseWindowController {
public:
    void OnSelectClick() {
        // The key comes from the last Show. For a locked picture, or the network's without a
        // login, the select button is hidden.
        _player->SetAvatar(_selectedAvatarId);
        FireClose();
    }

    void OnToggle(bool isShown) { _player->SetAvatarShow(isShown); }

    void OnTryConnectFb() {
        _facebook->Login(
            [self = Ref(this)] {
                if (self) self->OnFacebookAvatarClick();
            },
            {});
    }

private:
    static constexpr auto FacebookPlaceholder = "cart_facebook";

    void BeforeOpenHook() override {
        _defaultCell->Initialize(_config->DefaultAvatar(), nullptr, [this] { OnAvatarClick(*_defaultCell); }, true);
        _facebookCell->Initialize(_config->DefaultAvatar(), nullptr, [this] { OnFacebookAvatarClick(); }, true);
        FillGrid();
        // Has to precede the toggle below, which shows what the model holds.
        if (_gameManager->IsTutorialState()) _player->SetAvatarShow(true);
        _showToggle->SetOn(_player->AvatarShow(), Tell::Nobody);

        // After FillGrid, for two reasons: Initialize has cleared the ticks by now, and on the
        // first opening _cells would still be empty and a balance picture would pass for the
        // default one.
        AvatarGridElement& inUse = CellInUse();
        inUse.SetHardSelected(true);
        &inUse == _facebookCell.Get() ? OnFacebookAvatarClick() : OnAvatarClick(inUse);
        KeepWhileOpen(_signals->On<SocialDisconnectedSignal>([this] {
            // The label is on just while the network's picture is on display with a login, so
            // another picture under view is left alone. The repeated call then swaps the label for
            // the connect button.
            if (_facebookLabel->IsActive()) OnFacebookAvatarClick();
        }));
    }

    void FillGrid() {
        bool hasLocked = false;
        for (const AvatarPublicItem& item : _avatars->Content()) {
            const bool isAvailable = IsAvailable(&item);
            hasLocked |= !isAvailable;
            SceneObject& container = isAvailable ? *_availableContainer : *_lockedContainer;
            Ref<AvatarGridElement>& cell = _cells[item.Id];
            if (!cell) cell = CopyOf(*_sampleCell, container, true).Get<AvatarGridElement>();
            // A picture unlocked since the last opening has its cell still among the locked ones.
            // The cell moves over and keeps its object.
            if (cell->Object().Parent() != &container) cell->Object().SetParent(container);
            cell->Object().SetName(isAvailable ? "AvailableAvatar" : "UnavailableAvatar");
            cell->Initialize(
                item.Id, _pictures->GetSpriteFromQuery(item.Id), [this, cell] { OnAvatarClick(*cell); }, isAvailable);
        }
        _lockedHeading->SetActive(hasLocked);
    }

    AvatarGridElement& CellInUse() {
        const std::string& key = _player->Avatar();
        // An empty key must not count as the network's; without the check it would match a profile
        // whose Id is empty too.
        if (!key.empty() && (key == FacebookPlaceholder || key == _facebook->ProfileInfo().Id)) return *_facebookCell;
        const auto found = _cells.find(key);
        return found == _cells.end() ? *_defaultCell : *found->second;
    }

    bool IsAvailable(const AvatarPublicItem* item) const {
        // No item means a picture that the balance does not list, and such a one is free. With
        // Level 5 and no achievement, a player of level 4 is refused and one of level 5 accepted;
        // a named achievement has to be earned as well.
        return !item || (_player->Level() >= item->Level && (item->Achievement.empty() || IsEarned(*item)));
    }

    bool IsEarned(const AvatarPublicItem& item) const {
        const AchievementPublicScheme* achievement = AchievementOf(item);
        return achievement && _achievements.IsFinished(item.AchievementId(), *achievement);
    }

    const AchievementPublicScheme* AchievementOf(const AvatarPublicItem& item) const {
        return (*_achievements.Model)[item.AchievementId()];
    }

    void OnAvatarClick(AvatarGridElement& cell) { Show(cell, cell.Id()); }

    void OnFacebookAvatarClick() {
        const bool isLoggedIn = _facebook->IsLoggedIn();
        // Show comes first: it hides the three pieces below and sets the select button by the
        // balance, which knows nothing of logins. The lines after it correct that.
        Show(*_facebookCell, isLoggedIn ? _facebook->ProfileInfo().Id : FacebookPlaceholder);
        _facebookLabel->SetActive(isLoggedIn);
        _notConnectedLabel->SetActive(!isLoggedIn);
        _connectButton->SetActive(!isLoggedIn);
        _selectButton->SetActive(isLoggedIn);
    }

    void Show(const AvatarGridElement& chosen, const std::string& key) {
        for (const Ref<AvatarGridElement>& cell : {_defaultCell, _facebookCell})
            cell->SetSelected(cell.Get() == &chosen);
        for (const auto& [id, cell] : _cells) cell->SetSelected(cell.Get() == &chosen);
        for (const Ref<SceneObject>& piece : {_facebookLabel, _notConnectedLabel, _connectButton})
            piece->SetActive(false);

        const AvatarPublicItem* item = _avatars->GetItem(key);
        const bool isAvailable = IsAvailable(item);
        // Set before ShowPicture, whose callback compares the picture's query with it.
        _selectedAvatarId = key;
        ShowPicture();
        _picture->SetGrey(!isAvailable);
        _lock->SetActive(!isAvailable);
        _selectButton->SetActive(isAvailable);
        _selectLabel->SetTextKey(key == _player->Avatar() ? "avatar:in_use" : "avatar:select");
        ShowCondition(isAvailable ? nullptr : item);
    }

    // The placeholder stands in until a picture from the network has come.
    void ShowPicture() {
        _picture->SetSprite(_pictures->GetSpriteFromQuery(FacebookPlaceholder));
        _pictures->SetSpriteCallbackWithQuery(_selectedAvatarId,
                                              [self = Ref(this)](SpriteRef picture, const std::string& query) {
                                                  // Tap one picture, then a second: if the first
                                                  // arrives late, its query no longer equals
                                                  // _selectedAvatarId and it is dropped.
                                                  if (self && self->_selectedAvatarId == query)
                                                      self->_picture->SetSprite(std::move(picture));
                                              });
    }

    void ShowCondition(const AvatarPublicItem* locked) {
        _conditionText->Object().SetActive(locked != nullptr);
        _conditionLevel->SetActive(locked && locked->Achievement.empty());
        if (!locked) return;
        // An achievement takes precedence: an item that asks for level 10 and an achievement names
        // just the achievement. If its scheme is missing, the raw name stands in for the title.
        if (const std::string& awaited = locked->Achievement; !awaited.empty()) {
            const AchievementPublicScheme* achievement = AchievementOf(*locked);
            return _conditionText->SetTextKey("available_after_achievement",
                                              {achievement ? _translations->Translate(achievement->Title) : awaited});
        }
        _conditionText->SetTextKey("available_at_level", {"\n"});
        _conditionLevel->FindInChildren<Label>()->SetText(std::to_string(locked->Level));
    }

    Ref<SceneObject> _availableContainer;
    Ref<SceneObject> _lockedContainer;
    Ref<SceneObject> _lockedHeading;
    Ref<SceneObject> _sampleCell;
    Ref<AvatarGridElement> _defaultCell;
    Ref<AvatarGridElement> _facebookCell;
    Ref<Image> _picture;
    Ref<Toggle> _showToggle;
    Ref<SceneObject> _selectButton;
    Ref<Label> _selectLabel;
    Ref<SceneObject> _connectButton;
    Ref<SceneObject> _facebookLabel;
    Ref<SceneObject> _notConnectedLabel;
    Ref<SceneObject> _lock;
    Ref<Label> _conditionText;
    Ref<SceneObject> _conditionLevel;

    // By the Id of the balance item. The default and the network's cell are not among them, which
    // is why Show goes through those two separately.
    std::map<std::string, Ref<AvatarGridElement>> _cells;
    std::string _selectedAvatarId;
    Inject<PlayerModel> _player;
    Inject<AvatarsPublicModel> _avatars;
    Inject<IMainConfig> _config;
    Inject<IPictureDeliveryService> _pictures;
    Inject<IFacebookAdapter> _facebook;
    Inject<Translations> _translations;
    AchievementsViewService _achievements;

    RECORD_FRIEND(AvatarWindowController);
};
RECORD_DERIVED(AvatarWindowController, BaseWindowController, _availableContainer, _lockedContainer, _lockedHeading,
               _sampleCell, _defaultCell, _facebookCell, _picture, _showToggle, _selectButton, _selectLabel,
               _connectButton, _facebookLabel, _notConnectedLabel, _lock, _conditionText, _conditionLevel)
COMPONENT(AvatarWindowController, OnSelectClick, OnToggle, OnTryConnectFb)

}  // namespace Ombrel::Tuppet
