/*
 * Runs a window in which one recipe at a time is smelted. `StartCraft` hands the recipe to the
 * behaviour, ticks refresh the time left and the speed-up price, and both the timer's finish and a
 * paid speed-up end in `FinishCraft`. `ShowState` redraws from the behaviour's data and clears
 * `_transition`, so the delayed routines of a start or a finish have to be started after it.
 */
#include "features/production/game/crafts/foundry_window_controller.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/game/sfx.h"
#include "balance/game/items/item_balance_config.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/sound/audio.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "kit/scene/templates/view_templates.h"

namespace Ombrel::Tuppet {

COMPONENT(FoundryWindowController)

void FoundryWindowController::BeforeOpenHook() {
    BaseGuidedCraftWindowController::BeforeOpenHook();
    // Joining the countdown may finish the smelt, so it comes before the state is shown.
    KeepWhileOpen(Behaviour().Timer().SubscribeToTick([this](int secondsLeft) { OnTick(secondsLeft); }));
    KeepWhileOpen(Behaviour().Timer().SubscribeToFinish([this] { FinishCraft(); }));
    // If joining the countdown has just finished the smelt, this clears the delayed routines that
    // `FinishCraft` started. `ShowProduct` is therefore called directly below, without the spawn
    // delay.
    ShowState(0);
    ShowProduct();
    EnableCraftSound(Behaviour().AtWork());
    // Idle plays first, so that `CheckFoundryAnimation` either replaces it with the work clip or
    // queues more idle behind it.
    _furnace->Play("idle");
    CheckFoundryAnimation();
}

void FoundryWindowController::AfterCloseHook() {
    // Cleared before the sound is stopped, or a pending `PlayStartingSoundsAsync` could switch the
    // loop on again after the window has closed.
    _transition.Clear();
    EnableCraftSound(false);
    BaseGuidedCraftWindowController::AfterCloseHook();
}

auto FoundryWindowController::RecipeEnumerator() -> Recipes {
    return _desk.RecipesOf(Behaviour().UnitId(), &ItemBalanceConfig::Time);
}

void FoundryWindowController::SetupItemView(const std::string& itemId, SceneObject& view, bool isAvailable) {
    _desk.Dress(view, itemId, isAvailable);
}

void FoundryWindowController::StartCraft(const std::string& itemId) {
    if (!Behaviour().Data().CraftSlot.Id.empty())
        return _desk.Say("already_smealting", Object().ToWorld().Point({0, -150}));
    // The ingredients are checked first, so `Start` is not even tried without them. If either says
    // no, the view stays as it was and `ActionDone` does not fire.
    if (!_desk.HasIngredients(itemId, RetryOf(itemId)) || !Behaviour().Start(itemId)) return;

    // A smelt that is no longer at work right after its start skips the starting clip and sounds,
    // but still counts as a done action.
    if (Behaviour().AtWork()) {
        ShowState(_metalFadeSeconds);
        _transition.Start(PlayFurnaceAsync("in_work"));
        _transition.Start(PlayStartingSoundsAsync());
    }
    ActionDone.Fire();
}

void FoundryWindowController::OnTick(int secondsLeft) {
    _timerView->GetTimerText().SetText(_desk.TimeLeftText(secondsLeft));
    const auto speedUp = [this] {
        if (Behaviour().SpeedUp()) FinishCraft();
    };
    // Set again on each tick, because the price is read anew from the behaviour.
    _speedUpButton->ShowPrice("speed_up:finish", Behaviour().SpeedUpPrice(),
                              {speedUp, [this] { return Behaviour().AtWork(); }});
}

void FoundryWindowController::FinishCraft() {
    ShowState(_metalFadeSeconds);
    _transition.Start(PlayFurnaceAsync("out_work"));
    _transition.Start(ShowProductSoonAsync());
    EnableCraftSound(false);
    _soundAdapter->PlaySound(SFX::UI().Foundry.outAnimationSound);
    _worker->Cheer();
}

void FoundryWindowController::OnCollectCraft(CraftWithStorageWindowStorageItem& product) {
    // The reward position is read while the product's view still exists. When collecting fails,
    // the view stays on the anvil and can be taken later.
    if (!Behaviour().Collect(product.GetRewardPosition())) return _desk.OpenStockFullWindow();
    product.Object().Destroy();
    _idleHint->SetActive(true);
}

void FoundryWindowController::ShowState(float fadeSeconds) {
    const FoundryUnitScheme& smelt = Behaviour().Data();
    const bool isSmelting = Behaviour().AtWork();
    _transition.Clear();
    _idleHint->SetActive(smelt.CraftSlot.Id.empty());
    _craftInProcess->SetActive(isSmelting);
    _speedUpTimer->SetActive(false);
    for (const Ref<Image>& metal : _staticMetal) FadeTo(*metal, isSmelting ? 1 : 0, fadeSeconds).Play();
    if (!isSmelting) return;

    _craftingPreview->SetSprite(_desk.IconOf(smelt.CraftSlot.Id));
    _transition.Start(ShowTimerSoonAsync());
}

Task<> FoundryWindowController::ShowTimerSoonAsync() {
    // Looked up before the wait, so the mark belongs to the smelt that this routine was started
    // for.
    const bool isBoosted =
        _boosters->TryGetBoosterById(_boosterLayer.BoosterTag, Behaviour().Data().StartTime.Seconds());
    co_await RealDelay(0.25);
    _speedUpTimer->SetActive(true);
    _timerView->SetActiveBooster(isBoosted);
}

void FoundryWindowController::ShowProduct() {
    // Emptying the parent first means that repeated calls leave one product at most, and none when
    // the storage is empty.
    _productParent->DestroyChildren();
    if (Behaviour().Data().Storage.empty()) return;
    auto& product =
        *_templates->Instantiate(_productTemplate, *_productParent)->Get<CraftWithStorageWindowStorageItem>();
    product.Init(Behaviour().Data().Storage, [this](auto& taken) { OnCollectCraft(taken); });
    PunchScale(product.Object(), {0.3f, 0.3f}, 0.4f).Play();
}

Task<> FoundryWindowController::ShowProductSoonAsync() {
    // Dividing by 1000.0 keeps the fraction: 1500 milliseconds become 1.5 seconds, not 1.
    co_await Delay(_spawnDelayMilliseconds / 1000.0);
    ShowProduct();
}

// The clip's name is taken by value, so that it belongs to the coroutine and outlasts the caller's
// string.
Task<> FoundryWindowController::PlayFurnaceAsync(std::string clip) {
    _furnace->Play(clip);
    co_await Delay(_animationMilliseconds / 1000.0);
    CheckFoundryAnimation();
}

void FoundryWindowController::CheckFoundryAnimation() {
    Behaviour().AtWork() ? _furnace->Play("work") : _furnace->Queue("idle", {.After = 0.25f});
}

Task<> FoundryWindowController::PlayStartingSoundsAsync() {
    const Ref<Voice> start = _soundAdapter->PlaySound(SFX::UI().Foundry.inAnimationSound);
    // A missing voice ends the wait at once, so the work loop starts even if the first sound did
    // not play.
    co_await Until([start] { return !start || !start->IsPlaying(); });
    EnableCraftSound(true);
}

void FoundryWindowController::EnableCraftSound(bool isOn) {
    // The handle is emptied as the loop stops, which lets a later call start a new one. While it
    // is set, switching on again does nothing, so two loops never overlap.
    if (!isOn) _soundAdapter->StopSFXSound(std::exchange(_workSound, nullptr));
    if (isOn && !_workSound)
        _workSound = _soundAdapter->PlaySound(SFX::UI().Foundry.workAnimationSound, {.IsLoop = true});
}

}  // namespace Ombrel::Tuppet
