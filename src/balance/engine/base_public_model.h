#pragma once

#include <memory>

#include "assets/engine/cache/cached_public_model.h"
#include "assets/engine/cache/scheme_reading.h"
#include "balance/engine/i_super_public_scheme.h"

namespace Ombrel::Engine {

/// One table of the game's balance. It fills itself from its cache at the start and takes its section from each new
/// document. A plain table is no more than this:
///
///     class CropsPublicModel : public BasePublicModel<CropsPublicScheme> {
///     public:
///         CropsPublicModel() : BasePublicModel(CropsSection) {}
///     };
///
/// All that `Unpack` adds must be among the scheme's fields or follow from them, so that the cache gives it back.
template <class Scheme>
class BasePublicModel : public TypedPublicModel<Scheme> {
public:
    void Merge(const ISuperPublicScheme& document) final { this->Update(Unpack(document)); }

protected:
    /// The data name is the section's key, unless another is given.
    explicit BasePublicModel(const Section<Scheme>& section, std::string_view dataName = {})
        : TypedPublicModel<Scheme>({std::string(dataName.empty() ? section.Key : dataName)}, section.Coding),
          _section(&section) {}

    /// For a model without a section of its own: it overrides `Unpack`, or is fed through `Update`.
    explicit BasePublicModel(PublicModelFiles names)
        : TypedPublicModel<Scheme>(std::move(names), SchemeCodecOf<Scheme>) {}

    /// The new content, or null to keep the old. A model that filters or joins sections builds a copy here.
    virtual std::shared_ptr<const Scheme> Unpack(const ISuperPublicScheme& document) const {
        return _section ? document.Find(*_section) : nullptr;
    }

private:
    const Section<Scheme>* _section = nullptr;
};

}  // namespace Ombrel::Engine
