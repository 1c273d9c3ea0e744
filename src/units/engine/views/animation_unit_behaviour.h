#pragma once

#include "units/engine/behaviours/base_unit_behaviour.h"

namespace Ombrel::Engine {

class IAnimateUnitComponent;
class IFlipAnimateUnitComponent;

/// Sets the moving parts of a unit to work or to rest, for the behaviours that produce. It knows the parts of the view
/// that is shown when it is attached, so the balance lists "Animation" after "View".
class AnimationUnitBehaviour : public BaseUnitBehaviour {
public:
    void PlayWork(bool withTransition);
    void PlayIdle(bool withTransition);

    /// The unit wears another design, whose parts go on with what the last ones did.
    void FollowView();

private:
    void Init() override;
    void FindParts();
    void MatchMirroring();

    /// Those that have gone with their view are passed over.
    template <class Part>
    void ForEach(FunctionRef<void(Part&)> use) const;

    std::vector<Ref<Component>> _parts;
    /// None before the first request.
    std::optional<bool> _isAtWork;
};

}  // namespace Ombrel::Engine
