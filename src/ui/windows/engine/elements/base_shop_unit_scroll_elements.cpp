/*
 * Runs a card in a scrolling row: fills its views, turns a tap into an action and animates its
 * focus. A tap sets _click and starts an animation, whose end calls OnStep; that uses up the flag
 * and runs _onClick, which ProvideData leaves for others to set. Flash, nudge and bump each keep
 * their own tween, and a new one first ends its predecessor.
 */
#include "ui/windows/engine/elements/base_shop_unit_scroll_elements.h"

#include "kit/base/tasks/waits.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(BaseShopUnitScrollElements)

void BaseShopUnitScrollElements::OnCreate() {
    if (_highlightData) _highlightData->Outline->Object().SetActive(false);
    for (const auto& animation : {_clickAnimation, _clickAnimation2})
        if (animation) Keep(animation->Completed.On([this] { OnStep(); }));
}

void BaseShopUnitScrollElements::ProvideData(const BaseParams& params) {
    _icon->SetSprite(params.Sprite);
    _panelButton->SetOnlyListener([this] { OnPanelClick(); });
    _greenButton->SetOnlyListener([this] { OnButtonClick(); });
    _titleText->SetTextKey(params.UnitTitleKey);
    if (_descriptionText) _descriptionText->SetTextKey(params.UnitDescryptionKey);
}

void BaseShopUnitScrollElements::SetItemData(ItemData& data) {
    Item::SetItemData(data);
    // Drops an announcement that still waits, so a card filled twice within a frame is announced
    // once.
    _announcing.Clear();
    _announcing.Start(AnnounceNextFrame());
}

// A click that is still pending was meant for the entry that the card has just lost.
void BaseShopUnitScrollElements::ClearItemData() {
    Item::ClearItemData();
    _click = false;
    // A card that loses its entry before the next frame is not announced as received, while
    // PutIntoPool fires regardless.
    _announcing.Clear();
    PutIntoPool.Fire(*this);
}

Task<> BaseShopUnitScrollElements::AnnounceNextFrame() {
    co_await NextFrame();
    ReceivedFromPool.Fire(*this);
}

void BaseShopUnitScrollElements::OnPanelClick() {
    _click = true;
    Timeline::PlayAll(Container(), _clickAnimation->Id());
}

void BaseShopUnitScrollElements::OnButtonClick() {
    _click = true;
    if (_clickAnimation2) return _clickAnimation2->Play();
    OnStep();
}

void BaseShopUnitScrollElements::OnStep() {
    // Both animations report here, and the first report clears the flag, so one tap runs the
    // action once. An animation that ends without a tap does nothing.
    if (!std::exchange(_click, false)) return;
    // Calls a copy, so the action may replace _onClick while it runs.
    if (const auto action = _onClick) action();
}

void BaseShopUnitScrollElements::SetFocus(bool value, bool withBump, bool isStayAnchorPosition) {
    if (!value) return RemoveFocus();
    _highlightTweens.Kill();
    if (!_highlightData) return;
    if (_materialSwitcher) FlashOutline();
    if (withBump) Bump(isStayAnchorPosition);
}

void BaseShopUnitScrollElements::RemoveFocus() {
    _highlightTweens.Kill();
    _notHiglightedTween.Complete();
    if (_materialSwitcher) _materialSwitcher->SetDefaultMaterial();
    if (_highlightData) _highlightData->Outline->Object().SetActive(false);
}

// A nudge that is cut short would leave the card out of its place.
void BaseShopUnitScrollElements::HandleUnfocusedItem(float offset) {
    constexpr float SecondsEachWay = 0.4f;
    _notHiglightedTween.Complete();
    // The second loop leads back: with an offset of 10, a card at x 100 goes to 110 and returns,
    // in 0.8 seconds altogether.
    _notHiglightedTween = MoveXTo(Container(), Container().LocalPosition().X + offset, SecondsEachWay)
                              .Eased(Ease::InOutSine)
                              .Loops(2, Looping::BackAndForth)
                              .Play();
}

void BaseShopUnitScrollElements::FlashOutline() {
    _materialSwitcher->SetMaterial(1);
    _highlightData->Outline->Object().SetActive(true);
    const auto glow = [this](float alpha) {
        _highlightData->Outline->SetColor(_highlightData->OutlineDefaultColor.WithAlpha(alpha));
        _icon->SetOutlineColor(_highlightData->OutlineColorHighlight.WithAlpha(alpha));
    };
    // Sets the start of the fade at once, so the outline does not appear with the alpha of an
    // earlier flash.
    glow(0);
    _highlightTweens =
        Tween::Over(*this, _highlightData->FlashingInterval, glow).Loops(Tween::Endless, Looping::BackAndForth).Play();
}

void BaseShopUnitScrollElements::Bump(bool isStayAnchorPosition) {
    const ShopCardHighlightData& data = *_highlightData;
    SceneObject& container = Container();
    // Must come before the position is read below. A jump begun in mid-air would otherwise take
    // that point as its landing place.
    _bump.Complete();
    _bump = Tween::Sequence()
                .Then(JumpTo(container, container.LocalPosition(), data.JumpPower, 1, data.JumpDuration)
                          .Eased(Ease::OutBounce))
                .With(ScaleTo(container, {data.ScaleValue, data.ScaleValue}, data.ScaleDuration)
                          .Eased(Ease::InOutSine)
                          .Loops(2, Looping::BackAndForth))
                .OnComplete([&container, isStayAnchorPosition] {
                    // With the default data, the scale goes from 1 to 1.05 and back within 0.4
                    // seconds, while the jump lasts 0.9.
                    container.SetLocalScale({1, 1});
                    if (isStayAnchorPosition) container.GetOrAdd<CanvasRect>().SetOffset({});
                })
                .Play();
}

}  // namespace Ombrel::Engine
