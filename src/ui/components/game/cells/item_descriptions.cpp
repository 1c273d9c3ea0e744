/*
 * Gathers titles, descriptions, icons, stock and times for an id from the injected models, and
 * packs them into hint parameters. An id is tried as an item first and as a unit only after that,
 * so callers need not know which it is. `Explain` goes the whole way and fires the hint signal
 * itself.
 */
#include "ui/components/game/cells/item_descriptions.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "balance/game/items/i_item_provider.h"
#include "balance/game/units/units_public_model.h"
#include "core/engine/time/time_convert_util.h"
#include "core/game/sprite_name_helper.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/scene/scene_object.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"

namespace Ombrel::Tuppet {

const ItemPublicScheme* ItemDescriptions::FindItem(std::string_view id) const { return _items->GetItems().Find(id); }

int ItemDescriptions::CountOnStock(std::string_view id) const { return _stock->TotalCount(id); }

// A unit's id given with the type "items" still gets its icon from "units". An id that is an item,
// or neither of the two, keeps the given type.
SpriteRef ItemDescriptions::IconOf(const std::string& id, std::string_view type) const {
    // Rewards name units among the items.
    const std::string_view atlas = !FindItem(id) && _units->ExistsUnit(id) ? "units" : type;
    return _atlases->GetSprite(SpriteNameHelper::GetIconName(id, atlas), atlas);
}

SpriteRef ItemDescriptions::ChestOf(std::string_view rewardTemplate) const {
    const SpriteRef own = _atlases->TryGetSprite(rewardTemplate, "items");
    // The template's own sprite is only tried for, because not having one is an ordinary case.
    return own ? own : _atlases->GetSprite("chest_bronze", "items");
}

DescriptionMaterialHintParam ItemDescriptions::OfMaterial(const std::string& id, Vec2 spawnPosition) const {
    if (const ItemPublicScheme* item = FindItem(id)) {
        // Nobody makes what takes no time, so its hint has no clock.
        const int seconds = item->Config.Time;
        // 90 seconds become a localized text; 0 or less becomes an empty one.
        const std::string time = seconds > 0 ? _timeConvert->SecondsToStringLocalized(seconds) : "";
        return {{}, id, spawnPosition, item->Title, item->Description, CountOnStock(id), time};
    }
    // Not an item, so it must be a unit: `OfUnit` throws if it is not. The stock count is then 0
    // and the time empty.
    const DescriptionUnitHintParam unit = OfUnit(id, spawnPosition);
    return {{}, id, spawnPosition, unit.TitleText, unit.DescriptionText, 0, {}};
}

DescriptionUnitHintParam ItemDescriptions::OfUnit(const std::string& id, Vec2 spawnPosition) const {
    const UnitPublicScheme* unit = _units->GetUnitPublicSchemeFromUnitId(id);
    if (!unit) throw std::logic_error("Shop data for unit '" + id + "' not found");
    return {{}, id, spawnPosition, unit->Title, unit->Description};
}

void ItemDescriptions::Explain(const std::string& id, const SceneObject& picture) const {
    // Half way across and at full height: the middle of the picture's upper edge. The picture
    // needs a `CanvasRect`.
    const Vec2 top = picture.Get<CanvasRect>()->WorldBounds().PointAt({0.5f, 1});
    _signals->Fire(HintCloudSignal{MaterialHint, OfMaterial(id, top), picture.Id()});
}

}  // namespace Ombrel::Tuppet
