/*
 * Describes boosters and keeps them in a table that is looked up by text id.
 */
#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Engine {

struct BoosterPublicScheme {
    std::string Type;
    // A bare number: nothing here gives it a unit or checks its range.
    int Duration = 0;
    float Modifier = 0;
    /// As in "2:iron;1:silver".
    std::string Price;
    std::vector<std::string> Tags;

    // The price goes in as raw text, so the result can read "[type: speed, duration: 60, modifier:
    // 1.5, price: 2:iron;1:silver, tags:[a,b]]".
    std::string ToText() const {
        return Format("[type: {0}, duration: {1}, modifier: {2}, price: {3}, tags:[{4}]]", Type, Duration, Modifier,
                      Price, Join(Tags, ","));
    }
};
RECORD_KEYS(BoosterPublicScheme, (Type, "type"), (Duration, "duration"), (Modifier, "modifier"), (Price, "price"),
            (Tags, "tags"))

using BoostersPublicScheme = OrderedMap<std::string, BoosterPublicScheme>;
// The model's constructor keeps a pointer to this section, so it must outlive the model.
extern const Section<BoostersPublicScheme> BoostersSection;

class BoostersPublicModel : public BasePublicModel<BoostersPublicScheme> {
public:
    BoostersPublicModel() : BasePublicModel(BoostersSection) {}

    /// Null for an unknown id.
    const BoosterPublicScheme* operator[](std::string_view id) const { return Content().Find(id); }
};

}  // namespace Ombrel::Engine
