#pragma once

#include <string>
#include <string_view>

#include "kit/base/records/value.h"
#include "kit/base/result.h"
#include "kit/base/tasks/task.h"

namespace Ombrel::Engine {

class ISuperPublicScheme;

/// A balance model as `PublicModelProvider` drives it.
class IPublicModel {
public:
    virtual ~IPublicModel() = default;

    /// Names the model, its cache file and its shipped copy.
    virtual const std::string& DataName() const = 0;
    /// Where its files lie below their roots: empty, or a name that ends with "/".
    virtual const std::string& Folder() const = 0;

    /// Fills the model from its cache, or else from its shipped copy. Fails only when such a copy cannot be read.
    virtual Task<Result<>> ReadAsync() = 0;

    /// Takes the model's section from a new document. Without that section nothing changes.
    virtual void Merge(const ISuperPublicScheme& document) = 0;

    /// Takes the content from a JSON text of the model's own scheme.
    virtual Result<> Parse(std::string_view json) = 0;

    /// The content as the cache holds it; null for an empty model.
    virtual Value ContentToValue() const = 0;
};

}  // namespace Ombrel::Engine
