/*
 * Prints a tutorial command together with its settings.
 */
#include "balance/engine/progress/tutorials_public_model.h"

#include "kit/base/records/json.h"

namespace Ombrel::Engine {

std::string TutorialCommandScheme::ToText() const {
    std::vector<std::string> settings;
    // Text goes in bare, since `ToJson` would put quotes around it: a setting `target` with the
    // text `shop` becomes "target => shop".
    for (const auto& [name, value] : Config)
        settings.push_back(Format("{0} => {1}", name, value.IsText() ? value.AsText() : ToJson(value)));
    return Format("[Name: {0}, Config: {1}]", Command, Join(settings, ","));
}

}  // namespace Ombrel::Engine
