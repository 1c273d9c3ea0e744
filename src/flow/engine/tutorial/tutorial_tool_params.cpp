/*
 * Fills in the requests that open the tutorial's pointer, dialog and choice windows. Each
 * constructor sets the guest window behaviour, one of the dialog's by way of the other. The dialog
 * that is built from a step's config needs its two numbers and throws when one is missing, while
 * the other keys have fallbacks.
 */
#include "flow/engine/tutorial/tutorial_tool_params.h"

#include "core/engine/utility/value_reading.h"
#include "ui/components/engine/ui_tutorial_target.h"
#include "ui/windows/engine/behaviours/window_behaviours.h"

namespace Ombrel::Engine {

namespace {

int RequiredNumber(const Value::Map& config, std::string_view key) {
    const std::optional<int> number = TryGetValue<int>(config, key);
    if (!number) throw std::runtime_error("The tutorial's dialog needs the number " + std::string(key));
    return *number;
}

// Adds up one direction for each word between hyphens: "right-up" gives (1, 0) + (0, 1) = (1, 1).
// Unknown words add nothing, and opposites cancel out.
Vec2Int ParseScreenQuarter(std::string_view text) {
    Vec2Int sum;
    for (const auto part : std::views::split(text, '-')) {
        const std::string_view word(part.begin(), part.end());
        sum = sum + Vec2Int{(word == "right") - (word == "left"), (word == "up") - (word == "down")};
    }
    return sum;
}

}  // namespace

TutorialPointerToolParams::TutorialPointerToolParams() { WindowBehaviourType = TypeOf<GuestWindowBehaviour>(); }

void TutorialPointerToolParams::PointAt(const IUITutorialTarget& target) {
    UIElement = target.TargetRect().Object();
    UpdatePosition = target.UpdatePosition();
}

TutorialDialogParams::TutorialDialogParams(int id, int index) : DialogId(id), PhraseIndex(index) {
    WindowBehaviourType = TypeOf<GuestWindowBehaviour>();
}

TutorialDialogParams::TutorialDialogParams(const Value::Map& config, Vec2 highlitePosition,
                                           std::function<void()> onClick)
    : TutorialDialogParams(RequiredNumber(config, "dialogId"), RequiredNumber(config, "phraseIndex")) {
    Await = TryGetValue<bool>(config, "await").value_or(false);
    AwaitDelay = Await ? 0 : static_cast<float>(TryGetValue<int>(config, "delay").value_or(0));
    if (const Value* quarter = config.Find("screenQuarter")) ScreenQuarter = ParseScreenQuarter(quarter->AsText());
    HighlitePosition = highlitePosition;
    // The callback has to be tested before the next line moves it away. For the config key, being
    // there is enough, whatever its value.
    HideAwait = !onClick || config.Find("hiddenTapToContinue");
    OnClick = std::move(onClick);
}

ChoiseTutorToolParams::ChoiseTutorToolParams() { WindowBehaviourType = TypeOf<GuestWindowBehaviour>(); }

}  // namespace Ombrel::Engine
