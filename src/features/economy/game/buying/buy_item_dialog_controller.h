#pragma once

#include "economy/engine/buying/base_buy_item_windows.h"
#include "economy/game/stock/stock_service.h"
#include "features/economy/game/buying/buy_item_dialog_element.h"
#include "ui/components/game/cells/item_descriptions.h"

namespace Ombrel::Kit {
class ViewTemplates;
}

namespace Ombrel::Tuppet {

class IFindUnitService;
class StockManager;

/// Lists what an action needs, sells what is missing, singly or all at once, and then lets the action go on. That
/// happens by itself as soon as nothing is missing. Open it with `BuyItemDialogParams`.
class BuyItemDialogController : public BaseBuyItemDialogController {
public:
    static constexpr auto WindowName = BuyItemDialogParams::WindowName;

    /// The action has gone on in this opening.
    bool BuyWasCompleted = false;

    bool HasRequiredItems() const { return _stock->HasItems(_required); }

protected:
    void Initialize() override;
    void BeforeOpenHook() override;
    void AfterOpenHook() override;
    void AfterCloseHook() override;

    /// What the main button buys.
    virtual ItemPairs ItemsToBuy() const;
    virtual void OnButtonClick();
    virtual void SetupPriceButtonView();
    virtual bool CompletesByItself() { return CustomParams().SpendOnByAll; }

    /// The main button in its second look, in which it costs nothing. `count` may be empty.
    void ShowGoOnButton(std::string labelKey, std::string count = {}, SpriteRef icon = {});
    /// Whether the action can still be done.
    bool IsPossible();
    /// Lets the action go on, and closes.
    void Finish() { Finish(CustomParams().OnButtonClick); }

    /// An id that the request names twice is here once, with the sum.
    ItemPairs _required;
    Ref<BindLocale> _title;
    Inject<StockService> _stock;
    Inject<StockManager> _manager;
    Inject<ITill> _till;
    Inject<IItemProvider> _items;
    Inject<SpriteAtlasManager> _atlases;

private:
    void MakeRows();
    BuyItemDialogElement::SearchAction SearchAction();
    void UpdateContent();
    Task<> FollowStockAsync();
    Task<> CloseWhenPointlessAsync();
    void CompleteIfAllAreInStock();
    BuyItemDialogElement::Params ToElementParams(const std::string& id, int need);
    void BuyMaterialByHard(const std::string& id, int count);
    void ShowMaterialHint(const std::string& id, Vec2 position);
    void OfferTicket();
    void OnTicketClick();
    void Finish(std::function<void()> action);

    Ref<SceneObject> _titleHolder;
    Ref<SceneObject> _rowsParent;
    std::string _rowTemplate;
    int _rowsThatFit = 4;
    Ref<CanvasRect> _frame;  // widens for more rows, up to the screen's width; then they are drawn smaller
    std::optional<float> _usualWidth;
    Ref<BaseViewContentButton> _payButton;
    Ref<BaseViewContentButton> _goOnButton;
    Ref<Button> _ticketButton;
    Ref<Label> _ticketText;

    std::vector<Ref<BuyItemDialogElement>> _rows;
    bool _isStale = false;  // the stock has changed since the rows were filled
    ItemDescriptions _descriptions;
    Inject<ViewTemplates> _templates;
    Inject<IFindUnitService> _finder;

    RECORD_FRIEND(BuyItemDialogController);
};
RECORD_DERIVED(BuyItemDialogController, BaseWindowController, _title, _titleHolder, _rowsParent, _rowTemplate,
               _rowsThatFit, _frame, _payButton, _goOnButton, _ticketButton, _ticketText)

}  // namespace Ombrel::Tuppet
