// A page of the special offers' window: one action with its cards.
#pragma once

#include "core/engine/time/countdown.h"
#include "features/offers/game/specials/offer_view.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/scene/motion/tween.h"
#include "state/engine/offers/actions_private_model.h"

namespace Ombrel::Engine {
class TimeConvertUtil;
struct ActionPublicScheme;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class StageRewardTip;

/// A fixed arrangement of cards. A page has one for each number of cards that it can show.
class ActionLayoutController : public Component {
public:
    std::size_t Size() const { return _offers.size(); }
    void InitOffers(const std::vector<OfferView::Params>& params);

private:
    std::vector<Ref<OfferView>> _offers;

    RECORD_FRIEND(ActionLayoutController);
};
RECORD(ActionLayoutController, _offers)

class ActionInfoWindowController : public Component {
public:
    struct Params {
        ActionsPrivateModel::Action Action;
        const ActionPublicScheme* Scheme = nullptr;
        OfferView::BuyCallback OnBuyClick;
        OfferView::BuyCallback OnBuyForHardClick;
    };

    void Init(Params params);
    /// How much of the action is bought, for one that rewards buying it all; `offset` counts what is being bought.
    void SetTripleOfferBar(int offset);

private:
    void OnDestroy() override { _timer.Stop(); }
    void StartTimer();
    void ShowCharacter();
    void SetupCards();
    void ShowRedeemReward();

    Ref<BindLocale> _title;
    Ref<Label> _timerText;
    Ref<ProgressBar> _timerBar;
    Ref<SceneObject> _tripleOffer;  // switched off unless the action rewards buying it all
    Ref<ProgressBar> _tripleOfferBar;
    Ref<Button> _tripleOfferButton;
    Ref<StageRewardTip> _rewardTip;
    Ref<SceneObject> _characterContainer;  // optional
    Ref<SceneObject> _characterParent;
    std::vector<Ref<ActionLayoutController>> _layouts;

    Params _params;
    Countdown _timer;
    Inject<ActionOffersPrivateModel> _records;
    Inject<OfferRewards> _rewards;
    Inject<TimeConvertUtil> _timeConvert;
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(ActionInfoWindowController);
};
RECORD(ActionInfoWindowController, _title, _timerText, _timerBar, _tripleOffer, _tripleOfferBar, _tripleOfferButton,
       _rewardTip, _characterContainer, _characterParent, _layouts)

}  // namespace Ombrel::Tuppet
