/*
 * Splits a reward into pieces, drops them one after another and runs `OnClose` once the drops are
 * done. Each drop looks up its target, launches an icon below a holder, waits for the landing,
 * credits the piece and tells the HUD. A piece without a target, or whose launch fails, skips the
 * flight and goes straight to the credit. Flights in the air are counted up after a launch and
 * down on landing.
 */
#include "economy/engine/rewards/fly_reward_task.h"

#include "economy/engine/rewards/default_reward_action_component.h"
#include "economy/engine/rewards/resource_manager.h"
#include "economy/engine/rewards/resource_target_component.h"
#include "economy/engine/rewards/reward_ledger.h"
#include "kit/base/random.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/display.h"
#include "kit/scene/templates/copying.h"
#include "kit/scene/templates/view_templates.h"
#include "state/engine/stock/stock_units_model.h"

namespace Ombrel::Engine {
namespace {

constexpr std::string_view UnitIcons = "units";
constexpr double DropInterval = 0.1;
/// Long enough for the icon to fade and its particles to die.
constexpr float HolderAfterlife = 1.5f;

}  // namespace

Task<> FlyRewardTask::FlyAsync(RewardSignal reward) {
    std::vector<Piece> pieces;
    for (const ItemPair& item : reward.Reward)
        if (item.second > 0) pieces.push_back({item, reward.IsUiIcon ? "ui_icons" : "items"});
    // One piece for each unit, with a count of 1. If no piece comes out at all, the loops below do
    // nothing and `OnClose` still runs.
    for (const auto& unit : reward.RewardUnits) pieces.push_back({{unit->Id, 1}, UnitIcons});

    if (reward.SecondsToWait > 0) co_await Delay(reward.SecondsToWait);
    const bool isScattered = pieces.size() > 1 || reward.ByPiece;
    std::vector<Task<>> drops;
    for (Piece& piece : pieces) {
        // The wait comes before each drop but the first, so the fourth piece starts at least 0.3
        // seconds after the first.
        if (!drops.empty()) co_await Delay(DropInterval);
        piece.Index = static_cast<int>(drops.size()) + 1;
        const Vec2 position = isScattered ? RandomDisposition(reward.Position, piece.Item.first) : reward.Position;
        drops.push_back(DropReward(reward, piece, position));
    }
    for (Task<>& drop : drops) co_await std::move(drop);
    if (reward.OnClose) reward.OnClose();
}

// `reward` refers into the frame of FlyAsync, which must outlive the drop and therefore awaits it.
// `piece` is a copy of its own.
Task<> FlyRewardTask::DropReward(const RewardSignal& reward, Piece piece, Vec2 position) {
    const auto& [id, count] = piece.Item;
    const Ref<ResourceTargetComponent> target = _targets.GetTarget(id, piece.Type);
    if (!target) co_return Credit(reward, piece);

    const Ref<SceneObject> holder = _resourceManager->CreateParentToReward();
    // Shared, because the icon's callback and this coroutine may each outlive the other.
    const auto hasArrived = std::make_shared<bool>(false);
    const bool isFlying = Guarded("A reward cannot fly", [&] {
        // The icon flies to the local origin of its parent, so the holder's place decides where it
        // lands.
        holder->SetWorldPosition(target->Object().WorldPosition());
        IRewardActionComponent& icon = InstantiateRewardAction(reward, piece, *target, *holder);
        icon.Init(id, piece.Type, count, *target);
        icon.Fly(position, [hasArrived] { *hasArrived = true; });
    });
    if (!isFlying) {
        holder->Destroy();
        co_return Credit(reward, piece);
    }

    // Read before the wait, since the target may be gone by the landing. Start and Finish must
    // name the same group to keep the HUD's count even.
    const std::optional<HudGroup> group = target->Group();
    const auto tellHud = [&](auto state) {
        if (group) _signals->FireGuarded(StartOrFinishFlyResourceSignal{state, *group, target, id, count, piece.Index});
    };
    CountInFlight(reward, piece, +1);
    tellHud(StartOrFinishFlyResourceSignal::StateFly::Start);

    // A holder that is destroyed or emptied also ends the wait; otherwise the piece would never be
    // credited.
    co_await Until([&] { return *hasArrived || !holder || holder->Children().empty(); });
    if (target) target->OnRewardArrive();
    // The default icon fades for at most 0.4 seconds with its default fields, which leaves about
    // 1.1 seconds for the particles.
    if (holder) Tween::Call(holder, [holder] { holder->Destroy(); }).After(HolderAfterlife).Play();
    CountInFlight(reward, piece, -1);
    if (IsCredited(reward, piece)) co_await _ledger->CreditLanded(piece.Item, reward.MechanickTag);
    tellHud(StartOrFinishFlyResourceSignal::StateFly::Finish);
}

IRewardActionComponent& FlyRewardTask::InstantiateRewardAction(const RewardSignal& reward, const Piece& piece,
                                                               const ResourceTargetComponent& target,
                                                               SceneObject& holder) {
    if (reward.RewardAction) return *CopyOf(reward.RewardAction->Object(), holder, false).Get<IRewardActionComponent>();

    const std::string& key = target.GetTemplate(piece.Item.first);
    SceneObject* view = _templates->Instantiate(key, holder, false);
    auto* icon = view ? view->Get<IRewardActionComponent>() : nullptr;
    // Caught by the guard in DropReward, which then credits the piece without a flight.
    if (!icon) throw std::logic_error(key + " is no reward action view");
    return *icon;
}

Vec2 FlyRewardTask::RandomDisposition(Vec2 position, std::string_view itemId) {
    const ResourceManagerConfig& config = _resourceManager->Config();
    // An item without an entry gets the default ranges, -1 to 1 on both axes.
    const auto own = std::ranges::find(config.RewardConfig, itemId, &MaterialRewardConfig::MaterialID);
    const MaterialRewardConfig ranges = own == config.RewardConfig.end() ? MaterialRewardConfig() : *own;

    const Vec2 direction{_random->Range(ranges.MinX, ranges.MaxX), _random->Range(ranges.MinY, ranges.MaxY)};
    // A direction of almost no length cannot be normalised by the division below.
    if (direction.Length() <= 0.00001f) return position;
    // The draw decides only the direction; the distance is fixed. A width of 1920 with a scatter
    // of 60 gives 32.
    return position + direction * (_display->Size().X / config.Scatter / direction.Length());
}

bool FlyRewardTask::IsCredited(const RewardSignal& reward, const Piece& piece) {
    return !reward.IsOnlyFly && piece.Type != UnitIcons;
}

void FlyRewardTask::Credit(const RewardSignal& reward, const Piece& piece) {
    if (!IsCredited(reward, piece)) return;
    Guarded("Crediting a reward failed", [&] { _ledger->Credit(piece.Item, reward.MechanickTag); });
}

void FlyRewardTask::CountInFlight(const RewardSignal& reward, const Piece& piece, int change) {
    // The total counts each flying piece, but the pending units leave out rewards that are only a
    // picture.
    if (!reward.IsOnlyFly && piece.Type == UnitIcons) _stockUnitsModel->PendingUnitCount += change;
    _resourceManager->ChangeFlyRewardCount(change);
}

}  // namespace Ombrel::Engine
