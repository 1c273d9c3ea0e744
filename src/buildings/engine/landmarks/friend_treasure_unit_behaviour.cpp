/*
 * Lets the player dig on a friend's map by holding a finger on a unit. OnTouchDown listens for the
 * end of the touch and starts PressAsync, which attaches an indicator after a short delay; when
 * that finishes, Dig runs. EndPress undoes all this and is the shared exit for a lifted finger, a
 * tap, a dig and Release. A tap itself digs nothing and just shows a text.
 */
#include "buildings/engine/landmarks/friend_treasure_unit_behaviour.h"

#include "balance/engine/rewards/i_reward_template_provider.h"
#include "core/engine/signals/input_signals.h"
#include "core/engine/signals/reward_signal.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/time/time_convert_util.h"
#include "core/engine/time/time_manager.h"
#include "economy/engine/buying/base_buy_item_windows.h"
#include "flow/engine/friends/friend_services.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/world/camera.h"
#include "map/engine/grid/tilemap_grid_service.h"
#include "units/engine/behaviours/unit_behaviour_register.h"
#include "units/engine/locations/location_manager.h"
#include "units/engine/pieces/friend_dig_treasure_indicator_controller.h"
#include "units/engine/unit_pools.h"

namespace Ombrel::Engine {
namespace {

// A touch that ends within this quarter of a second cancels the task before the indicator is
// attached, so a quick tap shows no more than its text.
constexpr float ShowIndicatorTimeout = 0.25f;
constexpr auto DigIndicatorKey = "DigTreasureIndicator";
constexpr int BotOwnerId = 0;
constexpr float BumpSeconds = 0.24f;

}  // namespace

UNIT_BEHAVIOUR(FriendTreasureUnitBehaviour, "FriendTreasure", Friend)

int FriendTreasureUnitBehaviour::OwnerId() const { return _locations->LocationOwnerId(); }

bool FriendTreasureUnitBehaviour::MayDig() const {
    // The town of owner 0 can be dug without a friendship; any other owner must be in the friends
    // list.
    return OwnerId() == BotOwnerId || _friends->IsFriendInFriends(OwnerId());
}

void FriendTreasureUnitBehaviour::OnClick() {
    EndPress();
    if (Settings().HasOwnTap || !MayDig()) return;
    const Vec2 place = Unit().GetUnitBaseCenterPosition();
    // The count is also the condition: zero falls through to the hint below.
    if (const int digs = _treasure->GetChests(OwnerId()).GetOr(GetPosition())) {
        const int left = _time->NextMidnight() - _time->CurrentTime();
        return ShowFlyText("treasure_digs", place, {std::to_string(digs), _durations->SecondsToStringLocalized(left)});
    }
    ShowFlyText(_treasure->CanDig(OwnerId(), GetPosition()) ? "hold_to_dig" : "inspected", place);
}

void FriendTreasureUnitBehaviour::OnTouchDown() {
    // A second touch during a press would otherwise subscribe and start the task twice.
    if (_isPressed || !MayDig()) return;

    _isPressed = true;
    _whilePressed += _signals->On<HoldFinishSignal>([this] { EndPress(); });
    _whilePressed += _signals->On<TouchFinishSignal>([this] { EndPress(); });
    Tasks().Start(PressAsync());
}

Task<> FriendTreasureUnitBehaviour::PressAsync() {
    co_await RealDelay(ShowIndicatorTimeout);
    _indicatorComponent =
        co_await _pool->Attach<FriendDigTreasureIndicatorController>(DigIndicatorKey, Unit().Object());
    if (!_indicatorComponent) co_return;

    _indicatorComponent->Object().SetLocalPosition(Unit().GetUnitRelativeCenterPosition());
    _indicatorComponent->SetOnFinishCallback([this] { Dig(); });
    _indicatorComponent->SetTool(_treasure->HasFreeTool(OwnerId()));
}

void FriendTreasureUnitBehaviour::EndPress() {
    // Makes repeated calls harmless: after Dig has ended the press, a later OnClick or Release
    // returns here and does not hand the indicator back again.
    if (!std::exchange(_isPressed, false)) return;
    _whilePressed.Clear();
    Tasks().Clear();
    _pool->Return(_indicatorComponent);
}

void FriendTreasureUnitBehaviour::Dig() {
    EndPress();
    const Vec2Int cell = GetPosition();
    // Checked before CanDig, so a player without a tool is sent to the purchase window whatever
    // the state of the cell.
    if (!_treasure->HasTool(OwnerId())) {
        ShowFlyText("no_tools", Unit().GetUnitBaseCenterPosition());
        const auto params = std::make_shared<BuyItemPackWindowParams>();
        params->ItemId = "golden_shovel";
        return _signals->Fire(OpenWindowSignal{BuyItemPackWindowParams::WindowName, params});
    }
    if (!_treasure->CanDig(OwnerId(), cell)) return ShowFlyText("inspected", Unit().GetUnitBaseCenterPosition());

    // Half the step to cell (1, 1) leads from the cell's origin to its middle, where the reward
    // appears.
    const Vec2 chest = _grid->CellToWorld(cell) + _grid->CellToWorld({1, 1}) / 2;
    // Dig runs inside the condition, so the attempt is made even if no reward comes of it; the
    // bump below plays in both cases.
    if (const auto reward = _rewards->GenerateReward(_treasure->Dig(OwnerId(), cell)))
        _signals->Fire(RewardSignal(*reward, Key).AddPosition(MapCamera().WorldToScreen(chest)).AddByPiece());
    Tween::Sequence()
        .Then(ScaleTo(Object(), {1.02f, 0.96f}, BumpSeconds).Eased(Ease::Linear))
        .Then(ScaleTo(Object(), {1, 1}, BumpSeconds).Eased(Ease::OutSine))
        .Play();
}

}  // namespace Ombrel::Engine
