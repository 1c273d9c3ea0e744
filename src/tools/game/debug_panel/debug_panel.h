#pragma once

#include "kit/base/wiring/inject.h"
#include "kit/base/wiring/lifecycle.h"
#include "kit/device/input.h"
#include "tools/game/debug_panel/tester_options.h"

struct ImGuiContext;

namespace Ombrel::Kit {
class Container;
class Display;
class Painter;
class Stage;
class Texture;
}  // namespace Ombrel::Kit

namespace Ombrel::Tuppet {

/// The testers' panel over the game, which F12 opens and closes: the members of `TesterOptions` by category, and the
/// console of the log. While it is open it takes the presses on it, and the keys while a field is being edited.
///
/// Call `Install` before the canvas is installed, so that the panel hears of each press first.
class DebugPanel : public IDisposable {
public:
    static void Install(Container& container);

    DebugPanel();
    ~DebugPanel() override;
    void Dispose() override;

    void SetOpen(bool isOpen);
    void ShowConsole() { _showsConsole = true; }

    /// Where a field, a button, a category or a tab was last drawn; none for one that is not in view.
    std::optional<Rect> PlaceOf(std::string_view name) const;

private:
    void OnPointer(PointerEvent& event);
    void OnWheel(WheelEvent& event);
    void OnKey(KeyEvent& event);
    void OnText(TextEvent& event);

    void Prepare();
    void Update();
    void Build();
    void BuildOptions();
    void BuildMember(const DebugMember& member);
    void BuildConsole();
    void NotePlace(std::string_view name);
    void Draw(Painter& painter) const;

    Inject<Container> _container;
    Inject<Input> _input;
    Inject<Display> _display;
    Inject<Stage> _stage;

    bool _isOpen = false;
    bool _showsConsole = false;
    bool _showsWarningsOnly = false;
    std::string _openCategory;
    Rect _area;
    std::map<std::string, Rect, std::less<>> _places;

    // A press and its release may come within one frame, and must both be seen.
    bool _isPointerDown = false;
    bool _wasPointerPressed = false;
    bool _asksForText = false;

    ImGuiContext* _context = nullptr;
    std::unique_ptr<Texture> _letters;
    Subscriptions _subscriptions;
    Subscriptions _whileOpen;
};

}  // namespace Ombrel::Tuppet
