// The windows that show a chain of gifts. The balance names one of the three layouts for each chain.
#pragma once

#include "core/engine/time/countdown.h"
#include "features/offers/game/unlimited/unlimited_offer_elements.h"
#include "kit/canvas/controls/progress_bar.h"
#include "offers/engine/unlimited/unlimited_offer_window_params.h"
#include "offers/engine/unlimited/unlimited_offers_manager.h"
#include "ui/components/engine/scrolling/customizable_scroll.h"
#include "ui/components/engine/texts/bind_locale.h"
#include "ui/windows/engine/typed_window_controller.h"

namespace Ombrel::Engine {
class OfferRewards;
class TimeConvertUtil;
class UnlimitedOffersBooking;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

class ActionIconsGroupController;

/// Shows the steps of one chain that are still to take. A step is paid, given and counted by `UnlimitedOffersBooking`,
/// whether this window lives or not; the window follows, and draws itself anew from the saved progress.
class BaseUnlimitedOfferInfoWindowController : public TypedWindowController<UnlimitedOfferInfoWindowParams> {
public:
    /// Shows the chain inside another window, without the window manager. The page ends with its view.
    void ShowAsPage(const std::string& offerId);
    void FireClose() override;

protected:
    using Card = BaseUnlimitedOfferElement;

    void BeforeOpenHook() override;
    void BeforeCloseHook() override;
    void AfterCloseHook() override;

    /// Lays the steps out. `takenStep` has just been taken, and may be empty. A later build ends this one at any wait.
    virtual Task<> UpdateVisualization(std::vector<Card::Params> steps, std::string takenStep, bool firstInit) = 0;
    virtual std::vector<Card*> Cards() const = 0;
    Card* FindCard(std::string_view stepId) const;

    const UnlimitedOfferPublicScheme* Offer() const { return _scheme; }

private:
    void Init(std::string takenStep, bool firstInit);
    std::vector<Card::Params> PrepareDataForScrollItems(bool firstInit);
    void StartTimer();
    void OnPurchaseClick(const std::string& stepId);

    Ref<BindLocale> _titleField;
    Ref<ProgressBar> _timerSlider;
    Ref<Label> _timerField;
    Ref<ActionIconsGroupController> _actionIconsGroupController;
    int countToAppear = 0;

    bool _isPage = false;
    UnlimitedOffersManager::Offer _offer;
    const UnlimitedOfferPublicScheme* _scheme = nullptr;
    Countdown _timer;
    Subscriptions _changes;
    TaskScope _building;
    Inject<UnlimitedOffersManager> _manager;
    Inject<UnlimitedOffersBooking> _booking;
    Inject<TimeManager> _time;
    Inject<TimeConvertUtil> _timeConvert;

    RECORD_FRIEND(BaseUnlimitedOfferInfoWindowController);
};
RECORD_DERIVED(BaseUnlimitedOfferInfoWindowController, BaseWindowController, _titleField, _timerSlider, _timerField,
               _actionIconsGroupController, countToAppear)

/// A long row. When the last step is taken, the window closes.
class UnlimitedOfferInfoWindowController : public BaseUnlimitedOfferInfoWindowController {
private:
    void BeforeOpenHook() override;
    Task<> UpdateVisualization(std::vector<Card::Params> steps, std::string takenStep, bool firstInit) override;
    std::vector<Card*> Cards() const override;
    void ScaleCards();
    void CentreNearestCard();

    Ref<CustomizableScroll> _scroll;

    RECORD_FRIEND(UnlimitedOfferInfoWindowController);
};
RECORD_DERIVED(UnlimitedOfferInfoWindowController, BaseUnlimitedOfferInfoWindowController, _scroll)

/// Cards on fixed places, all steps at once. When the last step is taken, the place is lit up.
class BasePlacedOfferWindowController : public BaseUnlimitedOfferInfoWindowController {
protected:
    struct Placed {
        Ref<Card> Element;
        int Point = 0;
    };

    void BeforeOpenHook() override;
    void AfterCloseHook() override;
    std::vector<Card*> Cards() const override;
    Task<> UpdateVisualization(std::vector<Card::Params> steps, std::string takenStep, bool firstInit) override;

    /// Between the escape of the taken card and the new build.
    virtual Task<> CloseTheGap() = 0;
    virtual void SetupArrows(Card& card, int place, bool isLast) = 0;

    SceneObject& PointOf(int place) const { return *_placementPoints.at(place); }

    std::vector<Placed> _placedElements;

private:
    Task<> Collect(const std::string& takenStep);
    void Place(const std::vector<Card::Params>& steps);
    Task<> PlayCompletion();

    std::string _rewardCard;
    std::vector<Ref<SceneObject>> _placementPoints;
    Ref<Image> _backgroundImage;
    std::vector<Ref<OpacityGroup>> _enableOnComplete;
    Ref<BindLocale> _curvingTool;
    Ref<SceneObject> _particles;
    Inject<ViewTemplates> _templates;

    RECORD_FRIEND(BasePlacedOfferWindowController);
};
RECORD_DERIVED(BasePlacedOfferWindowController, BaseUnlimitedOfferInfoWindowController, _rewardCard, _placementPoints,
               _backgroundImage, _enableOnComplete, _curvingTool, _particles)

/// The chain winds down, right, up, right, and moves on by one place after each step.
class MiniUnlimitedOfferInfoWindowController : public BasePlacedOfferWindowController {
private:
    Task<> CloseTheGap() override;
    void SetupArrows(Card& card, int place, bool isLast) override;
};
RECORD_DERIVED(MiniUnlimitedOfferInfoWindowController, BasePlacedOfferWindowController)

/// A short row that stays where it is.
class MicroUnlimitedOfferInfoWindowController : public BasePlacedOfferWindowController {
private:
    Task<> CloseTheGap() override;
    void SetupArrows(Card& card, int place, bool isLast) override;
};
RECORD_DERIVED(MicroUnlimitedOfferInfoWindowController, BasePlacedOfferWindowController)

}  // namespace Ombrel::Tuppet
