#pragma once

#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Kit {
class SceneObject;
}

namespace Ombrel::Engine {

/// The view of one good with its count, as the engine knows it.
class IMaterialItemBehaviour {
public:
    virtual SceneObject& ViewObject() const = 0;
    virtual const std::string& MaterialId() const = 0;
    virtual int MaterialCount() const = 0;
    virtual void SetupMaterial(const std::string& id) = 0;
    virtual void SetupCount(int count) = 0;

protected:
    ~IMaterialItemBehaviour() = default;
};

/// What a list of such views hands to `ProvideViewData`.
inline void ProvideDataAction(IMaterialItemBehaviour& view, const ItemPair& item) {
    view.SetupMaterial(item.first);
    view.SetupCount(item.second);
}

}  // namespace Ombrel::Engine
