// Further hint clouds; see content/views/Windows/Hints/README.md.
#pragma once

#include "core/engine/utility/item_pairs.h"
#include "kit/base/wiring/inject.h"
#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "ui/components/engine/hints/hint_views.h"

namespace Ombrel::Kit {
class SignalBus;
}

namespace Ombrel::Engine {
class SpriteAtlasManager;
}

namespace Ombrel::Tuppet {

class IFindUnitService;

/// A good, with a button that leads to where it is made.
class SearchMaterialHint : public TypedHintView<DescriptionMaterialHintParam> {
public:
    static constexpr auto HintCloudId = "SearchMaterialHint";

private:
    void Fill(const DescriptionMaterialHintParam& param) override;

    Ref<BindLocale> _hintText;
    Ref<BindLocale> _countOnBarnTxt;
    Ref<Image> _image;
    Ref<Button> _searchButton;  // optional
    Ref<SceneObject> _timer;
    Ref<Label> _timerText;
    Inject<SpriteAtlasManager> _atlases;
    Inject<SignalBus> _signals;
    Inject<IFindUnitService> _findUnitService;

    RECORD_FRIEND(SearchMaterialHint);
};
RECORD_DERIVED(SearchMaterialHint, BaseHintView, _hintText, _countOnBarnTxt, _image, _searchButton, _timer, _timerText)

struct RenovationRewardHintParam : IHintParam {
    std::string Id;
    Vec2 SpawnPosition;
    ItemPairs Reward;
};

/// The items of a reward, in a row.
class DiscoPartyRewardHint : public TypedHintView<RenovationRewardHintParam> {
public:
    static constexpr auto HintCloudId = "DiscoPartyInfoHint";

private:
    void Fill(const RenovationRewardHintParam& param) override;

    Ref<SceneObject> _itemTemplate;  // switched off, with an image and a label below it
    std::vector<Ref<SceneObject>> _items;
    Inject<SpriteAtlasManager> _atlases;

    RECORD_FRIEND(DiscoPartyRewardHint);
};
RECORD_DERIVED(DiscoPartyRewardHint, BaseHintView, (_itemTemplate, "itemTemplate"))

}  // namespace Ombrel::Tuppet
