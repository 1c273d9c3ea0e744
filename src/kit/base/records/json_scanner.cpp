/*
 * Walks a JSON text by recursive descent, keeping no values, to turn a parse error or a path into
 * a line number. The Skip functions move `_at` past what they accept and stop where something does
 * not fit, so `_at` then marks the fault. On the way, `SkipValue` notes in `_found` where a value
 * on the wanted path begins.
 */
#include "kit/base/records/json_scanner.h"

#include "kit/base/numbers.h"
#include "kit/base/text.h"

namespace Ombrel::Kit {
namespace {

/// The path after its first step, if that is `step`: a key or "[3]".
std::optional<std::string_view> Below(std::optional<std::string_view> path, std::string_view step) {
    // With the path "crops[14].seconds", step "crops" leaves "[14].seconds" and then "[14]" leaves
    // "seconds", but "crop" is no match, as "s" follows. An empty path means the wanted value is
    // reached, so nothing inside it matches.
    if (!path || path->empty() || !path->starts_with(step)) return std::nullopt;
    const std::string_view rest = path->substr(step.size());
    if (rest.starts_with('.')) return rest.substr(1);
    return rest.empty() || rest.starts_with('[') ? std::optional(rest) : std::nullopt;
}

}  // namespace

int JsonScanner::LineOfFirstError() {
    // When the value itself is good, the error is whatever follows it.
    if (SkipValue(0, std::nullopt)) SkipBlanks();
    return LineAt(_at);
}

int JsonScanner::LineOf(std::string_view path) {
    // The result does not matter: `_found` keeps the last match, so a missing "crops[14].speed"
    // gives the line of "crops[14]".
    SkipValue(0, path);
    return LineAt(_found);
}

bool JsonScanner::SkipValue(int depth, Rest rest) {
    SkipBlanks();
    if (rest) _found = _at;
    if (depth >= DeepestNesting || _at == _json.size()) return false;
    if (Take('[')) return SkipList(depth, rest);
    if (Take('{')) return SkipObject(depth, rest);
    return _json[_at] == '"' ? SkipText().has_value() : SkipWord();
}

bool JsonScanner::SkipList(int depth, Rest rest) {
    if (Take(']')) return true;
    int index = 0;
    do {
        if (!SkipValue(depth + 1, rest ? Below(rest, Format("[{0}]", index++)) : rest)) return false;
    } while (Take(','));
    return Take(']');
}

bool JsonScanner::SkipObject(int depth, Rest rest) {
    if (Take('}')) return true;
    do {
        const std::optional<std::string_view> key = SkipText();
        if (!key || !Take(':') || !SkipValue(depth + 1, Below(rest, *key))) return false;
    } while (Take(','));
    return Take('}');
}

std::optional<std::string_view> JsonScanner::SkipText() {
    if (!Take('"')) return std::nullopt;
    const std::size_t start = _at;
    // The cast keeps UTF-8 bytes from counting as control letters where `char` is signed. A raw
    // line break stops the loop, so an unclosed text is reported on its own line.
    for (; _at < _json.size() && static_cast<unsigned char>(_json[_at]) >= ' '; ++_at) {
        if (_json[_at] == '"') return _json.substr(start, _at++ - start);
        if (_json[_at] != '\\') continue;
        if (++_at == _json.size() || !std::string_view("\"\\/bfnrtu").contains(_json[_at])) break;
    }
    return std::nullopt;
}

bool JsonScanner::SkipWord() {
    // When the word reaches the end, the search gives `npos`, and `substr` cuts the huge length to
    // what is left.
    const std::string_view word = _json.substr(_at, _json.find_first_of(",]} \t\r\n", _at) - _at);
    if (word != "true" && word != "false" && word != "null" && !ParseDouble(word)) return false;
    _at += word.size();
    return true;
}

void JsonScanner::SkipBlanks() { _at = std::min(_json.find_first_not_of(" \t\r\n", _at), _json.size()); }

bool JsonScanner::Take(char letter) {
    SkipBlanks();
    if (_at == _json.size() || _json[_at] != letter) return false;
    ++_at;
    return true;
}

int JsonScanner::LineAt(std::size_t position) const {
    return 1 + static_cast<int>(std::ranges::count(_json.substr(0, position), '\n'));
}

}  // namespace Ombrel::Kit
