#pragma once

#include "kit/scene/templates/copying.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {

template <class T>
class ISpawnStrategy {
public:
    virtual ~ISpawnStrategy() = default;

    virtual Ref<T> GetSpawned() = 0;
};

/// What is copied, and where the copies go.
struct SpawnSource {
    Ref<SceneObject> Source;
    Ref<SceneObject> Parent;
};
RECORD_KEYS(SpawnSource, (Source, "_sourceSpawn"), (Parent, "parentTransform"))

/// Makes components by copying an object that has one. As a field of a view:
///
///     "_rows": { "_sourceSpawn": "Row", "parentTransform": "List" }
template <class T>
class SpawnStrategyComponentInstantiate : public ISpawnStrategy<T> {
public:
    explicit SpawnStrategyComponentInstantiate(SpawnSource source = {}) : _source(std::move(source)) {}

    Ref<T> GetSpawned() override { return CopyOf(*_source.Source, *_source.Parent).template Get<T>(); }

    void ReadFrom(Reader& from) { Codec<SpawnSource>::Read(from, _source); }
    Value ToValue() const { return Kit::ToValue(_source); }

private:
    SpawnSource _source;
};

}  // namespace Ombrel::Engine
