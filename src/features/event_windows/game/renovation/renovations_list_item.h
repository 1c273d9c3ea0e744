#pragma once

#include "hud/game/buttons/onboarding_button_component.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/label.h"
#include "kit/canvas/opacity_group.h"
#include "state/game/events/renovation_events_model.h"
#include "ui/components/engine/big_sprite_loader.h"
#include "ui/components/engine/scrolling/appear_extension.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/windows/game/characters/personage_loader_controller.h"

namespace Ombrel::Engine {
class ILevelAvailable;
}

namespace Ombrel::Tuppet {

class RenovationEventObserver;
class RenovationPublicModel;
struct RenovationEventPublicScheme;

/// How the cards to the side shrink: `scaleCurve` goes over the distance from the middle, as a share of `scaleWidth`.
struct CardScaling {
    float scaleWidth = 600;
    Curve scaleCurve{{{0, 1}, {1, 0}}};
    float scaleFalloff = 0.3f;
};
RECORD(CardScaling, scaleWidth, scaleCurve, scaleFalloff)

/// A renovation as a card: it is to come, locked, going on, or done.
class RenovationsListItem : public Item, public IAppearableItem {
public:
    enum class Mode { Undefined, ComingSoon, Locked, Uncompleted, Completed };

    struct Params {
        int Index = 0;
        /// The run that the player has a record of; 0 for none.
        int Id = 0;
        int EventId = 0;
        const RenovationEventPublicScheme* PublicScheme = nullptr;
        /// May be null.
        const RenovationEventScheme* PrivateScheme = nullptr;
        bool IsFinished = false;
        /// The title of a card for what is to come; its message has the same key with ":message".
        std::string_view ComingTitle;
        std::function<void()> OnBackgroundClick;
        std::function<void()> OnButtonClick;
    };

    void UpdateComponents() override;
    void ClearItemData() override;
    void Appear() override;
    void Disappear() override;

private:
    void OnCreate() override;
    void OnUpdate() override;

    Mode FindMode(const Params& card) const;
    /// Whether an earlier renovation has to be finished first.
    bool WaitsForAnother(const Params& card) const;
    void ShowFacts(const Params& card, Mode mode);
    void ShowProgress(const Params& card);
    void ShowCondition(const Params& card);

    Ref<OpacityGroup> appearableContent;  // invisible in the template, until the row lets its cards appear
    Ref<SceneObject> scalableContent;
    CardScaling animationParams;
    Ref<Button> backgroundButton, enterButton, viewButton;
    std::vector<Ref<SceneObject>> comingSoonComponents, availableComponents;
    Ref<BindLocale> _comingTitle, _comingMessage;
    Ref<BigSpriteLoader> picture;
    Ref<Image> _counter;
    /// What the character stands behind, by the place of the card in the list.
    std::vector<SpriteRef> _counters;
    Ref<SceneObject> characterPivot, lockIcon, checkIcon, _waitIcon;
    Ref<Image> bookmark;
    SpriteRef bookmarkUsual, bookmarkUncompleted;
    Ref<BindLocale> titleText, lockedDescriptionText, progressText;
    Ref<Label> numberText;
    Ref<ProgressBar> _progressBar;
    Ref<OnboardingButtonComponent> _helpButton;

    std::optional<PersonageLoaderController> _person;
    TaskScope _loading;
    Tween _appear;
    Inject<CharactersTemplatePool> _characters;
    Inject<ILevelAvailable> _player;
    Inject<RenovationEventsModel> _records;

    RECORD_FRIEND(RenovationsListItem);
};
RECORD(RenovationsListItem, appearableContent, scalableContent, animationParams, backgroundButton, enterButton,
       viewButton, comingSoonComponents, availableComponents, _comingTitle, _comingMessage, picture, _counter,
       _counters, characterPivot, lockIcon, checkIcon, _waitIcon, bookmark, bookmarkUsual, bookmarkUncompleted,
       titleText, lockedDescriptionText, progressText, numberText, _progressBar, _helpButton)

}  // namespace Ombrel::Tuppet
