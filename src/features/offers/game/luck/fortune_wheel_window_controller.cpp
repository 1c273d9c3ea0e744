/*
 * Drives a prize wheel's window from opening to close. Each opening picks a first state by
 * comparing the ticket stock with the price, and from then on one state at a time owns the play
 * button and calls back here for prizes, sounds and turning. The selected index ties the parts
 * together: the angle to stop at, the sector handed to the states and the place where the next
 * filling begins all come from it, so it has to be set before a spin. Closing stops the current
 * state, and the states themselves are kept for the next opening.
 */
#include "features/offers/game/luck/fortune_wheel_window_controller.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "buildings/game/luck/lucky_wheel_unit_behaviour.h"
#include "core/engine/signals/economy_signals.h"
#include "core/engine/utility/number_helpers.h"
#include "economy/game/reward_templates/reward_template_provider.h"
#include "kit/base/log.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "state/engine/stock/stock_interfaces.h"
#include "ui/components/game/cells/item_descriptions.h"

namespace Ombrel::Tuppet {
namespace {

constexpr float SectorAngle = 45;
// Half a sector, 22.5 degrees, so that the wheel rests with the middle of a sector at the pointer
// and not an edge.
constexpr float FirstSectorAngle = SectorAngle / 2;
constexpr float WholeTurns = 4 * 360;
constexpr float SpinSeconds = 8;
constexpr int MaxAttempts = 10;
constexpr auto Character = "samantha";

}  // namespace

COMPONENT(SectorView)
COMPONENT(NotTicketHelpPanel, Show, Hide)
COMPONENT(FortuneWheelWindowController)

void SectorView::SetData(const ItemPair& prize) {
    // A change that is still running would otherwise go on scaling the same object, and could fill
    // in the older prize after this one.
    _change.Kill();
    // The prize is captured by value because this runs only after the shrinking, when the caller's
    // reference may be gone.
    const auto fill = [this, prize] {
        const ItemDescriptions descriptions;
        const bool isItem = descriptions.FindItem(prize.first) != nullptr;
        _icon->SetSprite(descriptions.IconOf(prize.first, isItem ? "items" : "units"));
        _count->SetText("x" + ConvertToCashForm(prize.second));
    };
    _change = Tween::Sequence()
                  .Then(ScaleTo(Object(), {0, 0}, 0.1f).Eased(Ease::InCubic))
                  .Then(Tween::Call(*this, fill))
                  .Then(ScaleTo(Object(), {1, 1}, 0.2f).Eased(Ease::OutCubic))
                  .Play();
}

void NotTicketHelpPanel::Show() {
    _container->SetActive(true);
    // Only the height comes from the start position. The panel keeps its own X until the move
    // takes it to the origin.
    _container->SetLocalPosition({_container->LocalPosition().X, _startPosition->LocalPosition().Y});
    _animation.Kill();
    _animation = Tween::Sequence().Then(MoveTo(*_container, {}, _animationTime).Eased(Ease::OutCubic));
    const auto fadeIn = [this](auto& widget) {
        widget.SetAlpha(0);
        _animation.With(FadeTo(widget, 1, _animationTime).Eased(Ease::OutCubic));
    };
    fadeIn(*_background);
    fadeIn(*_circlePoint);
    fadeIn(*_searchButton);
    fadeIn(*_description);
    _animation.Play();
}

// ---- The window

FortuneWheelWindowController::FortuneWheelWindowController()
    : _states{std::make_unique<NotEnoughTicketsState>(*this), std::make_unique<CanPlayState>(*this),
              std::make_unique<SpinState>(*this), std::make_unique<CloseLuckyShotState>(*this)} {}

void FortuneWheelWindowController::Initialize() {
    _personage.emplace(*_characters, *_characterAnchor);
    // The same resting place as TargetAngle() gives for index 0, less the whole turns: -1462.5 and
    // -22.5 differ by exactly four rounds.
    _wheel->SetLocalRotation(-FirstSectorAngle);
    Keep(_signals->On<StockChangedSignal>([this](const StockChangedSignal& change) {
        if (State() != WindowStatesEnum::Closed && change.Id == TicketID()) UpdateTicketCounter();
    }));
}

Task<> FortuneWheelWindowController::BeforeOpenHookAsync() {
    // Wheel() dereferences this pointer, and the price, the tickets and the prizes are all read
    // through it, so an opening without it stops here.
    if (!CustomParams().UnitBehaviour) throw std::logic_error("The window has no lucky wheel");
    if (!CustomParams().TutorialMode) co_await _personage->LoadPersonage(Character, "", false);
}

void FortuneWheelWindowController::BeforeOpenHook() {
    _price->SetText(ConvertToCashForm(GameCost()));
    _priceWatch->Watch(TicketID(), GameCost());
    // The exchange yields true once and false from then on. The first state of a later opening
    // therefore finds RenewRewards() switched off, and the flag goes back to true right after, so
    // that later states in the same opening can deal new prizes.
    _regenerateRewards = std::exchange(_isFirstOpening, false);
    ChangeGameplayState(IsEnoughTickets() ? GameplayState::CanPlayState : GameplayState::NotEnoughTicketsState);
    _regenerateRewards = true;
    PlayWindowSound(SFX::UI().LuckyWheel.LuckyWheelMechanicWindow);
}

void FortuneWheelWindowController::AfterCloseHook() {
    // The pointer is cleared before the state stops, so the next opening's first change of state
    // finds nothing left to stop.
    if (IGameplay* state = std::exchange(_state, nullptr)) state->StopProcess();
    Tasks().Start(_personage->ReleaseCharacter());
    FadeSfx();
}

void FortuneWheelWindowController::ChangeGameplayState(GameplayState state) {
    if (_state) _state->StopProcess();
    // The enum's value is the index into _states, so the constructor must build the states in the
    // order of the enum.
    _state = _states.at(std::to_underlying(state)).get();
    _state->StartProcess();
}

void FortuneWheelWindowController::React(std::string_view emotion) {
    if (!CustomParams().TutorialMode) _personage->ShowAnimation(emotion);
}

// ---- Settings and tickets

LuckyWheelUnitBehaviour& FortuneWheelWindowController::Wheel() const {
    // A reference cast throws std::bad_cast if the unit is of another kind, where a pointer cast
    // would give null.
    return dynamic_cast<LuckyWheelUnitBehaviour&>(*static_cast<const AttractionWindowParams&>(*_params).UnitBehaviour);
}

const std::string& FortuneWheelWindowController::TicketID() const { return Wheel().Settings().TicketID; }
int FortuneWheelWindowController::GameCost() const { return Wheel().Settings().GameCost; }

bool FortuneWheelWindowController::IsEnoughTickets() const { return _stock->Count(TicketID()) >= GameCost(); }

void FortuneWheelWindowController::UpdateTicketCounter() {
    _ticketsCount->SetText(std::to_string(_stock->Count(TicketID())));
}

// ---- The sectors

void FortuneWheelWindowController::RenewRewards() {
    if (!_regenerateRewards) return;
    GenerateReward();
    // The old filling ends before a new one starts, since both would write to the same sectors.
    _filling.Clear();
    _filling.Start(ShowRewardsAsync());
}

// Deals one prize for each entry of the settings, in their order, so a prize's index is also its
// sector's. A draw whose id is already on the wheel is repeated, whatever its amount. The tenth
// draw stands even if it is a duplicate, which keeps the loop finite when the templates offer too
// few different items.
void FortuneWheelWindowController::GenerateReward() {
    _reward.clear();
    for (const auto& [id, weight] : Wheel().Settings().Reward) {
        ItemPair prize;
        for (int attempt = 0; attempt < MaxAttempts; ++attempt) {
            const std::optional<ItemPairs> reward = _rewards->GenerateReward(id);
            if (reward && !reward->empty()) prize = reward->front();
            if (std::ranges::count(_reward, prize.first, &ItemPair::first) == 0) break;
        }
        _reward.push_back(std::move(prize));
    }
}

/// Backwards round the wheel, from the sector that won last.
Task<> FortuneWheelWindowController::ShowRewardsAsync() {
    const int count = static_cast<int>(std::min(_sectors.size(), _reward.size()));
    for (int step = 0; step < count; ++step) {
        // With eight sectors and index 2 the order is 2, 1, 0, 7, 6, 5, 4, 3. Adding count keeps
        // the left side of the remainder from going negative.
        const int index = (_selectTargetIndex - step + count) % count;
        _sectors[index]->SetData(_reward[index]);
        co_await Delay(0.05f);
    }
}

// ---- The wheel

float FortuneWheelWindowController::TargetAngle() const {
    // Negative, as the wheel turns towards smaller angles. Index 3 gives -(135 + 1440 + 22.5) =
    // -1597.5.
    return -(SectorAngle * static_cast<float>(_selectTargetIndex) + WholeTurns + FirstSectorAngle);
}

// The sound and the lamps start at once, but the tween is returned without being played, so that
// is up to the caller. StopAtTarget() puts the lamps out again.
Tween FortuneWheelWindowController::Spin() {
    _soundAdapter->PlaySound(SFX::UI().LuckyWheel.LuckyWheelSpin);
    _lamps->SetActive(true);
    // Drops the whole turns of the last spin; without this, winning the same sector twice would
    // leave no way to go. From -1597.5 the start becomes -157.5, and index 5 at -1687.5 is then
    // 1530 degrees away, or four and a quarter turns.
    const float start = std::fmod(_wheel->LocalRotation(), 360.f);
    const float way = TargetAngle() - start;
    return Tween::Over(*_wheel, SpinSeconds, [this, start, way](float share) { Turn(start + way * share); })
        .Eased(_wheelRotationAnimationCurve)
        .BoundTo(*this);
}

/// Each pin that passes flicks the pointer.
void FortuneWheelWindowController::Turn(float degrees) {
    const auto pinsPassed = [](float angle) { return std::floor(angle / SectorAngle); };
    // Compared before the new angle is set, as the wheel itself holds the previous one. Going from
    // -44 to -46 changes the floor from -1 to -2 and ticks. A frame that passes several pins ticks
    // once.
    const bool isTick = pinsPassed(degrees) != pinsPassed(_wheel->LocalRotation());
    _wheel->SetLocalRotation(degrees);
    if (!isTick || !Object().IsActiveInScene()) return;
    _soundAdapter->PlaySound(SFX::UI().DiscoParty.PrizeSelection);
    _tick.Kill();
    // A punch that was cut short may have left the pointer tilted, and the next one should start
    // from upright.
    _pointer->SetLocalRotation(0);
    _tick = PunchRotation(*_pointer, 24, 0.25f, 6, 0.3f).Play();
}

void FortuneWheelWindowController::StopAtTarget() {
    _lamps->SetActive(false);
    _wheel->SetLocalRotation(TargetAngle());
}

}  // namespace Ombrel::Tuppet
