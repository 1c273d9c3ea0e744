// The store's window: shelves of offers, eight to a page.
#pragma once

#include "buildings/game/store/commerce_unit_behaviour.h"
#include "features/trade/game/store/base_store_window_controller.h"
#include "features/trade/game/store/shopping_center_cell.h"
#include "ui/components/engine/paging/horizontal_scroll_with_dots.h"

namespace Ombrel::Tuppet {

class ITrailPassEventObserver;

class ShoppingCenterPage : public Component, public IHorisontalScrollWithDotsElement {
public:
    static constexpr int CellCount = 8;

    ShoppingCenterCell& Cell(int place) const { return *_list.at(place); }
    SceneObject& PageObject() const override { return Object(); }
    void Reinitilize() override {}

private:
    std::vector<Ref<ShoppingCenterCell>> _list;

    RECORD_FRIEND(ShoppingCenterPage);
};
RECORD(ShoppingCenterPage, _list)

/// While the player has a ticket, that pays for whatever is not for an advert. In a tutorial the first purchase costs
/// one coin and no ticket, whatever it is, and nothing but buying can be done.
class ShoppingCenterWindowController : public BaseStoreWindowController {
public:
    ShoppingCenterWindowController() : BaseStoreWindowController(ShoppingCenterWindowParams::WindowName) {}

private:
    void Initialize() override { _horisontalScrollWithDots->Initialize(); }
    void ShowStore() override;
    void OnOfferSold(int index) override;
    void OnOffersRenewed() override { UpdateContent(true); }

    void StartSelling();
    /// With the slot that is for sale.
    int CellCount();
    /// Adds the pages that are missing.
    void CreatePage();
    ShoppingCenterCell& CellAt(int index) const;
    /// All cells but the one that is left out.
    void UpdateContent(bool isAnimated, int leftOut = -1);
    ShoppingCellParams ViewOf(int index);
    ItemPair GetOfferPrice(const CommerceOfferScheme& offer) const;

    void OnBuyOfferHandler(int index, bool isUseTicket);
    void OnBuyNewSlotHandler();

    Ref<SceneObject> _snapPageToInstantiate;
    Ref<HorizontalScrollWithDots> _horisontalScrollWithDots;

    std::vector<Ref<ShoppingCenterPage>> _snapPageList;
    /// As the cells were last drawn.
    bool _showsTickets = false;
    bool _isForOneCoin = false;
    Inject<ITrailPassEventObserver> _trailPass;

    RECORD_FRIEND(ShoppingCenterWindowController);
};
RECORD_DERIVED(ShoppingCenterWindowController, BaseStoreWindowController, _snapPageToInstantiate,
               _horisontalScrollWithDots)

}  // namespace Ombrel::Tuppet
