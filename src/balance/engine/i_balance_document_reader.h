#pragma once

#include <memory>
#include <string>

#include "kit/base/result.h"
#include "kit/base/tasks/task.h"

namespace Ombrel::Engine {

class ISuperPublicScheme;

/// Turns the downloaded balance files into the document for `PublicModelProvider::MergeDataFromPull`.
class IBalanceDocumentReader {
public:
    using Document = std::shared_ptr<const ISuperPublicScheme>;

    virtual ~IBalanceDocumentReader() = default;

    /// Reads on a pool thread; the gifts file replaces the document's "gifts". Fails, naming the place, when a text is
    /// not JSON or a value does not fit.
    virtual Task<Result<Document>> ReadAsync(std::string gameJson, std::string giftsJson) = 0;
};

}  // namespace Ombrel::Engine
