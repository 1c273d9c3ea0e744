#pragma once

#include "kit/canvas/controls/button.h"
#include "kit/canvas/image.h"
#include "ui/components/engine/texts/bind_locale.h"

namespace Ombrel::Tuppet {

/// The objects that make one look of a day.
struct ViewSheet {
    std::string Key;
    std::vector<Ref<SceneObject>> Objects;
};
RECORD(ViewSheet, Key, Objects)

/// One day of the bonus calendar. Every fifth is golden and shows its chest from afar; the other days keep their
/// present wrapped, as the view "default", until it can be taken, and then, too, if it may hold any good, material or
/// tool. A golden today has the view KEY + "_with_timer".
class DailyBonusWindowElement : public Component {
public:
    static bool IsGolden(int index) { return (index + 1) % 5 == 0; }

    /// Both indices count from 0. It leaves the button off.
    void Setup(int index, int currentIndex, bool isReady, const std::string& view);

    /// For a tile that shows its reward itself.
    void DisplayDetailInfo(SpriteRef sprite, std::string_view text);

    void SetTimerActive(bool isActive);
    void UpdateTimerText(std::string_view text) { _timerText->SetText(text); }

    /// With none, the tile can't be pressed.
    void SetClickHandler(std::function<void()> onClick);

private:
    void HideAll();
    void HideViews();
    void SetDayNumber(int index);
    void SetView(std::string key);
    void EnableCheckMark(bool isOn);
    void ShowDecoration(bool isShown);

    Ref<SceneObject> _dayContainer;
    Ref<Label> _dayLabel;
    Ref<Label> _bigDayNumber;
    Ref<SceneObject> _checkMark;
    Ref<SceneObject> _present;
    Ref<SceneObject> _glow;
    Ref<SceneObject> _todayFrame;
    Ref<SceneObject> _readyFrame;
    Ref<SceneObject> _timer;
    Ref<Label> _timerText;
    Ref<Button> _button;
    std::vector<ViewSheet> _viewSheets;
    // These may be missing.
    Ref<Image> _itemIcon;
    Ref<SceneObject> _countPanel;
    Ref<Label> _countText;
    Ref<SceneObject> _buttonDecoration;

    bool _isGolden = false;
    bool _isDecorated = false;
    std::string _view;
    Inject<Translations> _translations;

    RECORD_FRIEND(DailyBonusWindowElement);
};
RECORD(DailyBonusWindowElement, _dayContainer, _dayLabel, _bigDayNumber, _checkMark, _present, _glow, _todayFrame,
       _readyFrame, _timer, _timerText, _button, _viewSheets, _itemIcon, _countPanel, _countText, _buttonDecoration)

}  // namespace Ombrel::Tuppet
