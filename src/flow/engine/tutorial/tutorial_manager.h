#pragma once

#include "core/engine/boot/base_async_bootable.h"
#include "core/engine/signals/values/trigger_entity.h"
#include "flow/engine/tutorial/i_event_tutorials.h"
#include "kit/base/wiring/ref.h"

namespace Ombrel::Kit {
class Input;
}

namespace Ombrel::Engine {

class CommandService;
class CrashReports;
struct DebugOptions;
class ExtraLocationsManager;
class HudController;
class ILevelManager;
class ITutorialUIService;
class IWindowManager;
class LocationManager;
class ScreenOwner;
struct TutorialCommandScheme;
struct TutorialPublicScheme;
class TutorialsModel;
class TutorialsPublicModel;

/// Plays the scripts of the balance, when a trigger or `StartTutorialSignal` asks for one. One runs at a time, and
/// later ones wait in a saved queue. Each begins when its turn on the screen comes, or in the open window that it is
/// about; in a friend's town none does but that of the visit. Each step that is entered is saved, so that the next
/// start goes on from the last safe one. src/tutorial_steps/README.md explains the scripts.
class TutorialManager : public BaseAsyncBootable, public IEventTutorials, public IDisposable {
public:
    enum class TutorialStates { None, WaitingForLevelUp, InProcess };

    TutorialManager();

    BootDependencies Dependencies() const override;
    Task<> InitializeAsync() override;
    void Dispose() override;

    bool IsActiveTutorial(std::string_view tutorialId) const override;
    /// Whether the step that it entered last is the last of its script.
    bool TutorialCompleted(std::string_view tutorialId) const override;

    /// Also ends the running step, and starts the next tutorial that waits. Harmless when none is active.
    void CloseActiveTutorial() override;

    TutorialStates TutorialState = TutorialStates::None;
    Ref<Engine::HudController> HudController;

private:
    struct Tutorial {
        std::string Id;
        const TutorialPublicScheme& Scheme;
    };

    void Run(const std::string& id, TriggerState state);
    void OnLoadingScreenClosed();
    void LaunchNextInQueue();
    Tutorial ActiveTutorial() const;
    bool HasReachedLastStep(const std::string& tutorialId) const;

    Task<> LaunchAsync(Tutorial tutorial);
    /// Its script asks whether the player is visiting a friend. All others are about his own town.
    bool IsAboutVisit(const Tutorial& tutorial) const;
    bool IsAboutOpenWindow(const Tutorial& tutorial) const;
    Task<> ResumeAsync(Tutorial tutorial);
    void EnterTutorialState();
    void InitializeUi();

    Task<> PlayFromAsync(const Tutorial& tutorial, int index);
    /// Waits while the player has a window before him that must be answered.
    Task<> AnsweredAsync();
    /// Tells whether for the first time.
    bool EnterStep(int index);
    /// Clears the way for the last safe step up to that one, and gives its index.
    Task<int> ReturnToSafeStepAsync(const Tutorial& tutorial, int reached);
    void CloseLessonWindows();
    /// Both tell by how many steps the script moves on. `index` is -1 for a step that is not of the script. None when
    /// the script has to go back for the step's window.
    Task<std::optional<int>> RunStepAsync(const Tutorial& tutorial, const TutorialCommandScheme& step, int index);
    int HandleFailure(const Tutorial& tutorial, const TutorialCommandScheme& step, int index, const std::string& error);
    void ReportStep(const Tutorial& tutorial, int index);

    Inject<TutorialsModel> _model;
    Inject<TutorialsPublicModel> _balance;
    Inject<CommandService> _commands;
    Inject<ITutorialUIService> _ui;
    Inject<IWindowManager> _windows;
    Inject<ScreenOwner> _screen;
    Inject<ILevelManager> _levels;
    Inject<ExtraLocationsManager> _extraLocations;
    Inject<LocationManager> _locations;
    Inject<Input> _input;
    Inject<CrashReports> _crashReports;
    Inject<DebugOptions> _debugOptions;

    int _lastEndedStep = -1;
    /// How often the script has gone back from each step.
    std::map<int, int> _returns;
    int _failures = 0;
    /// How long the next failed step waits before the script goes back or tries it again.
    double _retrySeconds = 0;
    bool _isClosing = false;
    Subscription _oneFinger;
    Subscriptions _subscriptions;
    /// The one task of the active tutorial.
    TaskScope _playing;
};

}  // namespace Ombrel::Engine
