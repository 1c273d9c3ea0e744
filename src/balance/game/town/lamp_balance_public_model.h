/*
 * Holds the lamp table, with a period and a reward list for each lamp, and answers lookups by
 * value.
 */
#pragma once

#include "balance/engine/base_public_model.h"
#include "balance/engine/indexed_list.h"

namespace Ombrel::Tuppet {

struct LampBalanceElement {
    std::string Id;
    int Periodicity = 0;
    std::vector<std::string> Reward;
    bool IsNull = false;
};
// IsNull is a key too, so a row of the document can set it.
RECORD_KEYS(LampBalanceElement, (Id, "id"), (Periodicity, "periodicity"), (Reward, "reward"), IsNull)

using LampBalancePublicScheme = IndexedList<LampBalanceElement>;
extern const Section<LampBalancePublicScheme> LampBalanceSection;

class LampBalancePublicModel : public BasePublicModel<LampBalancePublicScheme> {
public:
    LampBalancePublicModel() : BasePublicModel(LampBalanceSection) {}

    /// For an unknown id, an element with `IsNull` set.
    LampBalanceElement GetSchemeById(std::string_view id) const {
        const LampBalanceElement* lamp = Content().Find(id);
        // The result is a copy, which lets an unknown id be answered without a pointer. Check
        // IsNull before using it, since the other fields then hold only their defaults.
        return lamp ? *lamp : LampBalanceElement{.IsNull = true};
    }
};

}  // namespace Ombrel::Tuppet
