/*
 * Reads tagged text in one pass and gives runs of letters or icons, each with the marks that held
 * when it was written. Parser alternates between plain text and tags: a tag changes the current
 * marks, writes something, or is refused, and then its "<" is written as a letter. Opening a tag
 * saves the marks on a stack for its kind, and closing it takes them back from there. Tag only
 * holds views into the text being parsed.
 */
#include "kit/canvas/text/rich_text.h"

#include <charconv>

#include "kit/base/text.h"

namespace Ombrel::Kit {
namespace {

// Counted from the "<" on; a ">" further away closes no tag.
constexpr std::size_t LongestTag = 256;
constexpr float LargestSize = 1000;

/// `<name=value key="value">`: the first pair is the tag's own name and value.
class Tag {
public:
    // `sprite="sheet" name="coin"` gives the pairs sprite, sheet and name, coin. A key without "="
    // gets an empty value.
    explicit Tag(std::string_view inside) {
        while (!inside.empty()) {
            const std::string_view key = TakeUntil(inside, "= ");
            _pairs.emplace_back(key, Skip(inside, '=') ? TakeValue(inside) : "");
            while (Skip(inside, ' ')) {
            }
        }
    }

    std::string_view Name() const { return _pairs.empty() ? "" : _pairs.front().first; }
    std::string_view Argument() const { return Attribute(Name()); }

    // The first of several equal keys wins. A missing key and an empty value look the same to the
    // caller.
    std::string_view Attribute(std::string_view key) const {
        const auto found = std::ranges::find(_pairs, key, &Pair::first);
        return found == _pairs.end() ? "" : found->second;
    }

private:
    using Pair = std::pair<std::string_view, std::string_view>;

    static bool Skip(std::string_view& rest, char sign) {
        if (!rest.starts_with(sign)) return false;
        rest.remove_prefix(1);
        return true;
    }

    static std::string_view TakeUntil(std::string_view& rest, std::string_view ends) {
        const std::string_view taken = rest.substr(0, rest.find_first_of(ends));
        rest.remove_prefix(taken.size());
        return taken;
    }

    // A quoted value may hold spaces. Without a closing quote it takes all that is left of the
    // tag.
    static std::string_view TakeValue(std::string_view& rest) {
        if (!Skip(rest, '"')) return TakeUntil(rest, " ");
        const std::string_view value = TakeUntil(rest, "\"");
        Skip(rest, '"');
        return value;
    }

    std::vector<Pair> _pairs;
};

// Nothing may be left over: "12px" gives no number, nor does an empty text or a number too large
// for the type.
template <class Number, class... Base>
std::optional<Number> ReadWhole(std::string_view text, Base... base) {
    Number number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number, base...);
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return number;
}

class Parser {
public:
    // Can be called only on a temporary, as the runs are moved out and the marks are used up.
    std::vector<TextRun> Parse(std::string_view text) && {
        while (!text.empty()) {
            const std::size_t plain = std::min(text.find('<'), text.size());
            Write(text.substr(0, plain));
            text.remove_prefix(plain);
            if (!text.empty()) text.remove_prefix(ReadTagOrSign(text));
        }
        return std::move(_runs);
    }

private:
    // Returns how many bytes were used, at least 1, so Parse always moves on. The search stops at
    // the next "<" too: in "1 < 2 <b>" the first sign is written as it stands and the tag is still
    // found.
    std::size_t ReadTagOrSign(std::string_view text) {
        const std::size_t end = text.substr(0, LongestTag).find_first_of("<>", 1);
        if (end != text.npos && text[end] == '>' && Apply(Tag(text.substr(1, end - 1)))) return end + 1;
        Write("<");
        return 1;
    }

    bool Apply(const Tag& tag) {
        const std::string_view name = tag.Name();
        if (name.starts_with('/')) return Close(name.substr(1));
        if (name == "sprite") return WriteIcon(tag);
        if (name == "alpha") return SetAlpha(tag.Argument());
        if (name == "br" || name == "lt") {
            Write(name == "br" ? "\n" : "<");
            return true;
        }
        // Saved before Open changes the marks, and pushed only if it succeeds, so a refused tag
        // leaves nothing to close.
        const TextMarks before = _marks;
        if (!Open(tag)) return false;
        // Open accepts only the kinds that `_opened` already lists, so this adds no new key.
        _opened[name].push_back(before);
        return true;
    }

