#pragma once

#include "balance/engine/i_super_public_scheme.h"
#include "kit/base/records/reader.h"
#include "kit/base/result.h"

namespace Ombrel::Tuppet {

/// The combined balance document of this game. Its source file lists all sections.
class SuperPublicScheme : public ISuperPublicScheme {
public:
    /// Fails, naming the place, when the text is not JSON or a value does not fit. Any thread may call it.
    static Result<SuperPublicScheme> Parse(std::string_view json);

    /// The gifts are published in a file of their own. A failure changes nothing.
    Result<> ReplaceGifts(std::string_view json);

    void ReadFrom(Reader& from);

    bool HasConfigs() const override { return _hasConfigs; }

private:
    AnyContent FindSection(const AnySection& section) const override;
    void ReadSection(Reader& from, bool isConfig);

    std::unordered_map<const AnySection*, AnyContent> _sections;
    bool _hasConfigs = false;
};

}  // namespace Ombrel::Tuppet
