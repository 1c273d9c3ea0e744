/*
 * Turns the props below a root into templates: the plain list of items, the same list with the
 * game's lookup lists, or a preset made of single sprites. `ForestData` sends each item through
 * the two serializers and then refers to items by name, so its names must match those that
 * `ForestTemplate` gives. `TemplateText` makes the result into text.
 */
#include "tools/game/editor/forest_files.h"

#include "kit/base/records/json.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "tools/game/editor/forest_data_builders.h"
#include "tools/game/editor/managable_props.h"

namespace Ombrel::Constructor {
namespace {

std::string NameOf(std::size_t index) { return "Item" + std::to_string(index + 1); }

/// To hundredths, which is less than a pixel.
Value Short(float number) { return std::round(static_cast<double>(number) * 100) / 100; }

// The object must carry a `BaseEditorPropsController`, which `ItemsBelow` ensures. Scale and
// mirroring are written only where they differ from 1 and unmirrored.
Value::Map ItemOf(const SceneObject& object, Vec2 position, std::string name) {
    const auto* item = object.Get<BaseEditorPropsController>();
    Value::Map entry{{"name", std::move(name)},
                     {"use", item->TemplatePath()},
                     {"at", Value::List{Short(position.X), Short(position.Y)}}};
    if (item->GetScale() != 1) entry.Set("scale", Short(item->GetScale()));
    if (item->IsMirrored()) entry.Set("BaseEditorPropsController", Value::Map{{"_isMirrored", true}});
    return entry;
}

std::vector<SceneObject*> ItemsBelow(const SceneObject& root) {
    std::vector<SceneObject*> items;
    for (SceneObject* child : root.Children())
        if (child->Get<BaseEditorPropsController>()) items.push_back(child);
    return items;
}

/// Its whole footprint, in the fine cells on which animals walk.
void Block(AnimalWaypointsSerializer& waypoints, const TilemapGridService& grid, const PropsCollider& prop) {
    // The nearest corner gives the first cell, the right corner the extent in X and the left one
    // that in Y. Both ends count: from X 10 to X 12 is 12 - 10 + 1 = 3 cells.
    const auto [nearest, right, left] = prop.GetColliderCorners();
    const Vec2Int first = grid.WorldToCell(nearest * 2);
    waypoints.BlockTilemap(first,
                           {grid.WorldToCell(right * 2).X - first.X + 1, grid.WorldToCell(left * 2).Y - first.Y + 1});
}

}  // namespace

Value::Map ForestTemplate(const SceneObject& root) {
    Value::List items;
    for (const SceneObject* item : ItemsBelow(root))
        items.push_back(ItemOf(*item, item->LocalPosition(), NameOf(items.size())));
    return {{"children", std::move(items)}};
}

Value::Map ForestData(const SceneObject& root, const TilemapGridService& grid) {
    PropsDataContainer data;
    PropsDataSerializer props(grid, data);
    AnimalWaypointsSerializer waypoints(grid, data.AnimalWaypointsData);
    const std::vector<SceneObject*> items = ItemsBelow(root);
    std::map<const SceneObject*, std::string> names;
    for (SceneObject* item : items) {
        // The right side is evaluated before the left inserts the key, so the first item becomes
        // `Item1`, just as in `ForestTemplate`.
        names[item] = NameOf(names.size());
        // Animals go into no zone and block no cells.
        if (item->Get<EditorAnimalController>()) {
            props.AddAnimal(*item);
            continue;
        }
        props.AddPropsToZonesDictionary(*item);
        // An item can hold several footprints, and each blocks its own cells. This must precede
        // `waypoints.Serialize()`, which empties the cells.
        for (const PropsCollider* prop : item->FindAllInChildren<PropsCollider>()) Block(waypoints, grid, *prop);
    }
    props.Serialize();
    // Without animals nobody walks there, and the list is long.
    if (!data.AnimalBehaviours.empty()) waypoints.Serialize();

    const auto namesOf = [&](const std::vector<Ref<SceneObject>>& objects) {
        Value::List list;
        for (const Ref<SceneObject>& object : objects) list.push_back(names.at(object.Get()));
        return list;
    };
    Value::List zones;
    for (const auto& [zone, objects] : data.PropsData)
        zones.push_back(Value::Map{{"ZoneCell", zone.ToValue()}, {"Props", namesOf(objects)}});
    Value::Map view{{"PlacedForest", Value::Map{{"PropsData", std::move(zones)},
                                                {"AnimalWaypointsData", ToValue(data.AnimalWaypointsData)},
                                                {"AnimalBehaviours", namesOf(data.AnimalBehaviours)}}}};
    // The lists above hold names only, and these children are what they name. Both come from
    // `ItemsBelow` in the same order.
    view.Set("children", ForestTemplate(root).At("children"));
    return view;
}

Value::Map PresetTemplate(const std::vector<const SceneObject*>& props) {
    Vec2 middle;
    // Props at X 2 and 6 have their middle at 4 and become parts at -2 and 2. These are local
    // positions, so the props need a common parent. An empty list never reaches the division.
    for (const SceneObject* prop : props) middle += prop->LocalPosition() / static_cast<float>(props.size());
    Value::List parts;
    for (const SceneObject* prop : props) {
        // Each prop needs a `SpriteView` with a sprite on the object itself, as both are read
        // here.
        const auto* view = prop->Get<SpriteView>();
        const Vec2 place = prop->LocalPosition() - middle;
        Value::Map part{{"name", NameOf(parts.size())},
                        {"use", "Forest/Part"},
                        {"sprite", view->GetSprite()->Key},
                        {"at", Value::List{Short(place.X), Short(place.Y)}}};
        if (prop->LocalScale().X != 1) part.Set("scale", Short(prop->LocalScale().X));
        if (view->IsMirrored()) part.Set("SpriteView", Value::Map{{"_isMirrored", true}});
        parts.push_back(std::move(part));
    }
    return {{"EditorPresetController", Value::Map()}, {"children", std::move(parts)}};
}

std::string TemplateText(const Value::Map& view) {
    std::string text = "{";
    for (const auto& [key, value] : view) {
        // Before the first key the text is just the opening brace, so a size of 1 means that no
        // comma is due.
        if (text.size() > 1) text += ",\n ";
        text += " " + ToJson(Value(key)) + ": ";
        if (key != "children") {
            text += ToJson(value);
            continue;
        }
        // `children` must be a list. An empty one becomes `[ ]`.
        text += "[";
        for (std::size_t index = 0; index < value.AsList().size(); ++index)
            text += (index ? ",\n    " : "\n    ") + ToJson(value.AsList()[index]);
        text += " ]";
    }
    return text + " }\n";
}

}  // namespace Ombrel::Constructor
