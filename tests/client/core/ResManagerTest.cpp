#include "client/core/ResManager.h"

#include "engine/animation/Clip.h"
#include "engine/device/Device.h"
#include "engine/drawing/Picture.h"
#include "engine/drawing/Pictures.h"
#include "engine/objects/Template.h"
#include "engine/text/Font.h"
#include "engine/widgets/UISprite.h"
#include "support/client/PackFixture.h"
#include "tables/Tables.h"
#include "tables/shop/DesignItem.h"

namespace {

constexpr const char* svg = R"(<svg width="4" height="4"/>)";

std::string NameOf(const std::shared_ptr<const Template>& found, SceneObject& scene) {
    return found ? found->Make(scene).Name() : "";
}

std::vector<std::string> Names(std::string_view path) {
    std::vector<std::string> names;
    for (auto& text : ResManager::GetTexts(path)) names.push_back(text.name);
    return names;
}

}  // namespace

class ResManagerTest : public PackFixture {};

TEST_F(ResManagerTest, LooksInThePackFirstThenInTwoBuiltInFolders) {
    builtIn.Write("Common/Window/Quit.xml", "<object name='plain'/>");
    builtIn.Write("Common/Window/Wait.xml", "<object name='plain'/>");
    builtIn.Write("ExcludeResource/Common/Window/Wait.xml", "<object name='first'/>");
    builtIn.Write("Config.xml", "<Root/>");
    Announce("common.zip", {{"Common/Elsewhere/Quit.xml", "<object name='packed'/>"},
                            {"Common/Window/Bar.xml", "<object name='right'/>"},
                            {"Common/A/Bar.xml", "<object name='wrong'/>"}});
    auto name = [&](const char* path, const char* file) { return NameOf(ResManager::GetObject(path, file), scene); };

    EXPECT_EQ(name("Common/Window/", "Quit"), "plain");
    EXPECT_EQ(name("Common/Window/", "Wait"), "first");
    EXPECT_EQ(name("Common/Window/", "Bar"), "");
    Preload();
    EXPECT_EQ(name("Common/Window/", "Quit"), "plain") << "results are cached until everything is cleared";
    EXPECT_EQ(name("Common/Window/", "Bar"), "right");
    EXPECT_EQ(name("COMMON/", "Quit"), "packed") << "by its name alone";
    EXPECT_TRUE(ResManager::GetText("", "Config"));

    ResManager::ClearAssetBundle("Common/Window/");
    EXPECT_EQ(name("Common/Window/", "Bar"), "");
}

TEST_F(ResManagerTest, TheLanguagesFontIsUsedExceptForLatinLettersAndDigits) {
    builtIn.Write("Common/Xml/font.xml", "<Root><a language='Japanese' prefabName='JapaneseFont'/></Root>");
    RegisterTables();
    TableManager::SetSource(ResManager::GetTexts);
    TableManager::LoadCommonData();
    auto fontIn = [](SupportLanguage::Language language, char32_t letter) {
        static SupportLanguage::Language spoken;
        spoken = language;
        TableManager::SetLanguages([] { return spoken; }, [] { return spoken; });
        ResManager::GetObject("Common/", "Window");
        return &Font::For(letter, true);
    };
    using enum SupportLanguage::Language;

    EXPECT_EQ(fontIn(Japanese, U'…'), fontIn(Japanese, U'夜'));
    for (char32_t letter : {U'7', U'a', U'é'}) EXPECT_EQ(fontIn(Japanese, letter), fontIn(English, letter));
    EXPECT_EQ(fontIn(English, U'…'), fontIn(English, U'a')) << "a language without a row";
    TableManager::ClearData();
}

// A few kilobytes in a pack can expand to gigabytes of tables.
TEST_F(ResManagerTest, RefusesFoldersWithTooMuchTableData) {
    const std::string table = "<Root/>" + std::string(20 << 20, ' ');
    builtIn.Write("Common/Xml/lamp.xml", table);
    EXPECT_EQ(Names("Common/Xml/").size(), 1u);
    builtIn.Write("Common/Xml/oil.xml", table);
    EXPECT_THROW(Names("Common/Xml/"), std::runtime_error);
}

