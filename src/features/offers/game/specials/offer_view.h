// A card of a special offer, and what it shows of the goods.
#pragma once

#include "balance/engine/offers/action_offer_public_scheme.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/canvas/opacity_group.h"
#include "state/engine/offers/action_offers_private_model.h"
#include "ui/components/game/cells/material_item_behaviour.h"

namespace Ombrel::Kit {
class ViewTemplates;
}

namespace Ombrel::Engine {
class BaseViewContentButton;
class BindLocale;
class OfferRewards;
class PurchaseButtonComponent;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class UnitService;

/// One kind of goods in a look. A tap explains it.
class ActionItemSlot : public MaterialItemBehaviour {
public:
    /// `itemType` is "units" or "items".
    void Init(const std::string& itemId, int amount, const ActionOfferPublicScheme& offer, std::string_view itemType);
    void FadeIn();

private:
    Ref<OpacityGroup> _group;

    RECORD_FRIEND(ActionItemSlot);
};
RECORD_DERIVED(ActionItemSlot, MaterialItemBehaviour, _group)

/// How the goods of one offer are laid out: a template in `Actions/`, with a slot for each kind.
class ActionLookController : public Component {
public:
    void Init(const ActionOfferPublicScheme& offer);
    /// For the first goods on a card. Any others just take the place of those before.
    void FadeIn();
    /// What its slots take up around its middle.
    Vec2 TargetSize() const;

private:
    std::vector<Ref<ActionItemSlot>> _slots;
    Inject<OfferRewards> _rewards;
    Inject<UnitService> _units;

    RECORD_FRIEND(ActionLookController);
};
RECORD(ActionLookController, _slots)

/// One thing that a special offer sells, with its one way to pay.
class OfferView : public Component {
public:
    using BuyCallback = std::function<void(const ActionOfferPublicScheme& offer)>;

    struct Params {
        const ActionOfferPublicScheme* Offer = nullptr;
        BuyCallback BuyButtonCallback;
        BuyCallback BuyForHardButtonCallback;
    };

    void Init(const Params& params);

private:
    void Setup(const Params& params, int left);
    void ShowLook(const ActionOfferPublicScheme& offer);
    void ShowAs(bool isSold);

    Ref<SceneObject> _soldImage;
    Ref<SceneObject> _lookContainer;
    Ref<SceneObject> _discountBadge;
    Ref<BindLocale> _discountText;
    Ref<BindLocale> _availableText;
    Ref<PurchaseButtonComponent> _purchaseButton;
    Ref<BaseViewContentButton> _bucksButton;

    Inject<ActionOffersPrivateModel> _records;
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(OfferView);
};
RECORD(OfferView, _soldImage, _lookContainer, _discountBadge, _discountText, _availableText, _purchaseButton,
       _bucksButton)

}  // namespace Ombrel::Tuppet
