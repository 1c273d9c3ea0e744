// Small parts that the HUD and windows share.
#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/image.h"
#include "kit/scene/templates/view_links.h"
#include "kit/scene/world/camera.h"
#include "ui/components/engine/layout/rich_text_curving_tool.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Tuppet {

/// Turns an image from one of two pictures to the other.
class BaseSpriteSwitcherComponent : public Component {
public:
    void Initialize() { Show(false); }
    void Switch() { Show(!_switched); }

private:
    void Show(bool isSwitched);

    Ref<Image> _targetImage;
    SpriteRef _defaultSprite;
    SpriteRef _switchedSprite;
    bool _switched = false;

    RECORD_FRIEND(BaseSpriteSwitcherComponent);
};
RECORD_KEYS(BaseSpriteSwitcherComponent, (_targetImage, "targetImage"), (_defaultSprite, "defaultSprite"),
            (_switchedSprite, "switchedSprite"))

/// Switches whenever the buildings are hidden or shown.
class SpriteSwitcherComponent : public BaseSpriteSwitcherComponent {
    void OnEnable() override;

    Inject<SignalBus> _signals;
};
RECORD_DERIVED(SpriteSwitcherComponent, BaseSpriteSwitcherComponent)

/// Shows what a camera sees, in a texture of the size of its own rectangle, which lasts while it is shown.
class View3D : public Component {
public:
    /// The last picture stays.
    void Pause() { _targetCamera->SetEnabled(false); }
    void Resume() { _targetCamera->SetEnabled(IsRunning()); }

private:
    void OnEnable() override;
    void OnDisable() override;

    Ref<Camera> _targetCamera;  // disabled in the template
    Ref<Image> _rawImage;       // on a child

    RECORD_FRIEND(View3D);
};
RECORD(View3D, _targetCamera, _rawImage)

/// Bends a text once more after it was shown, when its layout is final.
class CurveRichTextRebuilder : public Component {
    void OnEnable() override { Routines().Start(RebuildLater()); }
    Task<> RebuildLater();

    Ref<RichTextCurvingTool> _curvingTool;

    RECORD_FRIEND(CurveRichTextRebuilder);
};
RECORD_KEYS(CurveRichTextRebuilder, (_curvingTool, "curvingTool"))

}  // namespace Ombrel::Tuppet
