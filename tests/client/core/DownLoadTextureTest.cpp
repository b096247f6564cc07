#include "client/core/DownLoadTexture.h"

#include <SDL_image.h>

#include "client/core/Config.h"
#include "client/core/ResManager.h"
#include "engine/device/Device.h"
#include "engine/drawing/Picture.h"
#include "engine/files/Files.h"
#include "engine/widgets/UISprite.h"
#include "support/client/PackFixture.h"

namespace fs = std::filesystem;

class DownLoadTextureTest : public PackFixture {
protected:
    DownLoadTextureTest() {
        Device::Start({.dataFolder = device.path, .isOffscreen = true});
        builtIn.Write("Common/default_friend.svg", "<svg width='6' height='6'/>");
        served["a.png"] = Picture("<svg width='8' height='8'/>", "").Png();
    }
    ~DownLoadTextureTest() override { SetTerm("604800"); }

    static void SetTerm(const std::string& seconds) {
        Config::InitEnvironmentConfig("<Root><a Environment='REMOVE_DOWNLOADTEXTURE_TERM' Value='" + seconds +
                                      "'/></Root>");
    }
    UISprite& Add(const std::string& url, bool fileSave) {
        auto& sprite = scene.Create("Texture").Add<UISprite>();
        DownLoadTexture::Instance().Add(url, sprite, fileSave);
        return sprite;
    }
    // Returns the width of the picture that a new widget shows for a URL: 8 for the one served, 6 for the default
    // picture.
    float Shown(const std::string& url, bool fileSave) {
        auto& sprite = Add(url, fileSave);
        Frame(11);
        return sprite.Shown() ? sprite.Shown()->Size().x : 0;
    }
    std::vector<fs::path> Saved() {
        std::vector<fs::path> files;
        if (fs::exists(device.path / "downloadTexture"))
            for (auto& entry : fs::directory_iterator(device.path / "downloadTexture")) files.push_back(entry.path());
        return files;
    }

    TestFolder device;
};

TEST_F(DownLoadTextureTest, PicturesLargerThan4096PixelsAreNotShown) {
    auto jpeg = [&](int width) {
        std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> surface(
            SDL_CreateRGBSurfaceWithFormat(0, width, 2, 24, SDL_PIXELFORMAT_RGB24), SDL_FreeSurface);
        const auto file = device.path / "made.jpg";
        IMG_SaveJPG(surface.get(), file.c_str(), 90);
        return *Files::Load(file);
    };
    for (int width : {100, 4096, 4097}) {
        const std::string name = std::to_string(width);
        served[name + ".png"] = Picture("<svg width='" + name + "' height='2'/>", "").Png();
        served[name + ".jpg"] = jpeg(width);
        served[name + "-filled.jpg"] = jpeg(width).insert(2, "\xff\xff");  // fill bytes are allowed before a marker
        for (auto ending : {".png", ".jpg", "-filled.jpg"})
            EXPECT_EQ(Shown("http://web/" + name + ending, false), width > 4096 ? 6 : width) << ending;
    }

    // Decoders skip these bytes before the first segment. A size check that took them for a segment would find the
    // false size after it.
    const std::string large = jpeg(4097), falseSize("\xff\xc0\0\x0b\x08\0\2\0\2", 9);
    for (const std::string between : {"\xff", "\xff\x01", "\xff\xd0", "x"}) {
        std::string hidden = large.substr(0, 2) + between + large.substr(2);
        const size_t length = static_cast<uint8_t>(hidden[4]) << 8 | static_cast<uint8_t>(hidden[5]);
        hidden.resize(4 + length);
        served["hidden.jpg?" + std::to_string(length)] = hidden + falseSize;
        EXPECT_EQ(Shown("http://web/hidden.jpg?" + std::to_string(length), false), 6) << length;
    }
    // If a reader doesn't recognise this file as a JPEG, it finds another picture in the comment.
    std::string drawing = "<svg viewBox='0 0 5000 5000'/>";
    drawing.resize(0x101, ' ');
    served["both.jpg"] = "\xff\xd8\xff\xfe\x01\x03" + drawing + std::string("\xff\xc0\0\x0b\x08\0\2\0\2\1\1\x11\0", 13);
    EXPECT_EQ(Shown("http://web/both.jpg", false), 6);

    std::string slow = jpeg(100);  // the decoder goes over all pixels for each scan
    for (int scan = 0; scan < 200; ++scan) slow.insert(slow.size() - 2, "\xff\xda\0\x08\1\1\0\0\x3f\0", 10);
    served["slow.jpg"] = slow;
    EXPECT_EQ(Shown("http://web/slow.jpg", false), 6);
}

