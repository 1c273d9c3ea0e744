// The parts that turn a paddock window into a sawmill's.
#pragma once

#include "features/production/game/feeding/paddock_views.h"
#include "features/production/game/feeding/paddock_window_slot.h"

namespace Ombrel::Kit {
class ViewTemplates;
}

namespace Ombrel::Tuppet {

/// Has one crate for the work and one for its end, in place of the normal look. Presses on either reach the slot.
class SawmillWindowSlot : public PaddockWindowSlot {
private:
    void ShowProduct(State state, const Icons& icons) override;
    void OnProgres(float share) override;

    Ref<SceneObject> craftingSlot, craftedSlot;
    Ref<Image> craftedSlotIcon, craftedSlotCrateIcon, itemCraftProgress, craftingSlotIcon, craftingSlotCrateIcon;

    RECORD_FRIEND(SawmillWindowSlot);
};
RECORD_DERIVED(SawmillWindowSlot, PaddockWindowSlot, craftingSlot, craftedSlot, craftedSlotIcon, craftedSlotCrateIcon,
               itemCraftProgress, craftingSlotIcon, craftingSlotCrateIcon)

/// Shakes the saw and runs the log, whose clip calls the two operations for the sawdust. Any other machine whose chart
/// has the flag "TurnOn" runs by it as well; it needs no more than `_logAnimator`.
class SawmillAnimationController : public BasePaddockWindowAnimationController {
public:
    void StartAnimation() override;
    void StopAnimation() override;
    void OnParticleStart();
    void OnParticlePause() { Tasks().Start(RemoveSawdustAsync(currentSawdust)); }

private:
    void OnDisable() override;
    Task<> ShakeCutterAsync();
    Task<> RemoveSawdustAsync(Ref<SceneObject> sawdust);

    std::string _sawdust;
    std::vector<Ref<SceneObject>> _cutterParts;
    Ref<StateAnimator> _logAnimator;
    Ref<SceneObject> _sawdustContainer;
    float cutterMovementAmplitude = 1;
    float cutterAnimDuration = 0.05f;

    Ref<SceneObject> currentSawdust;
    bool animate = false;
    Inject<Random> _random;
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(SawmillAnimationController);
};
RECORD(SawmillAnimationController, _sawdust, _cutterParts, _logAnimator, _sawdustContainer, cutterMovementAmplitude,
       cutterAnimDuration)

}  // namespace Ombrel::Tuppet
