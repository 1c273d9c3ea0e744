#include "ui/windows/engine/screen/screen_owner.h"

#include "core/engine/game_manager.h"
#include "core/engine/signals/boot_signals.h"
#include "core/engine/signals/window_signals.h"
#include "kit/base/tasks/waits.h"
#include "kit/base/wiring/container.h"
#include "kit/device/input.h"
#include "kit/scene/scene_object.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Engine {

namespace {

bool IsLesson(ScreenGuest guest) { return guest == ScreenGuest::Lesson || guest == ScreenGuest::VisitLesson; }

/// How long the town has to be in sight before a guest comes.
double CalmSecondsFor(ScreenGuest guest) {
    // A talk fits over whatever opens next.
    if (guest == ScreenGuest::Dialog) return 0;
    // Who has just closed a window wants to do something else than to buy.
    return guest == ScreenGuest::Offer ? 4 : ScreenOwner::Breath;
}

}  // namespace

/// One in the line, for as long as its task waits.
class ScreenOwner::Place {
public:
    Place(ScreenOwner& screen, ScreenGuest guest) : Guest(guest), _line(screen._line) { _line.push_back(this); }
    Place(const Place&) = delete;
    ~Place() { std::erase(_line, this); }

    const ScreenGuest Guest;

private:
    std::vector<const Place*>& _line;
};

ScreenOwner::ScreenOwner() {
    _subscriptions += _signals->On<OnLoadingScreenClosedSignal>([this] { _isTownShown = true; });
    _subscriptions += _signals->On<WindowClosedSignal>([this] { _lastWindowClosed = FrameLoop::Current().Time(); });
    if (Input* input = _input.TryGet())
        _subscriptions += input->Interface.Pointer.On([this](const PointerEvent& pointer) { NoteHand(pointer); });
}

void ScreenOwner::NoteHand(const PointerEvent& pointer) {
    const bool isFirst = std::ranges::count(_input->Presses(), false, &Press::EndedThisFrame) == 1;
    if (pointer.Phase == PointerPhase::Down && isFirst) _handTaken = FrameLoop::Current().Time();
}

Task<ScreenPass> ScreenOwner::TurnOf(ScreenGuest guest, std::function<bool()> isWelcome) {
    const Place place(*this, guest);
    // So that all requests of this frame compete by rank.
    co_await NextFrame();
    co_await Until([&] {
        if (isWelcome && isWelcome()) return true;
        if (IsLesson(guest) && !IsKeptOut(guest)) MakeRoomForLesson();
        return IsNext(place);
    });
    co_return ScreenPass(_hold);
}

Task<> ScreenOwner::OpenInTurn(ScreenGuest guest, OpenWindowSignal window) {
    co_await TurnOf(guest);
    _signals->Fire(window);
}

// Who can't come yet keeps nobody waiting.
bool ScreenOwner::IsNext(const Place& place) const {
    std::vector<const Place*> ready = _line;
    std::erase_if(ready, [this](const Place* other) { return !CanCome(other->Guest); });
    const auto first = std::ranges::min_element(ready, {}, &Place::Guest);
    return first != ready.end() && *first == &place;
}

bool ScreenOwner::CanCome(ScreenGuest guest) const {
    return IsHandFree() && FrameLoop::Current().Time() >= _lastWindowClosed + CalmSecondsFor(guest) && IsFreeFor(guest);
}

bool ScreenOwner::IsLessonNext() const {
    return std::ranges::any_of(
        _line, [this](const Place* place) { return IsLesson(place->Guest) && IsFreeFor(place->Guest); });
}

bool ScreenOwner::IsHandFree() const {
    const Input* input = _input.TryGet();
    return !input || std::ranges::all_of(input->Presses(), &Press::EndedThisFrame) ||
           FrameLoop::Current().Time() >= _handTaken + LongestDrag;
}

bool ScreenOwner::IsFreeFor(ScreenGuest guest) const {
    const bool comesInLessons = guest == ScreenGuest::LessonLevelUp || guest == ScreenGuest::NewBuilding;
    if (!_isTownShown || _hold.use_count() > 1) return false;
    if (_game->IsTutorialState() && !comesInLessons) return false;
    // What was asked for before a lesson waits for its end. A talk may be about the open window, and comes over it.
    const bool isCovered = _windows->HasOpenWindow() || _windows->Model().HasWindowsInQueue(_game->IsTutorialState());
    if (isCovered && guest != ScreenGuest::Dialog) return false;
    return !IsKeptOut(guest);
}

bool ScreenOwner::IsKeptOut(ScreenGuest guest) const {
    return std::ranges::any_of(_container->All<IScreenHolder>(),
                               [&](const IScreenHolder& holder) { return holder.KeepsOut(guest); });
}

void ScreenOwner::MakeRoomForLesson() const {
    // Not by `FireClose`, which such a window may refuse.
    for (IWindowController* window : _windows->GetOpenedWindows())
        if (window->ClosesForLessons()) _signals->Fire(CloseWindowSignal{window->Object().Name()});
}

}  // namespace Ombrel::Engine
