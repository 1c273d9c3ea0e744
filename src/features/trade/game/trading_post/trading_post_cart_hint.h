#pragma once

#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "ui/components/engine/buttons/base_view_content_button.h"
#include "ui/components/engine/hints/base_hint_view.h"
#include "ui/components/game/cells/item_descriptions.h"

namespace Ombrel::Engine {
class CamerasManager;
}

namespace Ombrel::Tuppet {

struct TradingPostOrder;
class TradingPostUnitBehaviour;

struct TradingPostHintParams : IHintParam {
    Ref<TradingPostUnitBehaviour> Owner;
    std::shared_ptr<TradingPostOrder> Order;
    /// The cart on the route map.
    Ref<SceneObject> CartTransform;
};

/// Floats over a cart on the road: what it may bring, the time left, and the two ways to have it home at once.
class TradingPostCartHint : public BaseHintView {
public:
    static constexpr auto HintCloudId = "TradingPostCartHint";

    void Initialize(HintCloudsPool& pool, const HintParam& param, int targetId) override;

private:
    void OnCreate() override;
    void OnDisable() override;
    void OnLateUpdate() override { FollowCart(); }

    void FollowCart();
    void SpeedUp(bool usesTicket);

    /// Each inside an object of its own, which is hidden with it.
    std::vector<Ref<Image>> _rewardImages;
    Ref<Label> _timeText;
    Ref<BaseViewContentButton> _speedUpButton;
    Ref<Button> _ticketBttn;
    /// In canvas units.
    float _hintVerticalOffset = 0;

    TradingPostHintParams _data;
    Subscription _tick;
    ItemDescriptions _descriptions;
    Inject<CamerasManager> _cameras;
    Inject<IStockModel> _stock;

    RECORD_FRIEND(TradingPostCartHint);
};
RECORD_DERIVED(TradingPostCartHint, BaseHintView, _rewardImages, _timeText, _speedUpButton, _ticketBttn,
               _hintVerticalOffset)

}  // namespace Ombrel::Tuppet