TEST_F(ResManagerTest, ReturnsOnlyTheRequestedKindOfResource) {
    builtIn.Write("Common/Table.xml", "<?xml version='1.0'?><!-- <object> -->\n<Root><Row/></Root>");
    builtIn.Write("Common/Window.xml", "<object><sprite name='Root'/></object>");
    builtIn.Write("Common/Open.clip.xml", "<clip/>");
    builtIn.Write("Common/Star.svg", svg);

    EXPECT_TRUE(ResManager::GetText("Common/", "Table"));
    EXPECT_FALSE(ResManager::GetObject("Common/", "Table"));
    EXPECT_TRUE(ResManager::GetObject("Common/", "Window"));
    EXPECT_FALSE(ResManager::GetText("Common/", "Window"));
    EXPECT_TRUE(ResManager::GetAnimationClip("Common/", "Open"));
    EXPECT_FALSE(ResManager::GetAnimationClip("Common/", "Star"));
    EXPECT_TRUE(ResManager::GetTexture2D("Common/", "Star"));
    EXPECT_FALSE(ResManager::GetAudioClip("Common/", "Star"));
    EXPECT_FALSE(ResManager::GetSkeletonDataAsset("Common/", "Star"));
    EXPECT_FALSE(ResManager::GetDownloadTexture("http://host/Star.png"));
    EXPECT_TRUE(log.lines.empty()) << log.lines[0];

    EXPECT_EQ(ResManager::GetObject_Inst("Common/", "Missing", scene).Name(), "Missing");
    EXPECT_EQ(log.Count("Common/Missing"), 1);
}

TEST_F(ResManagerTest, ListsTheTextsOfAFolderOrOfItsWholePack) {
    builtIn.Write("Common/Xml/language.xml", "<Root/>");
    builtIn.Write("Common/Xml/Window.xml", "<object/>");
    builtIn.Write("Common/Other/font.xml", "<Root/>");
    Announce("common.zip", {{"Common/Xml/language.xml", "<Root a='1'/>"},
                            {"Common/Other/gameConfig.xml", "<Root/>"},
                            {"Common/Xml/Window.xml", "<object/>"}});
    using List = std::vector<std::string>;
    EXPECT_EQ(Names("Common/Xml/"), List{"language"});
    EXPECT_EQ(Names("XmlConvert/"), List{});
    Preload();
    EXPECT_EQ(Names("Common/Xml/"), (List{"gameConfig", "language"}));
    EXPECT_EQ(ResManager::GetTexts("Common/Xml/")[1].xml, "<Root a='1'/>");
}

TEST_F(ResManagerTest, ShowsArtOnSprites) {
    builtIn.Write("Common/Icon/star.svg", svg);
    auto& sprite = scene.Create("Icon").Add<UISprite>();
    ResManager::SetAtlas(sprite, {"Common/", "Icon", "star"});
    EXPECT_EQ(sprite.Shown(), Pictures::Find("Common/Icon/star").get());

    DesignItemData item;
    item._sprite = {"Common/", "Icon", "star"};
    ResManager::SetAtlas(sprite, item);
    EXPECT_EQ(sprite.SpriteName(), "star");
    item._roundSprite = {"Common/", "Round", "star_round"};
    ResManager::SetAtlas(sprite, item);
    EXPECT_EQ(sprite.Atlas() + "/" + sprite.SpriteName(), "Common/Round/star_round");

    ResManager::SetTexture2D(sprite, {"Common/Icon/", "missing"});
    EXPECT_FALSE(sprite.Shown());
    ResManager::SetTexture2D(sprite, {"Common/Icon/", "star"});
    EXPECT_TRUE(sprite.Shown());
}

TEST_F(ResManagerTest, FreesUnusedAssetsAfterTenQuietSeconds) {
    builtIn.Write("Common/star.svg", svg);
    Device::Start({.dataFolder = cacheFolder.path, .isEditor = true, .isOffscreen = true});
    std::weak_ptr<const Picture> picture = Pictures::Find("Common/star");
    for (int i = 0; i < 3; ++i) {
        ResManager::UnloadUnusedAssets();
        Frame(90, 0.1f);
    }
    EXPECT_FALSE(picture.expired()) << "each request restarts the wait";
    ResManager::Instance().CancelUnloadUnusedAssets();
    Frame(20, 0.1f);
    EXPECT_FALSE(picture.expired());
    ResManager::UnloadUnusedAssets();
    Frame(102, 0.1f);
    EXPECT_TRUE(picture.expired());

    picture = Pictures::Find("Common/star");
    bool isCleared = false;
    ResManager::ClearResource({&container, [&] { isCleared = true; }});
    EXPECT_FALSE(isCleared);
    Frame(2);
    EXPECT_TRUE(isCleared && picture.expired());
    Device::Start({.dataFolder = cacheFolder.path, .isOffscreen = true});
}
