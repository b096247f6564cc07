#include <fmt/format.h>
#include <gtest/gtest.h>

#include "base/text/Utf8.h"
#include "engine/drawing/Canvas.h"
#include "engine/drawing/Texture.h"
#include "engine/text/Font.h"
#include "engine/text/TextBlock.h"
#include "engine/text/TextMarkup.h"
#include "support/Paths.h"

namespace {

TextBlock Block(std::string_view text, const TextStyle& style = {}) {
    TextBlock block;
    block.SetText(text);
    block.SetStyle(style);
    return block;
}

TextStyle Column(float width, float align) {
    TextStyle style{.box = {width, 0}, .overflow = TextOverflow::GrowHeight};
    style.align.x = align;
    return style;
}

// Returns the lines, separated by bars.
std::string Lines(const TextBlock& block) {
    std::string lines;
    for (int i = 0; i < block.LineCount(); ++i) lines += (i ? "|" : "") + block.Line(i);
    return lines;
}

// Returns the solid colours along a row or column of the texture, with their lengths in pixels. Leaves out the soft
// edges.
std::vector<std::pair<uint32_t, int>> Stripes(const Texture& texture, int x, int y, int right, int down) {
    std::vector<std::pair<uint32_t, int>> stripes;
    for (uint32_t last = 0; x < texture.Width() && y < texture.Height(); x += right, y += down) {
        uint32_t pixel = texture.Row(y)[x];
        if (pixel == last && pixel >> 24 == 255) stripes.back().second++;
        if (pixel != last && pixel >> 24 == 255 && (stripes.empty() || stripes.back().first != pixel))
            stripes.push_back({pixel, 1});
        last = pixel;
    }
    std::erase_if(stripes, [](auto& stripe) { return stripe.second == 1; });
    return stripes;
}

void Draw(Canvas& canvas, const TextBlock& block, Vec2 middle) {
    Affine where{{1, 0}, {0, 1}, middle};
    const TextRaster& raster = block.Raster(canvas.Scale(where));
    ASSERT_TRUE(raster.texture);
    canvas.Draw(*raster.texture, where, raster.area);
}

}  // namespace

TEST(TextLines, BreakWhereTheLanguageAllows) {
    struct {
        std::string_view text;
        float width;
        std::string_view lines;
    } cases[] = {
        {"The lanterns go out one by one.", 200, "The lanterns go|out one by one."},
        {"first\nsecond\n", 200, "first|second|"},
        {"Wait   for it", 60, "Wait|for it"},
        {"cards 1–9", 100, "cards|1–9"},
        {"Laternen-Aufladegeschwindigkeit", 270, "Laternen-|Aufladegeschwindigkeit"},
        {"Aufladegeschwindigkeit", 150, "Aufladegesch|windigkeit"},
        {"กองทัพของคุณพร้อมแล้ว", 110, "กองทัพของ|คุณพร้อม|แล้ว"},
        {"เขาเดินหน้าเอง แตะเพื่อพกไปด้วย", 200, "เขาเดินหน้าเอง|แตะเพื่อพกไปด้วย"},
        {"स्वास्थ्य", 40, "स्वा|स्थ्य"},
        {"ランタンの灯りが消えた。", 115, "ランタンの|灯りが|消えた。"},
        {"灯りを守れ。", 110, "灯りを|守れ。"},
        {"ダウンロードしますか？", 150, "ダウンロード|しますか？"},
        {"「灯り」を守れ。", 88, "「灯り」|を守れ。"},
        {"스테이지 3에서 승리하세요", 150, "스테이지 3에서|승리하세요"},
        {"你的灯塔需要更多的光", 100, "你的灯塔|需要更多|的光"},
    };
    for (auto& [text, width, lines] : cases) EXPECT_EQ(Lines(Block(text, Column(width, 0))), lines);
}

TEST(TextLines, AreBalancedWhenCentred) {
    std::string_view text = "The lanterns go out one by one.";
    EXPECT_EQ(Lines(Block(text, Column(320, 0))), "The lanterns go out one by|one.");
    EXPECT_EQ(Lines(Block(text, Column(320, 0.5f))), "The lanterns go|out one by one.");
}

