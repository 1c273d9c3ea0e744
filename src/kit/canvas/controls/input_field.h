#pragma once

#include "kit/canvas/controls/control.h"

namespace Ombrel::Kit {

class Display;
class Input;
class Label;
struct KeyEvent;

/// One line that the player types into. Editing begins with a tap on the field and ends with Enter, the back key,
/// a press anywhere else, or when the field is switched off. It begins with the whole text selected, so that typing
/// replaces it; a second tap places the caret, and a double one selects all again. Tags in the text are shown as they
/// stand.
class InputField : public Control {
public:
    InputField() : Control(1) {}

    /// A listener may put a cleaned text in place of the new one; that raises no further event.
    Event<const std::string&> Changed;

    /// Comes before the press that ends the editing is handled, so a window can save what it is closed over.
    Event<const std::string&> EditingEnded;

    /// Enter, or what a phone's keyboard has for it: the player means what stands there. `EditingEnded` follows.
    Event<> Confirmed;

    const std::string& Text() const { return _text; }

    /// Cut to the limit, and without control characters.
    void SetText(std::string_view text, Tell tell = Tell::Listeners);

    /// In letters; 0 is no limit.
    void SetLimit(int letters);

    bool IsEditing() const { return _isEditing; }
    void BeginEditing();
    void EndEditing();

    void DrawOver(Painter& painter, const Branch& branch) override;

protected:
    void OnCreate() override { Show(); }
    void OnDisable() override;

private:
    void OnSelectionChanged(bool isSelected) override;
    void OnTap(const Gesture& gesture) override;
    void OnKey(KeyEvent& event);
    void Insert(std::string_view typed);
    void Erase(std::size_t index);
    void MoveCaret(std::size_t index);
    void SelectAll();
    void Copy() const;
    void Cut();
    void ShowRoom();
    Vec2 CaretMiddle(std::size_t index) const;
    Task<> BlinkAsync();
    void Show();

    std::string _text;
    int _limit = 0;
    bool _isSecret = false;  // shows a dot for each letter
    Ref<Label> _label;
    Ref<SceneObject> _placeholder;  // shown while the field is empty and idle
    Ref<Label> _room;               // optional: "12/20" while editing, hops when a letter finds no room
    OperationCall _onEditingEnded;

    bool _isEditing = false;
    bool _isTelling = false;
    bool _showsCaret = false;
    std::size_t _caret = 0;
    bool _isAllSelected = false;
    Vec2 _tapPlace;
    double _tapTime = -std::numeric_limits<double>::infinity();
    Subscriptions _typing;
    TaskScope _blinking;
    Inject<Input> _input;
    Inject<Display> _display;

    RECORD_FRIEND(InputField);
};
RECORD_DERIVED(InputField, Control, _text, _limit, _isSecret, _label, _placeholder, _room, _onEditingEnded)

}  // namespace Ombrel::Kit
