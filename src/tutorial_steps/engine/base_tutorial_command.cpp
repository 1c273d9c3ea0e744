/*
 * Carries what the steps of a tutorial share: reading their settings, waiting, and tidying up.
 * SetParameters stores the config and the flow and then calls Configure, so a step can rely on
 * both there. LaunchStepAsync wraps RunAsync, whose result is the number of lines to move on. The
 * waits poll a condition or isCompleted, which a step's own callbacks set.
 */
#include "tutorial_steps/engine/base_tutorial_command.h"

#include "core/engine/utility/value_reading.h"
#include "flow/engine/tutorial/tutorial_ui_services.h"
#include "kit/base/tasks/waits.h"

namespace Ombrel::Engine {

std::string BaseTutorialCommand::Flow::ToText() const {
    std::vector<std::string> exits;
    for (const int exit : ConditionExits.value_or(std::vector<int>())) exits.push_back(std::to_string(exit));
    // A missing list is written as "null", and an empty one as nothing between the comma and the
    // bracket.
    return Format("[FailExit: {0}, ConditionExits: {1}]", FailExit, ConditionExits ? Join(exits, ",") : "null");
}

BaseTutorialCommand::Flow BaseTutorialCommand::CreateFlow(const Value& exits) {
    if (!exits.IsNull() && !exits.IsMap()) throw std::runtime_error("A step's flow has to be an object");
    Flow result;
    // An exit that isn't given keeps its default: {"success": 2} yields 2 for success and still 1
    // for failure.
    if (!exits["success"].IsNull()) result.SuccessExit = Convert<int>(exits["success"], "success");
    if (!exits["fail"].IsNull()) result.FailExit = Convert<int>(exits["fail"], "fail");
    if (!exits["conditions"].IsNull())
        result.ConditionExits = Convert<std::vector<int>>(exits["conditions"], "conditions");
    return result;
}

void BaseTutorialCommand::SetParameters(const Value::Map& parameters) {
    if (const Value* settings = parameters.Find("config")) {
        // A config of the wrong type is logged and left unset, so the step fails only if it
        // requires a setting. A missing flow, in contrast, throws at once.
        if (settings->IsMap())
            config = settings->AsMap();
        else
            Log::Error("Type mismatch! Key: {0}", "config");
    }
    const Value* exits = parameters.Find("flow");
    if (!exits) throw std::out_of_range("The key \"flow\" was not found");
    flow = CreateFlow(*exits);
    Configure();
}

Task<int> BaseTutorialCommand::LaunchStepAsync() {
    // A destructor is the only code that runs when a task is ended at its wait.
    struct OnExit {
        BaseTutorialCommand& Step;

        ~OnExit() {
            // Subscriptions and tasks go first, so that none of them can act on the step while or
            // after CleanUp takes it apart.
            Step._subscriptions.Clear();
            Step._tasks.Clear();
            // A destructor is noexcept by default, and an exception that left it would end the
            // program; hence the guard.
            Guarded("Cleaning up after a step of the tutorial", [this] { Step.CleanUp(); });
        }
    } onExit{*this};
    // Awaiting here keeps onExit alive in this coroutine until RunAsync is done.
    co_return co_await RunAsync();
}

Task<> BaseTutorialCommand::CompletionAsync() {
    co_await Until([this] { return isCompleted; });
}

Task<> BaseTutorialCommand::CompletionAsync(double seconds, std::string timeoutText) {
    if (!co_await Until([this] { return isCompleted; }, seconds)) throw std::runtime_error(timeoutText);
}

Task<bool> BaseTutorialCommand::ComesTrueAsync(std::function<bool()> condition, double seconds) {
    const Inject<ICentralClickBlokerService> blocker;
    const FrameLoop& loop = FrameLoop::Current();
    double lastFree = loop.Time();
    co_await Until([&] {
        // Time spent behind the blocker doesn't count. With a limit of 5 seconds and a blocker
        // that goes away at second 8, the wait gives up shortly after second 13.
        if (!blocker->IsBlocking()) lastFree = loop.Time();
        return condition() || loop.Time() - lastFree > seconds;
    });
    // Asked once more to tell success from a timeout, so the condition must bear being called
    // repeatedly.
    co_return condition();
}

const Value::Map& BaseTutorialCommand::RequiredConfig() const {
    if (!config) throw std::runtime_error("The step has no config");
    return *config;
}

const Value& BaseTutorialCommand::RequiredValue(std::string_view key) const {
    const Value* value = Setting(key);
    if (!value) throw std::out_of_range(Format("The key \"{0}\" was not found", key));
    return *value;
}

std::optional<std::string> BaseTutorialCommand::TextSetting(std::string_view key) const {
    const Value* value = Setting(key);
    return value && value->IsText() ? std::optional(value->AsText()) : std::nullopt;
}

std::string BaseTutorialCommand::RequiredText(std::string_view key) const {
    const Value& value = RequiredValue(key);
    if (!value.IsText()) throw std::runtime_error(Format("\"{0}\" has to be a text", key));
    return value.AsText();
}

std::optional<Vec2> BaseTutorialCommand::PositionSetting(std::string_view key) const {
    return config ? TryGetValue<Vec2>(*config, key) : std::nullopt;
}

}  // namespace Ombrel::Engine
