#pragma once

#include "features/collections/game/river_game/minigame_2048.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/opacity_group.h"
#include "ui/components/game/cells/material_item_behaviour.h"
#include "ui/windows/engine/animations/base_window_animation_component.h"

namespace Ombrel::Tuppet {

/// The end of a river game: the chips turn into what they pay, kind by kind, and the player collects it.
class Minigame2048RewardSubwindow : public Component {
public:
    /// All has been collected.
    Event<> OnHide;

    void Init();

    /// What the chips have paid, which is the player's already.
    void Expect(ItemPairs rewards) { _totals = std::move(rewards); }
    /// `payments` has one entry for each chip.
    void ShowRewards(std::vector<Ref<Minigame2048Chip>> chips, ItemPairs payments);
    /// Does nothing before all is shown.
    void Collect();
    /// For a window that closes early: what was not collected flies at once.
    void CollectLeft();

    /// The sum of each item, in the order in which the items first come.
    static ItemPairs Total(const ItemPairs& payments);

private:
    void OnCreate() override;
    Task<> ShowAsync(std::vector<Ref<Minigame2048Chip>> chips, ItemPairs payments);
    MaterialItemBehaviour& MakeView(const ItemPair& reward, Vec2 position, float startScale, float endScale);
    Vec2 SlotOf(std::string_view itemId) const;
    void Fly(const ItemPair& reward, Vec2 position);

    Ref<SceneObject> _content;
    Ref<OpacityGroup> _fader;
    Ref<Button> _collectButton;
    Ref<BaseWindowAnimationComponent> _contentUp;
    Ref<BaseWindowAnimationComponent> _contentDown;
    Ref<MaterialItemBehaviour> _rewardTemplate;  // switched off
    Ref<SceneObject> _rewardsParent;

    ItemPairs _totals;
    std::vector<Ref<MaterialItemBehaviour>> _views;
    bool _isShown = false;
    TaskScope _show;
    Inject<SignalBus> _signals;
    Inject<ISoundAdapter> _sound;
    Inject<Random> _random;

    RECORD_FRIEND(Minigame2048RewardSubwindow);
};
RECORD(Minigame2048RewardSubwindow, _content, _fader, _collectButton, _contentUp, _contentDown, _rewardTemplate,
       _rewardsParent)

}  // namespace Ombrel::Tuppet
