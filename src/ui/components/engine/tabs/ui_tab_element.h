#pragma once

#include "kit/base/records/record.h"
#include "kit/scene/component.h"

namespace Ombrel::Kit {
class Button;
}

namespace Ombrel::Engine {

/// One tab of a `UiTabController`. A subclass decides how the chosen tab differs from the others.
class BaseUiTabElement : public Component {
public:
    /// With the tab's key.
    Event<int> OnClick;

    int Key() const { return _key; }
    void SetKey(int key) { _key = key; }

    virtual void Activate() = 0;
    virtual void Deactivate() = 0;

protected:
    void OnCreate() override;

    Ref<Button> button;

private:
    int _key = 0;

    RECORD_FRIEND(BaseUiTabElement);
};
RECORD(BaseUiTabElement, _key, button)

/// A tab with one object for each of its two looks.
class UiTabElement : public BaseUiTabElement {
public:
    void Activate() override { Show(true); }
    void Deactivate() override { Show(false); }

private:
    void Show(bool isChosen);

    Ref<SceneObject> activeView;
    Ref<SceneObject> notActiveView;

    RECORD_FRIEND(UiTabElement);
};
RECORD_DERIVED(UiTabElement, BaseUiTabElement, activeView, notActiveView)

}  // namespace Ombrel::Engine
