// The cards of a chain of gifts, one for each step. Their templates are in `UiElements/GiftChain`.
#pragma once

#include "balance/engine/offers/unlimited_offer_public_scheme.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/motion/tween.h"
#include "ui/components/engine/scrolling/appear_extension.h"
#include "ui/components/engine/scrolling/item.h"

namespace Ombrel::Kit {
class ViewTemplates;
}

namespace Ombrel::Engine {
class DisabledButtonComponent;
class PurchaseButtonComponent;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

enum class UnlimitedOfferShowState { Show, Preview };

/// A card can be taken when it is the chain's next step; all later ones are greyed previews behind a lock.
class BaseUnlimitedOfferElement : public Item, public IAppearableItem {
public:
    struct Params {
        const UnlimitedOfferRewardsPublicScheme* Step = nullptr;
        UnlimitedOfferShowState ShowState = UnlimitedOfferShowState::Preview;
        std::function<void(const std::string& stepId)> OnClick;
        bool IsLast = false;
        /// It stays invisible until its turn to appear.
        bool ShouldAppear = false;
    };

    void UpdateComponents() override { UpdateContent(UserData<Params>()); }
    /// The same step again only changes the card's state.
    void UpdateContent(const Params& params);

    /// Empty while the card is spare.
    const std::string& Id() const;
    /// Where the step's items are shown, on the screen.
    std::vector<Vec2> ItemPlaces() const;
    /// A payment did not come about.
    void AllowClick();

    virtual Task<> InAnimation();
    virtual Task<> EscapeAnimation();
    void Appear() override;
    void Disappear() override {}

protected:
    virtual void SetupCard();
    virtual void SetShowState(bool wasPreview);

    bool IsShown() const { return _params && _params->ShowState == UnlimitedOfferShowState::Show; }
    const Params& CustomParams() const { return *_params; }
    void Unlock();
    void RaiseLock(float fadeSeconds);

private:
    void SetupState(bool wasPreview);
    void SetupButton();
    void ShowLook();
    Task<> PlayUnlock(bool wasPreview);

    Ref<SceneObject> contentPurchase;
    Ref<SceneObject> contentAds;
    Ref<SceneObject> contentBucks;
    Ref<SceneObject> contentFree;
    Ref<Label> hardPrice;
    Ref<PurchaseButtonComponent> offerPurchaseComponent;
    Ref<Button> offerPurchaseButton;
    Ref<DisabledButtonComponent> offerDisabledButtonComponent;
    Ref<SceneObject> offerLookContainer;
    Ref<SceneObject> _appearContainer;
    Ref<Image> _goldenBackground;
    Ref<Image> _buttonLock;

    std::optional<Params> _params;
    Vec2 _lockPlace;
    TaskScope _unlocking;
    Tween _raising;
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(BaseUnlimitedOfferElement);
};
RECORD(BaseUnlimitedOfferElement, contentPurchase, contentAds, contentBucks, contentFree, hardPrice,
       offerPurchaseComponent, offerPurchaseButton, offerDisabledButtonComponent, offerLookContainer, _appearContainer,
       _goldenBackground, _buttonLock)

/// In the long row, which makes the cards beside the middle smaller.
class UnlimitedOfferScrollElement : public BaseUnlimitedOfferElement {
public:
    Task<> InAnimation() override;
    Task<> EscapeAnimation() override;
    /// Of the card's middle from that of the row.
    void SetDistance(float distance);

private:
    void SetupCard() override;
    void SetShowState(bool /*wasPreview*/) override { Unlock(); }

    Ref<SceneObject> _sizeContainer;
    Ref<OpacityGroup> _canvasGroup;
    Ref<SceneObject> _arrow;

    RECORD_FRIEND(UnlimitedOfferScrollElement);
};
RECORD_DERIVED(UnlimitedOfferScrollElement, BaseUnlimitedOfferElement, _sizeContainer, _canvasGroup, _arrow)

/// One way to point from a card to the next.
class Arrow : public Component {
public:
    Vec2 Direction;
    Ref<SceneObject> Default;
    Ref<SceneObject> Activated;
};
RECORD(Arrow, Direction, Default, Activated)

/// On a board on which the chain winds up and down.
class MiniUnlimitedOfferElement : public BaseUnlimitedOfferElement {
public:
    /// Without a direction there is no arrow.
    void ChangeArrow(Vec2 direction);
    void SetArrowVisibility(bool isVisible);

private:
    std::vector<Ref<Arrow>> _arrows;
    Ref<OpacityGroup> _arrowsGroup;

    RECORD_FRIEND(MiniUnlimitedOfferElement);
};
RECORD_DERIVED(MiniUnlimitedOfferElement, BaseUnlimitedOfferElement, _arrows, _arrowsGroup)

/// In a short row.
class MicroUnlimitedOfferElement : public BaseUnlimitedOfferElement {
public:
    void SetArrows(bool areShown);

private:
    std::vector<Ref<SceneObject>> _arrows;

    RECORD_FRIEND(MicroUnlimitedOfferElement);
};
RECORD_DERIVED(MicroUnlimitedOfferElement, BaseUnlimitedOfferElement, _arrows)

}  // namespace Ombrel::Tuppet
