#pragma once

#include "features/economy/game/boosters/booster_views.h"
#include "kit/animation/skeleton.h"
#include "ui/components/engine/subwindows/warning_sub_window_popup.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Kit {
class Translations;
}

namespace Ombrel::Engine {
class IMainConfig;
class ITill;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// The laboratory: a card for each booster, and a header with those that are on. All that it shows is read anew from
/// the saved activations after each change, so cards, slots and count always agree.
class BoostersWindowController : public BaseWindowController {
public:
    void Initialize() override;

    int ActivatedBoostersCount() const { return _activatedCount; }

private:
    void BeforeOpenHook() override;
    void AfterCloseHook() override;

    void Refresh();

    void OnRequest(const BoosterCard& card, bool isToActivate);
    void Confirm(const std::string& boosterId, bool isToActivate);
    void Warn(std::string_view key);
    Task<> HideWarningSoon();

    std::string _cardTemplate;
    Ref<SceneObject> _cardContainer;
    Ref<IngotRow> _ingots;
    Ref<Label> _headerText;
    Ref<WarningSubWindowPopup> _warning;
    Ref<Skeleton> _chemist;

    std::vector<Ref<BoosterCardItemView>> _cards;
    std::vector<ActivatedBoosterCard*> _slots;
    int _activatedCount = 0;
    TaskScope _warningTasks;
    Inject<IBoosterManager> _boosters;
    Inject<IMainConfig> _config;
    Inject<ITill> _till;
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(BoostersWindowController);
};
RECORD_DERIVED(BoostersWindowController, BaseWindowController, _cardTemplate, _cardContainer, _ingots, _headerText,
               _warning, _chemist)

struct BoosterActivateWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "Boosters/BoosterActivateWindow";

    BoosterActivateWindowParams();

    /// What is asked for: on, or off.
    bool IsActivated = false;
    /// Called with that request when the player confirms it.
    std::function<void(bool)> ActivateBooster;
    BoosterCard Card;
};

/// Asks before a booster is paid for, or switched off.
class BoosterActivateWindowController : public TypedWindowController<BoosterActivateWindowParams> {
private:
    void BeforeOpenHook() override;

    Ref<Label> _header;
    Ref<Label> _title;
    Ref<Label> _description;
    Ref<Image> _icon;
    Ref<IngotRow> _price;
    Ref<TwoButtonSwitch> _switch;
    Ref<Skeleton> _chemist;

    Inject<SpriteAtlasManager> _atlases;
    Inject<Translations> _translations;

    RECORD_FRIEND(BoosterActivateWindowController);
};
RECORD_DERIVED(BoosterActivateWindowController, BaseWindowController, _header, _title, _description, _icon, _price,
               _switch, _chemist)

}  // namespace Ombrel::Tuppet
