#pragma once

#include "kit/base/event.h"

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

    /// Has all labels translated anew: call it again whenever the language changes.
    void Use(std::shared_ptr<const ITextSource> source) {
        _source = std::move(source);
        Changed.Fire();
    }

    std::string Translate(std::string_view key, const std::vector<std::string>& arguments = {}) const {
        return _source ? _source->Translate(key, arguments) : std::string(key);
    }

private:
    std::shared_ptr<const ITextSource> _source;
};

}  // namespace Ombrel::Kit
