/*
 * Runs a farm's window: the row of slots, the bar of stored feed and the animals in the picture.
 * The farm holds the facts, and the views are rebuilt from it by SpawnSlots or refreshed singly by
 * ShowSlot. A dropped feed passes CanAddFeed and AddFeed, and the slots it starts go to
 * ShowStarted, whose routine fills the bar once for each slot and flies a product there. Only when
 * that lands does the slot show its work. The building can vanish while the window is still there,
 * so steps that may come late test for it before they call Farm.
 */
#include "features/production/game/feeding/paddock_window_controller.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "balance/engine/units/base_unit_public_scheme.h"
#include "balance/game/items/item_balance_config.h"
#include "balance/game/town/feed_public_model.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/window_signals.h"
#include "core/engine/utility/number_helpers.h"
#include "economy/engine/rewards/default_reward_action_component.h"
#include "events/engine/event_manager.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/controls/progress_bar.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/motion/route.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/copying.h"
#include "kit/scene/templates/view_templates.h"
#include "state/engine/stock/stock_interfaces.h"
#include "state/game/player_model.h"

namespace Ombrel::Tuppet {
namespace {

Tween Slide(ProgressBar& bar, float share, float speed) {
    // The speed is fixed, not the time, so half a bar takes half as long as a whole one.
    return TweenOf(bar, &ProgressBar::Share, &ProgressBar::SetShare, share, 0).AtSpeed(speed).Play();
}

/// Swings out sideways, and drops into the origin.
Route SwingFrom(Vec2 start) {
    constexpr FlightCurve Swing{.A_Deg = 60, .A_Length = 0.25f, .B_Deg = 155, .B_Length = 0.8f};
    return Swing.Between(start, {}, start);
}

}  // namespace

COMPONENT(PaddockWindowController)

// ---- Opening and closing

void PaddockWindowController::ShowFarm() {
    SceneObject& bars = *feedSlider->Object().Parent();
    bars.SetWorldPosition(unitView.through->WorldPosition());
    bars.SetLocalScale({unitView.sliderScale, unitView.sliderScale});
    // What an old farm has stored may be whole portions by now, as the balance asks for less.
    Farm().StartSlots(Farm().SlotsIn(SlotState::Empty));
    // Comes after StartSlots, so that the first views already show the slots it has started and
    // the bar holds only the feed that is left.
    SpawnSlots();
    KeepWhileOpen(Farm().FinishedForTutorial.On([this] { SpawnSlots(); }));
    for (const Ref<Image>& icon : {movingProgressIcon, notMovingProgressIcon}) {
        icon->SetSprite(_desk.IconOf(Farm().MaterialId()));
        // Exactly one of the two icons is on, the same one that FlyProduct copies.
        icon->Object().SetActive((icon == movingProgressIcon) == unitView.isMovingProgressIcon);
    }
    title->Localize(Farm().UnitPublicData().Title);
    CheckEvents();
    KeepWhileOpen(_events->OnEventStatusChanged.On([this] {
        if (CustomParams().AnimalFeedingUnitBehaviour) CheckEvents();
    }));
}

void PaddockWindowController::StartAnimals() {
    if (!CustomParams().AnimalFeedingUnitBehaviour) return;
    // Calls ShowAnimals directly, as SpawnSlots has already fired the signal about the work.
    ShowAnimals(false, 0);
    if (!_openingSound.empty()) _soundAdapter->PlaySound(_openingSound);
}

void PaddockWindowController::StopAnimals() {
    auto* machinery = unitView.root->Get<BasePaddockWindowAnimationController>();
    if (!machinery) return;
    machinery->StopAnimation();
    for (const Ref<BasePaddockAnimal>& animal : unitView.animals) animal->SetState(PaddockState::Idle, true, 0);
}

void PaddockWindowController::BeforeShowHook() {
    // Rebuilds the views from the farm, which brings in whatever was started while there were
    // none.
    if (CustomParams().AnimalFeedingUnitBehaviour) SpawnSlots();
}

void PaddockWindowController::CheckEvents() {
    const ItemPairs points = Farm().EventPoints();
    // With two points and three views the third view is switched off. Points beyond the last view
    // are not shown.
    for (std::size_t index = 0; const Ref<EventInfoPointsView>& view : _eventInfoViews) {
        view->Object().SetActive(index < points.size());
        if (index < points.size()) view->EnableEventIcon(_desk.IconOf(points[index].first), points[index].second, true);
        ++index;
    }
}

// ---- The slots

void PaddockWindowController::SpawnSlots() {
    RemoveSlots();
    // The larger count also covers a farm that owns more slots than the settings allow. With 6
    // allowed and 3 owned, slots 0 to 2 are owned, 3 is for sale, and 4 and 5 are closed.
    for (int slot = 0; slot < std::max(Farm().Settings().MaxSlotCount, Farm().GetSlotCount()); ++slot) {
        SceneObject& view = *_templates->Instantiate(slotTemplate, *unitView.slotContent);
        view.SetName(view.Name() + std::to_string(slot));
        _slots.emplace_back(view.Get<PaddockWindowSlot>());
        // The second function of BuySlot is true just for the slot after the last owned one. It
        // asks the farm at each call, so it moves on after a purchase without a new Init.
        _slots.back()->Init(
            {.BuySlot = {[this, slot] { OnBuySlot(slot); }, [this, slot] { return slot == Farm().GetSlotCount(); }},
             .SpeedUp = [this, slot] { OnSpeedUp(slot); },
             .Collect = [this, slot] { OnCollect(slot); },
             .Finish = [this] { OnSlotFinish(); }},
            {unitView.closeSlotIcon, unitView.emptySlotIcon, unitView.progressSlotIcon, unitView.readySlotIcon});
        ShowSlot(slot);
    }
    feedSlider->SetShare(FeedFullness());
    previewFeedSlider->SetShare(FeedFullness());
    ShowPortions(Farm().Data().Feed);
    // Forced, because the views may be rebuilt in the middle of the work, and the animals should
    // not begin their meal anew.
    CheckAnimalState(true, 0);
}

void PaddockWindowController::RemoveSlots() {
    // The routine must end before the slots go, since it uses their indices after each wait.
    // Cleared halfway, it does not reach the line that resets _loadingFeed, so that is done here,
    // or the next run would wait for ever.
    _feedBarRuns.Clear();
    _feedMove.Kill();
    _previewMove.Kill();
    _loadingFeed = false;
    _slots.clear();
    unitView.slotContent->DestroyChildren();
}

void PaddockWindowController::ShowSlot(int slot) {
    // A flight may land after the slots are removed, and OnBuySlot asks for the slot after the
    // last. Both end here.
    if (slot >= std::ssize(_slots) || !CustomParams().AnimalFeedingUnitBehaviour) return;
    PaddockWindowSlot& view = *_slots[slot];
    if (slot > Farm().GetSlotCount()) return view.SetState(SlotLook::Closed);
    if (slot == Farm().GetSlotCount()) {
        const auto [currency, price] = Farm().BuySlotPrice();
        view.SetState(SlotLook::ForSale);
        return view.SetBuySlotPrice(currency, price);
    }
    const SlotState state = Farm().Data().Slots[slot].State;
    if (state == SlotState::Crafting) return view.Follow(Farm().Timer(slot));
    view.SetState(state == SlotState::Finished ? SlotLook::Crafted : SlotLook::Free);
}

void PaddockWindowController::OnBuySlot(int slot) {
    if (!Farm().BuySlot()) return;
    // The bought slot becomes free and the next one goes on sale. Feed that was stored for want of
    // a slot may then start at once.
    ShowSlot(slot);
    ShowSlot(slot + 1);
    AddSavedFeed();
}

void PaddockWindowController::OnSpeedUp(int slot) {
    if (!Farm().SpeedUp(slot)) return;
    ShowSlot(slot);
    OnSlotFinish();
    // Stops at the first slot that opens its plate, so one speed-up opens one plate at most.
    for (const Ref<PaddockWindowSlot>& next : _slots)
        if (next->TryOpenCraftingPlate()) break;
}

void PaddockWindowController::OnCollect(int slot) {
    const Vec2 place = _slots[slot]->GetRewardPosition();
    if (!Farm().CanCollect()) return ShowAmbarWarning(place);
    const bool isCollected = Farm().Collect(slot, place);
    // Refreshed whether or not the farm gave the product out, so that the view agrees with it.
    // Only a success goes on to the steps below.
    ShowSlot(slot);
    if (!isCollected) return;
    // With two finished slots, the tutorial step is done at the second collection, not at the
    // first.
    if (CustomParams().TutorialMode && Farm().SlotsIn(SlotState::Finished).empty()) ActionDone.Fire();
    AddSavedFeed();
    // Follows AddSavedFeed, so that animals go on eating when stored feed refills the slot. The
    // other way round they could turn idle in between.
    CheckAnimalState(false, 0);
}

void PaddockWindowController::OnSlotFinish() {
    CheckAnimalState(false, 0);
    if (!_readySound.empty()) _soundAdapter->PlaySound(_readySound);
}

// ---- Feeding

auto PaddockWindowController::RecipeEnumerator() -> Recipes {
    Recipes feeds;
    // Keeps the order of the content, which matters because the strip ends at the first locked
    // feed.
    for (const FeedPublicItem& feed : _feeds->Content())
        if (std::ranges::count(feed.Units, Farm().UnitId())) feeds.emplace_back(feed.Id, _desk.RecipeOf(feed.Id).Level);
    return feeds;
}

float PaddockWindowController::FeedFullness(int added) {
    const AnimalFeedingUnitScheme& farm = Farm().Data();
    // With 3 stored, 4 added and 5 needed, 7/5 is cut to 1, a full bar. The lower bound of 1
    // prevents a division by zero.
    return std::min(static_cast<float>(farm.Feed + added) / static_cast<float>(std::max(farm.NeedFeed, 1)), 1.f);
}

void PaddockWindowController::ShowPortions(int feed) {
    const int need = Farm().Data().NeedFeed;
    // With a need of 1 there are no parts of a portion to count.
    _portions->Object().SetActive(need > 1);
    _portions->SetText(Format("{0}/{1}", feed, need));
}

void PaddockWindowController::SetupItemView(const std::string& feedId, SceneObject& view) {
    const bool isOpen = _player->Level() >= _desk.RecipeOf(feedId).Level;
    _desk.Dress(view, feedId, isOpen);
    Label& stockCount = *view.FindBelow("StockCount")->Get<Label>();
    stockCount.Object().SetActive(isOpen);
    if (!isOpen) return;

    const int need = Farm().Data().NeedFeed;
    SceneObject& worth = *view.FindBelow("Worth");
    worth.SetActive(need > 1);
    worth.FindInChildren<Label>()->SetText(Format("+{0}", Farm().WorthOf(feedId)));

    const int count = _stock->TotalCount(feedId);
    const bool isTutorial = _gameManager->IsTutorialState();
    Image& icon = *view.FindBelow("Icon")->Get<Image>();
    stockCount.SetText("x" + ConvertToCashForm(count));
    icon.SetOutlineWidth(count > 0 && !isTutorial ? 3 : 0);
    // In the tutorial every icon but the highlighted one is grey, and none has an outline.
    icon.SetGrey(isTutorial && !view.FindInChildren<PaddockHoverComponent>()->IsHighlighted());
    FadeTo(icon, count > 0 ? 1 : 0.6f, 0.2f).Play();
    FadeTo(stockCount, count > 0 ? 1 : 0.6f, 0.2f).Play();
}

void PaddockWindowController::PreviewCraft(const std::string& feedId) {
    MovePreview(FeedFullness(Farm().WorthOf(feedId)));
}

void PaddockWindowController::MovePreview(float share) {
    // Two slides at once would pull the bar towards different ends.
    _previewMove.Kill();
    _previewMove = Slide(*previewFeedSlider, share, SliderSpeed);
}

bool PaddockWindowController::CanAddFeed(const std::string& feedId) {
    // Guards a payment that comes through late. The weak pointer ties it to this opening, so a
    // window opened again with other parameters does not take feed meant for the earlier farm.
    const auto isOpen = [self = Ref(this), opening = std::weak_ptr(_params)] {
        return self && self->State() != WindowStatesEnum::Closed && opening.lock() == self->_params &&
               self->CustomParams().AnimalFeedingUnitBehaviour;
    };
    const bool hasFreeSlot = !Farm().SlotsIn(SlotState::Empty).empty();
    if (!hasFreeSlot) _desk.Say("no_shelfs", Object().WorldPosition());
    // The till is asked only when a slot is free. Without one, the player gets the message above
    // and the error sound.
    if (hasFreeSlot &&
        _till->CanPay({{feedId, 1}}, {[this, feedId] { AddFeed(feedId); }, isOpen}, {.TitleKey = "required"}))
        return true;
    _soundAdapter->PlaySound(SFX::UI().Error);
    return false;
}

void PaddockWindowController::AddFeed(const std::string& feedId) {
    // No value means that the farm refused the feed. An empty list means that it took the feed but
    // no slot started.
    std::optional<std::vector<int>> started = Farm().Feed(feedId, Farm().SlotsIn(SlotState::Empty));
    if (!started) return;
    _soundAdapter->PlaySound(SFX::UI().FeedingFarms.PutFeedKey);
    ShowStarted(std::move(*started));
}

void PaddockWindowController::AddSavedFeed() {
    // FeedFullness is capped at 1, so this holds once at least one whole portion is stored.
    if (FeedFullness() >= 1) ShowStarted(Farm().StartSlots(Farm().SlotsIn(SlotState::Empty)));
}

void PaddockWindowController::ShowStarted(std::vector<int> slots) {
    // A window that is hidden under the buy dialog has no views of them.
    if (!_slots.empty()) {
        // The slot waits in this look until its product lands and ShowSlot reads its real state.
        for (const int slot : slots) _slots[slot]->SetState(SlotLook::WaitCraft);
        CheckAnimalState(false, static_cast<int>(slots.size()));
        // Once slots have started, the text stays at a full portion, such as 5/5, until the
        // routine has emptied the bar and shows the rest.
        ShowPortions(slots.empty() ? Farm().Data().Feed : Farm().Data().NeedFeed);
        _feedBarRuns.Start(FillFeedBarAsync(std::move(slots)));
    }
    ActionDone.Fire();
}

// Runs take turns through _loadingFeed, so feed dropped while the bar moves is shown afterwards.
// With two started slots and 0.4 of a portion left over, the bar fills and empties twice and then
// slides to 0.4.
Task<> PaddockWindowController::FillFeedBarAsync(std::vector<int> started) {
    while (_loadingFeed) co_await NextFrame();
    _loadingFeed = true;
    for (const int slot : started) {
        _feedMove = Slide(*feedSlider, 1, SliderSpeed);
        co_await _feedMove;
        FlyProduct(slot);
        // A preview still sliding would move its bar away from the 0 set below.
        _previewMove.Kill();
        feedSlider->SetShare(0);
        previewFeedSlider->SetShare(0);
    }
    // The building may have gone during the waits, and Farm would throw.
    if (!CustomParams().AnimalFeedingUnitBehaviour) co_return;
    // Read once, so that both bars stop at the same share even if feed is added during the slide.
    const float fullness = FeedFullness();
    ShowPortions(Farm().Data().Feed);
    _feedMove = Slide(*feedSlider, fullness, SliderSpeed);
    co_await _feedMove;
    MovePreview(fullness);
    _loadingFeed = false;
}

// ---- The picture

void PaddockWindowController::FlyRecipeToTarget(SceneObject& copy) {
    // Both motions take 0.4 seconds, and the copy is destroyed when it has finished shrinking.
    MoveInWorldTo(copy, recipeTargetPosition->WorldPosition(), 0.4f).Eased(Ease::OutQuint).Play();
    ScaleTo(copy, {0.5f, 0.5f}, 0.4f).Eased(Ease::OutQuint).OnComplete([&copy] { copy.Destroy(); }).Play();
}

void PaddockWindowController::FlyProduct(int slot) {
    const SceneObject& source = (unitView.isMovingProgressIcon ? movingProgressIcon : notMovingProgressIcon)->Object();
    SceneObject& copy = CopyOf(source, _slots[slot]->GetRewardTransform());
    // The copy hangs under the slot's reward, so its local origin is the goal. It is first put
    // back over the icon, and the route below starts from the local position that results.
    copy.SetWorldPosition(source.WorldPosition());
    copy.SetLocalScale({unitView.sliderScale, unitView.sliderScale});
    RotateTo(copy, 0, 0.5f).Play();
    ScaleTo(copy, {1, 1}, 0.5f).Play();
    const auto land = [this, &copy, slot] {
        copy.Destroy();
        ShowSlot(slot);
    };
    // The turn and the growth are over after 0.5 seconds, before the landing at 0.8.
    MoveAlong(copy, SwingFrom(copy.LocalPosition()), 0.8f).Eased(Ease::InSine).OnComplete(land).Play();
}

void PaddockWindowController::CheckAnimalState(bool isForced, int feedCount) {
    ShowAnimals(isForced, feedCount);
    // The name lets the sound component of this window pick out its own signals. The flag is true
    // while at least one slot is at work.
    _signals->Fire(CraftWindowChangeStateSignal{Object().Name(), !Farm().SlotsIn(SlotState::Crafting).empty()});
}

void PaddockWindowController::ShowAnimals(bool isForced, int feedCount) {
    const bool isCrafting = !Farm().SlotsIn(SlotState::Crafting).empty();
    // The number of started slots serves as seconds. Three slots give the animals a delay of 3 and
    // let the fodder rise for 3.
    const auto seconds = static_cast<float>(feedCount);
    if (auto* machinery = unitView.root->Get<BasePaddockWindowAnimationController>())
        isCrafting ? machinery->StartAnimation() : machinery->StopAnimation();
    for (const Ref<BasePaddockAnimal>& animal : unitView.animals)
        animal->SetState(isCrafting ? PaddockState::Eat : PaddockState::Idle, isForced, seconds);
    if (unitView.fodder) ShowFodder(isCrafting, isForced, seconds);
    // A finished product still waiting to be collected keeps the hint away, though nothing is
    // being made.
    if (_hungerHint) ShowHunger(!isCrafting && Farm().SlotsIn(SlotState::Finished).empty());
}

void PaddockWindowController::ShowHunger(bool isHungry) {
    _hungerHint->SetActive(isHungry);
    // Counts every feed of this farm that is in stock, whatever level it needs.
    const bool hasFeed =
        std::ranges::any_of(RecipeEnumerator(), [this](const auto& feed) { return _stock->HasItem(feed.first); });
    _hungerText->Localize(hasFeed ? _feedHint : _noFeedHint);
}

void PaddockWindowController::ShowFodder(bool isCrafting, bool isForced, float seconds) {
    SceneObject& pile = unitView.fodder->Object();
    // The pile rises only when work begins before the player's eyes. If it is forced or already
    // there, it is simply left on.
    if (isCrafting && !isForced && !pile.IsActive()) {
        // Completing the last rise puts the pile back in its place before that place is read.
        // Otherwise a half-risen position would become the new goal.
        _fodderRise.Complete();
        SceneObject& pouring = *pile.FindChild("FoodAnimation");
        const Vec2 place = pile.LocalPosition();
        pouring.SetActive(true);
        // Starts lower by the pile's own height and rises from there to its place.
        pile.SetLocalPosition(place - Vec2{0, unitView.fodder->Size().Y});
        _fodderRise = MoveTo(pile, place, seconds)
                          .Eased(Ease::OutSine)
                          .OnComplete([&pouring] { pouring.SetActive(false); })
                          .Play();
    }
    pile.SetActive(isCrafting);
}

}  // namespace Ombrel::Tuppet
