/*
 * Draws one tile of the bonus calendar as taken, ready, waiting or still ahead. Setup resets the
 * tile and rebuilds it from the two indices, so a click handler or timer has to be set after it.
 * SetView switches on the objects of one sheet, and a golden tile for today swaps its frame for
 * the sheet with the timer suffix. _view keeps the current key, so that SetTimerActive can extend
 * it.
 */
#include "features/quests/game/daily_bonus/daily_bonus_window_element.h"

#include "kit/base/log.h"
#include "kit/canvas/text/translations.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Tuppet {
namespace {

constexpr std::string_view WithTimer = "_with_timer";

// Works from the present place and size, so a change is undone by its opposite: 13 and 0.8 by -13
// and 1 / 0.8.
void Raise(SceneObject& object, float rise, float factor) {
    object.SetLocalPosition(object.LocalPosition() + Vec2{0, rise});
    object.SetLocalScale(object.LocalScale() * factor);
}

}  // namespace

COMPONENT(DailyBonusWindowElement)

void DailyBonusWindowElement::Setup(int index, int currentIndex, bool isReady, const std::string& view) {
    const bool canBeTaken = index == currentIndex && isReady;
    _isGolden = IsGolden(index);
    HideAll();
    SetDayNumber(index);
    EnableCheckMark(index < currentIndex);
    ShowDecoration(canBeTaken);
    // Has to come before SetView, which takes an active _todayFrame as the sign that a golden day
    // can be taken.
    for (const auto& part : {_todayFrame, _glow, _readyFrame}) part->SetActive(canBeTaken);
    // A day already taken shows its check mark, with its views and count panel left hidden.
    if (index < currentIndex) return;

    if (_countPanel) _countPanel->SetActive(!_isGolden);
    SetView(canBeTaken || _isGolden ? view : "default");
}

void DailyBonusWindowElement::HideAll() {
    HideViews();
    if (_countPanel) _countPanel->SetActive(false);
    _timer->SetActive(false);
    SetClickHandler(nullptr);
}

void DailyBonusWindowElement::HideViews() {
    for (const ViewSheet& sheet : _viewSheets)
        for (const Ref<SceneObject>& object : sheet.Objects) object->SetActive(false);
}

void DailyBonusWindowElement::SetDayNumber(int index) {
    _dayLabel->SetText(Format("{0} {1}", _translations->Translate("dailybonus:day"), index + 1));
    _bigDayNumber->SetText(std::to_string(index + 1));
}

void DailyBonusWindowElement::EnableCheckMark(bool isOn) {
    _checkMark->SetActive(isOn);
    _dayContainer->SetActive(!isOn);
    _bigDayNumber->Object().SetActive(!isOn);
}

// Glow and present make room for it, and go back afterwards.
void DailyBonusWindowElement::ShowDecoration(bool isShown) {
    if (!_buttonDecoration) return;
    _buttonDecoration->SetActive(isShown);
    // Without this, a second Setup in the same state would raise the glow by 26 in all and shrink
    // it to 0.64.
    if (std::exchange(_isDecorated, isShown) == isShown) return;
    Raise(*_glow, isShown ? 13 : -13, isShown ? 0.8f : 1 / 0.8f);
    Raise(*_present, isShown ? 10 : -10, isShown ? 0.85f : 1 / 0.85f);
}

void DailyBonusWindowElement::SetView(std::string key) {
    // A golden day that can be taken turns "nice_chest" into "nice_chest_with_timer" here; one
    // that still waits gets the suffix from SetTimerActive.
    if (_isGolden && _todayFrame->IsActive()) {
        _todayFrame->SetActive(false);
        key += WithTimer;
    }
    _view = std::move(key);
    HideViews();

    const auto shown = std::ranges::find(_viewSheets, _view, &ViewSheet::Key);
    // The sheets are hidden by now, so an unknown key leaves the tile without a view.
    if (shown == _viewSheets.end()) return Log::Error("View {0} not found", _view);
    for (const Ref<SceneObject>& object : shown->Objects) object->SetActive(true);
}

void DailyBonusWindowElement::SetTimerActive(bool isActive) {
    if (!_isGolden)
        _todayFrame->SetActive(true);
    else if (!_view.contains(WithTimer))
        SetView(_view + std::string(WithTimer));
    _timer->SetActive(isActive);
}

void DailyBonusWindowElement::DisplayDetailInfo(SpriteRef sprite, std::string_view text) {
    if (_itemIcon) _itemIcon->SetSprite(std::move(sprite));
    if (_countText) _countText->SetText(text);
}

void DailyBonusWindowElement::SetClickHandler(std::function<void()> onClick) {
    _button->SetEnabled(static_cast<bool>(onClick));
    if (onClick)
        _button->SetOnlyListener(std::move(onClick));
    else
        _button->RemoveAllListeners();
}

}  // namespace Ombrel::Tuppet
