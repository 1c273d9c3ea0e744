/*
 * Holds the moving parts of the workshop windows: the worker, the products that can be collected,
 * the boxes, the printer and the belt. They show what they are told and report back through
 * callbacks, without deciding what is crafted. Boxes and the printer wait for reports from their
 * animation clips, and those waits have a time limit so that a routine cannot hang on a clip that
 * stays silent.
 */
#include "features/production/game/crafts/workshop_views.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "assets/game/sfx.h"
#include "core/game/currency_name.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/pointer/canvas_pointers.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {

COMPONENT(CraftWorker)
COMPONENT(CraftWithStorageWindowCraftingItem)
COMPONENT(CraftWithStorageWindowShelf)
COMPONENT(CraftWithStorageWindowSlot)
COMPONENT(CraftPrinterController, PlateShown, StartPrinterShaking)
COMPONENT(ConveyorResizer)

// The clips of a hidden window report nothing, so no wait for them lasts longer than this many seconds.
constexpr double LongestWaitForClip = 2;

void CraftWorker::DressFor(std::string_view unitId) {
    // A unit without a skin of its own gets the usual one, so not every unit needs an entry.
    const SpriteRef* skin = _skinsByUnit.Find(unitId);
    _figure->SetSkin(skin ? *skin : _usualSkin);
}

void CraftWorker::React(const std::string& emotion) {
    // The emotion plays once and "Normal" is queued behind it, so the worker does not freeze on
    // the last frame.
    _figure->Play(emotion, {.Loops = false});
    _figure->Queue("Normal");
}

void SweepTarget::OnPress(const Gesture&) {
    if (HasGoods()) Collect();
}

void SweepTarget::OnEnter(const Gesture& gesture) {
    if (!HasGoods() || !_pointers->IsSweep(gesture)) return;
    // A gesture that began on this very target was already dealt with by `OnPress`. Only a sweep
    // that was pressed elsewhere and then came in collects here.
    if (!Object().Get<CanvasRect>()->Contains(gesture.PressPosition)) Collect();
}

void CraftWithStorageWindowCraftingItem::Init(std::string id,
                                              std::function<void(CraftWithStorageWindowCraftingItem&)> collect) {
    _id = std::move(id);
    _collectCallback = std::move(collect);
    // An empty id means that there is nothing to show: the glow goes off and the icon keeps its
    // old sprite.
    glow->SetActive(!_id.empty());
    if (!_id.empty()) icon->SetSprite(_atlases->GetSprite(_id, "items"));
}

IUITutorialTarget::Action CraftWithStorageWindowCraftingItem::OnClick() {
    // The action may be run after the item has gone, so it holds a `Ref` and checks it at the time
    // of the call.
    return [self = Ref(this)] {
        if (self) self->Collect();
    };
}

void RowElement::Glide(float x, bool isAnimated, Ease ease, std::function<void()> onMoved) {
    // Ends the glide still under way, or two tweens would pull the element to different places.
    moveTween.Kill();
    if (isAnimated) {
        moveTween = MoveXTo(Object(), x, 0.3f).Eased(ease).OnStep(std::move(onMoved)).Play();
        return;
    }
    Object().SetLocalPosition({x, Object().LocalPosition().Y});
    // An animated move calls `onMoved` on its steps, and a direct one calls it once here. It must
    // not be empty, since calling an empty `std::function` throws.
    onMoved();
}

// ---- The box

void CraftWithStorageWindowSlot::SetState(State state) {
    _state = state;
    buyingSlot->SetActive(state == State::Closed);
    normalSlot->SetActive(state != State::Closed);
    ShowOpen(state != State::WaitCraft);
    // This hides the crafting image along with the glow and the arrow, so the line that shows the
    // image for `WaitCraft` has to come after it.
    CancelPreviewCraft();
    craftingImage->Object().SetActive(state == State::WaitCraft);
}

void CraftWithStorageWindowSlot::ShowOpen(bool isOpen) {
    backImage->SetActive(isOpen);
    frontImage->SetActive(isOpen);
    closedImage->SetActive(!isOpen);
}

void CraftWithStorageWindowSlot::SetIcon(const std::string& itemId) {
    _craftId = itemId;
    craftingImage->SetSprite(_atlases->GetSprite(itemId, "items"));
}

void CraftWithStorageWindowSlot::SellSlot(ItemPair price, Deed buy) {
    _buySlotButton->ShowPrice(Bought::Shown("slot"), std::move(price), std::move(buy));
}

void CraftWithStorageWindowSlot::PreviewCraft(const std::string& itemId) {
    SetIcon(itemId);
    for (SceneObject* part : {&craftingImage->Object(), glow.Get(), arrow.Get()}) part->SetActive(true);
    animationController->Jump();
}

void CraftWithStorageWindowSlot::CancelPreviewCraft() {
    for (SceneObject* part : {&craftingImage->Object(), glow.Get(), arrow.Get()}) part->SetActive(false);
}

void CraftWithStorageWindowSlot::SetXPosition(float x, bool isAnimated, std::function<void()> onMoved) {
    if (isAnimated) _sound->PlaySound(SFX::UI().Craft.BoxMoveIntoCraft);
    Glide(x, isAnimated, Ease::InOutQuad, std::move(onMoved));
}