TEST_F(DownLoadTextureTest, LoadsPicturesOneAfterAnotherAndFadesThemIn) {
    auto& first = Add("http://web/a.png", false);
    auto& again = Add("http://web/a.png", false);
    auto& gone = Add("http://web/a.png?b=a.png", false);
    Add("", false);
    gone.Object().Destroy();
    Frame(3);
    EXPECT_FALSE(first.Shown()) << "loading starts 0.2 s after the last request";
    Frame(4);
    EXPECT_TRUE(first.Shown());
    EXPECT_LT(first.Alpha(), 0.3f);
    EXPECT_FALSE(again.Shown());
    Frame(5);
    EXPECT_EQ(again.Shown(), first.Shown());
    EXPECT_EQ(again.Alpha(), 1) << "from memory, without a fade";
    Frame(15);
    EXPECT_EQ(first.Alpha(), 1);
    EXPECT_EQ(requests, 2);
    EXPECT_TRUE(Saved().empty());
}

TEST_F(DownLoadTextureTest, InvalidPicturesAreNeverSaved) {
    served["login.png"] = "<html><svg width='8' height='8'/></html>";
    served["broken.png"] = served["a.png"].substr(0, 30);
    served["empty.png"] = "";
    for (std::string url :
         {"http://web/login.png", "http://web/broken.png", "http://web/empty.png", "http://web/no.png"}) {
        EXPECT_EQ(Shown(url, true), 6) << url;
        EXPECT_EQ(log.Count("Download Fail URL - " + url), 1);
        requests = 0;
        EXPECT_EQ(Shown(url, true), 6);
        EXPECT_EQ(requests, 0) << "not tried again";
    }
    EXPECT_TRUE(Saved().empty());
}

TEST_F(DownLoadTextureTest, KeepsPicturesOnTheDeviceForAWhile) {
    std::string url = "http://web/a.png";
    EXPECT_EQ(Shown(url, true), 8);
    ASSERT_EQ(Saved().size(), 1U);
    auto file = Saved()[0];
    EXPECT_EQ(file.extension(), ".png");
    auto startAnew = [&] { container.ClearData(), requests = 0; };

    startAnew();
    EXPECT_TRUE(DownLoadTexture::LoadTexture(url));
    EXPECT_EQ(Shown(url, true), 8);
    EXPECT_EQ(requests, 0);

    for (size_t size : {0, 30}) {
        fs::resize_file(file, size);
        EXPECT_FALSE(DownLoadTexture::LoadTexture(url));
        EXPECT_FALSE(fs::exists(file));
        startAnew();
        EXPECT_EQ(Shown(url, true), 8);
        EXPECT_EQ(requests, 1);
    }

    fs::last_write_time(file, fs::file_time_type::clock::now() - std::chrono::hours(24 * 6));
    EXPECT_TRUE(DownLoadTexture::LoadTexture(url));
    SetTerm("99999999999999");
    EXPECT_TRUE(DownLoadTexture::LoadTexture(url));
    SetTerm("soon");
    EXPECT_TRUE(DownLoadTexture::LoadTexture(url));
    SetTerm("518400");  // six days
    EXPECT_FALSE(DownLoadTexture::LoadTexture(url));
    EXPECT_TRUE(Saved().empty());
}

TEST_F(DownLoadTextureTest, EveryUrlGetsItsOwnFileInTheDownloadFolder) {
    served["escaped"] = served["A.png"] = served["a.png"];
    for (std::string url : {"http://web/a.png/../../escaped", "http://web/A.png", "http://web/a.png"})
        EXPECT_EQ(Shown(url, true), 8) << url;
    EXPECT_EQ(Saved().size(), 3U);
    DownLoadTexture::RemoveDirectoryWhereTerm(device.path / "downloadTexture", std::chrono::seconds(0));
    EXPECT_TRUE(Saved().empty());
    DownLoadTexture::RemoveDirectoryWhereTerm(device.path / "none", std::chrono::seconds(0));
}
