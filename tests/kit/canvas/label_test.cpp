/*
 * Checks labels from the text they are given to the letters they place and the pixels they draw.
 * Some tests read the placed letters, with their scale, lines and cells, and others compare
 * pictures or count drawn frames. Two go below the label and ask the glyph atlas and the text
 * shaping directly. The last one runs on a bare stage, where unknown names in tags must end up in
 * the log.
 */
#include "kit/canvas/label.h"

#include "kit/canvas/text/glyph_atlas.h"
#include "kit/canvas/text/shaped_text.h"
#include "kit/canvas/text/text_styles.h"
#include "kit/canvas/text/translations.h"
#include "kit/canvas/text/typesetting.h"
#include "kit/device/pictures/font.h"
#include "support/canvas_test.h"

namespace Ombrel::Kit {
namespace {

using Labels = CanvasTest;

// Answers every key without a table, by joining prefix, key and arguments: "ru:" with "buy" and
// {"5"} gives "ru:buy5". A text that did not come from a key is thus easy to tell.
struct PrefixedTexts : ITextSource {
    explicit PrefixedTexts(std::string prefix) : Prefix(std::move(prefix)) {}
    std::string Translate(std::string_view key, const std::vector<std::string>& arguments) const override {
        return Prefix + std::string(key) + Join(arguments, ",");
    }
    std::string Prefix;
};

bool AreAlike(const Bitmap& first, const Bitmap& second) { return std::ranges::equal(first.Pixels(), second.Pixels()); }

TEST_F(Labels, FollowTheLanguageAlsoWhileHidden) {
    Show(R"({"name": "Keyed", "text": "hello"}, {"name": "Literal", "text": "hello"})");
    Label& keyed = The<Label>("Keyed");
    // As long as no source is in use, the key itself is shown and the argument does not appear.
    keyed.SetTextKey("buy", {"5"});
    The<Label>("Literal").SetText("buy");
    EXPECT_EQ(keyed.Text(), "buy");

    keyed.Object().SetActive(false);
    container.Get<Translations>().Use(std::make_shared<PrefixedTexts>("ru:"));
    EXPECT_EQ(keyed.Text(), "ru:buy5");
    EXPECT_EQ(The<Label>("Literal").Text(), "buy");
}

TEST_F(Labels, DrawNothingNewForTheSameText) {
    Show(R"({"name": "Coins", "literal": "120"})");
    const std::int64_t drawn = stage.FramesDrawn();
    The<Label>("Coins").SetText("120");
    Step(3);
    EXPECT_EQ(stage.FramesDrawn(), drawn);

    The<Label>("Coins").SetText("121");
    Step(3);
    // One frame for the new text and none for the two steps after it: a label at rest costs no
    // drawing.
    EXPECT_EQ(stage.FramesDrawn(), drawn + 1);
}

TEST_F(Labels, ShrinkUntilTheyFitAndRatherThanCutAWord) {
    Show(R"({"name": "Line", "size": [100, 10], "literal": "Расширить склад"},
            {"name": "Lines", "size": [80, 200], "literal": "Расширить склад", "Label": {"_wraps": true}},
            {"name": "Hopeless", "size": [10, 30], "literal": "Расширить склад"})");
    // Shrinking must stop just below the width of 100, not far under it. The wrapping label has
    // height to spare, so only its longest word can force it below 0.8. The hopeless one stops at
    // half size and sticks out.
    EXPECT_THAT(The<Label>("Line").Placed().Size.X, testing::AllOf(testing::Gt(98), testing::Le(100.01f)));
    EXPECT_EQ(The<Label>("Lines").Placed().LineCount, 2);
    EXPECT_LT(The<Label>("Lines").Placed().Scale, 0.8f);
    EXPECT_EQ(The<Label>("Hopeless").Placed().Scale, 0.5f);
}

TEST_F(Labels, AlignATranslationThatRunsLeftwardsFromTheOtherSideButKeepANameInItsPlace) {
    Show(R"({"name": "Text", "size": [200, 30], "literal": "ab", "Label": {"_align": "Left"}})");
    Label& label = The<Label>("Text");
    EXPECT_EQ(label.Placed().Letters.front().Cell.Min.X, 0);

    label.SetText("\u05D0\u05D1");
    // The letters are placed from left to right, so the first letter of a Hebrew text comes last.
    // Set directly, the text keeps its left edge at 0; the translation further down ends at the
    // full width of 200 instead.
    EXPECT_EQ(label.Placed().Letters.back().Index, 0u);
    EXPECT_EQ(label.Placed().Letters.front().Cell.Min.X, 0);

    container.Get<Translations>().Use(std::make_shared<PrefixedTexts>("\u05D0\u05D1"));
    label.SetTextKey("1");
    EXPECT_EQ(label.Placed().Letters.back().Index, 0u);
    EXPECT_NEAR(label.Placed().Letters.back().Cell.Max.X, 200, 0.01);
}

TEST_F(Labels, FindLinksUnlessTagsAreOff) {
    Show(R"({"name": "Text", "size": [300, 30], "literal": "mmm<link=\"terms\">mmm</link>"})");
    Label& label = The<Label>("Text");
    EXPECT_EQ(label.LinkAt(Middle + Vec2{10, 0}), "terms");
    EXPECT_EQ(label.LinkAt(Middle - Vec2{10, 0}), "");

