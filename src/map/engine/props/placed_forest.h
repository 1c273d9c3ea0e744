#pragma once

#include "map/engine/props/props_data_container.h"

namespace Ombrel::Engine {

/// What the map editor has placed in a location. It adds its lists to the container on the object above.
class PlacedForest : public PropsDataContainer {
protected:
    void OnCreate() override;
};
RECORD_DERIVED(PlacedForest, PropsDataContainer)

}  // namespace Ombrel::Engine
