/*
 * Keeps the text as UTF-8 but counts the caret and the limit in decoded letters. While the field
 * is being edited, key and text events lead to `Insert`, `Erase` and `MoveCaret`, and every change
 * of the text goes through `SetText`, which filters, cuts, shows and reports it. Editing and
 * selection are tied together: beginning selects the object, and losing the selection ends the
 * editing. The caret is drawn over the label from the places of its typeset letters.
 */
#include "kit/canvas/controls/input_field.h"

#include "kit/base/tasks/waits.h"
#include "kit/base/text.h"
#include "kit/canvas/label.h"
#include "kit/canvas/pointer/canvas_pointers.h"
#include "kit/canvas/text/shaped_text.h"
#include "kit/canvas/text/typesetting.h"
#include "kit/device/device_info.h"
#include "kit/device/display.h"
#include "kit/device/input.h"
#include "kit/device/pictures/painter.h"
#include "kit/scene/motion/object_tweens.h"
#include "kit/scene/templates/component_types.h"

namespace Ombrel::Kit {
namespace {

constexpr float BlinkSeconds = 0.5f;
constexpr float CaretWidth = 2;
constexpr double DoubleTapSeconds = 0.4;
constexpr float DoubleClickReach = 10;
constexpr Color SelectionTint{0.24f, 0.56f, 0.95f, 0.35f};

// Tabs and line breaks go too, so a pasted "a", tab, "b" becomes "ab" and the field stays one
// line.
std::u32string PrintableLetters(std::string_view text) {
    std::u32string letters = DecodeUtf8(text);
    std::erase_if(letters, [](char32_t letter) { return letter < U' ' || (letter >= 0x7F && letter < 0xA0); });
    return letters;
}

}  // namespace

COMPONENT(InputField, BeginEditing)

void InputField::SetText(std::string_view text, Tell tell) {
    std::u32string letters = PrintableLetters(text);
    if (_limit > 0 && std::ssize(letters) > _limit) letters.resize(_limit);
    _caret = std::min(_caret, letters.size());
    _isAllSelected = false;
    if (!Change(_text, EncodeUtf8(letters))) return;
    Show();

    // A listener that sets the text again lands here with `_isTelling` already true: its text is
    // kept and shown, but not reported, so there is no endless round. `Nobody` is tested first and
    // so leaves the flag alone.
    if (tell == Tell::Nobody || std::exchange(_isTelling, true)) return;
    // A copy, because a listener may replace `_text` while others still read the argument.
    Changed.FireGuarded(std::string(_text));
    _isTelling = false;
}

void InputField::SetLimit(int letters) {
    _limit = letters;
    // Passing the same text again cuts it to the new limit: "abcdef" with 4 becomes "abcd", and
    // listeners hear of it.
    SetText(_text);
}

void InputField::BeginEditing() {
    if (_isEditing || !IsUsable()) return;
    // Set before the selection moves, so that a listener who ends the editing meanwhile is noticed
    // below, before the keyboard is opened.
    _isEditing = true;
    Pointers().Select(&Object());
    if (!_isEditing) return;  // ended by a listener of what lost the selection
    _display->SetTextInput(true);
    _typing += _input->Interface.Keyboard.On([this](KeyEvent& event) { OnKey(event); });
    _typing += _input->Interface.Text.On([this](TextEvent& event) {
        event.Taken = true;
        Insert(event.Text);
    });
    SelectAll();
    Show();
}

void InputField::EndEditing() {
    // The flag falls first, so the deselection below, which leads back here through
    // `OnSelectionChanged`, finds nothing left to do.
    if (!std::exchange(_isEditing, false)) return;
    _typing.Clear();
    _blinking.Clear();
    Change(_showsCaret, false);
    _display->SetTextInput(false);
    if (Pointers().Selected() == &Object()) Pointers().Select(nullptr);
    Show();
    Invoke(_onEditingEnded, _text);
    EditingEnded.Fire(std::string(_text));
}

void InputField::DrawOver(Painter& painter, const Branch& branch) {
    if (!_isEditing || !_label) return;
    // Follows the scale at which the label was set: size 30 at scale 0.5 gives a caret 15 high and
    // a selection band 18 high.
    const float height = _label->FontSize() * _label->Placed().Scale;
    const Affine toTarget = branch.WorldToTarget * _label->Object().ToWorld();
    if (_isAllSelected) {
        const Vec2 start = CaretMiddle(0), end = CaretMiddle(_label->Shaped().Letters.size());
        // In right-to-left text the end lies left of the start, hence the absolute width.
        const Rect text = Rect::Around((start + end) / 2, {std::abs(end.X - start.X), height * 1.2f});
        painter.FillRect(text, toTarget, SelectionTint * Color{.A = branch.Alpha});
    } else if (_showsCaret) {
        const Rect caret = Rect::Around(CaretMiddle(_caret), {CaretWidth, height});
        painter.FillRect(caret, toTarget, _label->GetColor() * Color{.A = branch.Alpha});
    }
}

void InputField::OnDisable() {
    Control::OnDisable();
    EndEditing();
}

void InputField::OnSelectionChanged(bool isSelected) {
    Control::OnSelectionChanged(isSelected);
    if (!isSelected) EndEditing();
}

void InputField::OnTap(const Gesture& gesture) {
    // Place and time are kept even for the tap that begins the editing, so it can be the first
    // half of a double tap.
    const Vec2 before = std::exchange(_tapPlace, gesture.Position);
    const double last = std::exchange(_tapTime, FrameLoop::Current().RealTime());
    if (!_isEditing) return BeginEditing();

    // A mouse hits the letter that it means, but a finger comes down beside its first place.
    const bool isSamePlace = gesture.PointerId == PointerEvent::Mouse
                                 ? (gesture.Position - before).Length() < DoubleClickReach
                                 : Pointers().IsSamePlace(gesture.Position, before);
    // Measured from the handling of the last tap to the press of this one: after a tap at 10.0 s,
    // a press at 10.3 s selects all, and one at 10.5 s places the caret.
    if (isSamePlace && gesture.PressTime < last + DoubleTapSeconds) return SelectAll();
    if (!_label) return;
    const float x = gesture.PositionIn(_label->Object()).X;
    const auto distance = [&](std::size_t index) { return std::abs(CaretMiddle(index).X - x); };
    std::size_t nearest = 0;
    // There is one more caret place than letters: "abc" has 0 to 3. Between two equally near, the
    // earlier wins.
    for (std::size_t index = 1; index <= _label->Shaped().Letters.size(); ++index) {
        if (distance(index) < distance(nearest)) nearest = index;
    }
    MoveCaret(nearest);
}

// All presses are taken, so that typing a name neither moves the map nor closes the window.
void InputField::OnKey(KeyEvent& event) {
    if (!event.IsDown) return;
    event.Taken = true;
    switch (event.Code) {
        case Key::Enter: Confirmed.Fire(); return EndEditing();
        case Key::Back: return EndEditing();
        case Key::Backspace: return _caret > 0 ? Erase(_caret - 1) : MoveCaret(0);
        case Key::Delete: return Erase(_caret);
        case Key::Left: return MoveCaret(_caret > 0 ? _caret - 1 : 0);
        case Key::Right: return MoveCaret(_caret + 1);
        case Key::Home: return MoveCaret(0);
        // The size is in bytes and so never less than the number of letters; `MoveCaret` cuts it
        // down to the end.
        case Key::End: return MoveCaret(_text.size());
        case Key::SelectAll: return SelectAll();
        case Key::Copy: return Copy();
        case Key::Cut: return Cut();
        default: return;
    }
}

void InputField::Insert(std::string_view typed) {
    // Typing over a full selection starts from nothing, which also brings the caret to 0 below.
    // Input without a printable letter returns early and leaves the selection as it is.
    std::u32string letters = _isAllSelected ? U"" : DecodeUtf8(_text);
    std::u32string added = PrintableLetters(typed);
    if (added.empty()) return;
    _caret = std::min(_caret, letters.size());

    // With a limit of 12 and 10 letters present, 5 typed ones find room for 2: those go in and the
    // counter hops. The floor of 0 matters, since a negative room would turn into a huge count in
    // `substr`.
    const std::ptrdiff_t room =
        _limit > 0 ? std::max<std::ptrdiff_t>(_limit - std::ssize(letters), 0) : std::ssize(added);
    if (std::ssize(added) > room && _room) PunchScale(_room->Object(), {0.4f, 0.4f}, 0.4f, 4).Play();
    added = added.substr(0, room);
    letters.insert(_caret, added);
    _caret += added.size();
    SetText(EncodeUtf8(letters));
    MoveCaret(_caret);
}

void InputField::Erase(std::size_t index) {
    if (_isAllSelected) return SetText("");
    // Backspace passes the place before the caret: in "abcd" with the caret at 2, `Erase(1)`
    // leaves "acd" and the caret at 1. The index is clamped here first, so Delete at the end
    // erases nothing instead of reaching beyond the string.
    MoveCaret(index);
    SetText(EncodeUtf8(DecodeUtf8(_text).erase(_caret, 1)));
}

void InputField::MoveCaret(std::size_t index) {
    _caret = std::min(index, DecodeUtf8(_text).size());
    _isAllSelected = false;
    // Starting the blinking afresh makes the caret visible at once after each move.
    _blinking.Clear();
    if (_isEditing) _blinking.Start(BlinkAsync());
}

void InputField::SelectAll() {
    MoveCaret(_text.size());
    // Must follow `MoveCaret`, which clears the flag. An empty text is not marked as selected, so
    // its caret still shows.
    _isAllSelected = !_text.empty();
}

// A secret stays in its field.
void InputField::Copy() const {
    if (_isAllSelected && !_isSecret) SetClipboardText(_text);
}

void InputField::Cut() {
    Copy();
    // A secret is not cleared either, as it has not been copied.
    if (_isAllSelected && !_isSecret) SetText("");
}

Task<> InputField::BlinkAsync() {
    for (_showsCaret = true;; _showsCaret = !_showsCaret) {
        MarkChanged();
        co_await RealDelay(BlinkSeconds);
    }
}

// The middle of the caret before the letter `index`, in the label's space. Blanks at the end have no place of their
// own.
Vec2 InputField::CaretMiddle(std::size_t index) const {
    const Rect area = _label->OwnRect().Area();
    const ShapedText& text = _label->Shaped();
    const TypesetText& placed = _label->Placed();
    const float forwards = text.Direction.IsRightToLeft() ? -1 : 1;
    const auto cellOf = [&](std::size_t letter) {
        // Searched by index, since a letter's position in the list need not be its index in the
        // text. The index must be one that has been placed.
        return std::ranges::find(placed.Letters, letter, &PlacedLetter::Index)->Cell;
    };

    const std::size_t before = std::min(index, placed.Letters.size());
    float x = area.Width() * FractionsOf(_label->GetAlignment()).X;
    // The caret stands at the far edge of the letter before it, or at the near edge of the first.
    // For a cell centred at 50 and 20 wide, that is 60 after it and 40 before it, and the reverse
    // from right to left. Without letters, the alignment alone decides.
    if (!placed.Letters.empty()) {
        const Rect cell = cellOf(before > 0 ? before - 1 : 0);
        x = cell.Centre().X + cell.Width() / 2 * (before > 0 ? forwards : -forwards);
    }
    // With two letters placed and two blanks behind them, index 4 adds the advances of letters 2
    // and 3, scaled like the rest.
    for (std::size_t blank = before; blank < std::min(index, text.Advances.size()); ++blank) {
        x += text.Advances[blank] * placed.Scale * forwards;
    }
    return {area.Min.X + x, area.Centre().Y};
}

void InputField::ShowRoom() {
    if (!_room) return;
    const std::size_t letters = DecodeUtf8(_text).size();
    _room->Object().SetActive(_isEditing && _limit > 0);
    _room->SetText(Format("{0}/{1}", letters, _limit));
}

void InputField::Show() {
    if (_placeholder) _placeholder->SetActive(_text.empty() && !_isEditing);
    ShowRoom();
    if (!_label) return;
    _label->SetRich(false);
    _label->SetWraps(false);
    // One dot for each letter, not for each byte, so that caret places in the label match those in
    // the text.
    _label->SetText(_isSecret ? EncodeUtf8(std::u32string(DecodeUtf8(_text).size(), U'•')) : _text);
}

}  // namespace Ombrel::Kit
