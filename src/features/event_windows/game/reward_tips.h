#pragma once

#include "features/economy/game/items/materials_lists.h"
#include "kit/base/wiring/inject.h"
#include "kit/canvas/image.h"
#include "kit/scene/motion/tween.h"
#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Engine {
class ISoundAdapter;
class RewardLedger;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class ShopUnitService;

/// The tip over a stage's chest: its items, and beside them the unit that it gives.
class StageRewardTip : public Component {
public:
    /// For three seconds, while its window is open. A tip that still shows ends at once, and so does one that is
    /// touched.
    void Show(const ItemPairs& promised, Vec2 worldPosition);

private:
    void OnCreate() override;
    void OnDisable() override { _animation.Complete(); }

    Ref<CanvasRect> _card;
    Ref<RewardsListSetupBehaviour> _materials;
    Ref<SceneObject> _unit;
    Ref<Image> _unitPicture;
    Ref<BindLocale> _unitName;  // may be missing

    Tween _animation;
    Inject<ISoundAdapter> _sounds;
    Inject<SpriteAtlasManager> _atlases;
    Inject<ShopUnitService> _shop;
    Inject<RewardLedger> _ledger;

    RECORD_FRIEND(StageRewardTip);
};
RECORD(StageRewardTip, _card, _materials, _unit, _unitPicture, _unitName)

}  // namespace Ombrel::Tuppet
