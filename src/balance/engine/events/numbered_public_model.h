#pragma once

#include "balance/engine/base_public_model.h"

namespace Ombrel::Engine {

/// A table whose entries go by number, as the events of one kind do by their event ids.
template <class Entry>
class NumberedPublicModel : public BasePublicModel<OrderedMap<int, Entry>> {
public:
    /// Null when there is none.
    const Entry* Find(int id) const { return this->Content().Find(id); }

protected:
    using BasePublicModel<OrderedMap<int, Entry>>::BasePublicModel;
};

}  // namespace Ombrel::Engine
