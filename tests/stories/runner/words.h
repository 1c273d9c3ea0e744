#pragma once

namespace Ombrel::Tuppet {

/// "5", ">=5", "<3" or, counted from an earlier amount, "+2", "-1", ">+0".
struct Comparison {
    std::string Sign = "=";
    int Amount = 0;
    bool IsRelative = false;

    bool Holds(std::int64_t actual, std::int64_t earlier = 0) const;
};

/// The words of a story's line, which verbs, conditions and targets take one after the other. Spaces part them, but
/// not inside "double" or 'single' quotes; a word that begins with # begins a comment. Taking what is not there
/// throws, with a sentence for the story's writer.
class Words {
public:
    explicit Words(std::string_view line);

    bool AtEnd() const { return _next == _words.size(); }
    /// Empty at the end.
    std::string Peek() const { return AtEnd() ? "" : _words[_next]; }
    bool NextIsNumber() const;

    /// Takes the next word if it is this one.
    bool Take(std::string_view word);
    void Require(std::string_view word);
    void RequireEnd() const;

    /// `what` names the word in the complaint: "an item".
    std::string Next(std::string_view what);
    int Integer();
    float Number();
    /// "90s", "2m", "1h30m", "1d", "0.5s"
    double Seconds();
    Comparison Compared();

private:
    std::vector<std::string> _words;
    std::size_t _next = 0;
};

}  // namespace Ombrel::Tuppet
