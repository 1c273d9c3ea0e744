#include "core/engine/signals/window_signals.h"
#include "flow/engine/tutorial/i_event_tutorials.h"
#include "kit/base/tasks/frame_loop.h"
#include "kit/base/wiring/signal_bus.h"
#include "kit/canvas/label.h"
#include "kit/canvas/opacity_group.h"
#include "kit/scene/templates/component_types.h"
#include "net/engine/sync/no_other_town_signal.h"
#include "platform/engine/logins/i_social_adapter.h"
#include "ui/windows/engine/i_window_manager.h"

namespace Ombrel::Tuppet {

/// The first lessons hide the settings with their logins. So beside the phrases of those lessons stands this button,
/// for whoever has a town on another device: after the login the player chooses between the two.
class ReturningPlayerButton : public Component {
public:
    void SignIn() { _network->Login({}, {}); }

private:
    void OnCreate() override {
        Keep(_signals->On<NoOtherTownSignal>([this] { _text->SetTextKey("returning_player:none"); }));
    }

    void OnEnable() override {
        _areLessonsOver = _lessons->TutorialCompleted(_lastLesson);
        _text->SetTextKey("returning_player:ask");
        _concealed = FrameLoop::Current().Time();
        Show();
    }
    void OnUpdate() override { Show(); }

    // Over another window it would lie on that one's buttons. Between two of them it would flash up, and come under a
    // finger that taps once more what lay there.
    void Show() {
        constexpr double SecondsConcealed = 1, FadeSeconds = 0.3;
        const double now = FrameLoop::Current().Time();
        if (_areLessonsOver || _windows->Model().OpenedWindows.size() > 1) _concealed = now;
        const double seconds = now - _concealed - SecondsConcealed;
        _button->SetAlpha(static_cast<float>(std::clamp(seconds / FadeSeconds, 0., 1.)));
        _button->Object().SetActive(seconds > 0);
    }

    Ref<OpacityGroup> _button;
    Ref<Label> _text;
    std::string _lastLesson;
    bool _areLessonsOver = false;
    /// When it was last to stay out of sight.
    double _concealed = 0;
    Inject<IFacebookAdapter> _network;
    Inject<IEventTutorials> _lessons;
    Inject<IWindowManager> _windows;
    Inject<SignalBus> _signals;

    RECORD_FRIEND(ReturningPlayerButton);
};
RECORD(ReturningPlayerButton, _button, _text, _lastLesson)
COMPONENT(ReturningPlayerButton, SignIn)

}  // namespace Ombrel::Tuppet
