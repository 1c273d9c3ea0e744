/*
 * Draws the testers' panel with ImGui, on top of the game's own stage. F12 opens and closes it.
 * While it is open, input handlers fill ImGui's state, `Update` builds the window once per frame
 * in the layout phase, and `Draw` later passes the resulting triangles to the painter. ImGui
 * measures y downwards and the stage upwards, so each position is flipped on its way between them.
 * The context, the font and its texture are made at the first opening and then kept.
 */
#include "tools/game/debug_panel/debug_panel.h"

#include <imgui.h>
#include <imgui_stdlib.h>

#include "core/engine/debug_options.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/wiring/container.h"
#include "kit/device/display.h"
#include "kit/device/pictures/painter.h"
#include "kit/scene/stage.h"
#include "tools/engine/report/debug_console.h"
#include "tools/engine/report/screen_shoot_service.h"
#include "tools/game/debug_panel/mail_service.h"

namespace Ombrel::Tuppet {
namespace {

// Sizes are meant for a screen of this height and grow with taller ones. They never shrink below
// the values given here.
constexpr float UsualHeight = 720;
constexpr float LetterSize = 17;
constexpr float PanelWidth = 440;

// The keys that ImGui's text fields need: those for moving and deleting, and the letters of the
// shortcuts for select all, copy, paste, cut, redo and undo. `Prepare` enters them in ImGui's key
// map. The back key acts as Escape.
constexpr std::pair<Key, ImGuiKey> EditingKeys[] = {
    {Key::Tab, ImGuiKey_Tab},     {Key::Left, ImGuiKey_LeftArrow}, {Key::Right, ImGuiKey_RightArrow},
    {Key::Up, ImGuiKey_UpArrow},  {Key::Down, ImGuiKey_DownArrow}, {Key::Home, ImGuiKey_Home},
    {Key::End, ImGuiKey_End},     {Key::Delete, ImGuiKey_Delete},  {Key::Backspace, ImGuiKey_Backspace},
    {Key::Enter, ImGuiKey_Enter}, {Key::Back, ImGuiKey_Escape},    {Key{'A'}, ImGuiKey_A},
    {Key{'C'}, ImGuiKey_C},       {Key{'V'}, ImGuiKey_V},          {Key{'X'}, ImGuiKey_X},
    {Key{'Y'}, ImGuiKey_Y},       {Key{'Z'}, ImGuiKey_Z},
};

// Must run before the style is scaled in `Prepare`, as the sizes set here are for a scale of 1 and
// would overwrite the scaled ones.
void UseTheTownsColours() {
    ImGui::StyleColorsLight();
    ImGuiStyle& style = ImGui::GetStyle();
    style.FrameRounding = style.GrabRounding = 6;
    style.WindowBorderSize = 0;
    style.FrameBorderSize = 1;
    style.FramePadding = {8, 4};
    style.ItemSpacing = {8, 5};
    // Splits 0xRRGGBB into parts from 0 to 1: 0x9ccc5a has 0x9c, or 156, as its red, which gives
    // about 0.61.
    const auto set = [&](ImGuiCol_ part, int colour, float alpha = 1) {
        style.Colors[part] = {(colour >> 16) / 255.f, (colour >> 8 & 255) / 255.f, (colour & 255) / 255.f, alpha};
    };
    set(ImGuiCol_Text, 0x4a2e1b);
    set(ImGuiCol_WindowBg, 0xfdf3dc, 0.96f);
    set(ImGuiCol_Border, 0xb98d57);
    set(ImGuiCol_TitleBg, 0x6b4226);
    set(ImGuiCol_TitleBgActive, 0x6b4226);
    set(ImGuiCol_FrameBg, 0xffffff);
    set(ImGuiCol_FrameBgHovered, 0xfff8e8);
    set(ImGuiCol_Header, 0xe9cf9f);
    set(ImGuiCol_HeaderHovered, 0xf1dcb3);
    set(ImGuiCol_HeaderActive, 0xdcbc82);
    set(ImGuiCol_Button, 0x9ccc5a);
    set(ImGuiCol_ButtonHovered, 0xaedb6e);
    set(ImGuiCol_ButtonActive, 0x7fb03f);
    set(ImGuiCol_Tab, 0xe9cf9f);
    set(ImGuiCol_TabHovered, 0xf6d873);
    set(ImGuiCol_TabActive, 0xf6c945);
    set(ImGuiCol_CheckMark, 0x5c9a2b);
}

// Draws one command of ImGui's list. Its indices start at `IdxOffset` in the shared index buffer,
// and each one counts from `VtxOffset` in the vertex buffer, so both offsets have to be added.
void DrawTriangles(Painter& painter, const ImDrawList& list, const ImDrawCmd& command, float screenHeight) {
    const auto indexOf = [&](unsigned corner) { return list.IdxBuffer[static_cast<int>(command.IdxOffset + corner)]; };
    const auto cornerAt = [&](unsigned corner) {
        const ImDrawVert& vertex = list.VtxBuffer[static_cast<int>(command.VtxOffset + indexOf(corner))];
        return Vertex{
            {vertex.pos.x, screenHeight - vertex.pos.y}, std::bit_cast<Pixel>(vertex.col), {vertex.uv.x, vertex.uv.y}};
    };
    // The id is the pointer that `Prepare` gave to the font atlas, hence the cast back to
    // `Texture`.
    const auto* texture = static_cast<const Texture*>(command.GetTexID());
    for (unsigned first = 0; first + 3 <= command.ElemCount; first += 3) {
        std::vector<Vertex> corners{cornerAt(first), cornerAt(first + 1), cornerAt(first + 2)};
        // A letter comes as two triangles. In one piece it gets whole pixels, and loses no stroke.
        if (first + 6 <= command.ElemCount && indexOf(first) == indexOf(first + 3) &&
            indexOf(first + 2) == indexOf(first + 4)) {
            // A rectangle has the indices 0, 1, 2 and 0, 2, 3. The second triangle shares 0 and 2
            // with the first, so only its last corner is new. The extra step of 3 keeps the loop
            // from drawing that triangle again.
            corners.push_back(cornerAt(first + 5));
            first += 3;
        }
        painter.DrawPolygon(texture, corners);
    }
}

/// The log marks some lines up for consoles that can show colours.
std::string WithoutColourTags(std::string_view text) {
    // Each turn copies the text up to the next tag and goes on behind its '>'.
    // "a<color=red>b</color>c" becomes "abc". Without another tag the rest is copied whole; a tag
    // that is never closed drops what follows it.
    std::string plain;
    while (!text.empty()) {
        const std::size_t tag = std::min(text.find("<color="), text.find("</color>"));
        plain += text.substr(0, tag);
        const std::size_t end = tag == text.npos ? tag : text.find('>', tag);
        text = end == text.npos ? "" : text.substr(end + 1);
    }
    return plain;
}

ImVec4 ColourOf(LogLevel level) {
    // Relies on the levels being in order of weight, so that exceptions share the red of errors.
    if (level >= LogLevel::Error) return {0.75f, 0.15f, 0.1f, 1};
    return level == LogLevel::Warning ? ImVec4{0.7f, 0.42f, 0, 1} : ImVec4{0.29f, 0.18f, 0.1f, 1};
}

}  // namespace

void DebugPanel::Install(Container& container) {
    container.Bind<DebugConsole>();
    container.Bind<ScreenShootService>();
    container.Bind<MailService>().As<IMailService>();
    container.Bind<TesterOptions>();
    container.Bind<DebugPanel>();
    // The log is kept from here on, and the panel hears of input before the interface does.
    container.Get<DebugConsole>();
    // Asking for the panel creates it, and its constructor subscribes to the input. Handlers that
    // subscribe later come after it.
    container.Get<DebugPanel>();
}

// The handlers stay subscribed while the panel is closed, because F12 has to be heard then too.
// The others return at once in that state.
DebugPanel::DebugPanel() {
    _subscriptions += _input->Interface.Pointer.On([this](PointerEvent& event) { OnPointer(event); });
    _subscriptions += _input->Interface.Wheel.On([this](WheelEvent& event) { OnWheel(event); });
    _subscriptions += _input->Interface.Keyboard.On([this](KeyEvent& event) { OnKey(event); });
    _subscriptions += _input->Interface.Text.On([this](TextEvent& event) { OnText(event); });
}

DebugPanel::~DebugPanel() {
    // There is no context if the panel was never opened.
    if (_context) ImGui::DestroyContext(_context);
}

void DebugPanel::Dispose() {
    _whileOpen.Clear();
    _subscriptions.Clear();
}

void DebugPanel::SetOpen(bool isOpen) {
    // Asking for the state it already has changes nothing, so the frame and drawing handlers are
    // never subscribed twice.
    if (std::exchange(_isOpen, isOpen) == isOpen) return;
    _whileOpen.Clear();
    _stage->MarkChanged();
    if (!isOpen) {
        // A text field may have been active when the panel closed. `Update` no longer runs then,
        // so text input is switched off here.
        if (std::exchange(_asksForText, false)) _display->SetTextInput(false);
        return;
    }
    if (!_context) Prepare();
    _whileOpen += FrameLoop::Current().On(Phase::Layout, [this] { Update(); });
    _whileOpen += _stage->DrawingInterface.On([this](Painter& painter) { Draw(painter); });
}

// Runs once, at the first opening, so a session without the panel pays nothing for it. The scale
// comes from the height of the display at that moment.
void DebugPanel::Prepare() {
    _context = ImGui::CreateContext();
    ImGui::SetCurrentContext(_context);
    ImGuiIO& io = ImGui::GetIO();
    // Keeps ImGui from writing a settings file of its own.
    io.IniFilename = nullptr;
    // ImGui looks each of its keys up in `KeysDown` by the number stored here, which is why
    // `OnKey` uses the same key codes as indices.
    for (const auto& [key, place] : EditingKeys) io.KeyMap[place] = std::to_underlying(key);
    UseTheTownsColours();

    const float scale = std::max(_display->Size().Y / UsualHeight, 1.f);
    ImGui::GetStyle().ScaleAllSizes(scale);
    const Path font = ContentFolder() / "fonts" / "Text.ttf";
    // On a screen 1440 high the scale is 2, and the letters are rasterised at 34 pixels instead of
    // being stretched. The Cyrillic range includes the Latin letters as well.
    io.Fonts->AddFontFromFileTTF(font.c_str(), LetterSize * scale, nullptr, io.Fonts->GetGlyphRangesCyrillic());
    unsigned char* pixels = nullptr;
    int width = 0, height = 0;
    io.Fonts->GetTexDataAsRGBA32(&pixels, &width, &height);
    Bitmap letters(width, height);
    // The bitmap has the atlas's width and height, with four bytes to a pixel, so its size in
    // bytes is also that of ImGui's buffer.
    std::copy_n(pixels, letters.Pixels().size_bytes(), reinterpret_cast<unsigned char*>(letters.Pixels().data()));
    _letters = std::make_unique<Texture>(std::move(letters));
    // ImGui keeps only the bare pointer, so `_letters` must live as long as anything is drawn with
    // this context.
    io.Fonts->SetTexID(_letters.get());

    TesterOptions& options = _container->Get<TesterOptions>();
    // With false the panel closes, and with true it opens and turns to the console.
    options.OnScreenshot = [this](bool isPanelShown) {
        SetOpen(isPanelShown);
        if (isPanelShown) ShowConsole();
    };
}

// ---- Input

void DebugPanel::OnPointer(PointerEvent& event) {
    if (!_isOpen) return;
    ImGuiIO& io = ImGui::GetIO();
    io.MousePos = {event.Position.X, _display->Size().Y - event.Position.Y};
    // An open popup, such as the list of a combo box, may reach beyond the panel's area, so the
    // pointer then counts as being on the panel wherever it is.
    const bool isOnPanel = _area.Contains(event.Position) || ImGui::IsPopupOpen("", ImGuiPopupFlags_AnyPopup);
    if (event.Phase == PointerPhase::Down && isOnPanel) _isPointerDown = _wasPointerPressed = true;
    // A release counts anywhere, even outside the panel. Otherwise a drag that ends over the town
    // would leave the button held down.
    if (event.Phase == PointerPhase::Up) _isPointerDown = false;
    if (isOnPanel) event.Taken = true;
}

void DebugPanel::OnWheel(WheelEvent& event) {
    if (!_isOpen || !_area.Contains(event.Position)) return;
    ImGui::GetIO().MouseWheel += event.Notches.Y;
    event.Taken = true;
}

void DebugPanel::OnKey(KeyEvent& event) {
    if (event.Code == Key::F12) {
        if (event.IsDown && !event.IsRepeat) SetOpen(!_isOpen);
        // Releases and repeats of F12 are taken too, so that the game never sees half of a key
        // press.
        event.Taken = true;
        return;
    }
    if (!_isOpen) return;
    ImGuiIO& io = ImGui::GetIO();
    // ImGui learns of each key, but the event is taken only while a text field is active.
    // Otherwise the game's own keys keep working beside the open panel.
    io.KeysDown[std::to_underlying(event.Code)] = event.IsDown;
    if (event.Code == Key::Control) io.KeyCtrl = event.IsDown;
    if (event.Code == Key::Shift) io.KeyShift = event.IsDown;
    if (io.WantTextInput) event.Taken = true;
}

void DebugPanel::OnText(TextEvent& event) {
    if (!_isOpen || !ImGui::GetIO().WantTextInput) return;
    ImGui::GetIO().AddInputCharactersUTF8(event.Text.c_str());
    event.Taken = true;
}

// ---- The frame

void DebugPanel::Update() {
    // Sets up ImGui's input, builds the window and turns it into triangles, in that order. `Draw`
    // only reads what `Render` has left.
    ImGui::SetCurrentContext(_context);
    ImGuiIO& io = ImGui::GetIO();
    io.DisplaySize = {_display->Size().X, _display->Size().Y};
    // ImGui demands a time step above zero.
    io.DeltaTime = std::max(FrameLoop::Current().RealDeltaTime(), 0.001f);
    // A quick tap can go down and up between two frames. The second flag then still shows it as
    // pressed for one frame, without which the tap would be lost.
    io.MouseDown[0] = _isPointerDown || std::exchange(_wasPointerPressed, false);

    ImGui::NewFrame();
    Build();
    ImGui::Render();
    // The display is told only when the wish for text input changes, not in every frame.
    if (io.WantTextInput != _asksForText) _display->SetTextInput(_asksForText = io.WantTextInput);
    // ImGui can change without any input, as with a blinking cursor, so the stage is drawn anew in
    // each frame while the panel is open.
    _stage->MarkChanged();
}

void DebugPanel::Build() {
    _places.clear();
    const ImVec2 screen = ImGui::GetIO().DisplaySize;
    // At a height of 1080 the width is 440 times 1.5, or 660, but never more than the screen has.
    // The console takes the full width.
    const float width = std::min(PanelWidth * std::max(screen.y / UsualHeight, 1.f), screen.x);
    ImGui::SetNextWindowPos({0, 0});
    ImGui::SetNextWindowSize({_showsConsole ? screen.x : width, screen.y});
    // Needs no flip, since the panel spans the whole height. `OnPointer` and `OnWheel` test
    // against this area.
    _area = Rect::FromSize({}, {_showsConsole ? screen.x : width, screen.y});
    ImGui::Begin("Panel", nullptr,
                 ImGuiWindowFlags_NoMove | ImGuiWindowFlags_NoResize | ImGuiWindowFlags_NoCollapse |
                     ImGuiWindowFlags_NoTitleBar);
    for (const bool isConsole : {false, true}) {
        const char* name = isConsole ? "Console" : "Options";
        if (isConsole) ImGui::SameLine();
        // A click changes the page that is built below in this same frame; the window's width
        // follows in the next one.
        if (ImGui::RadioButton(name, _showsConsole == isConsole)) _showsConsole = isConsole;
        NotePlace(name);
    }
    ImGui::Separator();
    _showsConsole ? BuildConsole() : BuildOptions();
    ImGui::End();
}

void DebugPanel::BuildOptions() {
    ImGui::BeginChild("Members");
    ImGui::PushItemWidth(ImGui::GetContentRegionAvail().x * 0.5f);
    const TesterOptions& options = _container->Get<TesterOptions>();
    std::string_view category;
    for (const DebugMember& member : options.Members()) {
        // A header is drawn whenever the category differs from that of the member before, so the
        // members of one category must stand together in the list.
        if (member.Category != category) {
            category = member.Category;
            // One at a time, so that all of them stay in sight.
            ImGui::SetNextItemOpen(_openCategory == category);
            const bool isOpen = ImGui::CollapsingHeader(category.data());
            NotePlace(Format("[{0}]", category));
            // The panel keeps which category is open, and ImGui only reports the click. A newly
            // opened category shows its members at once, while one further up that was open closes
            // in the next frame.
            if (ImGui::IsItemToggledOpen()) _openCategory = isOpen ? category : "";
        }
        if (_openCategory == category) BuildMember(member);
    }
    ImGui::PopItemWidth();
    ImGui::EndChild();
}

void DebugPanel::BuildMember(const DebugMember& member) {
    TesterOptions& options = _container->Get<TesterOptions>();
    const char* name = member.Name.data();
    // A field may have the name of its category.
    ImGui::PushID(name);
    // The type of the pointer decides the control. The result says whether the tester has changed
    // the value, and only then does `OnEdited` run. Buttons and read-only lines therefore give
    // false.
    const bool isEdited = std::visit(
        [&]<class T>(T target) {
            if constexpr (std::same_as<T, DebugMember::Action>) {
                if (ImGui::Button(name, {ImGui::GetContentRegionAvail().x, 0})) options.Run(target);
                return false;
            } else if constexpr (std::same_as<T, bool*>) {
                return ImGui::Checkbox(name, target);
            } else if constexpr (std::same_as<T, const bool*>) {
                ImGui::Text("%s: %s", name, *target ? "on" : "off");
                return false;
            } else if constexpr (std::same_as<T, Observable<bool>*>) {
                // ImGui needs a plain bool to write to, so it works on a copy that goes back
                // through `Set`.
                bool value = target->Get();
                const bool isChanged = ImGui::Checkbox(name, &value);
                target->Set(value);
                return isChanged;
            } else if constexpr (std::same_as<T, int*>) {
                // With choices, the number is the index of the chosen one. Without them it is
                // edited freely, in steps of 1 or of 100.
                if (!member.Choices.empty())
                    return ImGui::Combo(name, target, member.Choices.data(), static_cast<int>(member.Choices.size()));
                return ImGui::InputInt(name, target, 1, 100, ImGuiInputTextFlags_AutoSelectAll);
            } else if constexpr (std::same_as<T, std::string*>) {
                return ImGui::InputText(name, target, ImGuiInputTextFlags_AutoSelectAll);
            } else if constexpr (std::same_as<T, Vec2*>) {
                // ImGui writes two floats from this address on, so Y has to follow X directly in
                // `Vec2`.
                return ImGui::InputFloat2(name, &target->X);
            } else {
                ImGui::Text("%s: %s %d", name, target->first.c_str(), target->second);
                return false;
            }
        },
        member.Member);
    // Has to follow the control directly, as it asks ImGui about the last item.
    NotePlace(member.Name);
    ImGui::PopID();
    if (isEdited && member.OnEdited) options.Run(member.OnEdited);
}

void DebugPanel::BuildConsole() {
    ImGui::Checkbox("Only warnings and errors", &_showsWarningsOnly);
    NotePlace("Only warnings and errors");
    ImGui::BeginChild("Entries", {0, 0}, true);
    // Measured before the entries are added. Only a tester who was already at the end is taken
    // along to new lines; one who has scrolled up to read stays there.
    const bool isAtEnd = ImGui::GetScrollY() >= ImGui::GetScrollMaxY();
    constexpr std::size_t MostShown = 500;
    const DebugConsole& console = _container->Get<DebugConsole>();
    const std::size_t count = console.Count();
    // With 1200 entries this begins at 700. The test keeps the unsigned subtraction from wrapping
    // round when there are fewer than 500. The limit is applied before the filter, so with
    // warnings only, fewer lines may appear.
    console.VisitFrom(count > MostShown ? count - MostShown : 0, [this](const DebugConsole::Entry& entry) {
        if (_showsWarningsOnly && entry.Level < LogLevel::Warning) return;
        ImGui::PushStyleColor(ImGuiCol_Text, ColourOf(entry.Level));
        ImGui::PushTextWrapPos();
        if (entry.Count > 1) {
            ImGui::Text("(%d)", entry.Count);
            ImGui::SameLine();
        }
        // Logged text may contain percent signs, so it must not pass through `Text`, which would
        // read them as a format.
        ImGui::TextUnformatted(WithoutColourTags(entry.Message).c_str());
        ImGui::PopTextWrapPos();
        ImGui::PopStyleColor();
    });
    if (isAtEnd) ImGui::SetScrollHereY(1);
    ImGui::EndChild();
}

void DebugPanel::NotePlace(std::string_view name) {
    // Items that are scrolled out of sight get no place, so nobody is sent to a spot where they
    // cannot be seen.
    if (!ImGui::IsItemVisible()) return;
    const ImVec2 upperLeft = ImGui::GetItemRectMin(), lowerRight = ImGui::GetItemRectMax();
    const float height = ImGui::GetIO().DisplaySize.y;
    // On a screen 720 high, an item from 100 to 130 below the top lies from 590 to 620 above the
    // bottom. Its lower edge becomes the smaller y.
    _places[std::string(name)] = {{upperLeft.x, height - lowerRight.y}, {lowerRight.x, height - upperLeft.y}};
}

std::optional<Rect> DebugPanel::PlaceOf(std::string_view name) const {
    const auto found = _places.find(name);
    // The places of the last frame remain after closing, hence the test for an open panel.
    return _isOpen && found != _places.end() ? std::optional(found->second) : std::nullopt;
}

void DebugPanel::Draw(Painter& painter) const {
    ImGui::SetCurrentContext(_context);
    const ImDrawData* data = ImGui::GetDrawData();
    // There is nothing to draw until `Render` has run for the first time.
    if (!data) return;
    const float height = data->DisplaySize.y;
    for (int index = 0; index < data->CmdListsCount; ++index) {
        const ImDrawList* list = data->CmdLists[index];
        for (const ImDrawCmd& command : list->CmdBuffer) {
            const ImVec4& clip = command.ClipRect;
            // The clip holds left, top, right and bottom from the upper edge. Flipped, its bottom
            // `w` gives the lower corner and its top `y` the upper one.
            painter.PushClip({{clip.x, height - clip.w}, {clip.z, height - clip.y}});
            DrawTriangles(painter, *list, command, height);
            painter.PopClip();
        }
    }
}

}  // namespace Ombrel::Tuppet
