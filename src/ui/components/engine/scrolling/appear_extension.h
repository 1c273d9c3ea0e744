#pragma once

#include "ui/components/engine/scrolling/scroll_extension.h"

namespace Ombrel::Engine {

class IAppearableItem {
public:
    virtual void Appear() = 0;
    virtual void Disappear() = 0;

protected:
    ~IAppearableItem() = default;
};

/// How a card pops up from nothing, and shrinks to it. Neither is playing yet.
Tween PopUpCard(SceneObject& card);
Tween ShrinkCard(SceneObject& card);

/// Has the cards of a row appear or disappear one after another, from left to right.
class AppearExtension : public ScrollExtension {
public:
    /// Each replaces the sequence that is running.
    void Appear() { Run(&IAppearableItem::Appear, appearItemsDelay); }
    void Disappear() { Run(&IAppearableItem::Disappear, disappearItemsDelay); }

protected:
    void OnEnable() override;
    void OnStart() override;

private:
    using Deed = void (IAppearableItem::*)();

    void Run(Deed deed, float pause);
    Task<> RunAsync(Deed deed, float pause);

    bool appearOnStart = true;
    bool appearOnEnable = false;
    float appearItemsDelay = 0.05f;
    float disappearItemsDelay = 0.05f;

    RECORD_FRIEND(AppearExtension);
};
RECORD(AppearExtension, appearOnStart, appearOnEnable, appearItemsDelay, disappearItemsDelay)

}  // namespace Ombrel::Engine
