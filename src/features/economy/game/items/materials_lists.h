// Rows of cells that are filled from a list of items. `Common/Cells/GoodsRow` and `RewardsRow` are their templates.
#pragma once

#include "kit/scene/motion/tween.h"
#include "ui/components/game/cells/material_item_behaviour.h"

namespace Ombrel::Engine {
class IBaseItemProvider;
class IStockModel;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Makes cells as it needs them, and hides those that are left over. A row of a subclass of `MaterialItemBehaviour`
/// derives from this and reads its cells by `Cell<T>`.
class MaterialsListSetupBehaviour : public Component {
public:
    /// With `showAvailableCount` a cell says "have/need"; with `hideCollectables` a museum piece is a mere sign.
    void SetupItems(const ItemPairs& pairs, bool showAvailableCount, bool hideCollectables);
    /// A short hop. The row comes to rest on its anchor, so give it a parent that holds its place.
    void PlayBumpAnimation();
    /// Shows the coins as raised by a booster.
    void TrailPassBoosterTextSetup();

    /// The hidden ones too.
    int CellCount() const { return static_cast<int>(_items.size()); }
    template <std::derived_from<MaterialItemBehaviour> T = MaterialItemBehaviour>
    T& Cell(int index) const {
        return dynamic_cast<T&>(*_items.at(index));
    }

private:
    /// Switched off; each cell is a copy of it.
    Ref<MaterialItemBehaviour> _itemPrefab;
    Ref<SceneObject> _itemsParent;
    /// A row that is too long for its place is drawn smaller.
    bool _shrinks = false;

    std::vector<Ref<MaterialItemBehaviour>> _items;
    Tween _bumpAnimation;
    Inject<IStockModel> _stock;
    Inject<IBaseItemProvider> _catalogue;

    RECORD_FRIEND(MaterialsListSetupBehaviour);
};
RECORD(MaterialsListSetupBehaviour, _itemPrefab, _itemsParent, _shrinks)

/// What an order asks for. A tap on a cell offers to find the good's maker.
class ProductsListsSetupBehaviour : public MaterialsListSetupBehaviour {
public:
    void SetupOrderItems(const ItemPairs& pairs);

private:
    Ref<SceneObject> hintsParent;
    bool _bump = true;

    RECORD_FRIEND(ProductsListsSetupBehaviour);
};
RECORD_DERIVED(ProductsListsSetupBehaviour, MaterialsListSetupBehaviour, hintsParent, _bump)

class RewardsListSetupBehaviour : public MaterialsListSetupBehaviour {
public:
    void SetupRewardItems(const ItemPairs& pairs) { SetupItems(pairs, false, true); }
    /// Where that reward's flight begins; at the first cell when there is no such one.
    Vec2 GetRewardIconPosition(int index) const;
};
RECORD_DERIVED(RewardsListSetupBehaviour, MaterialsListSetupBehaviour)

}  // namespace Ombrel::Tuppet
