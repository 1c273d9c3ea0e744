#pragma once

#include "assets/engine/pools/i_poolable_view.h"
#include "kit/canvas/canvas_rect.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"
#include "ui/components/engine/hints/hint_params.h"

namespace Ombrel::Engine {

class HintCloudsPool;

/// The root of a hint cloud's template, which starts from `Common/HintCloud`. The view is in use from `Initialize`
/// until it has shrunk away or is switched off; then it goes back to its pool. New hints derive from `TypedHintView`.
class BaseHintView : public Component, public IPoolableView {
public:
    /// Throws `std::logic_error` for a record that is not this view's.
    virtual void Initialize(HintCloudsPool& pool, const HintParam& param, int targetId);

    /// Pops up. `onShown` is called at full size, and never when the hint is hidden before. Unless it is the
    /// tutorial's, it hides by itself when the object that it explains is switched off.
    virtual void Show(std::function<void()> onShown = {});
    void Hide();

    /// From the end of the popping up until it is back in the pool.
    bool IsShown() const { return _isShown; }
    bool IsTutorialHint() const { return _isTutorialHint; }
    /// Whether it explains something in a window, with which it closes.
    bool IsInWindow() const;
    int GetInstanceTargetID() const { return _targetId; }

    /// The name under which it was asked for, so one class may serve several templates.
    std::string Id() const override { return Object().Name(); }
    int Index() const override { return Object().Id(); }
    void Release() override {}

protected:
    void OnDisable() override { ReturnToPool(); }

    /// The part that grows and shrinks.
    SceneObject& Container() const { return *_container; }

private:
    void KeepOnScreen();
    Task<> HideWithAsync(Ref<SceneObject> target);
    void ReturnToPool();

    Ref<SceneObject> _container;
    // With these two, the body keeps to the screen: it moves aside, or below its point.
    Ref<CanvasRect> _body;
    Ref<CanvasRect> _tail;
    bool _hangsBelow = false;  // wherever there is room; otherwise only where there is none above

    HintCloudsPool* _pool = nullptr;
    Tween _animation;
    int _targetId = 0;
    bool _isShown = false;
    bool _isTutorialHint = false;

    RECORD_FRIEND(BaseHintView);
};
RECORD(BaseHintView, (_container, "container"), _body, _tail, _hangsBelow)

/// A hint view that stands at the `SpawnPosition` of its record.
template <class Param>
class TypedHintView : public BaseHintView {
public:
    void Initialize(HintCloudsPool& pool, const HintParam& param, int targetId) override {
        BaseHintView::Initialize(pool, param, targetId);
        Object().SetWorldPosition(param.As<Param>().SpawnPosition);
        Fill(param.As<Param>());
    }

protected:
    virtual void Fill(const Param& param) = 0;
};

}  // namespace Ombrel::Engine
