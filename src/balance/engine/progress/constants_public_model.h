#pragma once

#include "balance/engine/base_public_model.h"
#include "kit/base/records/json.h"

namespace Ombrel::Engine {

/// A named value. Asking for another type than it has throws.
struct ConstantScheme {
    std::string Text;
    /// "int", "float", "object", or anything else for a text.
    std::string Type;

    /// 0, with an error in the log, when the text is no whole number.
    int GetInt() const;
    /// Throws when the text is no number.
    float GetFloat() const;
    const std::string& GetString() const { return Text; }

    template <class T>
    Result<T> GetObject() const {
        ExpectType("object");
        return ParseJson<T>(Text);
    }

private:
    void ExpectType(std::string_view type) const;
};
RECORD_KEYS(ConstantScheme, (Text, "Value"), (Type, "type"))

using ConstantsPublicScheme = OrderedMap<std::string, ConstantScheme>;
extern const Section<ConstantsPublicScheme> ConstantsSection;

class ConstantsPublicModel : public BasePublicModel<ConstantsPublicScheme> {
public:
    ConstantsPublicModel() : BasePublicModel(ConstantsSection) {}
};

}  // namespace Ombrel::Engine