void CraftWithStorageWindowSlot::PlayLoading(const ItemPairs& ingredients) {
    // The state changes at once, while the box still looks open, so that whoever asks already sees
    // it as taken. The picture catches up when the box closes.
    _state = State::WaitCraft;
    // Limited by the images that the box has. With 5 ingredients and 3 images, 3 are shown; with 2
    // ingredients the third image is hidden.
    const std::size_t count = std::min(ingredients.size(), loadingImages.size());
    for (std::size_t i = 0; i < loadingImages.size(); ++i) {
        loadingImages[i]->Object().SetActive(i < count);
        if (i < count) loadingImages[i]->SetSprite(_atlases->GetSprite(ingredients[i].first, "items"));
    }
    animationController->OnCloseBox = [this] {
        SetState(State::WaitCraft);
        _sound->PlaySound(SFX::UI().Craft.BoxClose);
    };
    animationController->Loading(static_cast<int>(count));
    Tasks().Start(LoadAsync(static_cast<int>(count)));
}

Task<> CraftWithStorageWindowSlot::LoadAsync(int count) {
    _isLoading = true;
    co_await Delay(0.1);
    // One lands after the other.
    for (int i = 0; i < count; ++i) {
        co_await Delay(0.25);
        if (IsRunning()) _sound->PlaySound(SFX::UI().Craft.PutMaterialsIntoBox);
    }
    co_await Delay(0.55);
    SetState(State::WaitCraft);
    _isLoading = false;
}

Task<> CraftWithStorageWindowSlot::AnimateFly(Ref<SceneObject> inPrinterPosition) {
    // One counter serves both reports: the first wait ends at 1, when the flight starts, and the
    // second at 2, when it is complete. It is shared because the callbacks stay with the animation
    // controller after this routine has ended.
    const auto reports = std::make_shared<int>(0);
    animationController->OnFlyingStart = animationController->OnFlyComplete = [reports] { ++*reports; };
    animationController->OnFlyOpen = [this] { ShowOpen(true); };
    animationController->Fly();
    co_await Until([reports] { return *reports > 0; }, LongestWaitForClip);
    // A glide along the row may still be running and would pull the box away from its path into
    // the printer.
    moveTween.Kill();
    MoveInWorldTo(Object(), inPrinterPosition->WorldPosition(), 2.f / 3).Eased(Ease::InOutCubic).Play();
    co_await Until([reports] { return *reports > 1; }, LongestWaitForClip);
}

// ---- The printer

void CraftPrinterController::SetCrafting(bool isCrafting) {
    _isCrafting = isCrafting;
    // While the printer is not running only the flag is kept, and neither effects nor sound start.
    if (IsRunning()) ShowWork(isCrafting);
}

void CraftPrinterController::ShowWork(bool isShown) {
    for (const auto& effect : {laser, backGlow, glowFX}) effect->SetActive(isShown);
    animator->SetFlag("Crafting", isShown);
    if (!isShown) _sound->StopSFXSound(std::exchange(_conveyerAudioSource, nullptr));
    if (isShown && !_conveyerAudioSource)
        _conveyerAudioSource = _sound->PlaySound(SFX::UI().Craft.ConveyerLoop, {.IsLoop = true});
}

void CraftPrinterController::OnDisable() {
    // Stops the loop, which would otherwise play on for a hidden printer. The shaking flag is
    // reset too, since a routine cut short never reaches its own reset and no later shake could
    // start.
    _sound->StopSFXSound(std::exchange(_conveyerAudioSource, nullptr));
    _isShaking = false;
}

void CraftPrinterController::OpenPrinterDoor() {
    // Completing the last move puts the door back in its closed place before that place is read
    // below. If it were caught halfway, the halfway point would become the new closed place. A
    // full cycle takes 1.2 seconds.
    _doorMove.Complete();
    _doorMove = Tween::Sequence()
                    .Then(MoveTo(*rightDoor, doorOpenedPosition->LocalPosition(), 0.2f))
                    .Then(Tween::Wait(0.8f))
                    .Then(MoveTo(*rightDoor, rightDoor->LocalPosition(), 0.2f))
                    .Play();
}

Task<> CraftPrinterController::ShowPlateAsync() {
    StopCrafting();
    // Reset before the clip plays, or the report of an earlier plate would end the wait at once.
    _isPlateShown = false;
    animator->PlayState("Plate");
    co_await Until([this] { return _isPlateShown; }, LongestWaitForClip);
}

void CraftPrinterController::StartPrinterShaking() {
    // `exchange` returns the old value, so further calls during a shake start no second routine.
    if (!std::exchange(_isShaking, true)) Routines().Start(ShakeAsync());
}

Task<> CraftPrinterController::ShakeAsync() {
    while (_isCrafting) co_await PunchScale(Object(), {0.01f, -0.01f}, 0.3f, 6).Play();
    // The flag `_isCrafting` is checked between punches, so a shake ends after a whole one. The
    // scale is then eased back to 1.
    _isShaking = false;
    ScaleTo(Object(), {1, 1}, 0.2f).Play();
}

void ConveyorResizer::UpdateCenter(float width) {
    for (float start = 0; const Ref<SceneObject>& part : centerParts) {
        // A part shows when its left edge lies before the width. With parts 100 wide, a width of
        // 250 shows those at 0, 100 and 200, and a width of 200 shows just two.
        part->SetActive(start < width);
        start += centerPartWidth;
    }
}

}  // namespace Ombrel::Tuppet
