#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Tuppet {

enum class DayOfWeek { Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday };
ENUM_NAMES(DayOfWeek, Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday)

/// A box that fills with points while the player plays, and can then be bought.
struct MoneyBoxPublicScheme {
    void AfterReading();

    /// It runs from this player level on.
    int Level = 0;
    /// Seconds of one period.
    int Duration = 0;
    /// The day on which a period starts.
    DayOfWeek TriggerDay = DayOfWeek::Sunday;
    /// With these points it can be bought, as the product `PurchaseMin`.
    int MinPoint = 0;
    std::string PurchaseMin;
    /// With these it is full, and is bought as `PurchaseMax`.
    int MaxPoint = 0;
    std::string PurchaseMax;
    /// The price of either product in money, for the payment statistics.
    float RawPrice = 0;
    std::string RawEventTriggers;

    /// The points that each game event adds.
    OrderedMap<std::string, int> EventTriggers;
};
RECORD(MoneyBoxPublicScheme, Level, Duration, TriggerDay, MinPoint, PurchaseMin, MaxPoint, PurchaseMax, RawPrice,
       (RawEventTriggers, "EventTriggers"))

extern const Section<MoneyBoxPublicScheme> MoneyBoxSection;

class MoneyBoxModel : public BasePublicModel<MoneyBoxPublicScheme> {
public:
    MoneyBoxModel() : BasePublicModel(MoneyBoxSection) {}
};

}  // namespace Ombrel::Tuppet
