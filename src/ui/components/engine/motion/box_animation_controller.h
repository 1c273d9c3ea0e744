// Boxes of goods and the panels beside them, which pop in and out.
#pragma once

#include "kit/animation/state_animator.h"
#include "kit/scene/motion/tween.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Engine {

/// Moves a box of goods, whose chart has the flag "Load", the number "ItemsCount" and, where its owner uses them, the
/// flags "Close", "Fly" and "Jump". The box's clips report back by the operations at the end.
class BoxAnimationController : public Component {
public:
    /// Each may be empty.
    std::function<void()> OnHideAnimationComplete, OnCloseBox, OnLoadingComplete;
    std::function<void()> OnFlyingStart, OnFlyOpen, OnFlyComplete;

    /// Its place in its row.
    int Index() const { return index; }

    void Show() { ShowAtOnce(true); }
    void Hide() { ShowAtOnce(false); }
    /// The box takes no pointers while it pops.
    void ShowAnimated(float delay);
    void HideAnimated(float delay);

    void Loading(int count);
    void Close();
    void Fly() { animator->SetFlag("Fly", true); }
    void Jump() { animator->SetFlag("Jump", true); }

    void CloseBox();
    void LoadingComplete() { Report(OnLoadingComplete); }
    void FlyingStart() { Report(OnFlyingStart); }
    void FlyOpen() { Report(OnFlyOpen); }
    void FlyComplete() { Report(OnFlyComplete); }
    void JumpingStart() { animator->SetFlag("Jump", false); }

private:
    /// Takes a copy, since a listener may replace itself.
    static void Report(std::function<void()> listener) {
        if (listener) listener();
    }
    void ShowAtOnce(bool isShown);
    void EndLoading();

    Ref<StateAnimator> animator;
    Ref<SceneObject> content;
    int index = 0;
    bool _isClosing = false;
    Tween _pop;

    RECORD_FRIEND(BoxAnimationController);
};
RECORD(BoxAnimationController, animator, content, index)

/// A panel that takes pointers only while it stands at its full size.
class PanelAnimationController : public Component {
public:
    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }
    void SetShown(bool isShown);
    void ShowAnimated();
    void HideAnimated();

private:
    Ref<SceneObject> content;
    Tween _pop;

    RECORD_FRIEND(PanelAnimationController);
};
RECORD(PanelAnimationController, content)

}  // namespace Ombrel::Engine
