/*
 * Shows shelves of wares as a row of cards, and displays the ware that was dragged out last.
 * Choosing a tab leads to `ShowShelf`, which turns item keys into wares for the row; each card
 * reads its ware back as user data. `Initialize` has to run before `BeforeOpenHook`, because it
 * creates `_focus` and gives the tabs their callback.
 */
#include "tools/samples/lists/shop_sample.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/game/items/items_public_model.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/dragging/item_drag_helper.h"
#include "ui/components/engine/scrolling/drag_items_extension.h"

namespace Ombrel::Tuppet {
namespace {

// Needs an `Item` on the card's object, with a `Ware` as its data.
const ShopCardSample::Ware& WareOf(const ItemDragHelper& card) {
    return card.Object().Get<Item>()->UserData<ShopCardSample::Ware>();
}

class WhatIsInStock : public IDraggableInfoProvider {
    bool CheckIfDraggable(const ItemDragHelper& card) const override { return !WareOf(card).IsSoldOut; }
};

}  // namespace

COMPONENT(ShopCardSample)
COMPONENT(ShopSample)

void ShopCardSample::UpdateComponents() {
    const Ware& ware = UserData<Ware>();
    Object().SetName(ware.Id);
    _icon->SetSprite(ware.Icon);
    _icon->SetGrey(ware.IsSoldOut);
    _title->SetTextKey(ware.Title);
    // Comes last, so that listeners find the card already filled.
    ReceivedFromPool.Fire(*this);
}

void ShopCardSample::ClearItemData() {
    Item::ClearItemData();
    PutIntoPool.Fire(*this);
}

void ShopCardSample::SetFocus(bool value, bool withBump, bool /*isStayAnchorPosition*/) {
    // Completes the old motion rather than killing it, so the body isn't left half scaled or
    // shifted when the next one starts.
    _motion.Complete();
    _focus->SetActive(value);
    if (value && withBump) _motion = PunchScale(*_body, {0.12f, 0.12f}, 0.5f, 4).Play();
}

void ShopCardSample::HandleUnfocusedItem(float offset) {
    _motion.Complete();
    // Two loops make one trip: 0.15 out to the offset and 0.15 back.
    _motion = MoveXTo(*_body, offset, 0.15f).Loops(2, Looping::BackAndForth).Play();
}

void ShopSample::Initialize() {
    _focus.emplace(*_row);
    _tabs->Initialize([this](int shelf) { ShowShelf(shelf); });

    DragItemsExtension& dragging = *_row->Object().Get<DragItemsExtension>();
    dragging.SetDraggableInfoProvider(std::make_shared<WhatIsInStock>());
    Keep(dragging.OnItemDraggedOut.On([this, &dragging](const ItemDragHelper& card) {
        // The ware is read through the card, so it is used before the clones are destroyed.
        Take(WareOf(card));
        dragging.DestroyAllClones();
    }));
}

void ShopSample::BeforeOpenHook() {
    for (int shelf = 0; shelf < std::ssize(_shelves); ++shelf)
        _tabs->TryUpdateCounterOnTab(shelf, static_cast<int>(_shelves[shelf].size()));
    // Selected before `Highlight`, which is given the cards that the row holds at that moment.
    _tabs->SelectTab(0, true);
    _focus->Highlight(_recommended, _row->Object().FindAllInChildren<ShopCardSample>());
}

void ShopSample::ShowShelf(int shelf) {
    std::vector<ShopCardSample::Ware> wares;
    for (const std::string& id : _shelves[shelf]) {
        // A key that has no item gets no card.
        if (const ItemPublicScheme* item = _items->GetItem(id))
            wares.push_back({item->Title, id, _atlases->GetSprite(id, "items"), std::ranges::count(_soldOut, id) > 0});
    }
    _row->SetData(wares);
}

void ShopSample::Take(const ShopCardSample::Ware& ware) {
    _bought->SetSprite(ware.Icon);
    _caption->SetTextKey(ware.Title);
    // Starts from half size each time, so taking the same ware again still shows a motion.
    _bought->Object().SetLocalScale({0.5f, 0.5f});
    ScaleTo(_bought->Object(), {1, 1}, 0.3f).Eased(Ease::OutBack).Play();
}

}  // namespace Ombrel::Tuppet
