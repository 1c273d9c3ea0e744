/*
 * Shows one row of a ranking and runs the tip that opens from it. Init stores the row before it
 * fills the views, since the steps after it read _row, and it can be called again for another
 * player. A tap starts a routine that opens the tip, selects this object and waits until the
 * selection leaves it. DropTip ends that routine at once when the row is refilled or disabled.
 */
#include "ui/windows/engine/elements/rating_event_player_element.h"

#include "assets/engine/pictures/i_picture_delivery_service.h"
#include "core/engine/utility/number_helpers.h"
#include "kit/base/tasks/waits.h"
#include "kit/canvas/pointer/canvas_pointers.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Engine {

COMPONENT(RatingEventPlayerElement)

void RatingEventPlayerElement::Init(RatingPlayerRow row) {
    _row = std::move(row);
    // OnTap opens a tip only where there is an action, so the player's own row gets none.
    if (_row.IsCurrentPlayer) _row.GoToMapAction = nullptr;
    DropTip();

    ShowAvatar();
    points->SetText(ConvertToCashForm(_row.Points));
    pointsIcon->SetSprite(_row.PointsSprite);
    for (const Ref<Label>& name : {text, _tipText}) {
        // Names are shown as plain text, so markup inside one is not applied.
        name->SetRich(false);
        name->SetText(_row.PlayerName);
    }
    ShowPlaceChange();
    SetViewState(_row.IsCurrentPlayer);
    UpdatePlace(_row.Place);
}

// A picture from the network may come late or never, and the row may have shown others before and since.
void RatingEventPlayerElement::ShowAvatar() {
    avatarIcon->SetSprite(_pictureService->GetDefaultNoneSprite());
    _pictureService->SetSpriteCallbackWithQuery(_row.Avatar,
                                                [self = Ref(this)](SpriteRef sprite, const std::string& query) {
                                                    if (self && self->_row.Avatar == query)
                                                        self->avatarIcon->SetSprite(std::move(sprite));
                                                });
}

void RatingEventPlayerElement::ShowPlaceChange() {
    const bool isKnown = _row.PrevPlace != -1;
    // A smaller place is better: from 5 to 3 gives 2, a rise, and from 3 to 5 gives -2.
    const int risen = _row.PrevPlace - _row.Place;
    placeIndicatorEqual->SetActive(isKnown && risen == 0);
    placeIndicatorMore->SetActive(isKnown && risen > 0);
    placeIndicatorLess->SetActive(isKnown && risen < 0);
    // A negative number brings its own sign, so only a rise needs one added.
    for (const Ref<Label>& label : placeIndicatorTexts) label->SetText((risen > 0 ? "+" : "") + std::to_string(risen));
}

void RatingEventPlayerElement::SetViewState(bool isCurrentPlayer) {
    back->SetSprite(isCurrentPlayer ? playerBack : regulackBack);
    for (const Ref<Label>& label : {text, points}) label->SetColor(isCurrentPlayer ? playerColor : regularColor);
    for (const auto& indicator : currentPlayerIndicators) indicator->SetActive(isCurrentPlayer);
    for (const auto& indicator : otherPlayersIndicators) indicator->SetActive(!isCurrentPlayer);
}

void RatingEventPlayerElement::UpdatePlace(int place) {
    SetTemporaryPlace(place);
    const int medals = static_cast<int>(topPlacesObj.size());
    // Index 0 stands for the first place. With three medals, place 2 lights index 1, and place 4
    // lights none and shows placeObj instead.
    for (int index = 0; index < medals; ++index) topPlacesObj[index]->SetActive(place == index + 1);
    placeObj->SetActive(place > medals);
}

void RatingEventPlayerElement::SetCellSize(float currentWidth) {
    // Taken before regularWidth changes. Widths of 100 and 120 with a currentWidth of 150.7 become
    // 150 and 180.
    const float ratio = playerWidth / regularWidth;
    regularWidth = std::trunc(currentWidth);
    playerWidth = regularWidth * ratio;
}

void RatingEventPlayerElement::GoToMap() {
    if (const auto action = _row.GoToMapAction) action();
}

void RatingEventPlayerElement::OnTap(const Gesture&) {
    if (_row.GoToMapAction && !_tipOpened) Routines().Start(ShowTipWhileSelected());
}

// A press on the tip's own button selects that, and must not take the tip from under the finger.
Task<> RatingEventPlayerElement::ShowTipWhileSelected() {
    _tipOpened = true;
    _tipButton->SetOnlyListener([this] { GoToMap(); });
    _tipTransform->SetLocalScale({0, 0});
    ScaleTip(1, Ease::OutBack);
    // Has to precede the wait, whose condition would otherwise hold already and close the tip.
    _pointers->Select(&Object());

    co_await Until([this] { return !_pointers->Selected() || !_pointers->Selected()->IsAtOrBelow(Object()); });
    ScaleTip(0, Ease::InBack);
    // Cleared as the closing starts, so a tap during it can open the tip again; ScaleTip then
    // kills the closing tween.
    _tipOpened = false;
}

void RatingEventPlayerElement::ScaleTip(float scale, Ease ease) {
    constexpr float Seconds = 0.2f;
    _tipTween.Kill();
    _tipTween = ScaleTo(*_tipTransform, {scale, scale}, Seconds).Eased(ease).Play();
}

void RatingEventPlayerElement::DropTip() {
    // A routine left waiting would later close the tip of whichever player the row shows by then.
    Routines().Clear();
    _tipTween.Kill();
    _tipOpened = false;
    if (_tipTransform) _tipTransform->SetLocalScale({0, 0});
}

}  // namespace Ombrel::Engine
