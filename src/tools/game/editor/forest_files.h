// The files of the props editor: the work as it stands, and what the game makes of it.
#pragma once

#include "kit/base/files.h"
#include "kit/base/records/value.h"

namespace Ombrel::Kit {
class SceneObject;
}

namespace Ombrel::Engine {
class TilemapGridService;
}

namespace Ombrel::Constructor {

using namespace Engine;

/// A template with all items below the root. Each is named by its place in the list.
Value::Map ForestTemplate(const SceneObject& root);

/// The same with the lists of a `PlacedForest`.
Value::Map ForestData(const SceneObject& root, const TilemapGridService& grid);

/// One item that consists of these props, around their middle.
Value::Map PresetTemplate(const std::vector<const SceneObject*>& props);

/// A line for each item, so that changes can be read.
std::string TemplateText(const Value::Map& view);

}  // namespace Ombrel::Constructor
