#pragma once

#include "kit/base/tasks/completion.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/ref.h"
#include "kit/scene/component.h"
#include "kit/scene/scene_object.h"

namespace Ombrel::Kit {
class Input;
}

namespace Ombrel::Engine {

/// The base of a view that stands for something which a phone shows over the game, such as the store's dialog. It is no
/// window: it waits in no queue, and nothing in the game can close it or cover it. Its template's root has a `Canvas`.
class SystemOverlay : public Component {
public:
    /// Null when there is no such template, or it has no `T`. Destroy the view's object to take it away.
    template <std::derived_from<SystemOverlay> T>
    static T* Show(std::string_view templateKey) {
        SceneObject* view = Instantiate(templateKey);
        T* overlay = view ? view->Get<T>() : nullptr;
        if (view && !overlay) view->Destroy();
        return overlay;
    }

protected:
    /// The windows below do not hear it.
    virtual void OnBackKey() = 0;

private:
    void OnCreate() final;
    static SceneObject* Instantiate(std::string_view templateKey);

    Inject<Input> _input;
};

/// One whose buttons all do the same: they take it away.
class SystemNotice : public SystemOverlay {
public:
    Completion<> Dismissed;

    void Dismiss();

private:
    void OnBackKey() override { Dismiss(); }
};

}  // namespace Ombrel::Engine
