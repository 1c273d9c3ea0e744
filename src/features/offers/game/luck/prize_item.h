#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/wiring/inject.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "state/engine/offers/prize_roulette_private_model.h"

namespace Ombrel::Engine {
struct PrizeItemScheme;
class SpriteAtlasManager;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// One place on the board of a prize roulette. It is empty until it gets its prize.
class PrizeItem : public Component {
public:
    void Init(const PrizeItemScheme& prize, PrizeItemStates state);
    /// None while it is empty.
    std::optional<int> PrizeId() const { return _prizeId; }

    void SetState(PrizeItemStates state);
    bool IsComplete() const { return _state == PrizeItemStates::Completed; }
    /// The glow of a prize that was just won.
    void SetGlow(bool isOn) { _glow->SetActive(isOn); }

private:
    void OnCreate() override;
    void ShowReward(const PrizeItemScheme& prize);
    void ShowHint() const;
    SpriteRef PictureOf(const std::string& icon) const;

    Ref<SceneObject> _content, _normal, _completed, _normalBackground, _selectedBackground, _glow, _infoIcon,
        _hintPoint;
    Ref<Button> _hintButton;
    Ref<Image> _itemIcon;
    Ref<Label> _softCount, _hardCount;

    std::optional<int> _prizeId;
    PrizeItemStates _state = PrizeItemStates::Normal;
    ItemPairs _reward;
    Inject<SignalBus> _signals;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(PrizeItem);
};
RECORD(PrizeItem, _content, _normal, _completed, _normalBackground, _selectedBackground, _glow, _infoIcon, _hintPoint,
       _hintButton, _itemIcon, _softCount, _hardCount)

}  // namespace Ombrel::Tuppet
