/*
 * Keeps a row of boxes in step with the slots of a crafting behaviour, from opening through
 * cooking and collecting to refilling. Opening turns the saved slots into boxes; later a craft, a
 * speed-up, a purchase or a collection is put to the behaviour first, and the boxes change only if
 * it agrees. A collected box isn't destroyed but goes to the end of the queue, and after a short
 * pause WaitToMove slides the row up. While that refill is pending, new crafts, previews and
 * purchases are held back.
 */
#include "features/production/game/crafts/craft_window_controller.h"

#include "balance/engine/units/base_unit_public_scheme.h"
#include "balance/game/items/item_balance_config.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"

namespace Ombrel::Tuppet {

COMPONENT(CraftWindowController)

constexpr int MostBoxesOnSmallBelt = 4;

void CraftWindowController::BeforeOpenHook() {
    // Joining the countdown may finish a recipe, so it comes before the boxes are made.
    KeepWhileOpen(Behaviour().Timer().SubscribeToTick([this](int) { ShowTime(); }));
    KeepWhileOpen(Behaviour().Timer().SubscribeToFinish([this] { FinishCraft(); }));

    // The first unfinished recipe is the one being made and later ones wait, because First sees
    // only the boxes created so far. Slots holding a finished, an unfinished, another unfinished
    // and no recipe become Crafted, Crafting, WaitCraft and Free.
    for (const auto& saved : Behaviour().Data().Slots) {
        const SlotState state = saved.Id.empty()             ? SlotState::Free
                                : saved.Finished             ? SlotState::Crafted
                                : First(SlotState::Crafting) ? SlotState::WaitCraft
                                                             : SlotState::Crafting;
        CraftWindowSlot& slot = CreateSlot();
        if (!saved.Id.empty()) slot.SetIcon(saved.Id);
        slot.SetState(state, false);
    }
    OfferNextSlot();
    SetSlotPosition(false);
    // Fills in the time at once, so that the box doesn't stay blank until the next tick.
    ShowTime();
    BaseCraftWindowController::BeforeOpenHook();
    title->Localize(Behaviour().UnitPublicData().Title);
    _worker->DressFor(Behaviour().UnitId());
}

void CraftWindowController::AfterCloseHook() {
    // The refill task works on the boxes, so it is stopped before they go. It then can't reach its
    // own reset of _isMoving, which is why that is done here.
    _refilling.Clear();
    _isMoving = false;
    _collectedSlots.clear();
    _slots.clear();
    slotContent->DestroyChildren();
    BaseCraftWindowController::AfterCloseHook();
}

auto CraftWindowController::RecipeEnumerator() -> Recipes {
    return _desk.RecipesOf(Behaviour().UnitId(), &ItemBalanceConfig::Level);
}

void CraftWindowController::SetupItemView(const std::string& itemId, SceneObject& view, bool isAvailable) {
    _desk.Dress(view, itemId, isAvailable);
}

Vec2 CraftWindowController::GetCraftColliderPosition(std::string_view childName) const {
    const SceneObject& slot = _slots.empty() ? *slotContent : _slots.front()->Object();
    const SceneObject* child = slot.FindChild(childName);
    return (child ? *child : slot).WorldPosition();
}

void CraftWindowController::PreviewCraft(const std::string& itemId) {
    if (CraftWindowSlot* slot = First(SlotState::Free); slot && _refilling.IsEmpty()) slot->PreviewCraft(itemId);
}

void CraftWindowController::CancelPreviewCraft() {
    if (CraftWindowSlot* slot = First(SlotState::Free)) slot->CancelPreviewCraft();
}

void CraftWindowController::StartCraft(const std::string& itemId) {
    if (!_refilling.IsEmpty()) return;
    CraftWindowSlot* slot = First(SlotState::Free);
    if (!slot) return _desk.Say("нет свобобных ячеек", Object().WorldPosition());
    // Start is tried only once the ingredients are there. If either step refuses, the box stays as
    // it was; the till may call the retry later.
    if (!_desk.HasIngredients(itemId, RetryOf(itemId)) || !Behaviour().Start(itemId)) return;

    slot->SetIcon(itemId);
    slot->PlayLoading(_desk.RecipeOf(itemId).Recipe);
    // The new box isn't yet Crafting itself, so finding one means that another recipe is under way
    // and this one has to wait.
    slot->SetState(First(SlotState::Crafting) ? SlotState::WaitCraft : SlotState::Crafting, true);
    CheckConveyor();
    ActionDone.Fire();
}

void CraftWindowController::ShowTime() {
    CraftWindowSlot* slot = First(SlotState::Crafting);
    if (!slot) return;
    slot->UpdateTimer(Behaviour().Timer().TimeLeft(), Behaviour().SpeedUpPrice());
    slot->UpdateProgres(Behaviour().Timer().Progress());
}

// Both the timer and a successful speed-up end here. The finished box must leave Crafting before
// the next one enters it, so that First(Crafting) has one answer: Crafting, WaitCraft, WaitCraft
// becomes Crafted, Crafting, WaitCraft.
void CraftWindowController::FinishCraft() {
    if (CraftWindowSlot* done = First(SlotState::Crafting)) done->SetState(SlotState::Crafted, true);
    if (CraftWindowSlot* next = First(SlotState::WaitCraft)) next->SetState(SlotState::Crafting, true);
    _worker->Cheer();
    CheckConveyor();
    ShowTime();
}

void CraftWindowController::OnSpeedUp() {
    if (Behaviour().SpeedUp()) FinishCraft();
}

void CraftWindowController::OnCollect(CraftWindowSlot& slot) {
    // While the row slides, its boxes can't be collected; during the pause before that they still
    // can.
    if (_isMoving) return;
    const auto found = std::ranges::find(_slots, &slot, &Ref<CraftWindowSlot>::Get);
    const int index = static_cast<int>(found - _slots.begin());
    if (!Behaviour().Collect(index, slot.GetRewardPosition()))
        return _desk.WarnOfFullStock("склад переполнен", slot.Object().WorldPosition());

    // The end is taken from the behaviour's slots, which leaves out the box for sale. With four
    // slots, collecting B from A, B, C, D and the closed box gives A, C, D, B and the closed box,
    // and B gets sibling index 3.
    const auto queueEnd = _slots.begin() + std::ssize(Behaviour().Data().Slots);
    std::rotate(found, found + 1, queueEnd);
    slot.Object().SetSiblingIndex(static_cast<int>(queueEnd - _slots.begin()) - 1);
    slot.SetState(SlotState::Free, false);
    // This comes after SetState, which plays the empty-box clip and would otherwise replace the
    // disappearing one.
    slot.AnimateDestroy();
    _collectedSlots.emplace_back(slot);
    // Boxes that are collected in quick succession move together.
    _refilling.Clear();
    _refilling.Start(WaitToMove());

    ActionDone.Fire();
}

Task<> CraftWindowController::WaitToMove() {
    const auto areAtRest = [this] {
        return std::ranges::none_of(_slots, [](const auto& slot) { return slot->Animating(); });
    };
    // Each further collection restarts this pause.
    co_await Delay(0.5);
    _isMoving = true;
    // The flag is already set here, so the belt switches to its moving clip when SetSlotPosition
    // ends with CheckConveyor. Collected boxes jump to their new places while the others glide.
    SetSlotPosition(true);
    co_await Until(areAtRest);
    // The list is emptied as it is read, so the next refill drops in only its own boxes.
    for (const auto& slot : std::exchange(_collectedSlots, {})) slot->AnimateFall();
    co_await Until(areAtRest);
    _isMoving = false;
    CheckConveyor();
}

void CraftWindowController::OnBuySlot() {
    if (!Behaviour().BuySlot()) return;
    // The last box is the one for sale. The reference is to the component, not to the vector's
    // entry, so it stays valid when OfferNextSlot makes the vector grow.
    CraftWindowSlot& bought = *_slots.back();
    bought.SetState(SlotState::Free, false);
    bought.AnimateFall();
    OfferNextSlot();
    // A new box for sale starts where the bought one stands and slides out from there. If the
    // limit is reached, the last box is the bought one itself and nothing moves.
    _slots.back()->SetPosition(bought.Object().LocalPosition(), false);
    SetSlotPosition(true);
}

CraftWindowSlot* CraftWindowController::First(SlotState state) const {
    for (const auto& slot : _slots)
        if (slot->SlotState() == state) return slot.Get();
    return nullptr;
}

CraftWindowSlot& CraftWindowController::CreateSlot() {
    auto& slot = *_templates->Instantiate(_slotTemplate, *slotContent)->Get<CraftWindowSlot>();
    // The second function of BuySlot is its condition: it holds only while no refill is running.
    slot.Init({.BuySlot = {[this] { OnBuySlot(); }, [this] { return _refilling.IsEmpty(); }},
               .SpeedUp = [this] { OnSpeedUp(); },
               .Collect = [this](CraftWindowSlot& full) { OnCollect(full); }});
    _slots.emplace_back(slot);
    return slot;
}

void CraftWindowController::OfferNextSlot() {
    // The box for sale counts towards the limit, so a full row has none.
    if (std::ssize(_slots) >= BaseMakerUnitBehaviour::MaxSlotCount) return;
    CraftWindowSlot& slot = CreateSlot();
    slot.SetState(SlotState::Closed, false);
    slot.SetBuySlotPrice(Behaviour().BuySlotPrice());
}

// The outer boxes rise in an arc.
void CraftWindowController::SetSlotPosition(bool isAnimated) {
    const int count = static_cast<int>(_slots.size());
    // The row must not be empty, as its first box gives the width for all.
    const int width = static_cast<int>(_slots.front()->Object().Get<CanvasRect>()->Size().X);
    // The row is centred on zero. Five boxes of width 100 stand at -200, -100, 0, 100 and 200; on
    // the big belt one width is taken off the distance, so only the outer two rise, by 2.95
    // squared over 2, about 4.35. Four boxes start at -150, where the distance of 1.5 gives about
    // 9.79.
    for (int x = -width * (count - 1) / 2; const auto& slot : _slots) {
        float distance = static_cast<float>(std::abs(x)) / static_cast<float>(width);
        if (count > MostBoxesOnSmallBelt) distance = std::max(distance - 1, 0.f);
        slot->SetPosition({static_cast<float>(x), std::pow(2.95f * distance, 2.f) / 2}, isAnimated);
        x += width;
    }
    CheckConveyor();
}

void CraftWindowController::CheckConveyor() {
    const bool isBig = std::ssize(_slots) > MostBoxesOnSmallBelt;
    // Size and motion together name the clip: five boxes on the move play "big_pereezd", four with
    // nothing in the making play "small". Moving takes precedence over production.
    const std::string motion = _isMoving ? "_pereezd" : First(SlotState::Crafting) ? "_production" : "";
    conveyor->Play((isBig ? "big" : "small") + motion);
    conveyor->Object().SetLocalPosition({-5.5f, isBig ? -155.f : -145.f});
}

}  // namespace Ombrel::Tuppet
