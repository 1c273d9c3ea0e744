#pragma once

#include "balance/engine/missions/mission_public_scheme.h"
#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/controls/slider.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/scene/motion/tween.h"
#include "ui/components/game/cells/item_descriptions.h"

namespace Ombrel::Engine {
class SpriteAtlasManager;
struct TrailPassTaskPublicScheme;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// Task id to the progress that the player has seen last. It lasts as long as the pass's window.
using ShownTaskProgress = std::map<int, int>;

/// One task: what to do, how far it is, what it is worth, and the way to where it is done. One that was finished since
/// it was last shown waits for `ProcessAnimation`.
class TrailPassTaskItem : public Component {
public:
    /// `shown` outlives the item.
    void Initialize(const TrailPassTaskPublicScheme& task, int progress, ShownTaskProgress& shown);
    bool TaskCompleted() const { return _taskCompleted; }

    /// Fills the bar, pops the check mark, and lets the points fly.
    void ProcessAnimation();
    bool IsPlaying() const { return !_animationCompleted; }

    /// The item goes. Points that have not flown yet fly now.
    void Release();

private:
    void OnCreate() override;
    void OnButtonSearch();
    void OnClickCollider();
    void UpdateProgressBar(int progress);
    void ShowCount(int count);
    void ShowDone(bool isDone);
    Tween FillTo(int progress);
    void ShowCheckMarkAnimation();
    void FlyPoints(std::function<void()> onClose);
    void InitializeIcon();

    Ref<Image> _itemIcon;
    Ref<Button> _buttonSearch;
    Ref<Slider> _bar;
    Ref<Label> _barProgressTxt;
    Ref<SceneObject> _checkMark;
    Ref<Label> _descriptionTxt;  // the small items of the daily block have none
    Ref<Label> _rewardTxt;
    Ref<Button> _clickCollider;
    Ref<SceneObject> _hintPoint;
    Ref<SceneObject> _rewardCost;
    Ref<SceneObject> _greenSubstrate;  // may be missing

    int _id = 0;
    int _reward = 0;
    int _goal = 1;
    MissionPublicScheme _mission;
    ShownTaskProgress* _shown = nullptr;
    bool _taskCompleted = false;
    bool _animationCompleted = true;
    Tween _filling;
    Tween _checking;
    ItemDescriptions _descriptions;
    Inject<SpriteAtlasManager> _atlases;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(TrailPassTaskItem);
};
RECORD(TrailPassTaskItem, _itemIcon, _buttonSearch, _bar, _barProgressTxt, _checkMark, _descriptionTxt, _rewardTxt,
       _clickCollider, _hintPoint, _rewardCost, _greenSubstrate)

}  // namespace Ombrel::Tuppet
