#pragma once

#include <optional>
#include <string_view>

namespace Ombrel::Kit {

/// Finds lines in a JSON text. The parser is fast because it keeps no places, so this walks the text once more when
/// there is something to report. Use each scanner for one question.
class JsonScanner {
public:
    /// Deeper documents are refused, so that walking one cannot use up the stack.
    static constexpr int DeepestNesting = 100;

    explicit JsonScanner(std::string_view json) : _json(json) {}

    int LineOfFirstError();
    int LineOf(std::string_view path);

private:
    /// What is left of the wanted path below the present value; none when the value is not on that path.
    using Rest = std::optional<std::string_view>;

    bool SkipValue(int depth, Rest rest);
    bool SkipList(int depth, Rest rest);
    bool SkipObject(int depth, Rest rest);
    std::optional<std::string_view> SkipText();
    bool SkipWord();
    void SkipBlanks();
    bool Take(char letter);
    int LineAt(std::size_t position) const;

    std::string_view _json;
    std::size_t _at = 0;
    std::size_t _found = 0;
};

}  // namespace Ombrel::Kit
