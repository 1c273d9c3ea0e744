/*
 * Runs a crafting window in which boxes queue for a printer and finished products lie on shelves
 * until they are collected. The behaviour's data changes at once, while the picture follows
 * through one task, RunPrinterAsync, which shows finishes and takes in boxes one after another.
 * _inPrinter and _finishesToShow record how far the picture has come, and ShowPrinter derives the
 * printer's look from them and the behaviour. The box in the printer isn't in _slots, so that list
 * can be shorter than the behaviour's slots.
 */
#include "features/production/game/crafts/craft_with_storage_window_controller.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "balance/engine/units/base_unit_public_scheme.h"
#include "balance/game/items/item_balance_config.h"
#include "core/engine/game_manager.h"
#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"

namespace Ombrel::Tuppet {

COMPONENT(CraftWithStorageWindowController)

// ---- Opening and closing

void CraftWithStorageWindowController::OnParams() {
    _pattern->SetSpriteKey(Format("BigSprites/pattern_crafts/{0}.png", Behaviour().UnitId()), false);
}

void CraftWithStorageWindowController::BeforeOpenHook() {
    // Joining the countdown may finish a recipe, so it comes before the picture is built.
    KeepWhileOpen(Behaviour().Timer().SubscribeToTick([this](int secondsLeft) { OnTick(secondsLeft); }));
    KeepWhileOpen(Behaviour().Timer().SubscribeToFinish([this] { OnFinish(); }));
    // Joining may already have counted a finish and started the printer task. Both are dropped,
    // since the shelves and the queue are now built from data that includes that finish.
    _printing.Clear();
    _finishesToShow = 0;

    UpdateBodySize(false);
    BuildShelves();
    BuildQueue();
    ShowPrinter();
    BaseGuidedCraftWindowController::BeforeOpenHook();
    title->Localize(Behaviour().UnitPublicData().Title);
    _worker->DressFor(Behaviour().UnitId());
    CustomParams().TutorialMode ? _designs->Object().SetActive(false) : _designs->OfferFor(Behaviour().Unit());
}

void CraftWithStorageWindowController::AfterOpenHook() {
    const auto sound = SFX::UI().Craft.GetCraftWindowOpenedKey(Behaviour().UnitId());
    if (!sound.empty()) PlayWindowSound(sound);
    BaseGuidedCraftWindowController::AfterOpenHook();
}

void CraftWithStorageWindowController::BeforeCloseHook() {
    BaseGuidedCraftWindowController::BeforeCloseHook();
    // The printer task is stopped, so it no longer takes in boxes or shelves products while the
    // window closes.
    _printing.Clear();
    printerLayout.printerController->StopCrafting();
}

// ---- What the player does

auto CraftWithStorageWindowController::RecipeEnumerator() -> Recipes {
    return _desk.RecipesOf(Behaviour().UnitId(), &ItemBalanceConfig::Level);
}

void CraftWithStorageWindowController::SetupItemView(const std::string& itemId, SceneObject& view, bool isAvailable) {
    _desk.Dress(view, itemId, isAvailable);
}

Vec2 CraftWithStorageWindowController::GetCraftColliderPosition(std::string_view childName) const {
    // With no box in the queue the container stands in for it, and a missing child falls back to
    // its parent.
    const SceneObject& slot = _slots.empty() ? *slotsLayout.container : _slots.front()->Object();
    const SceneObject* child = slot.FindChild(childName);
    return (child ? *child : slot).WorldPosition();
}

void CraftWithStorageWindowController::PreviewCraft(const std::string& itemId) {
    if (Slot* slot = FirstFreeSlot()) slot->PreviewCraft(itemId);
}

void CraftWithStorageWindowController::CancelPreviewCraft() {
    // Clears every free box, so it doesn't matter which of them is the first by now.
    for (const Ref<Slot>& slot : _slots)
        if (slot->SlotState() == Slot::State::Free) slot->CancelPreviewCraft();
}

void CraftWithStorageWindowController::StartCraft(const std::string& itemId) {
    Slot* slot = FirstFreeSlot();
    if (!slot) {
        _worker->Worry();
        return _desk.Say("no_slots", noFreeSlotsMessagePoint->WorldPosition());
    }
    // The tutorial's bread is baked of the player's own first harvest.
    if (CustomParams().TutorialMode && Behaviour().UnitId() != "c_bakery") _desk.GiveIngredients(itemId);
    // A gift has to be in stock before this check. The box changes only after Start has agreed, so
    // a refusal leaves the queue as it was.
    if (!_desk.HasIngredients(itemId, RetryOf(itemId)) || !Behaviour().Start(itemId)) return;

    slot->SetIcon(itemId);
    slot->PlayLoading(_desk.RecipeOf(itemId).Recipe);
    WakePrinter();
    ActionDone.Fire();
}

void CraftWithStorageWindowController::OnTick(int secondsLeft) {
    timerText->SetText(_desk.TimeLeftText(secondsLeft));
    timerSlider->SetShare(Behaviour().Timer().Progress());
    const auto speedUp = [this] {
        // A speed-up that succeeds takes the same way as a finish by the timer.
        if (Behaviour().SpeedUp()) OnFinish();
    };
    _baseViewContentButton->ShowPrice("speed_up:finish", Behaviour().SpeedUpPrice(),
                                      {speedUp, [this] { return Behaviour().AtWork(); }});
}

void CraftWithStorageWindowController::OnFinish() {
    _soundAdapter->PlaySound(SFX::UI().Craft.CraftReady);
    // Only counted here, because the printer may still be showing an earlier step. Two finishes
    // during one plate animation leave a count of 2, and the task shows them in turn.
    ++_finishesToShow;
    WakePrinter();
}

void CraftWithStorageWindowController::OnCollect(Product& product) {
    const Vec2 place = product.GetRewardPosition();
    if (!Behaviour().CanCollect(product.Id())) {
        _worker->Worry();
        return _desk.WarnOfFullStock("warehouse_full", place);
    }
    Behaviour().Collect(product.Id(), place);
    // The product leaves the list before its object is destroyed, so the next shelving doesn't
    // touch it. The others stay where they are until then.
    std::erase_if(_craftingItems, [&](const Ref<Product>& other) { return other.Get() == &product; });
    product.Object().Destroy();
    ShowPrinter();
    _soundAdapter->PlaySound(SFX::UI().Craft.TakeManufacturedItem);
    ActionDone.Fire();
}

void CraftWithStorageWindowController::OnBuySlot() {
    if (!Behaviour().BuySlot()) return;
    _soundAdapter->PlaySound(SFX::UI().Craft.BoxOpen);
    // The last box must stop being Closed before OfferNextSlot, as CreateSlot puts a new box in
    // front of a closed one.
    _slots.back()->SetState(Slot::State::Free);
    _slots.back()->AnimateFall();
    OfferNextSlot();
    UpdateBodySize(true);
    UpdateSlotsPosition(true);
    UpdateShelfsPosition(true);
}

// ---- The way of a box

void CraftWithStorageWindowController::WakePrinter() {
    ShowPrinter();
    // One task is enough: a running one looks at the state again after each step and so finds what
    // has been added meanwhile.
    if (_printing.IsEmpty()) _printing.Start(RunPrinterAsync());
}

Task<> CraftWithStorageWindowController::RunPrinterAsync() {
    while (true) {
        // A finish comes first, as the next box can enter only an empty printer. With neither step
        // possible the task ends, and WakePrinter starts it again.
        if (!_inPrinter.empty() && _finishesToShow > 0)
            co_await FinishCraftAsync();
        else if (_inPrinter.empty() && !_slots.empty() && _slots.front()->SlotState() == Slot::State::WaitCraft)
            co_await TakeBoxInAsync();
        else
            co_return;
    }
}

Task<> CraftWithStorageWindowController::TakeBoxInAsync() {
    // A copy of the reference, as the vector's entry is erased before the flight ends.
    const Ref<Slot> box = _slots.front();
    if (box->IsLoading()) co_await Until([box] { return !box->IsLoading(); });
    _soundAdapter->PlaySound(SFX::UI().Craft.BoxMoveIntoCraft);
    printerLayout.printerController->OpenPrinterDoor();
    // Taken out before it flies, so the box no longer counts as part of the queue. _inPrinter is
    // set only on arrival, and until then the printer looks empty.
    _slots.erase(_slots.begin());
    co_await box->AnimateFly(printerLayout.inPrinterPosition);

    _inPrinter = box->CraftId();
    box->Object().Destroy();
    UpdateSlotsPosition(true);
    ShowPrinter();
}

Task<> CraftWithStorageWindowController::FinishCraftAsync() {
    const Ref<Product> product = CreateProduct(std::exchange(_inPrinter, {}), *printerLayout.craftingSpawnPoint);
    // The newest product goes to the front, because the position in this list is the number of the
    // shelf.
    _craftingItems.insert(_craftingItems.begin(), product);
    --_finishesToShow;
    ShowPrinter();
    _worker->Cheer();
    co_await printerLayout.printerController->ShowPlateAsync();

    // A quick finger may have taken it off the plate.
    if (product) ShelveProducts(*product);
    // The box that went into the printer was destroyed, so a free one joins the queue in its place
    // and the number of places stays the same.
    CreateSlot(Slot::State::Free).AnimateFall();
    UpdateSlotsPosition(true);
    co_await Delay(0.5);
}

void CraftWithStorageWindowController::ShelveProducts(Product& newest) {
    for (std::size_t i = 0; i < _craftingItems.size(); ++i) {
        SceneObject& view = _craftingItems[i]->Object();
        // The product keeps its place on the screen under its new parent, so the tweens can start
        // from where it is seen.
        view.SetParent(_shelfs[i]->Object(), Keeping::WorldPlace);
        view.SetLocalScale({1, 1});
        if (i > 0) MoveTo(view, {0, 0}, 0.4f).After(0.5f).Eased(Ease::OutCubic).Play();
    }
    SceneObject& view = newest.Object();
    // The start is read after the change of parent and so is measured from the shelf. From (-100,
    // 200), halfway along and with a rise of 50, the product is at (-50, 150); the shelf itself is
    // (0, 0).
    const auto fly = [this, &view, start = view.LocalPosition()](float share) {
        const float rise = printerLayout.craftingFlyCurve.Evaluate(share) * printerLayout.craftingFlyAmplitude;
        view.SetLocalPosition(start * (1 - share) + Vec2{0, rise});
    };
    Tween::Over(view, 1, fly).Eased(Ease::InOutQuad).Play();
}

void CraftWithStorageWindowController::ShowPrinter() {
    if (!CustomParams().CraftBehaviour) return;
    const bool hasBox = !_inPrinter.empty();
    // While a finish waits to be shown, AtWork speaks of a later recipe than the one in the
    // picture. The box then stays visible, but without timer, speed-up or full-shelf sign.
    const bool isCurrent = hasBox && _finishesToShow == 0;
    const bool isCrafting = isCurrent && Behaviour().AtWork();
    // A box that is up to date but not being worked on is held back by full shelves, which the
    // indicator and the arrow point out.
    const bool waitsForShelf = isCurrent && !isCrafting;

    printerLayout.craftingBox->SetActive(hasBox);
    printerLayout.craftingBoxFront->SetActive(hasBox);
    if (hasBox) printerLayout.craftingImage->SetSprite(_desk.IconOf(_inPrinter));
    timerElement->SetActive(isCrafting);
    _baseViewContentButton->Object().SetActive(isCrafting);
    shelfsFullIndicator->SetActive(waitsForShelf);
    _shelfs.front()->ShowArrow(waitsForShelf);
    // The hint needs both an empty first slot and a storage equal to a new one.
    const bool isIdle = Behaviour().Data().Slots.front().Id.empty() && Behaviour().Data().Storage == CraftStorage{};
    _idleHint->SetActive(isIdle);
    isCrafting ? printerLayout.printerController->StartCrafting() : printerLayout.printerController->StopCrafting();
}

// ---- The layout

void ElementsLayout::UpdateOffset(SceneObject& element) const {
    // The share is 0 at the left point and 1 at the right, so the two must differ in x. With
    // points at -200 and 200, an x of 100 gives 0.75, and the curve's value there times
    // yOffsetValue is the height.
    const float x = element.LocalPosition().X;
    const float left = leftPoint->LocalPosition().X;
    const float share = (x - left) / (rightPoint->LocalPosition().X - left);
    element.SetLocalPosition({x, yOffsetCurve.Evaluate(share) * yOffsetValue});
}

void CraftWithStorageWindowController::BuildShelves() {
    shelfsLayout.container->DestroyChildren();
    // A product may still lie on the plate from the last time the window was open.
    printerLayout.craftingSpawnPoint->DestroyChildren();
    _shelfs.clear();
    _craftingItems.clear();
    for (const std::string& stored : Behaviour().Data().Storage) {
        SceneObject& shelf = *_templates->Instantiate(shelfsLayout.viewTemplate, *shelfsLayout.container);
        _shelfs.emplace_back(shelf.Get<CraftWithStorageWindowShelf>());
        // Products move up over gaps: with the first and third places filled, they lie on shelves
        // 0 and 1. The shelf exists already, as one is made for each place before its product.
        if (!stored.empty())
            _craftingItems.emplace_back(CreateProduct(stored, _shelfs[_craftingItems.size()]->Object()));
    }
    UpdateShelfsPosition(false);
}

void CraftWithStorageWindowController::BuildQueue() {
    slotsLayout.container->DestroyChildren();
    _slots.clear();
    _inPrinter.clear();
    for (const auto& saved : Behaviour().Data().Slots) {
        // The first recipe goes into the printer and the rest become boxes. Slots with bread, cake
        // and two empty ones give bread in the printer, a waiting box with cake and two free
        // boxes.
        if (saved.Id.empty())
            CreateSlot(Slot::State::Free);
        else if (_inPrinter.empty())
            _inPrinter = saved.Id;
        else
            CreateSlot(Slot::State::WaitCraft).SetIcon(saved.Id);
    }
    OfferNextSlot();
    UpdateSlotsPosition(false);
}

auto CraftWithStorageWindowController::FirstFreeSlot() const -> Slot* {
    for (const Ref<Slot>& slot : _slots)
        if (slot->SlotState() == Slot::State::Free) return slot.Get();
    return nullptr;
}

// It joins the end of the queue, but stays before the place that is for sale.
auto CraftWithStorageWindowController::CreateSlot(Slot::State state) -> Slot& {
    Slot& slot = *_templates->Instantiate(slotsLayout.viewTemplate, *slotsLayout.container)->Get<Slot>();
    slot.SetState(state);
    // Looked up before the insertion. If the last box is for sale, the new one takes its x and its
    // place in the list, and UpdateSlotsPosition later moves the closed one on.
    const bool isOneForSale = !_slots.empty() && _slots.back()->SlotState() == Slot::State::Closed;
    const float x = _slots.empty()
                        ? slotsLayout.leftPoint->LocalPosition().X + slotsLayout.xInterval / 2
                        : _slots.back()->Object().LocalPosition().X + (isOneForSale ? 0 : slotsLayout.xInterval);
    slot.Object().SetLocalPosition({x, 0});
    slotsLayout.UpdateOffset(slot.Object());
    _slots.insert(_slots.end() - (isOneForSale ? 1 : 0), slot);
    return slot;
}

auto CraftWithStorageWindowController::CreateProduct(const std::string& itemId, SceneObject& parent) -> Product& {
    Product& product = *_templates->Instantiate(printerLayout.productTemplate, parent)->Get<Product>();
    product.Object().SetLocalPosition({0, 0});
    product.Init(itemId, [this](Product& taken) { OnCollect(taken); });
    return product;
}

void CraftWithStorageWindowController::OfferNextSlot() {
    // Counts the behaviour's slots, since _slots lacks the box in the printer.
    if (std::ssize(Behaviour().Data().Slots) >= BaseMakerUnitBehaviour::MaxSlotCount) return;
    CreateSlot(Slot::State::Closed)
        .SellSlot(Behaviour().BuySlotPrice(),
                  {[this] { OnBuySlot(); }, [this] { return !CustomParams().TutorialMode; }});
}

void CraftWithStorageWindowController::UpdateBodySize(bool isAnimated) {
    // One view more than there are slots allows for the place on sale, up to the limit. Beyond
    // four views each adds a step: three slots give the minimum width, four slots one step more if
    // the limit is above four.
    const int views = std::min<int>(std::ssize(Behaviour().Data().Slots) + 1, BaseMakerUnitBehaviour::MaxSlotCount);
    const float extra = bodyLayout.widthStep * static_cast<float>(std::max(0, views - 4));
    CanvasRect& body = *bodyLayout.rect;
    const Vec2 size{bodyLayout.minWidth + extra, body.Size().Y};
    if (isAnimated)
        TweenOf(body, &CanvasRect::Size, &CanvasRect::SetSize, size, 0.3f).Play();
    else
        body.SetSize(size);
    bodyLayout.conveyorResizer->UpdateCenter(extra);
}

void CraftWithStorageWindowController::UpdateSlotsPosition(bool isAnimated) {
    // Places count from a half, so the first box stands half an interval from the left point: at
    // -300 with an interval of 100 the boxes are at -250, -150 and so on. The callback fits the
    // height to the curve.
    for (float place = 0.5f; const Ref<Slot>& slot : _slots) {
        const float x = slotsLayout.leftPoint->LocalPosition().X + slotsLayout.xInterval * place++;
        slot->SetXPosition(x, isAnimated, [this, slot] { slotsLayout.UpdateOffset(slot->Object()); });
    }
}

void CraftWithStorageWindowController::UpdateShelfsPosition(bool isAnimated) {
    // The shelves are centred on zero: three get the places -1, 0 and 1, four run from -1.5 to
    // 1.5, each times the interval.
    for (float place = -static_cast<float>(_shelfs.size() - 1) / 2; const auto& shelf : _shelfs)
        shelf->SetXPosition(shelfsLayout.xInterval * place++, isAnimated,
                            [this, shelf] { shelfsLayout.UpdateOffset(shelf->Object()); });
}

}  // namespace Ombrel::Tuppet
