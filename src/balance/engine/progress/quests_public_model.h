/*
 * Holds the quests of the balance document by number and gives them out by id. `AfterReading`
 * derives what follows from a quest's own fields, while the locale keys are set by the map around
 * the quests, because a quest does not hold its id.
 */
#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/missions/mission_public_scheme.h"
#include "core/engine/utility/item_pairs.h"

namespace Ombrel::Engine {

enum class QuestType { Default, Mechanics };
ENUM_NAMES(QuestType, Default, Mechanics)

struct QuestPublicScheme {
    /// Locale keys that follow from the quest's id, whatever the document says.
    std::string Title;
    std::string Description;
    QuestType Type = QuestType::Default;
    int Dialog = 0;
    bool RewardInDialog = false;
    std::string RawReward;
    std::string Character;
    /// By rising `Sort`.
    std::vector<MissionPublicScheme> Missions;

    // Derived from `RawReward` and absent from `RECORD_KEYS`, so a change made here alone is not
    // written out with the quest.
    ItemPairs Reward;
    void AfterReading();
};
RECORD_KEYS(QuestPublicScheme, (Title, "title"), (Description, "description"), (Type, "type"), (Dialog, "dialog"),
            (RewardInDialog, "reward_in_dialog"), (RawReward, "reward"), (Character, "character"),
            (Missions, "missions"))

struct QuestsPublicScheme : OrderedMap<int, QuestPublicScheme> {
    // Stands in for the plain map's reading to add the locale keys; `ToValue` writes as the plain
    // map does.
    void ReadFrom(Reader& from);
    Value ToValue() const;
};
extern const Section<QuestsPublicScheme> QuestsSection;

class QuestsPublicModel : public BasePublicModel<QuestsPublicScheme> {
public:
    QuestsPublicModel() : BasePublicModel(QuestsSection) {}

    /// Null for an unknown id.
    const QuestPublicScheme* operator[](int id) const { return Content().Find(id); }
};

}  // namespace Ombrel::Engine
