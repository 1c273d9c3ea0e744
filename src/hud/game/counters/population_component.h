#pragma once

#include "core/engine/boot/game_start.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/canvas/label.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Tuppet {

class CitizensManager;

/// How many live in the town, of how many it can hold. A second bar adds those whose houses are being built.
class PopulationComponent : public Component {
private:
    void OnStart() override;
    void FollowCitizens();
    void Animate();
    void ShowHint();

    Ref<Button> _clickCollider;  // optional
    Ref<SceneObject> _pointForHint;
    Ref<ProgressBar> _progressBarCitizen;
    Ref<ProgressBar> _progressBarPotentialCitizens;
    Ref<Label> _populationCountText;
    std::string _formatCount = "{0}/{1}";

    int _count = 0;  // as it is drawn
    std::optional<std::array<int, 3>> _goal;
    Tween _tweener;
    GameStart _gameStart;
    Inject<SignalBus> _signals;
    Inject<CitizensManager> _citizensManager;

    RECORD_FRIEND(PopulationComponent);
};
RECORD(PopulationComponent, _clickCollider, _pointForHint, _progressBarCitizen, _progressBarPotentialCitizens,
       _populationCountText, _formatCount)

}  // namespace Ombrel::Tuppet
