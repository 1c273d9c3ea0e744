/*
 * Carries out plain rewards, money box points and costs. A plain reward is sorted, cut and
 * recorded in one go, and only then handed to its flights, which ask the worker for a target by
 * item and type. The money box worker uses the same flights, but answers with its one target and
 * records nothing. For costs, taking from the stock and showing an icon are separate calls, and
 * neither triggers the other.
 */
#include "economy/engine/rewards/reward_workers.h"

#include "assets/engine/sound/base_sfx.h"
#include "assets/engine/sound/i_sound_adapter.h"
#include "economy/engine/rewards/resource_manager.h"
#include "economy/engine/rewards/resource_target_component.h"
#include "economy/engine/rewards/reward_ledger.h"
#include "economy/engine/rewards/reward_pieces.h"
#include "economy/engine/rewards/spent_action_components.h"
#include "kit/scene/templates/view_templates.h"
#include "state/engine/stock/stock_interfaces.h"

namespace Ombrel::Engine {

using enum RewardSignal::Type;

// ---- Plain rewards

bool RewardWorker::CanExecute(const RewardSignal& signal) const { return signal.TypeReward == flyMaterial; }

void RewardWorker::Execute(RewardSignal signal) {
    // Stops only a reward that has entries, none of them above 0, and no units. One with no
    // entries at all goes on.
    const bool isAllZeros = !signal.Reward.empty() && signal.RewardUnits.empty() &&
                            std::ranges::none_of(signal.Reward, [](const ItemPair& item) { return item.second > 0; });
    if (isAllZeros) return;

    _ledger->Sort(signal);
    // The cut comes before the recording, because the flights get this same list and a landing
    // piece is looked up by its exact count.
    signal.SetUpdatedReward(PiecesOf(signal.Reward, signal.ByPiece));
    if (signal.IsPutToTemporaryStock && !signal.IsOnlyFly) _ledger->Record(signal.Reward, signal);
    _flights.Start(std::move(signal));
}

void RewardWorker::RegisterTarget(ResourceTargetComponent& target, bool isUniversal) {
    if (std::ranges::count(_targets, &target, &Ref<ResourceTargetComponent>::Get)) return;
    if (!isUniversal) return _targets.push_back(target);

    // The universal target stays in front, where the search from the back reaches it last: a new
    // one turns [old, a, b] into [new, a, b].
    if (!_targets.empty() && _targets.front()->IsUniversal()) _targets.erase(_targets.begin());
    _targets.insert(_targets.begin(), target);
}

void RewardWorker::RemoveTarget(const ResourceTargetComponent& target) {
    // A target that is being destroyed may read as null already.
    std::erase_if(_targets, [&](const auto& listed) { return !listed || listed.Get() == &target; });
}

ResourceTargetComponent* RewardWorker::GetTarget(std::string_view itemId, std::string_view type) const {
    const auto last = std::find_if(_targets.rbegin(), _targets.rend(),
                                   [&](const auto& target) { return target->IsCanReceive(itemId, type); });
    if (last != _targets.rend()) return last->Get();
    // When no target accepts the item, the front one gets it all the same, even if it is not
    // universal. The result is null only when none is registered.
    return _targets.empty() ? nullptr : _targets.front().Get();
}

// ---- The money box

bool MoneyboxRewardWorker::CanExecute(const RewardSignal& signal) const { return signal.TypeReward == moneyboxPoints; }

ResourceTargetComponent* MoneyboxRewardWorker::GetTarget(std::string_view, std::string_view) const {
    return Target.Get();
}

// ---- Costs

void SpentWorker::OnSpent(const SpentSignal& signal) {
    ItemPairs materials = signal.Materials;
    std::erase_if(materials, [](const ItemPair& item) { return item.second < 1; });
    if (materials.empty()) return;

    // This throws when the stock is short, so the sound has to follow it. One sound, that of the
    // first material, stands for the whole cost.
    _stock->TakeItems(materials, signal.MechanickTag);
    PlaySpentSound(materials.front().first);
}

void SpentWorker::OnShowSpent(const ShowSpentSignal& signal) {
    const auto& target = signal.ResourceTargetComponent;
    if (!target) return;
    for (const ItemPair& item : signal.Materials)
        if (item.second > 0) ShowIcon(target->GetTemplate(""), target->Object(), item, signal.StartPosition);
}

void SpentWorker::DropSpentMaterial(const std::string& itemId, int count, Vec2 startPosition) {
    // The parent is created at the first call and then shared by later icons.
    if (!_spendRewardParent) _spendRewardParent = _resourceManager->CreateParentToReward();
    ShowIcon(DefaultTemplate, *_spendRewardParent, {itemId, count}, startPosition).SetName("spentFlyItem");
}

// The returned view destroys itself at the end of its flight, so a caller may name it at once but
// must not keep the reference.
SceneObject& SpentWorker::ShowIcon(const std::string& key, SceneObject& parent, const ItemPair& item,
                                   Vec2 startPosition) {
    SceneObject* view = _templates->Instantiate(key, parent, false);
    auto* icon = view ? view->Get<ISpentActionComponent>() : nullptr;
    if (!icon) {
        // A view of the wrong kind is removed before the throw, or it would stay under the parent
        // with nothing to end it.
        if (view) view->Destroy();
        throw std::logic_error(key + " is no spent action view");
    }
    view->SetLayer(parent.Layer());
    view->SetLocalPosition({});
    icon->Init(item.first, item.second);
    icon->Fly(startPosition, [] {});
    PlaySpentSound(item.first);
    return *view;
}

void SpentWorker::PlaySpentSound(const std::string& itemId) {
    _sound->PlaySound(BaseSFX::BaseUI().BaseStock.GetSpentMaterialSound(itemId));
}

}  // namespace Ombrel::Engine
