#pragma once

#include "kit/base/wiring/inject.h"
#include "ui/components/engine/hints/hint_params.h"

namespace Ombrel::Engine {
class IStockModel;
class SpriteAtlasManager;
class TimeConvertUtil;
}  // namespace Ombrel::Engine

namespace Ombrel::Kit {
class SceneObject;
class SignalBus;
}  // namespace Ombrel::Kit

namespace Ombrel::Tuppet {

class IItemProvider;
class UnitsPublicModel;
struct ItemPublicScheme;

/// What cells show and tell of an item or a unit. A cell holds one as a field.
class ItemDescriptions {
public:
    static constexpr auto MaterialHint = "DescriptionMaterialHint";
    static constexpr auto UnitHint = "DescriptionUnitHint";

    /// Null for what is no item.
    const ItemPublicScheme* FindItem(std::string_view id) const;
    int CountOnStock(std::string_view id) const;

    /// `type` is "items" or "units".
    SpriteRef IconOf(const std::string& id, std::string_view type) const;

    /// For a reward of several things: the chest of its template, or else a plain one.
    SpriteRef ChestOf(std::string_view rewardTemplate) const;

    /// An id that is no item counts as a unit without time or stock. Both throw `std::logic_error` for an unknown unit.
    DescriptionMaterialHintParam OfMaterial(const std::string& id, Vec2 spawnPosition) const;
    DescriptionUnitHintParam OfUnit(const std::string& id, Vec2 spawnPosition) const;

    /// Over its picture, to whoever holds that.
    void Explain(const std::string& id, const SceneObject& picture) const;

private:
    Inject<IItemProvider> _items;
    Inject<UnitsPublicModel> _units;
    Inject<IStockModel> _stock;
    Inject<SpriteAtlasManager> _atlases;
    Inject<TimeConvertUtil> _timeConvert;
    Inject<SignalBus> _signals;
};

}  // namespace Ombrel::Tuppet
