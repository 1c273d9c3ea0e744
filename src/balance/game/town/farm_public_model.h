#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Tuppet {

/// The item whose icon a paddock's help shows for a key.
using FarmPublicScheme = OrderedMap<std::string, std::string>;
extern const Section<FarmPublicScheme> FarmSection;

class FarmPublicModel : public BasePublicModel<FarmPublicScheme> {
public:
    FarmPublicModel() : BasePublicModel(FarmSection) {}
};

}  // namespace Ombrel::Tuppet
