/*
 * Fires a signal for a hint with the stored texts when the button is clicked, placed where the
 * point is at that moment.
 */
#include "ui/components/game/cells/hint_setup_component.h"

#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"

namespace Ombrel::Tuppet {

COMPONENT(HintSetupComponent)

void HintSetupComponent::OnStart() {
    _clickColliderButton->SetOnlyListener([this] { OnClick(); });
}

void HintSetupComponent::OnClick() const {
    const DescriptionTextsHintParam hint{.SpawnPosition = _pointForHint->WorldPosition(),
                                         .DescriptionTexts = _textsKeys};
    // Flipped, with the default suffix, this asks for "DescriptionTextsHint_y". The point is
    // passed as an object only if it has a `CanvasRect`.
    _signals->Fire(HintCloudSignal{"DescriptionTextsHint" + (isFlipByY ? flipYkey : ""), hint, _pointForHint->Id(),
                                   _pointForHint->Get<CanvasRect>() ? _pointForHint : nullptr});
}

}  // namespace Ombrel::Tuppet
