#include <gtest/gtest.h>
#include "engine/drawing/Canvas.h"

#include <fmt/format.h>

#include "engine/drawing/Picture.h"
#include "engine/drawing/Texture.h"
#include "engine/objects/Background.h"
#include "engine/text/TextLayout.h"
#include "engine/text/TextPainter.h"
#include "support/LogLines.h"
#include "support/RefusedThreads.h"
#include "support/SavedSheet.h"

namespace {

const Color night = Color::Hex(0x102030), red = Color::Hex(0xff0000), blue = Color::Hex(0x0000ff);

std::string Svg(int width, int height, const std::string& inside, const std::string& border = "0 0 0 0") {
    return fmt::format(R"(<svg width="{}" height="{}" data-border="{}">{}</svg>)", width, height, border, inside);
}

// Draws on a canvas where one unit is one pixel, and reads the colours from the saved picture.
class CanvasTest : public testing::Test {
protected:
    CanvasTest() : _canvas(720, 1280) { _canvas.Begin(night); }

    Color At(float x, float y) {
        if (!_saved) _saved.emplace(_canvas);
        return _saved->At({x, y});
    }
    // Checks the colour at each point, allowing for rounding.
    void Expect(const std::vector<std::pair<Vec2, Color>>& points) {
        for (auto [p, color] : points) {
            Color drawn = At(p.x, p.y);
            for (auto part : {&Color::r, &Color::g, &Color::b})
                EXPECT_NEAR(drawn.*part, color.*part, 0.02f) << "at " << p.x << ", " << p.y;
        }
    }