    label.SetRich(false);
    // With tags off each character of the markup is placed as a letter. Comparing with the byte
    // count works because the text is plain ASCII.
    EXPECT_EQ(label.Placed().Letters.size(), label.Text().size());
}

TEST_F(Labels, EndUpAsSharpAfterScalingOrMirroringAsIfMadeAtThatSize) {
    Show(
        R"({"name": "Large", "size": [300, 60], "literal": "Wheat 48", "Label": {"_fontSize": 50, "_material": "BrownEdge"}},
            {"name": "Small", "size": [120, 24], "literal": "Wheat 48", "Label": {"_material": "BrownEdge"}, "active": false})");
    const Bitmap large = stage.TakePicture();
    // Makes sure that fill and edge colour are really there, so that the comparison at the end
    // cannot succeed on two empty pictures.
    ASSERT_THAT(large.Pixels(), testing::IsSupersetOf({Pixel{255, 255, 255, 255}, Pixel{0x6b, 0x42, 0x26, 255}}));

    Named("Large").SetActive(false);
    Named("Small").SetActive(true);
    Step();
    // 120 by 24 times 2.5 is the 300 by 60 of the large label. The negative width mirrors the
    // object, yet the letters must still read the same way. Two frames are drawn, then the label
    // rests.
    Named("Small").SetLocalScale({-2.5f, 2.5f});
    const std::int64_t drawn = stage.FramesDrawn();
    Step(5);
    EXPECT_EQ(stage.FramesDrawn(), drawn + 2);
    EXPECT_TRUE(AreAlike(stage.TakePicture(), large));
}

TEST_F(Labels, AreKerned) {
    const Font& font = *container.Get<TextStyles>().GetFont("Heading");
    EXPECT_LT(font.Kerning(U'A', U'V'), -0.02f);
    EXPECT_NEAR(font.Kerning(U'1', U'1'), 0, 0.002f);
}

TEST_F(Labels, LeaveFullGlyphPagesToThoseWhoStillShowThem) {
    GlyphAtlas atlas;
    const Font* font = container.Get<TextStyles>().GetFont("Heading");
    // Held weakly, since a shared pointer here would itself keep the page alive. The 80 further
    // sizes of the letter fill the atlas until it lets go of this page.
    const std::weak_ptr<const Texture> firstPage = atlas.Get({font, U'W', 80}).Page;
    EXPECT_EQ(atlas.Get({font, U'W', 80}).Area, atlas.Get({font, U'W', 80}).Area);

    for (int size = 600; size < 680; ++size) atlas.Get({font, U'W', size});
    EXPECT_TRUE(firstPage.expired());
}

TEST_F(Labels, ShowNamesInAnyScriptAndLeaveOutWhatNoFontHas) {
    TextStyles& styles = container.Get<TextStyles>();
    for (const std::string_view name : {"אבי", "محمد", "گلناز", "Αθηνά", "გია", "小林", "さくら", "지민", "ที่รัก",
                                        "दीप्ति", "রহিম", "தமிழ்", "తెలుగు", "🌻"})
        EXPECT_EQ(std::ranges::count(ShapedText::Of(name, {}, styles).Faces, nullptr), 0) << name;

    const ShapedText text = ShapedText::Of("a\uE123\U0001F3FDb", {}, styles);
    EXPECT_THAT(text.Faces,
                testing::ElementsAre(testing::NotNull(), testing::IsNull(), testing::IsNull(), testing::NotNull()));
    EXPECT_EQ(text.Advances[1] + text.Advances[2], 0);

    // An accent that stands by itself joins its letter, and one without such a letter is left out.
    const std::u32string joined = ShapedText::Of("e\u0301x\u0301", {}, styles).Letters;
    // U+FEFF fills the place of each accent that was joined or dropped, so the shaped letters
    // still match the original ones by position. For x there is no joined form.
    EXPECT_EQ(joined, U"\u00E9\uFEFFx\uFEFF");
    // The short "i" of Hindi is spoken after its consonants, and written before them.
    EXPECT_EQ(ShapedText::Of("दीप्ति", {}, styles).Letters, U"दीिप्त");
}

using FaultyLabels = StageTest;

TEST_F(FaultyLabels, UnknownNamesInATextAreReportedOnceAndItStillShows) {
    const std::string text = R"(<font="Gothic" material="Tin">a<sprite name="../x"><sprite=99>)";
    Label& label = root.AddChild("Text").Add<Label>();
    // Each half places three letters, the a and one for each unknown sprite. It names four unknown
    // things, font, material and two sprites, and the repetition must add no further lines to the
    // log.
    label.SetText(text + text);
    EXPECT_EQ(label.Placed().Letters.size(), 6u);
    EXPECT_EQ(std::ranges::count(log.Problems(), '\n'), 4);
}

}  // namespace
}  // namespace Ombrel::Kit
