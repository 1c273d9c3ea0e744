// An alert that no view shows would mark something for nobody, and stay in the player's state for good.
#include "core/engine/utility/lists.h"
#include "kit/base/files.h"
#include "kit/base/records/json.h"
#include "state/engine/progress/alerts_model.h"
#include "stories/runner/game_driver.h"
#include "stories/runner/vocabulary.h"

namespace Ombrel::Tuppet {
namespace {

using Tags = AlertsModel::Tags;

/// What stands in the tags of views that the code sets: those of the quests' and the friends' buttons, the trading
/// post's cloud, the museum's pieces, the season pass's rewards, new designs, and the level's window until it has paid.
constexpr std::string_view SetByCode[] = {"quest_opened", "quest_completed", "new_friends", "can_unload_cart",
                                          "_alert",       "trail_pass_",     "free",        "NewItem"};

bool IsSetByCode(const std::string& tag) {
    return std::ranges::any_of(SetByCode, [&](std::string_view part) { return tag.contains(part); });
}

void CollectTags(const Value& view, std::vector<Tags>& found) {
    if (view.IsList())
        for (const Value& each : view.AsList()) CollectTags(each, found);
    if (!view.IsMap()) return;
    for (const auto& [key, value] : view.AsMap()) {
        if (key == "tags" || key == "_tags")
            found.push_back(FromValue<Tags>(value));
        else
            CollectTags(value, found);
    }
}

std::vector<Tags> TagsOfBadges() {
    std::vector<Tags> found;
    const Files files;
    std::vector<Path> views = files.List(ContentFolder() / "views");
    for (Path& sample : files.List(ContentFolder() / "samples")) views.push_back(std::move(sample));
    for (const Path& file : views)
        if (const auto text = files.Read(file); text && text->contains("tags\""))
            if (const Result<Value> view = ParseJson(*text)) CollectTags(*view, found);
    return found;
}

std::string HiddenAlerts(GameDriver& game) {
    // Without a server the game waits on its loading screen.
    if (!game.Get<AlertsModel>().HasData()) return "";
    static const std::vector<Tags> badges = TagsOfBadges();
    std::vector<std::string> hidden;
    for (const auto& alert : FromValue<AlertsScheme>(game.Get<AlertsModel>().Serialize()).AlertsList) {
        const auto isShownBy = [&](const Tags& badge) { return !badge.empty() && ContainsSublist(alert->Tags, badge); };
        if (std::ranges::none_of(badges, isShownBy) && std::ranges::none_of(alert->Tags, IsSetByCode))
            hidden.push_back(Format("No view shows the alert {0}", Join(alert->Tags, ", ")));
    }
    return Join(hidden, "\n");
}
STORY_CHECK("alerts", HiddenAlerts)

}  // namespace
}  // namespace Ombrel::Tuppet
