#pragma once

#include "kit/base/records/record.h"
#include "kit/scene/scene_object.h"
#include "kit/scene/templates/copying.h"

namespace Ombrel::Engine {

/// A component that shows an effect once and says when it is over.
class IPlayableWithCompletionCallback {
public:
    virtual ~IPlayableWithCompletionCallback() = default;

    virtual void Play(std::function<void()> completeCallback) = 0;
};

/// The sizes of an effect pool, which its template may set: `RECORD_DERIVED(MyPool, EffectPoolComponent, ...)`.
class EffectPoolComponent : public Component {
protected:
    int startPoolCapacity = 20;
    int startPoolCount = 5;

    RECORD_FRIEND(EffectPoolComponent);
};
RECORD(EffectPoolComponent, startPoolCapacity, startPoolCount)

/// Keeps copies of one effect as its children. An effect comes back by itself when it has played.
template <std::derived_from<IPlayableWithCompletionCallback> T>
class BasePlayableWithCompletionPool : public EffectPoolComponent {
public:
    /// An idle effect, to hand to `PlayFx`. Only once the pool has started.
    T& GetFx() {
        std::erase_if(_pool, std::logical_not());
        if (_pool.empty()) CreateFx();
        T& fx = *_pool.back();
        _pool.pop_back();
        return fx;
    }

    /// `position` is in the pool's own space.
    virtual void PlayFx(T& fx, Vec2 position) {
        fx.Object().SetLocalPosition(position);
        PlayFx(fx);
    }

    virtual void PlayFx(T& fx) {
        fx.Object().SetActive(true);
        fx.Play([pool = Ref(this), played = Ref(&fx)] {
            if (pool && played) pool->ReleaseFx(*played);
        });
    }

protected:
    void OnStart() override {
        InitializeFxReference();
        _pool.reserve(std::max(startPoolCapacity, 0));
        for (int made = 0; made < startPoolCount; ++made) CreateFx();
    }

    /// Sets `fxRef`.
    virtual void InitializeFxReference() = 0;

    /// The effect that is copied.
    Ref<T> fxRef;

private:
    void CreateFx() { _pool.push_back(CopyOf(fxRef->Object(), Object(), false).template Get<T>()); }

    void ReleaseFx(T& fx) {
        fx.Object().SetActive(false);
        _pool.push_back(fx);
    }

    std::vector<Ref<T>> _pool;
};

}  // namespace Ombrel::Engine
