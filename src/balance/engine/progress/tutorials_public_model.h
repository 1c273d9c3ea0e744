/*
 * Describes the tutorials of the balance document, each with a script of commands, and finds them
 * by their text id. A command's `Config` and `Flow` stay untyped values, so reading does not check
 * the settings inside them; that is left to the code that uses them.
 */
#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Engine {

/// One step of a tutorial.
struct TutorialCommandScheme {
    std::string Command;
    /// Only the command knows the shape of its settings.
    Value::Map Config;
    bool Safe = false;
    Value::Map Flow;
    std::vector<int> Dependency;
    bool SendToAnalytics = false;
    int AnalyticsStepID = 0;

    std::string ToText() const;
};
RECORD_KEYS(TutorialCommandScheme, (Command, "command"), (Config, "config"), (Safe, "safe"), (Flow, "flow"),
            (Dependency, "dependency"), (SendToAnalytics, "sendToAnalytics"), (AnalyticsStepID, "analyticsStepID"))

struct TutorialPublicScheme {
    // Plain data here: reading does not reorder the tutorials by it, so code that needs this order
    // must sort them itself.
    int Sort = 0;
    std::vector<TutorialCommandScheme> Script;
    int Step = 0;
    // Its key is "sendAnalytics", whereas the flag of a single command is "sendToAnalytics".
    bool SendAnalytics = false;
};
RECORD_KEYS(TutorialPublicScheme, (Sort, "sort"), (Script, "script"), (Step, "step"), (SendAnalytics, "sendAnalytics"))

using TutorialsPublicScheme = OrderedMap<std::string, TutorialPublicScheme>;
extern const Section<TutorialsPublicScheme> TutorialsSection;

class TutorialsPublicModel : public BasePublicModel<TutorialsPublicScheme> {
public:
    TutorialsPublicModel() : BasePublicModel(TutorialsSection) {}

    /// Null for an unknown id.
    const TutorialPublicScheme* operator[](std::string_view id) const { return Content().Find(id); }
};

}  // namespace Ombrel::Engine
