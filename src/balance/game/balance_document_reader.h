/*
 * Declares the reader that makes one balance document out of two JSON texts, asynchronously.
 */
#pragma once

#include "balance/engine/i_balance_document_reader.h"

namespace Ombrel::Tuppet {

class BalanceDocumentReader : public IBalanceDocumentReader {
public:
    Task<Result<Document>> ReadAsync(std::string gameJson, std::string giftsJson) override;
};

}  // namespace Ombrel::Tuppet
