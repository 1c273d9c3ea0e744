#pragma once

#include "assets/engine/cache/cached_public_model.h"
#include "assets/engine/localisation/lockit_public_scheme.h"
#include "kit/canvas/text/translations.h"

namespace Ombrel::Engine {

/// The texts of one language. It is cached like a balance table and has a shipped copy, but takes nothing from the
/// balance document: the server's texts come through `Update`. What those lack comes from the shipped copy, since a new
/// version of the game may reach players before the texts of that version reach the server.
class LockitPublicModel : public TypedPublicModel<LockitPublicScheme>, public ITextSource {
public:
    /// The code names its files, so it must have been checked.
    explicit LockitPublicModel(std::string languageCode);

    const std::string& LanguageCode() const { return DataName(); }

    void Merge(const ISuperPublicScheme&) override {}

    /// The key's text after `ToRichText`. A missing or empty text shows as a note that names the key; an empty key,
    /// or a table without content, gives the empty text.
    std::string Translate(std::string_view localeKey, const std::vector<std::string>& values = {}) const override;

    /// In the table's order.
    std::vector<std::string> FindKeys(std::string_view substring) const;

    /// Every shortest stretch, of at least one letter, between <tagName> and </tagName>.
    static std::vector<std::string> CutTextFromTo(std::string_view text, std::string_view tagName);

private:
    /// Finished texts without values, by the address of their source, which stays good while the model lives.
    mutable std::unordered_map<const std::string*, std::string> _finished;
};

}  // namespace Ombrel::Engine
