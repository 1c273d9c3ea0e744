#pragma once

#include "balance/engine/offers/identified_entries.h"
#include "balance/engine/section.h"

namespace Ombrel::Engine {

/// Actions of a cyclic group that run together.
struct ActionsBundleScheme {
    struct Action {
        std::string Id;
    };

    std::string ToText() const;

    std::vector<Action> Actions;
    std::string Id;
    /// Seconds of pause before the next bundle.
    int Interval = 0;
    int Sort = 0;
};
RECORD(ActionsBundleScheme::Action, (Id, "id"))
RECORD(ActionsBundleScheme, (Actions, "actions"), (Id, "id"), (Interval, "interval"), (Sort, "sort"))

/// Bundles of actions that follow one another in a ring.
struct CyclicActionsGroupPublicScheme {
    /// A group must list its bundles, though the list may be empty.
    void ReadFrom(Reader& from);
    Value ToValue() const;
    void Setup(const std::string& id) { Id = id; }

    std::string Id;
    /// In the order of their `Sort`.
    std::vector<ActionsBundleScheme> ActionsBundle;
};

using CyclicActionsGroupsPublicScheme = IdentifiedEntries<CyclicActionsGroupPublicScheme>;
extern const Section<CyclicActionsGroupsPublicScheme> CyclicActionsGroupsSection;

}  // namespace Ombrel::Engine
