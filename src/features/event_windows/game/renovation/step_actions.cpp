/*
 * Runs the controls that stand on a step in the room: a floating button, the tip with price and
 * tool that it opens, and the small button of a finished step. A tap on the button leads through
 * ShowTip to OpenTip, which swaps the button for the tip and a target circle; CloseTip plays the
 * way back and ends in Show. Dropping the tool on the target calls the OnAction given in Setup.
 * Init has to come before the tip is used, because the price, the tool and the callbacks come from
 * it.
 */
#include "features/event_windows/game/renovation/step_actions.h"

#include "assets/engine/sound/i_sound_adapter.h"
#include "assets/engine/sprite_atlas_manager.h"
#include "assets/game/sfx.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/input_signals.h"
#include "core/engine/utility/number_helpers.h"
#include "core/game/currency_name.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"
#include "ui/components/engine/dragging/draggable_scroll_view.h"
#include "ui/components/engine/highlights/highlight_behaviours.h"

namespace Ombrel::Tuppet {
namespace {

// How far the button drifts before it turns back, in local units.
constexpr float FloatHeight = 13;

}  // namespace

COMPONENT(StepActionItem)
COMPONENT(SkinActionItem)

void StepActionItem::OnCreate() {
    button->SetOnlyListener([this] { ShowTip(true); });
    // The parent floats, not the button itself, so this endless motion stays apart from the
    // scaling in ShowButton.
    SceneObject& floating = *button->Object().Parent();
    MoveYTo(floating, FloatHeight, 1)
        .Eased(Ease::InOutSine)
        .Loops(Tween::Endless, Looping::BackAndForth)
        .After(static_cast<float>(Object().Id() % 10) / 10)
        .Play();
}

void StepActionItem::Init(Setup setup) {
    _setup = std::move(setup);
    currencyIcon->SetSprite(_atlases->GetSprite(_setup.CurrencyKey, "items"));
    const SpriteRef icon = _atlases->GetSprite(_setup.ActionIconKey, "ui_icons");
    for (const auto& image : actionIcons) image->SetSprite(icon);
    text->Localize(_setup.TextKey);
    Keep(_signals->On<UITouchStartSignal>([this] {
        // A touch puts an open tip away, except while the tool is held, which OnToolDown marks in
        // _clicked, or during the tutorial.
        if (_state && !_clicked && !_game->IsTutorialState()) HideTip();
    }));

    SceneObject& view = dragList->AddItemToScroll(
        true, {.OnTouchDown = [this] { OnToolDown(); },
               .OnTouchUp = [this] { OnToolUp(); },
               .OnDrag = [this](HoverComponent& tool, Vec2) { OnToolDrag(tool); },
               .OnDragFinish = [this](HoverComponent& tool, bool isTaken) { OnToolDropped(tool, isTaken); }});
    // The view is named with the icon key, the same key that Tool is asked for.
    view.SetName(_setup.ActionIconKey);
    Tool(_setup.ActionIconKey)->Object().FindInChildren<Image>()->SetSprite(icon);
    HideAll();
}

void StepActionItem::Show() {
    HideAll();
    ShowButton();
}

void StepActionItem::Hide() {
    HideAll();
    // Only Hide resets these flags; Show leaves them alone, as it also runs at the end of
    // CloseTip, when ShowTip has already set the state.
    _state = _clicked = false;
}

void StepActionItem::HideAll() {
    // The motions go first, since their closing calls would otherwise switch parts on again after
    // they were hidden.
    for (Tween* running : {&_circle, &_tipMotion, &_buttonMotion}) running->Kill();
    for (SceneObject* part : {&button->Object(), arrow.Get(), &tip->Object(), &targetCircle->Object()})
        part->SetActive(false);
}

void StepActionItem::ShowButton() {
    SceneObject& view = button->Object();
    auto& group = view.GetOrAdd<OpacityGroup>();
    view.SetActive(true);
    view.SetLocalScale({0.9f, 0.9f});
    group.SetAlpha(0);
    // The button takes no taps until both scaling steps are over, 0.4 after it shows up.
    group.SetInteractable(false);
    _buttonMotion.Kill();
    _buttonMotion = Tween::Sequence()
                        .Then(ScaleTo(view, {1.03f, 1.03f}, 0.2f))
                        .With(FadeTo(group, 1, 0.2f))
                        .Then(ScaleTo(view, {1, 1}, 0.2f))
                        .Then(Tween::Call(group, [&group] { group.SetInteractable(true); }))
                        .Play();
}

// ---- The tip

void StepActionItem::ShowTip(bool isOpen) {
    // The price is asked for at each opening and closing, so the tip does not rely on the one
    // known at Init.
    ShowPrice();
    isOpen ? OpenTip() : CloseTip();
    // Set last, so OnActivate and OnDeactivate run while the state still has its earlier value.
    _state = isOpen;
}

void StepActionItem::ShowPrice() {
    const int price = _setup.Price(_setup.Step);
    _priceWatch->Watch(CurrencyName::RenovationPoints, price);
    price == 0 ? priceText->SetTextKey("free") : priceText->SetText(ConvertToCashForm(price));
}

// The middle of the room has the most space.
Vec2 StepActionItem::Mirrored(Vec2 offset) const {
    // Turns an offset towards the origin of the parent's space. At (-120, 80) an offset of (50,
    // 30) becomes (50, -30); a coordinate of exactly 0 counts as positive and is turned too.
    const Vec2 place = Object().LocalPosition();
    return {place.X < 0 ? offset.X : -offset.X, place.Y < 0 ? offset.Y : -offset.Y};
}

void StepActionItem::OpenTip() {
    arrow->SetActive(true);
    arrow->SetLocalPosition(Mirrored(arrowOffset));
    arrow->SetLocalScale({0, 0});
    const Vec2 target = Mirrored(tipOffset);
    SceneObject& panel = tip->Object();
    panel.SetActive(true);
    // The panel slides out from a fifth of the way: for a target of (100, -50) it starts at (20,
    // -10).
    panel.SetLocalPosition(target * 0.2f);
    tip->SetAlpha(0);
    _tipMotion.Kill();
    _tipMotion = Tween::Sequence()
                     .Then(MoveTo(panel, target, 0.3f).Eased(Ease::OutCubic))
                     .With(ScaleTo(*arrow, Mirrored({1, 1}), 0.3f).Eased(Ease::OutCubic))
                     .With(FadeTo(*tip, 1, 0.2f).Eased(Ease::InCubic))
                     .Then(Tween::Call(*dragList, [this] { dragList->SetActive(true); }))
                     .Play();

    SceneObject& circle = targetCircle->Object();
    circle.SetActive(true);
    circle.SetLocalScale({0.8f, 0.8f});
    targetCircle->SetAlpha(0);
    _circle.Kill();
    _circle = Tween::Sequence()
                  .Then(FadeTo(*targetCircle, 1, 0.35f))
                  .With(ScaleTo(circle, {1, 1}, 0.35f).Eased(Ease::OutBack))
                  .Play();
    button->Object().SetActive(false);
    _setup.OnActivate(_setup.Step);
}

void StepActionItem::CloseTip() {
    _tipMotion.Kill();
    arrow->SetActive(false);
    tip->Object().SetActive(false);
    dragList->SetActive(false);
    _circle.Kill();
    // The button returns through Show after the circle has faded for 0.2. If Hide comes in
    // between, it kills this sequence and the button stays away.
    _circle = Tween::Sequence()
                  .Then(FadeTo(*targetCircle, 0.5f, 0.2f).Eased(Ease::InCubic))
                  .With(ScaleTo(targetCircle->Object(), {0.7f, 0.7f}, 0.2f))
                  .Then(Tween::Call(this, [this] { Show(); }))
                  .Play();
    // Called at once, while the circle is still fading and before the button is back.
    _setup.OnDeactivate(_setup.Step);
}

// ---- The tool

Vec2 StepActionItem::TargetPosition() const { return targetCircle->Object().WorldPosition(); }

Vec2 StepActionItem::ToolPosition() const { return dragList->Object().WorldPosition(); }

HoverComponent* StepActionItem::Tool(std::string_view iconKey) const { return dragList->GetItemObject(iconKey); }

void StepActionItem::OnToolDown() {
    _dragSound = _sound->PlaySound(SFX::UI().Renovation.StepStartDrag);
    _clicked = true;
    OnTouchDown.Fire();
}

void StepActionItem::OnToolUp() {
    // The handle is cleared as the sound is stopped, so a second release does not stop it again.
    if (_dragSound) _sound->StopSFXSound(std::exchange(_dragSound, nullptr));
    _clicked = false;
    OnTouchUp.Fire();
}

void StepActionItem::OnToolDrag(HoverComponent& tool) {
    const float scale = tool.InDroptargetRect ? 1.5f : 1;
    tool.Object().SetLocalScale({scale, scale});
    HighlightTarget(tool.InDroptargetRect);
}

void StepActionItem::HighlightTarget(bool isOver) {
    // Dragging calls this again and again; only a change goes further, or the fade would restart
    // each time and hardly advance.
    if (std::exchange(_isTargetCircleHighlighted, isOver) == isOver) return;
    targetCircleScaler->Highlight(isOver);
    _highlight.Kill();
    _highlight = FadeTo(*targetCircleHighlight, isOver ? 1 : 0, 0.3f).Play();
}

void StepActionItem::OnToolDropped(HoverComponent& tool, bool isTaken) {
    tool.Object().SetLocalScale({1, 1});
    HighlightTarget(false);
    // OnAction may bring about the end of this item, so a reference is kept to check that it still
    // exists before its own signal is fired.
    const Ref self(this);
    if (tool.InDroptargetRect && !isTaken) _setup.OnAction(_setup.Step);
    if (self) OnDragFinish.Fire();
}

// ---- The button of a finished step

void SkinActionItem::Init(int step, std::string_view actionIconKey, std::function<void(int)> onAction) {
    _step = step;
    icon->SetSprite(_atlases->GetSprite(Format("{0}_small", actionIconKey), "ui_icons"));
    // Init may be called again, as the new listener replaces the old one. The step is captured by
    // value, and a tap acts directly, with no tip in between.
    button->SetOnlyListener([step, onAction = std::move(onAction)] { onAction(step); });
}

}  // namespace Ombrel::Tuppet
