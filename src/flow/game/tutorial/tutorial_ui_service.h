/*
 * Declares one service for four interfaces, because the container, the focus, the replicator and
 * the blocker share a layer and depend on each other's order in it. The references stay empty
 * until Initialize has filled them.
 */
#pragma once

#include "flow/engine/tutorial/tutorial_ui_services.h"
#include "kit/base/wiring/inject.h"

namespace Ombrel::Kit {
class Input;
class SignalBus;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {
class TutorialFocus;
class TutorialUIReplicator;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Builds and owns the tutorial's layer.
class TutorialUIService : public ITutorialUIService,
                          public ICentralClickBlokerService,
                          public ITutorialFocusService,
                          public ITutorialUIReplicatorService {
public:
    // Has no null check: valid only once Initialize has run.
    SceneObject& Container() const override { return *_tutorialContainer; }
    // The game's own canvas as it was given to Initialize, not a part of the tutorial's layer.
    CanvasRect& GuiRect() const override { return *_guiContainer; }
    void Initialize(SceneObject& parent, SceneObject& canvas) override;
    void NextCommand() override;
    void Release() override;

    void ToggleBlocker(bool value) override;
    bool IsBlocking() const override;

    void Focus(std::shared_ptr<ITutorialFocusParams> params, bool update) override;
    void Disable() override;
    void ToggleFocusButtonInteraction(bool value) override;
    void PlayAnim() override;
    void SetIntensity(int value) override;

    void Replicate(TutorialReplicatorParams params) override;
    void DisableReplicator() override;

private:
    SceneObject& AddOverlay(std::string name);
    void Lighten();
    void EndPresses();

    Inject<Input> _input;
    Inject<SignalBus> _signals;
    Ref<SceneObject> _tutorialContainer;
    Ref<CanvasRect> _guiContainer;
    // This and the next two are children of the container; Release destroys them one by one.
    Ref<TutorialFocus> _focus;
    Ref<TutorialUIReplicator> _replicator;
    Ref<SceneObject> _clickBloker;
};

}  // namespace Ombrel::Tuppet
