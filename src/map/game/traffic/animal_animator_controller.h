// How all that walks on the map turns and rests, citizens and wild animals alike. The template "Life/Walker" has both
// components and the chart that they need.
#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/scene/templates/view_links.h"

namespace Ombrel::Kit {
class SpriteView;
class StateAnimator;
}  // namespace Ombrel::Kit

namespace Ombrel::Engine {
class AmbientRandom;
}

namespace Ombrel::Tuppet {

/// A walker is drawn from the front and from the back, and mirrored for the other two ways.
class AnimalAnimatorController : public Component {
public:
    /// A step on the grid.
    void SetDirection(Vec2Int direction);
    /// Whether it faces away from the viewer.
    bool IsAnimalGoBack() const { return _isAnimalGoBack; }

    /// Plays the idle 0 or 1 so many times.
    void StartIdle(int number, int loopCount, std::function<void()> onFinish = {});
    void StopIdle(std::function<void()> onFinish = {});

    void SetOrderInLayer(int order);

    // The cues of the idle clips.
    void OnIdleOneLoopFinish();
    void OnIdleFinish();

protected:
    void OnDisable() override;

private:
    void ClearIdleFlags();

    Ref<StateAnimator> _animator;
    Ref<SpriteView> _renderer;
    /// Whether the pictures face left.
    bool _isGoLeftByDefault = false;

    std::function<void()> _onIdleFinish;
    int _idleCountLeft = 0;
    bool _isAnimalGoBack = true;

    RECORD_FRIEND(AnimalAnimatorController);
};
RECORD(AnimalAnimatorController, _animator, _renderer, _isGoLeftByDefault)

/// Decides by chance whether a walker rests at a stop, and how.
class AnimalIdleBehaviour : public Component {
public:
    /// False when it does not rest: `onFinish` is then never called.
    bool TryRunIdle(std::function<void()> onFinish);

private:
    Ref<AnimalAnimatorController> _animatorController;
    float _chanceToIdle = 0;
    /// Where both idles are possible.
    float _chanceToIdle1 = 0;
    // The fewest and the most loops.
    Vec2Int _repatCountRangeForIdle1{1, 3};
    Vec2Int _repatCountRangeForIdle2{1, 3};
    bool _isFrontIdle1Available = true;
    bool _isFrontIdle2Available = true;
    bool _isBackIdle1Available = true;
    bool _isBackIdle2Available = true;

    Inject<AmbientRandom> _random;

    RECORD_FRIEND(AnimalIdleBehaviour);
};
RECORD(AnimalIdleBehaviour, _animatorController, _chanceToIdle, _chanceToIdle1, _repatCountRangeForIdle1,
       _repatCountRangeForIdle2, _isFrontIdle1Available, _isFrontIdle2Available, _isBackIdle1Available,
       _isBackIdle2Available)

}  // namespace Ombrel::Tuppet