    Canvas _canvas;
    // Red on the left, blue on the right.
    Picture _halves{
        Svg(40, 20, R"(<path d="M0 0H20V20H0Z" fill="#ff0000"/><path d="M20 0H40V20H20Z" fill="#0000ff"/>)"),
        "halves.svg"};

private:
    std::optional<SavedSheet> _saved;
};

}  // namespace

TEST_F(CanvasTest, PlacesUprightPicturesOnWholePixels) {
    _canvas.Draw(_halves, Affine::Compose({100.3f, 50.2f}, {}, {1, 1}), Rect::Around({}, {40, 20}));
    _canvas.Draw(_halves, {}, Rect::Around({-100, 50}, {40, 20}), {.color = {1, 1, 1, 0.5f}, .isMirroredX = true});
    Expect({{{80.5f, 50.5f}, red},
            {{79.5f, 50.5f}, night},
            {{99.5f, 50.5f}, red},
            {{100.5f, 50.5f}, blue},
            {{119.5f, 59.5f}, blue},
            {{120.5f, 50.5f}, night},
            {{90.5f, 60.5f}, night},
            {{-110.5f, 50.5f}, Mix(night, blue, 0.5f)},
            {{-90.5f, 50.5f}, Mix(night, red, 0.5f)}});
}

TEST_F(CanvasTest, ColoursOutOfRangeAreClamped) {
    for (float x : {-200, 200})
        _canvas.DrawBox({}, Rect::Around({x, 0}, {20, 20}), Color{1.2f, 0, -0.1f, x < 0 ? 1 : 1.1f});
    _canvas.Draw(_halves, {}, Rect::Around({0, 0}, {40, 20}), {.color = {1.1f, 1, 1, 1.1f}});
    Expect({{{-200, 0}, red}, {{200, 0}, red}, {{-10, 0}, red}, {{10, 0}, blue}});
}

TEST_F(CanvasTest, AFrameKeepsNothingOfThePreviousOne) {
    auto draw = [&](Vec2 moving, const Rect* clip, bool isRedOnTop) {
        _canvas.Begin(night);
        _canvas.Draw(_halves, Affine::Compose(moving, {0, 0, 20}, {3, 3}), Rect::Around({}, {40, 20}));
        for (bool isRed : {!isRedOnTop, isRedOnTop})
            _canvas.DrawBox({}, Rect::Around({0, 400}, {90, 90}), isRed ? red : blue);
        _canvas.SetClip(clip);
        _canvas.DrawBox({}, Rect::Around({0, -400}, {200, 90}), red);
    };
    draw({-200, 0}, nullptr, true);
    _canvas.End();
    const Rect left{{-360, -640}, {0, 640}};
    draw({200, 0}, &left, false);
    Expect({{{-230, -10}, night}, {{170, -10}, red}, {{0, 400}, blue}, {{-50, -400}, red}, {{50, -400}, night}});
}

TEST_F(CanvasTest, PaintsEverythingEvenIfTheSystemRefusesThreads) {
    _canvas.DrawBox({}, Rect::Around({}, {720, 1280}), red);
    const RefusedThreads refused;
    Expect({{{-359, 639}, red}, {{359, 639}, red}, {{-359, -639}, red}, {{359, -639}, red}});
}

TEST_F(CanvasTest, OnlyAnOpaquePictureOverTheWholeScreenHidesWhatIsBehindIt) {
    const Picture solid(Svg(8, 8, R"(<path d="M0 0H8V8H0Z" fill="#0000ff"/>)", "2 2 2 2"), "solid.svg"),
        frame(Svg(8, 8, R"(<path d="M0 0H8V2H0Z" fill="#0000ff"/>)", "2 2 2 2"), "frame.svg");
    const Rect all = Rect::Around({}, {1800, 2600}), left{{-900, -1300}, {0, 1300}};
    const struct {
        const Picture& picture;
        Rect box;
        const Rect* clip;
        float alpha;
        Color seen;
    } cases[] = {{solid, all, nullptr, 1, blue},
                 {solid, all, nullptr, 0.5f, Mix(red, blue, 0.5f)},
                 {solid, left, nullptr, 1, red},
                 {solid, all, &left, 1, red},
                 {frame, all, nullptr, 1, red}};
    for (auto& [picture, box, clip, alpha, seen] : cases) {
        Canvas canvas(720, 1280);
        canvas.Begin(night);
        canvas.DrawBox({}, Rect::Around({200, 0}, {90, 90}), red);
        canvas.SetClip(clip);
        canvas.Draw(picture, {}, box, {.color = {1, 1, 1, alpha}, .kind = Look::Sliced});
        const Color drawn = SavedSheet(canvas).At({200, 0});
        EXPECT_NEAR(drawn.r, seen.r, 0.02f);
        EXPECT_NEAR(drawn.b, seen.b, 0.02f);
    }
}

// In most window sizes, the tiles aren't a whole number of pixels long.
TEST_F(CanvasTest, TiledPicturesShowNoSeams) {
    const Picture solid(Svg(120, 20, R"(<path d="M0 0H120V20H0Z" fill="#ff0000"/>)"), "solid.svg");
    constexpr int strips = 60;
    auto heightOf = [](int strip) { return 600.5f - 20 * float(strip); };
    // The first frame is drawn from a different raster than the second.
    for (int frame = 0; frame < 2; ++frame) {
        _canvas.Begin(night);
        for (int strip = 0; strip < strips; ++strip) {
            const float scale = 0.5f + 0.01f * float(strip);
            _canvas.Draw(solid, Affine::Compose({0, heightOf(strip)}, {}, {scale, scale}),
                         Rect::Around({}, {600 / scale, 10 / scale}), {.color = {1, 1, 1, 1}, .kind = Look::Tiled});
        }
        const SavedSheet saved(_canvas);
        for (int strip = 0; strip < strips; ++strip)
            for (float x = -290.5f; x < 290; ++x)
                ASSERT_NEAR(saved.At({x, heightOf(strip)}).r, 1, 0.02f) << "strip " << strip << " at " << x;
        _canvas.End();
    }
}

TEST_F(CanvasTest, AGrowingPictureUsesItsOldRasterUntilTheNewOneIsReady) {
    Picture::RasteriseInBackground(true);
    Background::SetWaiting(true);
    EXPECT_EQ(_halves.Raster(1, 1).Width(), 40);
    EXPECT_EQ(_halves.Raster(3, 3).Width(), 40);
    {
        Picture gone(Svg(10, 10, ""), "gone.svg");
        gone.Raster(1, 1), gone.Raster(2, 2);
        Picture::NextFrame();
    }
    Background::Update();
    EXPECT_EQ(_halves.Raster(3, 3).Width(), 120);
    Background::SetWaiting(false);
    Picture::RasteriseInBackground(false);
}

TEST_F(CanvasTest, OnlyLargeNewPicturesAreRoughUntilTheirRasterIsReady) {
    Picture::RasteriseInBackground(true);
    Background::SetWaiting(true);
    Picture::NextFrame();
    const Picture sky(Svg(800, 400, ""), "sky.svg"), sign(Svg(200, 200, ""), "sign.svg"),
        second(Svg(200, 200, ""), "second.svg"), thread(Svg(4, 4000, ""), "thread.svg");
    EXPECT_EQ(sky.Raster(1, 1).Width(), 100);
    EXPECT_EQ(sign.Raster(1, 1).Width(), 200);
    EXPECT_EQ(second.Raster(1, 1).Width(), 32);  // the frame's budget is used up
    EXPECT_EQ(thread.Raster(1, 1).Width(), 4);
    EXPECT_EQ(_halves.Raster(1, 1).Width(), 40);
    EXPECT_TRUE(Picture::IsRasterising());
    Picture::NextFrame();
    EXPECT_TRUE(Picture::IsRasterising());
    Background::Update();
    EXPECT_FALSE(Picture::IsRasterising());
    EXPECT_EQ(sky.Raster(1, 1).Width(), 800);
    EXPECT_EQ(second.Raster(1, 1).Width(), 200);
    Background::SetWaiting(false);
    Picture::RasteriseInBackground(false);
}

TEST_F(CanvasTest, AReloadedPictureIsSharpAtOnce) {
    Picture::RasteriseInBackground(true);
    Background::SetWaiting(true);
    const std::string bytes = Svg(900, 400, "");
    std::optional<Picture> backdrop(std::in_place, bytes, "backdrop.svg");
    EXPECT_LT(backdrop->Raster(1, 1).Width(), 900);
    Picture::NextFrame();
    Background::Update();
    backdrop.emplace(bytes, "backdrop.svg");
    EXPECT_EQ(backdrop->Raster(1, 1).Width(), 900);
    Background::SetWaiting(false);
    Picture::RasteriseInBackground(false);
}

TEST_F(CanvasTest, APictureThatStartsTinyIsNotStretchedFromATinyRaster) {
    Picture::RasteriseInBackground(true);
    const Picture glow(Svg(300, 300, ""), "glow.svg"), spark(Svg(20, 20, ""), "spark.svg");
    for (float scale : {0.01f, 0.2f, 0.9f}) {
        EXPECT_GE(glow.Raster(scale, 1).Width(), 64);
        EXPECT_GE(spark.Raster(scale, 1).Width(), 20);
    }
    Picture::RasteriseInBackground(false);
}

TEST_F(CanvasTest, NoRasterIsTooLongForASmallGraphicsCard) {
    const Picture strip(Svg(5000, 2, R"(<path d="M0 0H5000V2H0Z" fill="#ff0000"/>)"), "strip.svg"),
        photo(strip.Png(1), "photo.png"), tower(R"(<svg width="100" height="28in"/>)", "tower.svg");
    for (auto* picture : {&strip, &photo, &tower}) {
        const Texture& texture = picture->Raster(50, 50);
        EXPECT_GT(std::max(texture.Stride(), texture.Height()), 2000);
        EXPECT_LE(std::max(texture.Stride(), texture.Height()), 4096);
    }
}

// With these files, the libraries would read beyond their memory or never stop.
TEST_F(CanvasTest, FilesThatTheLibrariesCannotHandleAreRefused) {
    const std::string stop = "<stop offset='0' stop-color='#ff0000'/>", end = "</linearGradient></svg>";
    const std::string oneColor = "<svg width='8' height='8'><linearGradient id='a'>" + stop;
    const std::string photo = _halves.Png();
    auto profiled = [&](const std::string& name) {
        const std::string length{0, 0, 0, char(name.size() + 2)};
        return std::string(photo).insert(33, length + "iCCP" + name + std::string(6, '\0'));
    };
    const std::pair<std::string, bool> cases[] = {
        {oneColor + end, true},         {oneColor + end + '\0' + stop, true},
        {oneColor + stop + end, false}, {photo.substr(0, photo.size() - 12), true},
        {photo.substr(0, 41), true},    {photo, false},
        {profiled("\x1b[2J"), true},    {profiled("Caf\xe9"), false},
    };
    LogLines log;
    for (auto& [file, isRefused] : cases) EXPECT_EQ(Picture(file, "file").IsStandIn(), isRefused) << file.size();
}

TEST_F(CanvasTest, BordersNeverReachOutsideTheirPicture) {
    for (const char* border : {"-3000 0 3001 0", "600 600 0 0", "0 0 50 600", "1e30 nan 1 1"}) {
        const Picture button(Svg(40, 40, R"(<path d="M0 0H40V40H0Z" fill="#ff0000"/>)", border), "button.svg");
        for (float side : {40.0f, 700.0f})
            _canvas.Draw(button, {}, Rect::Around({}, {side, side}), {.color = {1, 1, 1, 1}, .kind = Look::Sliced});
    }
    Expect({{{0.5f, 0.5f}, red}, {{-340.5f, 340.5f}, red}});
}

TEST_F(CanvasTest, EnlargedPicturesAndTextsAreCoarserWhenMemoryIsShort) {
    const TextLayout text("MMMM", {.size = 20});
    std::vector<Texture> others;
    while (others.size() < 100 && !Texture::IsMemoryScarce()) others.emplace_back(4000, 4000);
    EXPECT_LE(_halves.Raster(100, 1).Width(), 64);
    EXPECT_LE(PaintText(text, 20).texture->Width(), 256);
    others.clear();
    EXPECT_GT(_halves.Raster(100, 1).Width(), 3000);
    EXPECT_GT(PaintText(text, 20).texture->Width(), 1000);
}

TEST_F(CanvasTest, AFrameLimitsHowMuchIsDrawn) {
    for (int i = 0; i < 20; ++i)
        _canvas.Draw(_halves, {}, Rect::Around({}, {1e5f, 1e5f}), {.color = {1, 1, 1, 1}, .kind = Look::Tiled});
    EXPECT_FALSE(_canvas.IsSeen({}, Rect::Around({}, {40, 40})));
    _canvas.Begin(night);
    _canvas.Draw(_halves, {}, Rect::Around({}, {40, 20}));
    Expect({{{-10.5f, 0.5f}, red}});
}

TEST_F(CanvasTest, ARotatedPictureShowsNoFalseLines) {
    const Picture target(
        Svg(100, 100, R"(<path d="M0 0H100V100H0Z" fill="#ffffff"/><path d="M40 40H60V60H40Z" fill="#ff0000"/>)"),
        "target.svg");
    _canvas.Draw(target, Affine::Compose({200, 154}, {0, 0, 14}, {1, 1}), Rect::Around({}, {91, 91}));
    Expect({{{180.5f, 134.5f}, Color{}}});
}

TEST_F(CanvasTest, RotatesPicturesSmoothly) {
    Picture white(Svg(100, 100, R"(<path d="M0 0H100V100H0Z" fill="#ffffff"/>)"), "white.svg");
    auto where = Affine::Compose({0, 0}, {0, 0, 30}, {1, 1});
    _canvas.Draw(white, where, Rect::Around({}, {100, 100}));
    _canvas.Draw(_halves, Affine::Compose({0, 300}, {0, 0, 90}, {2, 2}), Rect::Around({}, {40, 20}));

    // The brightness of each edge pixel is the share of it that the square covers.
    for (int along = -40; along <= 40; ++along) {
        for (float out : {-2.0f, -0.25f, 0.25f, 2.0f}) {
            Vec2 p = where.Point({50 + out, float(along)});
            Vec2 middle{std::floor(p.x) + 0.5f, std::floor(p.y) + 0.5f};
            float covered = std::clamp(50.5f - where.Inverse().Point(middle).x, 0.0f, 1.0f);
            EXPECT_NEAR(At(middle.x, middle.y).r, Mix(night.r, 1, covered), 0.06f) << along << " " << out;
        }
    }
    Expect({{{0.5f, 270.5f}, red}, {{0.5f, 330.5f}, blue}, {{25.5f, 300.5f}, night}});
}
