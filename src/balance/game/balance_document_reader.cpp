/*
 * Parses the game text, then has the parsed document replace its gifts from the second text, all
 * within one task on the pool. If either step fails, its error is the result and no document is
 * handed out.
 */
#include "balance/game/balance_document_reader.h"

#include "balance/game/super_public_scheme.h"
#include "kit/base/tasks/on_pool.h"

namespace Ombrel::Tuppet {

Task<Result<IBalanceDocumentReader::Document>> BalanceDocumentReader::ReadAsync(std::string gameJson,
                                                                                std::string giftsJson) {
    // The lambda owns both texts, since it may run after this call has returned.
    return OnPool([gameJson = std::move(gameJson), giftsJson = std::move(giftsJson)]() -> Result<Document> {
        Result<SuperPublicScheme> document = SuperPublicScheme::Parse(gameJson);
        if (!document) return Failure(document.error());
        if (const Result<> replaced = document->ReplaceGifts(giftsJson); !replaced) return Failure(replaced.error());
        // Moved, not copied, into shared ownership.
        return std::make_shared<SuperPublicScheme>(std::move(*document));
    });
}

}  // namespace Ombrel::Tuppet
