#pragma once

#include <memory>
#include <stdexcept>

#include "balance/engine/section.h"
#include "kit/base/text.h"

namespace Ombrel::Engine {

/// The balance document as the models see it: sections that are shared and never change.
class ISuperPublicScheme {
public:
    virtual ~ISuperPublicScheme() = default;

    /// Null when the document does not carry the section.
    template <class Scheme>
    std::shared_ptr<const Scheme> Find(const Section<Scheme>& section) const {
        return std::static_pointer_cast<const Scheme>(FindSection(section));
    }

    /// For a section without which another is of no use: throws when it is absent, which ends one model's merge.
    template <class Scheme>
    std::shared_ptr<const Scheme> Require(const Section<Scheme>& section) const {
        if (const auto found = Find(section)) return found;
        throw std::runtime_error(Format("The balance document lacks \"{0}\"", section.Key));
    }

    /// Whether there is a "configs" object at all.
    virtual bool HasConfigs() const = 0;

protected:
    virtual AnyContent FindSection(const AnySection& section) const = 0;
};

}  // namespace Ombrel::Engine
