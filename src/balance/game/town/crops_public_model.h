#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Tuppet {

struct CropPublicScheme {
    /// The sprite of the ground while this crop grows.
    std::string Field;
};
RECORD_KEYS(CropPublicScheme, (Field, "field"))

using CropsPublicScheme = OrderedMap<std::string, CropPublicScheme>;
inline constexpr Section<CropsPublicScheme> CropsSection{"crops"};

class CropsPublicModel : public BasePublicModel<CropsPublicScheme> {
public:
    /// The sprite of an empty field.
    static constexpr std::string_view DefaultField = "field";

    CropsPublicModel() : BasePublicModel(CropsSection) {}
};

}  // namespace Ombrel::Tuppet