TEST(TextBox, KeepsItsSizeOrGrowsAsTheStyleSays) {
    std::string_view text = "Seven small lanterns on a long line";
    TextStyle style{.size = 32, .box = {200, 60}};

    auto shrunk = Block(text, style);
    EXPECT_EQ(shrunk.Size(), style.box);
    EXPECT_LT(shrunk.FontSize(), 32);
    EXPECT_GT(shrunk.FontSize(), 16);
    EXPECT_LE(shrunk.TextSize().x, 200.1f);
    EXPECT_LE(shrunk.TextSize().y, 60.1f);
    EXPECT_EQ(Block("Short", style).FontSize(), 32);

    style.maxLines = 1;
    EXPECT_EQ(Block(text, style).LineCount(), 1);
    EXPECT_EQ(Lines(Block(text, style)), text);
    style.maxLines = 0;

    style.overflow = TextOverflow::Clamp;
    EXPECT_EQ(Lines(Block(text, style)), "Seven small");
    style.overflow = TextOverflow::GrowHeight;
    auto high = Block(text, style);
    EXPECT_EQ(high.LineCount(), 3);
    EXPECT_FLOAT_EQ(high.Size().y, 32 + 2 * 40);
    EXPECT_EQ(high.Size().x, 200);
    style.overflow = TextOverflow::FitText;
    auto fitted = Block(text, style);
    EXPECT_EQ(fitted.LineCount(), 1);
    EXPECT_EQ(fitted.Size(), fitted.TextSize());
    EXPECT_GT(fitted.Size().x, 400);
}

TEST(TextMarkup, OnlyColoursAndLinksAreMarkup) {
    struct {
        std::string_view text, shown;
    } cases[] = {
        {"500 [3CD159]- 450", "500 - 450"},
        {"[F48A8A]3/10[-] pieces", "3/10 pieces"},
        {"[url=https://a.b/c]terms[/url].", "terms."},
        {"[-] [/url] [12345] [GG0000] [3CD159", "[-] [/url] [12345] [GG0000] [3CD159"},
        {"[url=x]never closed", "[url=x]never closed"},
        {"[url=x [/url]", "[url=x [/url]"},
        {"a[", "a["},
    };
    for (auto& [text, shown] : cases) EXPECT_EQ(Block(text).Line(0), shown);
    EXPECT_EQ(Block("[3CD159]a[-]", {.markup = false}).Line(0), "[3CD159]a[-]");

    TextMarkup nested("a[FF0000]b[00FF00]c[-]d[-]e", true, Color{});
    std::vector<Color> colors;
    for (auto& change : nested.colors) colors.push_back(change.color);
    EXPECT_EQ(colors, (std::vector<Color>{{1, 1, 1}, {1, 0, 0}, {0, 1, 0}, {1, 0, 0}, {1, 1, 1}}));
}

TEST(TextBlock, FindsLinksAndCaretPositions) {
    auto text =
        Block("Read the [url=terms]terms[/url] and the\n[url=rules]rules[/url]", {.align = {0, 1}, .box = {400, 80}});
    Vec2 terms = text.CaretAt(text.Text().find("terms[")), rules = text.CaretAt(text.Text().find("rules["));
    EXPECT_EQ(text.LinkAt(terms + Vec2{5, 0}), "terms");
    EXPECT_EQ(text.LinkAt(terms - Vec2{5, 0}), "");
    EXPECT_EQ(text.LinkAt(rules + Vec2{5, 0}), "rules");
    EXPECT_EQ(text.LinkAt(rules + Vec2{5, -40}), "");
    EXPECT_FLOAT_EQ(rules.x, -200);
    EXPECT_LT(rules.y, terms.y);

    for (std::string_view typed : {"Ilse 123", "한글 이름", "दीपक", "two\nlines", ""}) {
        auto field = Block(typed, {.box = {300, 60}, .markup = false});
        EXPECT_EQ(field.IndexAt(field.CaretAt(0)), 0u) << typed;
        EXPECT_EQ(field.IndexAt(field.CaretAt(typed.size())), typed.size()) << typed;
    }
    auto name = Block("한글", {.markup = false});
    EXPECT_EQ(name.IndexAt(name.CaretAt(3)), 3u);
    EXPECT_NEAR(name.CaretAt(3).x, 0, 1);
}

