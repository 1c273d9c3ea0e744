#pragma once

#include <vector>

#include "kit/base/records/record.h"

namespace Ombrel::Engine {

/// For the `ReadFrom` of a list that data may also write as an object, whose values are then appended without their
/// keys. An empty list changes nothing; null or a text empties the target.
template <class T>
void ReadDictionaryAsList(Reader& from, std::vector<T>& target) {
    switch (from.Kind()) {
        case ValueKind::Map:
            return from.ForEach([&](Reader& member) { Codec<T>::Read(member, target.emplace_back()); });
        case ValueKind::List:
            if (from.Size() > 0) Codec<std::vector<T>>::Read(from, target);
            return;
        case ValueKind::Text:
        case ValueKind::Null: return target.clear();
        default: return from.Complain(Format("Unexpected token {0}", Describe(from.Kind())));
    }
}

}  // namespace Ombrel::Engine
