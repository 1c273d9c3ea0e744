// The windows that offer items which the player lacks. The game's subclasses fill them.
#pragma once

#include "core/engine/utility/item_pairs.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {

struct BuyItemDialogParams : BaseWindowParams {
    static constexpr auto WindowName = "BuyItemDialog";
    static constexpr auto BuyNotEnoughItemsWindow = "BuyNotEnoughItemsWindow";
    static constexpr auto UpgradeStockWindow = "UpgradeStockWindow";

    BuyItemDialogParams() { WindowBehaviourType = TypeOf<PopUpWindowBehaviour>(); }

    std::string TitleKey;
    std::string ButtonMainLableKey;
    /// The id of a ticket that can pay instead. It is offered while the warehouse holds one.
    std::string TicketKey;
    bool ShowTotalPrice = true;
    /// The dialog closes, and sells nothing, as soon as the action cannot be done any more. May be empty.
    std::function<bool()> IsPossible;
    /// All that is required is in the warehouse, and the action takes it.
    std::function<void()> OnButtonClick;
    /// The action takes the ticket, and no items.
    std::function<void()> OnTicketClick;
    /// The player asks where to get an item.
    std::function<void(const std::string& itemId)> OnSearchButtonClick;
    ItemPairs RequiredMaterials;
    bool CloseButtonActive = true;
    /// The action goes on without a further press as soon as nothing is missing.
    bool SpendOnByAll = true;
};
RECORD_DERIVED(BuyItemDialogParams, BaseWindowParams, TitleKey, ButtonMainLableKey, TicketKey, ShowTotalPrice,
               RequiredMaterials, CloseButtonActive, SpendOnByAll)

/// Lists the items that an action lacks, and offers to buy them.
class BaseBuyItemDialogController : public TypedWindowController<BuyItemDialogParams> {
public:
    /// Light, so that a window such as the level-up may push it aside.
    float WeightDisplace() const override { return 0.9f; }
};

struct BuyItemPackWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "BuyItemPackWindow";

    std::string ItemId;
};
RECORD_DERIVED(BuyItemPackWindowParams, BaseWindowParams, ItemId)

/// Offers packs of one item.
class BaseBuyItemPackWindowController : public TypedWindowController<BuyItemPackWindowParams> {
protected:
    Ref<BindLocale> title;
    Ref<BindLocale> description;
    Ref<SceneObject> content;

    RECORD_FRIEND(BaseBuyItemPackWindowController);
};
RECORD_DERIVED(BaseBuyItemPackWindowController, BaseWindowController, title, description, content)

}  // namespace Ombrel::Engine
