// The lucky wheel's window: eight sectors with a prize each, and a spin for tickets.
#pragma once

#include "buildings/game/luck/attraction_window_params.h"
#include "core/engine/utility/item_pairs.h"
#include "features/offers/game/luck/fortune_wheel_states.h"
#include "kit/canvas/image.h"
#include "kit/canvas/label.h"
#include "kit/scene/motion/curve.h"
#include "ui/components/engine/buttons/price_watch.h"
#include "ui/windows/engine/typed_window_controller.h"
#include "ui/windows/game/characters/personage_loader_controller.h"

namespace Ombrel::Engine {
class IStockModel;
}

namespace Ombrel::Tuppet {

class LuckyWheelUnitBehaviour;
class RewardTemplateProvider;

/// A prize on the wheel. It stays small until it is filled.
class SectorView : public Component {
public:
    /// Shrinks, and comes back with the new prize.
    void SetData(const ItemPair& prize);
    Vec2 RewardPosition() const { return _icon->Object().WorldPosition(); }

private:
    void OnCreate() override { Object().SetLocalScale({0, 0}); }

    Ref<Image> _icon;
    Ref<Label> _count;
    Tween _change;

    RECORD_FRIEND(SectorView);
};
RECORD(SectorView, _icon, _count)

/// Tells where tickets come from. Its template's buttons show and hide it.
class NotTicketHelpPanel : public Component {
public:
    void Show();
    void Hide() { _container->SetActive(false); }

private:
    Ref<SceneObject> _container;
    /// Where it rises from.
    Ref<SceneObject> _startPosition;
    Ref<Image> _background, _circlePoint, _searchButton;
    Ref<Label> _description;
    float _animationTime = 0.3f;
    Tween _animation;

    RECORD_FRIEND(NotTicketHelpPanel);
};
RECORD(NotTicketHelpPanel, _container, _startPosition, _background, _circlePoint, _searchButton, _description,
       _animationTime)

/// One state after the other says what the play button does; see fortune_wheel_states.h.
class FortuneWheelWindowController : public TypedWindowController<AttractionWindowParams> {
public:
    enum class GameplayState { NotEnoughTicketsState, CanPlayState, SpinState, CloseLuckyWheelState };

    FortuneWheelWindowController();

    void ChangeGameplayState(GameplayState state);

    // ---- For the states

    LuckyWheelUnitBehaviour& Wheel() const;
    const std::string& TicketID() const;
    int GameCost() const;
    /// What the sectors show.
    const ItemPairs& Reward() const { return _reward; }

    bool IsEnoughTickets() const;
    void UpdateTicketCounter();

    /// Fills the sectors anew, one after the other. The first state of a later opening keeps what they had.
    void RenewRewards();
    void SelectTarget(int index) { _selectTargetIndex = index; }
    /// Turns and ticks until the selected sector stands below the pointer.
    Tween Spin();
    /// Puts the wheel there at once.
    void StopAtTarget();
    SectorView& SelectedSector() const { return *_sectors.at(_selectTargetIndex); }
    void React(std::string_view emotion);

    Button& PlayBttn() const { return *_playBttn; }
    TaskScope& OpeningScope() { return OpeningTasks(); }

private:
    void Initialize() override;
    Task<> BeforeOpenHookAsync() override;
    void BeforeOpenHook() override;
    void AfterCloseHook() override;

    void GenerateReward();
    Task<> ShowRewardsAsync();
    float TargetAngle() const;
    void Turn(float degrees);

    Ref<SceneObject> _characterAnchor;
    std::vector<Ref<SectorView>> _sectors;
    Ref<SceneObject> _wheel, _pointer;
    Curve _wheelRotationAnimationCurve;
    Ref<Button> _playBttn;
    Ref<PriceWatch> _priceWatch;
    Ref<Label> _price, _ticketsCount;
    /// Lamps that chase each other during a spin.
    Ref<SceneObject> _lamps;

    std::array<std::unique_ptr<IGameplay>, 4> _states;
    IGameplay* _state = nullptr;
    bool _isFirstOpening = true;
    bool _regenerateRewards = true;
    int _selectTargetIndex = 0;
    ItemPairs _reward;
    Tween _tick;
    TaskScope _filling;
    std::optional<PersonageLoaderController> _personage;
    Inject<CharactersTemplatePool> _characters;
    Inject<IStockModel> _stock;
    Inject<RewardTemplateProvider> _rewards;

    RECORD_FRIEND(FortuneWheelWindowController);
};
RECORD_DERIVED(FortuneWheelWindowController, BaseWindowController, _characterAnchor, _sectors, _wheel, _pointer,
               _wheelRotationAnimationCurve, _playBttn, _priceWatch, _price, _ticketsCount, _lamps)

}  // namespace Ombrel::Tuppet
