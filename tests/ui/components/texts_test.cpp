/*
 * Checks three things about shown texts: how numeric parameters are formatted, how a bound label
 * follows a change of language, and which link addresses a tap opens. The translation source here
 * ignores the key and fills one fixed text, so swapping it plays the part of switching language.
 * Labels are read straight after each swap, so the update has to reach them without a frame
 * passing.
 */
#include "assets/engine/localisation/text_markup.h"
#include "kit/canvas/text/shaped_text.h"
#include "kit/canvas/text/text_styles.h"
#include "kit/canvas/text/translations.h"
#include "support/canvas_test.h"
#include "ui/components/engine/texts/bandle_text_component.h"
#include "ui/components/engine/texts/rich_text_link_component.h"

namespace Ombrel::Tuppet {
namespace {

struct OneText : ITextSource {
    explicit OneText(std::string text) : Text(std::move(text)) {}
    std::string Translate(std::string_view, const std::vector<std::string>& arguments) const override {
        return ToRichText(Text, arguments);
    }
    std::string Text;
};

class Texts : public CanvasTest {
protected:
    void Speak(std::string text, std::optional<std::string> font = {}) {
        container.Get<Translations>().Use(std::make_shared<OneText>(std::move(text)), std::move(font));
    }
};

TEST_F(Texts, StyleTheParametersThatAreNumbers) {
    // A number format touches only parameters that are numbers: "Ann" passes through "{0:00}"
    // unchanged, and "007" keeps its zeros because "{0}" has no format. 1234.56 is rounded to 1
    // 234.6.
    const std::array<const char*, 3> cases[] = {{"{0:#,#}", "1234567", "1 234 567"},
                                                {"{0:#,#}", "-123456", "-123 456"},
                                                {"{0:#,#}", "0", "0"},
                                                {"{0:00}", "7", "07"},
                                                {"{0:#,#.0}", "1234.56", "1 234.6"},
                                                {"{0:00}", "Ann", "Ann"},
                                                {"{0}", "007", "007"}};
    // The table is written with plain spaces, while the formatter groups digits with no-break
    // spaces.
    for (const auto& [text, parameter, shown] : cases)
        EXPECT_EQ(ToRichText(text, {parameter}), ReplaceAll(shown, " ", "\u00A0"));
}

TEST_F(Texts, KeepTheirParametersAndTakeTheFontOfEachLanguage) {
    Show(R"({"name": "Title", "Label": {"_font": "Heading"}})");
    Label& label = The<Label>("Title");
    const auto hasFont = [&](const char* name) {
        return label.Shaped().Looks.at(0).Face == container.Get<TextStyles>().GetFont(name);
    };
    BindLocale::Of(label).Localize("eggs", {"3"});
    BindLocale::Of(label).SetParams({"4"});

    Speak("{0} Eier", "Text");
    EXPECT_EQ(label.Text(), "4 Eier");
    EXPECT_TRUE(hasFont("Text"));
    // Without a font for the language, the label returns to the "Heading" of its own template.
    Speak("{0} eggs");
    EXPECT_EQ(label.Text(), "4 eggs");
    EXPECT_TRUE(hasFont("Heading"));

    container.Get<Translations>().SetShowsKeys(true);
    EXPECT_EQ(label.Text(), "eggs");
}

TEST_F(Texts, OpenOnlyLinksToWebPages) {
    struct Links : RichTextLinkComponent {
        void Open(const std::string& address) override { Opened += address; }
        std::string Opened;
    };
    Show(R"({"name": "Terms", "size": [300, 40], "Label": {}})");
    const Links& links = Named("Terms").Add<Links>();
    const auto tapOn = [this](std::string address, Vec2 place) {
        The<Label>("Terms").SetText("<link=\"" + address + "\">terms</link>");
        Tap(place);
    };
    tapOn("https://example.org/a", Middle);
    // Still inside the 300 wide label but beside the word, so it must open nothing.
    tapOn("https://example.org/b", Middle + Vec2{120, 0});
    tapOn("mailto:a@example.org", Middle);
    tapOn("file:///bin/sh", Middle);
    // Opened collects every address, so equality also proves that the other three taps added none.
    EXPECT_EQ(links.Opened, "https://example.org/a");
    log.Clear();
}

}  // namespace

}  // namespace Ombrel::Tuppet
