#pragma once

#include "features/offers/game/luck/prize_item.h"
#include "kit/scene/motion/curve.h"
#include "kit/scene/motion/tween.h"

namespace Ombrel::Kit {
class Voice;
}

namespace Ombrel::Engine {
class ISoundAdapter;
}

namespace Ombrel::Tuppet {

/// Walks the light around the prizes that are left, until it stands on the one that has been won.
class RouletteProcessor {
public:
    /// The steps of a walk between two of `count` places: two to three rounds.
    static int StepsBetween(int start, int finish, int count);

    /// One of `items` holds the prize. `onComplete` comes two seconds after the light has come to rest.
    void Start(const std::vector<Ref<PrizeItem>>& items, int prizeId, const Curve& easing,
               std::function<void()> onComplete);
    /// Ends a walk without calling back.
    void Destroy();

private:
    void Select(int index);
    void EndDance();
    Task<> SpinRoulette(int finish, Curve easing, std::function<void()> onComplete);

    std::vector<Ref<PrizeItem>> _uncompleted;
    int _currentIndex = 0;
    Tween _spin;
    Ref<Voice> _dance;
    TaskScope _tasks;
    Inject<ISoundAdapter> _sound;
};

}  // namespace Ombrel::Tuppet
