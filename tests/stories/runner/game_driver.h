#pragma once

#include "app/application.h"
#include "kit/base/function_ref.h"
#include "kit/base/geometry.h"
#include "kit/scene/scene_object.h"
#include "server/faults.h"
#include "support/temporary_folder.h"

namespace Ombrel::Kit {
class Button;
enum class Key;
}  // namespace Ombrel::Kit

namespace Ombrel::Tuppet {

/// Plays the whole game as `./play` starts it, with its own server but without a display, for stories and for
/// `GameTest`. Date and chance are fixed, and all times are those of the game's frames. What cannot be done throws.
class GameDriver {
public:
    GameDriver();
    /// A game that still runs pushes nothing more.
    ~GameDriver();

    // ---- Runs

    /// Quits the run before, if there is one, and plays up to the town; while the server is away, up to the window
    /// that says so; and where the player is asked something first, up to that question.
    void StartGame();
    /// As `StartGame`, after a new player has been made into one of this level by all `PREPARED_PART`s.
    void StartPrepared(int level);
    bool IsRunning() const { return game != nullptr; }

    void Quit();
    /// Sends the game into the background, where it pushes its state.
    void Pause();
    /// As a phone does: the game is paused, and so pushes its state; then it ends without another step.
    void Kill();
    /// Nothing more reaches the server or the disk.
    void Crash();

    /// Also while the game is closed.
    void Skip(TimeSpan span);
    DateTime Now();
    /// What is wrong with the server, or with the way to it.
    struct Trouble {
        Server::Faults Faults;
        /// In seconds of the game, for each answer.
        double Lag = 0;
        /// Of this device alone; other games still reach the server.
        bool IsOffline = false;
    };
    /// It holds over restarts, which may then end on the loading screen. With none, all is well again.
    void SetTrouble(std::optional<Trouble> trouble);
    bool HasTrouble() const { return _trouble.has_value(); }
    /// Closes every connection, once, as a change of network does.
    void DropConnections();

    template <class T>
    T& Get() {
        return Running().GetContainer().Get<T>();
    }

    /// Those kinds of timed events alone, from the next start on.
    void KeepOnlyEvents(std::set<std::string> kinds);

    // ---- Frames

    void RunFrames(int count);
    void RunSeconds(double seconds);
    /// Tells whether the condition came to hold in time.
    bool RunUntil(FunctionRef<bool()> condition, double seconds);
    /// Gives windows the time to open and close.
    void Settle();
    /// Nothing has run since the last `Settle`, so what has opened is no longer on its way.
    bool IsAtRest() const { return _isAtRest; }

    // ---- Fingers and keys. Points are screen pixels; none of these settles.

    void Press(Vec2 point, int frames = 1);
    /// A press there would come too soon for the deed of the button.
    bool IsButtonResting(Vec2 point);
    /// The finger goes through all points, and rests at both ends.
    void Drag(std::span<const Vec2> way, double secondsBeforeMoving = 0);
    void FingerDown(Vec2 point);
    void MoveFingerTo(Vec2 point);
    void FingerUp();
    /// Above 1 the fingers part. In turn, now the first and now the second is lifted first.
    void Pinch(Vec2 centre, float factor, double secondsApart = 0);
    /// A quick stroke, whose finger leaves while it still moves.
    void Flick(std::span<const Vec2> way);
    void PressKey(Key key);
    void Type(std::string text);

    TemporaryFolder folder;
    /// For the next start. Its seed and date move on with each run.
    LaunchOptions options;
    /// That of the device.
    std::string language = "en";
    /// Without it, windows lack the blurred world behind them, and open far sooner.
    bool isWatched = true;
    /// Presses without a look at what lies there, until all has settled.
    bool isHasty = false;
    /// The finger that presses and drags, or `PointerEvent::Mouse`.
    int pointerId = 0;
    /// What may start by itself, from the next start on.
    struct Awake {
        /// Quests, dialogs, hints and the daily bonus.
        bool Triggers = false;
        bool Tutorials = false;
        /// The opening film, which comes to a new player before the first tutorial.
        bool Film = false;
        bool Events = false;
        bool Offers = false;
    } awake;
    /// Raised before anything of a new run has started.
    Event<> Opened;
    std::unique_ptr<Application> game;

private:
    Application& Running();
    void RunToTown();
    void ApplyTrouble();
    void CutServerOff();
    void EndAbruptly();
    bool AreWindowsMoving();
    Button* ButtonAt(Vec2 point);

    std::optional<Trouble> _trouble;
    std::optional<Vec2> _finger;
    int _pinches = 0;
    bool _isAtRest = false;
};

}  // namespace Ombrel::Tuppet
