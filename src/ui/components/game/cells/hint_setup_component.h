#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/canvas/controls/button.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Tuppet {

/// Makes a button open a hint of a few texts.
class HintSetupComponent : public Component {
public:
    void Setup(std::vector<std::string> textsKeys) { _textsKeys = std::move(textsKeys); }

protected:
    void OnStart() override;

private:
    void OnClick() const;

    std::vector<std::string> _textsKeys;
    Ref<Button> _clickColliderButton;
    Ref<SceneObject> _pointForHint;
    bool isFlipByY = false;  // the hint hangs below the point
    std::string flipYkey = "_y";
    Inject<SignalBus> _signals;

    RECORD_FRIEND(HintSetupComponent);
};
RECORD(HintSetupComponent, _textsKeys, _clickColliderButton, _pointForHint, isFlipByY, flipYkey)

}  // namespace Ombrel::Tuppet