TEST(TextBlock, ShowsRightToLeftNamesWithinALine) {
    auto text = Block("a שלום (12) b", {.markup = false});
    auto x = [&](std::string_view part) { return text.CaretAt(text.Text().find(part)).x; };
    EXPECT_LT(x("a"), x("12"));
    EXPECT_LT(x("12"), x("ם"));
    EXPECT_LT(x("ם"), x("ש"));
    EXPECT_LT(x("ש"), x("b"));
    size_t second = text.Text().find("ל");
    EXPECT_EQ(text.IndexAt(text.CaretAt(second)), second);
}

TEST(TextBlock, PaintsLettersWithAnOutlineOfEvenWidth) {
    constexpr uint32_t lineColor = 0xff0000ff, red = 0xffff0000, green = 0xff00ff00;
    auto text = Block("[FF0000]I[00FF00]I", {.size = 200, .outline = 0.1f, .outlineColor = Color::Hex(0x0000ff)});
    const Texture& picture = *text.Raster(1).texture;

    auto colors = [](auto& stripes) {
        std::vector<uint32_t> colors;
        for (auto& stripe : stripes) colors.push_back(stripe.first);
        return colors;
    };
    auto row = Stripes(picture, 0, picture.Height() / 2, 1, 0);
    auto column = Stripes(picture, picture.Width() / 4, 0, 0, 1);
    ASSERT_EQ(colors(column), (std::vector{lineColor, red, lineColor}));
    EXPECT_NEAR(column[0].second, 10, 2);
    EXPECT_NEAR(column[2].second, 10, 2);
    EXPECT_EQ(colors(row), (std::vector{lineColor, red, lineColor, green, lineColor}));
    EXPECT_NEAR(row.front().second, 10, 2);
    EXPECT_NEAR(row.back().second, 10, 2);
}

TEST(TextBlock, KeepsItsRasterUntilTheScaleSettles) {
    auto text = Block("486", {.size = 42, .outline = 0.2f});
    auto* first = text.Raster(1).texture.get();
    EXPECT_EQ(text.Raster(1.2f).texture.get(), first);
    EXPECT_EQ(text.Raster(1.4f).texture.get(), first);
    auto* rested = text.Raster(1.4f).texture.get();
    EXPECT_NE(rested, first);
    EXPECT_EQ(text.Raster(1.4f).texture.get(), rested);
    EXPECT_NE(text.Raster(4).texture.get(), rested);

    // A string takes up the same area at any scale.
    Vec2 small = Block("486").Raster(1).area.Size(), big = Block("486").Raster(7.3f).area.Size();
    EXPECT_NEAR(small.x, big.x, 2);
    EXPECT_NEAR(small.y, big.y, 2);
}

TEST(TextBlock, AcceptsAnyBytes) {
    std::string noise;
    uint32_t seed = 7;
    for (int i = 0; i < 5000; ++i) noise += char((seed = seed * 1664525 + 1013904223) >> 24);
    std::string tags, marks = "e";
    for (int i = 0; i < 2000; ++i) tags += "[url=[3CD159]x", marks += "\u0301";
    const std::string texts[] = {noise,
                                 tags,
                                 marks,
                                 std::string(20000, 'w'),
                                 std::string(3, '\0'),
                                 "\xf0\x9f\x94",
                                 "\xed\xa0\x80",
                                 "\r\n\t\x7f\u202e\u200d\u094d",
                                 std::string(50000, '\n'),
                                 "\U0001f525 \u0627\u0644"};
    for (auto& text : texts)
        for (auto overflow :
             {TextOverflow::Shrink, TextOverflow::Clamp, TextOverflow::GrowHeight, TextOverflow::FitText}) {
            auto block = Block(text, {.outline = 0.2f, .box = {300, 100}, .overflow = overflow});
            EXPECT_TRUE(std::isfinite(block.TextSize().x));
            block.IndexAt({1e9f, -1e9f});
            block.CaretAt(text.size() + 5);
            block.Raster(1.5f);
        }
    for (float odd : {0.0f, -5.0f, NAN, INFINITY, 1e30f}) {
        auto block = Block("odd sizes", {.size = odd, .outline = odd, .lineSpacing = odd, .box = {odd, odd}});
        block.Raster(1);
        Block("odd scale").Raster(odd);
    }
}

