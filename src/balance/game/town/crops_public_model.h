#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Tuppet {

struct CropPublicScheme {
    /// The sprite of the ground while this crop grows.
    std::string Field;
};
RECORD_KEYS(CropPublicScheme, (Field, "field"))

using CropsPublicScheme = OrderedMap<std::string, CropPublicScheme>;
extern const Section<CropsPublicScheme> CropsSection;

class CropsPublicModel : public BasePublicModel<CropsPublicScheme> {
public:
    /// The sprite of an empty field.
    static constexpr std::string_view DefaultField = "field";

    CropsPublicModel() : BasePublicModel(CropsSection) {}
};

}  // namespace Ombrel::Tuppet
