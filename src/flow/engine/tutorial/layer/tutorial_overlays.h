// The two shades of the tutorial's layer. Steps use them through tutorial_ui_services.h.
#pragma once

#include "flow/engine/tutorial/layer/tutorial_focus_params.h"
#include "flow/engine/tutorial/tutorial_ui_services.h"
#include "kit/base/wiring/inject.h"
#include "kit/canvas/pointer/gesture.h"
#include "kit/canvas/widget.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Engine {

class ISoundAdapter;

/// Darkens the whole screen but for a hole with a soft edge, which closes in on its target like a spotlight.
class TutorialFocus : public Widget, public IPressable {
public:
    bool IsShown() const { return _isShown; }

    /// How dark the shade is now, from 0 to 1.
    float Darkness() const { return _intensity; }

    /// The button in the hole, while a touch on it would do something. Else null.
    SceneObject* UsableHole() const;

    void Focus(std::shared_ptr<ITutorialFocusParams> params, bool update);
    void Disable();
    void ToggleButtonInteraction(bool value);
    void SetIntensity(float value);
    void PlayAnim();

protected:
    void OnCreate() override;

private:
    void OnLateUpdate() override;
    void Draw(Painter& painter, const Branch& branch) override;
    bool StopsPointer(Vec2 point) const override { return _isShown && (_takesTouches || !_hole.Contains(point)); }
    void OnTap(const Gesture& gesture) override;

    void OnHoleTouched(std::function<void()> TutorialFocusActions::* action);
    void Apply();
    float PixelsPerUnit() const;

    Inject<ISoundAdapter> _soundAdapter;
    std::shared_ptr<ITutorialFocusParams> _params;
    Ref<SceneObject> _button;
    bool _updatePosition = false;
    bool _isShown = false;
    bool _takesTouches = true;

    // What is drawn. The hole is in screen pixels, the falloff in canvas units.
    Rect _hole;
    Vec2 _screen;
    float _intensity = 0;
    float _falloff = 0;
    Tween _animation;
};

/// Darkens the whole screen and shows copies of some elements above that. They change and move with their originals,
/// and keep the last look of one that has gone.
class TutorialUIReplicator : public Component {
public:
    bool IsShown() const { return Object().IsActive(); }

    /// The button on the first copy, while a tap on it would do something. Else null.
    SceneObject* UsableButton() const;

    void Replicate(TutorialReplicatorParams params);
    void Disable();

private:
    void OnLateUpdate() override { RenewCopies(); }
    void RenewCopies();
    void OnClick();

    TutorialReplicatorParams _params;
    std::vector<Ref<SceneObject>> _replics;
    Ref<SceneObject> _button;
};

}  // namespace Ombrel::Engine