// Texts can come from a server. Laying out a million Chinese characters without a space would take minutes.
TEST(TextBlock, CutsOffEndlessTexts) {
    std::string endless;
    for (int i = 0; i < 200'000; ++i) endless += "\u6f22";
    EXPECT_LT(Block(endless, Column(400, 0)).LineCount(), 4000);
}

TEST(Font, AMissingFontShowsNothing) {
    Font font("/nowhere.ttf");
    EXPECT_FALSE(font.IsOpen());
    EXPECT_FALSE(font.Has('a'));
    EXPECT_EQ(font.Width("a", {}), 0);
    EXPECT_FALSE(font.Draw("a", {}, 20, 0, {}).picture);
}

TEST(Font, UsesTheLetterFormsOfEachLanguage) {
    auto pixelsIn = [](std::string_view font) {
        Font::Prefer(font);
        auto block = Block("骨直", {.size = 80});
        const Texture& picture = *block.Raster(1).texture;
        std::vector<uint32_t> pixels;
        for (int y = 0; y < picture.Height(); ++y)
            pixels.insert(pixels.end(), picture.Row(y), picture.Row(y) + picture.Width());
        return pixels;
    };
    EXPECT_NE(pixelsIn("JapaneseFont"), pixelsIn("SimpleChineseFont"));
    EXPECT_NE(pixelsIn("JapaneseFont"), pixelsIn("ChineseFont"));
    EXPECT_NE(pixelsIn("ChineseFont"), pixelsIn("SimpleChineseFont"));
    Font::Prefer("");
}

// Also saves a page for people to look at.
TEST(TextPage, FontsCoverEveryLanguage) {
    struct {
        std::string_view name, text, font = {};
    } languages[] = {
        {"English", "Keep the lanterns burning until 12:30!"},
        {"Français", "Gardez les lanternes allumées, héros : 50 % !"},
        {"Deutsch", "Größere Laternen, höhere Aufladegeschwindigkeit."},
        {"हिन्दी", "लालटेन जलाए रखें, शक्ति +10% बढ़ाएँ।", "HindiFont"},
        {"Bahasa Indonesia", "Jaga agar lentera tetap menyala."},
        {"Italiano", "Tieni accese le lanterne: è già notte."},
        {"Português", "Mantenha as lanternas acesas, coração!"},
        {"Русский", "Пусть фонари горят до рассвета, ёжик."},
        {"Español", "¡Mantén encendidos los faroles, señor!"},
        {"ไทย", "รักษาโคมไฟให้สว่างจนถึงรุ่งเช้า ผู้กล้า 10 คน", "ThaiFont"},
        {"Türkçe", "Fenerleri şafağa kadar yanık tutun, İlgi."},
        {"Tiếng Việt", "Hãy giữ đèn lồng cháy sáng đến bình minh. Ế Ộ"},
        {"한국어", "새벽까지 등불을 지켜 주세요. 공격력 +10%"},
        {"繁體中文", "讓燈籠一直亮到黎明，攻擊力 +10%。", "ChineseFont"},
        {"简体中文", "让灯笼一直亮到黎明，攻击力 +10%。", "SimpleChineseFont"},
        {"日本語", "夜明けまでランタンの灯りを守れ。「攻撃力」+10%", "JapaneseFont"},
    };
    for (auto& [name, text, font] : languages)
        for (char32_t letter : Utf8::Decode(text)) EXPECT_TRUE(Font::For(letter, true).Has(letter)) << name;

    for (int scale : {1, 2}) {
        Canvas canvas(720 * scale, 1280 * scale);
        canvas.Begin(Color::Hex(0x4f2f72));
        Vec2 middle{-175, 560};
        for (auto& [name, text, font] : languages) {
            Font::Prefer(font);
            TextStyle heading{.size = 32, .outline = 0.2f, .shadow = {0, -3}, .align = {0, 0.5f}, .box = {330, 40}};
            Draw(canvas, Block(name, heading), middle);
            Draw(canvas, Block(text, {.align = {0, 1}, .box = {330, 90}}), middle - Vec2{0, 72});
            middle.y -= 142;
            if (middle.y < -500) middle = {175, 560};
        }
        Font::Prefer("");
        Draw(canvas, Block("486 [FFD257]1,250[-] [FF8F86]31[-] שלום (12) عالم", {.size = 42, .outline = 0.2f}),
             {0, -600});
        canvas.SavePicture(BuildPath(fmt::format("text{}.png", scale)));
        canvas.End();
    }
}
