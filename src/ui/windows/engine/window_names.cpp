/*
 * Builds window names that depend on an event, by putting a theme, prefix, preview word or event
 * id into a fixed pattern. The functions keep no state and check nothing, so a wrong part shows
 * only when the template is looked up.
 */
#include "ui/windows/engine/window_names.h"

#include "kit/base/text.h"

namespace Ombrel::Engine::WindowNames {

namespace {

// Anything other than `Announce` becomes "Activate", so a further enumerator would need its own
// case here.
std::string_view KeyOf(Preview preview) { return preview == Preview::Announce ? "Announce" : "Activate"; }

}  // namespace

// The theme is a folder of its own here, while elsewhere in these patterns the inserted part joins
// the file name.
std::string BattlePassWindow(std::string_view theme) { return Format("BattlePass/{0}/BattlePassWindow", theme); }

std::string BattlePassAnnounceWindow(std::string_view theme) {
    return Format("BattlePass/{0}/BattlePassAnnounceWindow", theme);
}

std::string BattlePassMainAnnounceWindow(std::string_view theme) {
    return Format("BattlePass/{0}/BattlePassMainAnnounceWindow", theme);
}

std::string MainBuildingEventWindow(std::string_view prefix) {
    return Format("BigBuilding/{0}MainBuildingEventWindow", prefix);
}

// `Preview::Announce` gives "BigBuilding/AnnounceBuildingEventWindow".
std::string BuildingEventWindow(Preview preview) {
    return Format("BigBuilding/{0}BuildingEventWindow", KeyOf(preview));
}

std::string BuildingShopWindow(std::string_view prefix) { return Format("BigBuilding/{0}BuildingShopWindow", prefix); }

std::string QuestEventWindow(std::string_view theme) { return Format("QuestEvent/{0}QuestEventWindow", theme); }

std::string QuestEventWindow(Preview preview) { return Format("QuestEvent/{0}QuestEventWindow", KeyOf(preview)); }

std::string ChallengeEventWindow(std::string_view prefix) { return Format("{0}ChallengeEventWindow", prefix); }

std::string EventChallengeWindow(Preview preview) { return Format("{0}EventChallengeWindow", KeyOf(preview)); }

std::string RenovationWindow(std::string_view prefix) { return Format("Renovation/{0}RenovationWindow", prefix); }

std::string RenovationInfoWindow(int eventId) { return Format("RenovationInfoWindow{0}", eventId); }

std::string RatingEventWindow(std::string_view prefix) { return Format("{0}RatingEventWindow", prefix); }

std::string RatingEventQualificationWindow(std::string_view prefix) {
    return Format("{0}RatingEventQualificationWindow", prefix);
}

std::string EventPreviewWindow(Preview preview, std::string_view windowKey, int eventId) {
    // `Activate`, "Fair" and 12 give "ActivateFair12". Nothing separates key and id, so a key
    // "Fair1" with id 2 would give the same name.
    return Format("{0}{1}{2}", KeyOf(preview), windowKey, eventId);
}

}  // namespace Ombrel::Engine::WindowNames
