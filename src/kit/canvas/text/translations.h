#pragma once

#include "kit/base/wiring/event.h"

namespace Ombrel::Kit {

/// Knows the texts of the player's language.
class ITextSource {
public:
    virtual ~ITextSource() = default;

    /// The text of a key, as rich text, with the arguments in the places {0}, {1} and so on.
    virtual std::string Translate(std::string_view key, const std::vector<std::string>& arguments) const = 0;
};

/// Where labels get the texts of their keys. Until it is given a source, a key stands for itself.
class Translations {
public:
    Event<> Changed;

    /// Has all labels translated anew: call it again whenever the language changes. A language whose script needs
    /// a font of its own names it.
    void Use(std::shared_ptr<const ITextSource> source, std::optional<std::string> font = std::nullopt) {
        _source = std::move(source);
        _font = std::move(font);
        Changed.Fire();
    }

    /// Where there is one, translated labels take it in place of their own.
    const std::optional<std::string>& FontOfLanguage() const { return _font; }

    /// For translators: labels show their keys in place of the texts.
    bool ShowsKeys() const { return _showsKeys; }
    void SetShowsKeys(bool showsKeys) {
        if (std::exchange(_showsKeys, showsKeys) != showsKeys) Changed.Fire();
    }

    std::string Translate(std::string_view key, const std::vector<std::string>& arguments = {}) const {
        return _source ? _source->Translate(key, arguments) : std::string(key);
    }

private:
    std::shared_ptr<const ITextSource> _source;
    std::optional<std::string> _font;
    bool _showsKeys = false;
};

}  // namespace Ombrel::Kit
