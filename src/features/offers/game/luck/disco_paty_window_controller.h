#pragma once

#include "economy/engine/rewards/drawn_prize.h"
#include "features/offers/game/luck/roulette_processor.h"
#include "kit/animation/skeleton.h"
#include "kit/base/random.h"
#include "offers/engine/luck/prize_roulette_actions_manager.h"
#include "ui/components/engine/buttons/disabled_button_component.h"
#include "ui/components/engine/paging/horizontal_scroll_with_dots.h"

namespace Ombrel::Engine {
class Countdown;
struct PrizeRoulettePublicScheme;
class TimeConvertUtil;
}  // namespace Ombrel::Engine

namespace Ombrel::Tuppet {

/// The board of one prize roulette, a page of its window. Only the prizes' places on it are drawn. A prize is the
/// player's as the spin starts, and the light only shows it.
class DiscoPatyWindowController : public Component, public IHorisontalScrollWithDotsElement {
public:
    /// `onSelected` is called whenever this becomes the page on which the player is.
    void Init(const std::string& actionId, Countdown* timer, std::function<void()> onSelected);
    void OnBeforeOpenParentWindowHook();
    /// A spin that still runs shows its prize at once.
    void OnCloseParentWindowHook();
    /// From the payment until the player has seen his prize.
    bool InLotteryProcess() const { return _inLotteryProcess; }
    /// The next spin costs nothing.
    bool IsFree() const;

    SceneObject& PageObject() const override { return Object(); }
    void Reinitilize() override { _onSelected(); }

    /// Each segment is dealt in a random order, one prize to each bucket in turn; the buckets follow one another.
    static std::vector<int> GetShuffledItems(const PrizeRoulettePublicScheme& roulette, Random& random);

private:
    void OnCreate() override;
    void OnDestroy() override { Stop(); }
    void Stop();

    /// Throws when a new balance no longer has it.
    const PrizeRoulettePublicScheme& Roulette() const;
    const PrizeItemScheme* NextPrize() const { return _manager->NextPrize(_actionId); }
    Task<> SpreadPrizes();
    std::vector<int> PlacementOrder();
    void OnStartButtonClick();
    void OnRouletteSpinComplete();
    void ShowPrize();
    void OnRewardClosed();
    void ShowButton();
    void Dance(bool isOn);

    Ref<Label> _titleField, _timerField, _startPrice, _freePrice;
    Ref<Button> _startButton;
    Ref<DisabledButtonComponent> _startDisabler;
    Ref<Image> _currencyIcon;
    std::vector<Ref<SceneObject>> _freePriceDisableComponents;
    Ref<SceneObject> _startSpinMessage, _nextSpinMessage;
    /// Those who dance while the light walks, and what moves and shines with them.
    std::vector<Ref<Skeleton>> _people;
    std::vector<Ref<SceneObject>> _environment;
    std::vector<Ref<PrizeItem>> _prizeItems;
    Curve _animationCurve;

    std::string _actionId;
    std::function<void()> _onSelected;
    bool _inLotteryProcess = false;
    DrawnPrize _prize;
    RouletteProcessor _rouletteProcessor;
    Subscription _tick;
    TaskScope _spreading;
    Inject<SignalBus> _signals;
    Inject<Random> _random;
    Inject<PrizeRouletteActionsManager> _manager;
    Inject<PrizeRoulettePrivateModel> _boards;
    Inject<SpriteAtlasManager> _atlases;
    Inject<TimeConvertUtil> _times;

    RECORD_FRIEND(DiscoPatyWindowController);
};
RECORD(DiscoPatyWindowController, _titleField, _timerField, _startPrice, _freePrice, _startButton, _startDisabler,
       _currencyIcon, _freePriceDisableComponents, _startSpinMessage, _nextSpinMessage, _people, _environment,
       _prizeItems, _animationCurve)

}  // namespace Ombrel::Tuppet
