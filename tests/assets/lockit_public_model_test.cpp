/*
 * Checks, case by case, how translated text becomes rich text and how the stretches between tags
 * are cut out.
 */
#include "assets/engine/localisation/lockit_public_model.h"

#include "assets/engine/localisation/text_markup.h"

namespace Ombrel::Engine {
namespace {

using testing::ElementsAre;

TEST(TextMarkup, FinishesATranslatorsText) {
    // Values are placed by index: {1} of {0} with "9" and "2" gives "2 of 9". A placeholder
    // without a value stays as written, as do marks that are never closed. Spaces at the ends go,
    // but tabs and line breaks stay.
    const struct {
        std::string Text;
        std::vector<std::string> Values;
        std::string Shown;
    } cases[] = {
        {"  {1} of {0}  ", {"9", "2"}, "2 of 9"},
        {" \t{0} {{\n ", {}, "\t{0} {{\n"},
        {"{0} and {1}", {"hens"}, "hens and {1}"},
        {"   ", {}, ""},
        {"It’s `so` – ─ <<ripe>>…", {}, "It's 'so' - - <color=#2c7d00>ripe</color>..."},
        {"<*rare*> find", {}, "<color=#4658AB>rare</color><font=\"VERDANA SDF\"> find"},
        {"[{0}]: Hello", {"Ada"}, "<color=#594F82>[Ada]:</color> Hello"},
        {"a << b <* c [d]", {}, "a << b <* c [d]"},
    };
    for (const auto& [text, values, shown] : cases) EXPECT_EQ(ToRichText(text, values), shown);
}

TEST(LockitTable, CutsTheShortestStretchesBetweenTags) {
    // A greedy match would run to the last closing tag; the unclosed "open" is left out.
    EXPECT_THAT(LockitPublicModel::CutTextFromTo("<b>one</b> <i>no</i> <b>two\nlines</b> <b>open", "b"),
                ElementsAre("one", "two\nlines"));
    EXPECT_THAT(LockitPublicModel::CutTextFromTo("</b><b>", "b"), ElementsAre());
}

}  // namespace
}  // namespace Ombrel::Engine