    bool Open(const Tag& tag) {
        const std::string_view name = tag.Name();
        if (name == "color") return SetTint(tag.Argument());
        if (name == "size") return SetSize(tag.Argument());
        if (name == "font") {
            _marks.FontName = tag.Argument();
            // Without the attribute this clears the material of an outer font tag, and that of the
            // label applies again.
            _marks.Material = tag.Attribute("material");
        } else if (name == "link") {
            _marks.Link = tag.Argument();
        } else if (name == "b") {
            _marks.Bold = true;
        } else {
            return false;
        }
        return true;
    }

    // A closing tag too many does no harm: translators do write them.
    bool Close(std::string_view name) {
        const auto opened = _opened.find(name);
        // A kind that can't be closed, such as "/alpha", is refused and shown as text; a known
        // kind with nothing open is swallowed.
        if (opened == _opened.end()) return false;
        if (opened->second.empty()) return true;

        const TextMarks& before = opened->second.back();
        // Only the marks of this kind go back, so in `<color=red><b></color>` the text stays bold.
        if (name == "color") _marks.Tint = before.Tint;
        if (name == "size") std::tie(_marks.Size, _marks.SizeFactor) = std::tie(before.Size, before.SizeFactor);
        if (name == "font") std::tie(_marks.FontName, _marks.Material) = std::tie(before.FontName, before.Material);
        if (name == "link") _marks.Link = before.Link;
        if (name == "b") _marks.Bold = before.Bold;
        // Comes last, as `before` refers to the entry that is removed here.
        opened->second.pop_back();
        return true;
    }

    bool SetTint(std::string_view text) {
        const std::optional<Color> tint = Color::Parse(text);
        if (tint) _marks.Tint = tint;
        return tint.has_value();
    }

    bool SetAlpha(std::string_view text) {
        if (text.size() != 3 || text[0] != '#') return false;
        const auto alpha = ReadWhole<std::uint8_t>(text.substr(1), 16);
        // "#CC" is 204, which gives 0.8.
        if (alpha) _marks.Alpha = *alpha / 255.0f;
        return alpha.has_value();
    }

    bool SetSize(std::string_view text) {
        const bool isPercent = text.ends_with('%');
        const auto size = ReadWhole<float>(text.substr(0, text.size() - isPercent));
        // Written as a negation so that "nan", which from_chars can read, is refused as well. A
        // percentage has the same limit before it is divided by 100.
        if (!size || !(*size > 0 && *size <= LargestSize)) return false;
        // Each size tag replaces both values. "80%" thus means 0.8 of the label's size, even
        // inside `<size=35>`.
        _marks.Size = isPercent ? std::nullopt : size;
        _marks.SizeFactor = isPercent ? *size / 100 : 1;
        return true;
    }

    bool WriteIcon(const Tag& tag) {
        InlineIcon icon{.Sheet = {}, .Name = std::string(tag.Attribute("name"))};
        // An argument that is a whole number is an index; otherwise it names the sheet, and a name
        // is needed.
        if (const auto index = ReadWhole<int>(tag.Argument())) {
            icon.Index = *index;
        } else if (!icon.Name.empty()) {
            icon.Sheet = tag.Argument();
        } else {
            return false;
        }
        _runs.push_back({.Letters = {}, .Icon = std::move(icon), .Marks = _marks});
        return true;
    }

    void Write(std::string_view text) {
        if (text.empty()) return;
        // Goes on with the last run if the marks are equal, so "a<b></b>c" stays one run.
        if (_runs.empty() || _runs.back().Icon || _runs.back().Marks != _marks) _runs.emplace_back().Marks = _marks;
        _runs.back().Letters += DecodeUtf8(text);
    }

    std::vector<TextRun> _runs;
    TextMarks _marks;
    /// For each kind of tag that can be closed: the marks as they were before each open one.
    std::map<std::string_view, std::vector<TextMarks>> _opened = {
        {"color", {}}, {"size", {}}, {"font", {}}, {"link", {}}, {"b", {}}};
};

}  // namespace

std::vector<TextRun> ParseRichText(std::string_view text) { return Parser().Parse(text); }

// A tag can start only at "<", so the ">" may stay: "<b>" becomes "<lt>b>", which is read back as
// "<b>".
std::string EscapeRichText(std::string_view text) { return ReplaceAll(text, "<", "<lt>"); }

}  // namespace Ombrel::Kit
