// What a stage of a renovation brings.
#pragma once

#include "hud/game/hud_hints.h"

namespace Ombrel::Tuppet {

/// A tap tells what is in the chest.
class RenovationRewardButton : public Component {
public:
    void Init(ItemPairs reward) { _reward = std::move(reward); }
    void OnButtonClick();

private:
    void OnEnable() override;
    void OnDisable() override { button->RemoveAllListeners(); }

    Ref<Button> button;
    Ref<SceneObject> hintPoint;
    ItemPairs _reward;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(RenovationRewardButton);
};
RECORD(RenovationRewardButton, button, hintPoint)

class RenovationRewardHintItem : public Component {
public:
    void Show(SpriteRef picture, int number);

private:
    Ref<Image> image;
    Ref<Label> count;

    RECORD_FRIEND(RenovationRewardHintItem);
};
RECORD(RenovationRewardHintItem, image, count)

/// The items of a reward, one below the other.
class RenovationRewardHint : public TypedHintView<RenovationRewardHintParam> {
public:
    static constexpr auto HintCloudId = "RenovationRewardHint";

private:
    void Fill(const RenovationRewardHintParam& param) override;

    Ref<RenovationRewardHintItem> itemTemplate;  // switched off
    std::vector<Ref<SceneObject>> _items;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(RenovationRewardHint);
};
RECORD_DERIVED(RenovationRewardHint, BaseHintView, itemTemplate)

}  // namespace Ombrel::Tuppet
