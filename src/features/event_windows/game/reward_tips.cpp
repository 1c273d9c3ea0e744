/*
 * Fills a tip with a stage's reward and runs it through one tween sequence: grow, stay, shrink,
 * switch off. The promised items first pass through the ledger, and what it returns is split into
 * a unit, shown by picture, and materials, shown as a list. Touching the tip, disabling it or
 * showing it again all complete that same sequence, so the tip is put away in one place,
 * `OnComplete`.
 */
#include "features/event_windows/game/reward_tips.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "assets/game/sfx.h"
#include "buildings/game/shop/shop_unit_service.h"
#include "economy/engine/rewards/reward_ledger.h"
#include "kit/canvas/pointer/pointer_area.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/hints/covered_buttons.h"

namespace Ombrel::Tuppet {

COMPONENT(StageRewardTip)

void StageRewardTip::OnCreate() {
    Keep(Object().GetOrAdd<PointerArea>().Released.On([this] { _animation.Complete(); }));
}

void StageRewardTip::Show(const ItemPairs& promised, Vec2 worldPosition) {
    const ItemPairs reward = _ledger->WonNow(promised);
    const auto isUnit = [this](const ItemPair& entry) { return _shop->IsUnit(entry.first); };
    const auto unit = std::ranges::find_if(reward, isUnit);
    _unit->SetActive(unit != reward.end());
    if (unit != reward.end()) {
        _unitPicture->SetSprite(_atlases->GetSprite(unit->first + "_preview", "units"));
        if (_unitName) _unitName->Localize(_shop->GetShopData(unit->first).Title);
    }

    ItemPairs materials = reward;
    // Takes out all units, while only the first one found gets the picture. The list is switched
    // off when nothing else is left.
    std::erase_if(materials, isUnit);
    _materials->Object().SetActive(!materials.empty());
    _materials->SetupRewardItems(materials);

    _sounds->PlaySound(SFX::UI().DecorEvent.ButtonPress);
    // Has to come before the tip is switched on: completing the last sequence switches the object
    // off, which would otherwise hide the new tip.
    _animation.Complete();
    Object().SetWorldPosition(worldPosition);
    Object().SetActive(true);
    Object().SetLocalScale({0, 0});
    const auto uncover = [this] {
        if (IsRunning()) OfferWhatLiesBelow(*_card);
    };
    // Undisturbed, this takes 3.2 s: 0.1 to grow, 3 to stay and 0.1 to shrink. `uncover` is called
    // at 3.1 s, just before the shrinking.
    _animation = Tween::Sequence()
                     .Then(ScaleTo(Object(), {1, 1}, 0.1f))
                     .Then(Tween::Wait(3))
                     .Then(Tween::Call(this, uncover))
                     .Then(ScaleTo(Object(), {0, 0}, 0.1f))
                     .OnComplete([this] { Object().SetActive(false); })
                     .Play();
}

}  // namespace Ombrel::Tuppet
