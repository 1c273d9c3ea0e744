#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Tuppet {

/// Points the player at something useful to do.
struct SmartTipScheme {
    std::optional<int> MinLevel;
    std::optional<int> MaxLevel;
    std::string UnitID;
    std::string UnitType;
    /// Names the condition that decides whether the tip applies.
    std::string ConditionTypeKey;
    Value::Map ConditionParams;
    int Priority = 0;
    std::string ImgKey;
    /// The locale key of the tip's text.
    std::string TestKey;
    int Period = 0;
    int Cooldown = 0;
};
RECORD_KEYS(SmartTipScheme, MinLevel, MaxLevel, UnitID, UnitType, ConditionTypeKey, ConditionParams, Priority, ImgKey,
            (TestKey, "text"), Period, Cooldown)

using SmartTipsPublicScheme = OrderedMap<int, SmartTipScheme>;
extern const Section<SmartTipsPublicScheme> SmartTipsSection;

class SmartTipsPublicModel : public BasePublicModel<SmartTipsPublicScheme> {
public:
    SmartTipsPublicModel() : BasePublicModel(SmartTipsSection) {}
};

}  // namespace Ombrel::Tuppet
