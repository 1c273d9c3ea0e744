#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Engine {

/// The servers for which an offer or an event is meant. Without a list it is meant for all; with an empty one, for
/// none.
using ServerList = std::optional<std::vector<std::string>>;

/// A keyed table that leaves out the entries whose `Servers` do not include the live one.
template <class Scheme>
class ServerFilteredPublicModel : public BasePublicModel<Scheme> {
protected:
    using BasePublicModel<Scheme>::BasePublicModel;

    std::shared_ptr<const Scheme> Unpack(const ISuperPublicScheme& document) const override {
        const std::shared_ptr<const Scheme> section = BasePublicModel<Scheme>::Unpack(document);
        if (!section) return nullptr;

        auto kept = std::make_shared<Scheme>();
        for (const auto& [id, entry] : *section)
            if (!entry.Servers || std::ranges::count(*entry.Servers, "prod") > 0) kept->Set(id, entry);
        return kept;
    }
};

}  // namespace Ombrel::Engine
