/*
 * A tap on the button fires a signal with the stored reward and the world position of the hint
 * point, and the hint builds its rows from that same parameter. The button has to get its reward
 * through `Init` before a tap has anything to list.
 */
#include "features/event_windows/game/renovation/renovation_reward_button.h"

#include "assets/engine/sprite_atlas_manager.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "ui/components/engine/hints/hint_cloud_signal.h"

namespace Ombrel::Tuppet {

COMPONENT(RenovationRewardButton)
COMPONENT(RenovationRewardHintItem)
COMPONENT(RenovationRewardHint)

void RenovationRewardButton::OnEnable() {
    button->SetOnlyListener([this] { OnButtonClick(); });
}

void RenovationRewardButton::OnButtonClick() {
    RenovationRewardHintParam param;
    param.SpawnPosition = hintPoint->WorldPosition();
    param.Reward = _reward;
    _signals->Fire(HintCloudSignal{RenovationRewardHint::HintCloudId, param, hintPoint->Id(), hintPoint, true});
}

void RenovationRewardHintItem::Show(SpriteRef picture, int number) {
    image->SetSprite(std::move(picture));
    count->SetText("x" + ConvertToCashForm(number));
}

void RenovationRewardHint::Fill(const RenovationRewardHintParam& param) {
    // The exchange empties the list while the rows of the last filling are destroyed, so a second
    // filling starts from nothing instead of adding to the old rows.
    for (const Ref<SceneObject>& item : std::exchange(_items, {})) item->Destroy();
    for (const auto& [id, count] : param.Reward) {
        SceneObject& row = CopyOf(itemTemplate->Object(), *itemTemplate->Object().Parent(), true);
        // For a soft or hard currency with the id "x" the atlas is asked for "a_lot_of_x"; another
        // id is itself the sprite's name.
        const std::string picture = CurrencyName::IsCurrencySoftOrHard(id) ? "a_lot_of_" + id : id;
        row.Get<RenovationRewardHintItem>()->Show(_atlases->GetSprite(picture, "items"), count);
        _items.emplace_back(row);
    }
}

}  // namespace Ombrel::Tuppet
