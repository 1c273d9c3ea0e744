/*
 * Once the record is read, turns the raw text of event points into a map by event name.
 */
#include "balance/game/offers/money_box_model.h"

#include "core/engine/utility/raw_data_converter.h"

namespace Ombrel::Tuppet {

void MoneyBoxPublicScheme::AfterReading() {
    EventTriggers = ToDictionary(RawDataConverter::ToStringIntPairs(RawEventTriggers));
}

}  // namespace Ombrel::Tuppet
