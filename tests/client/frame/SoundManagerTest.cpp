#include "client/frame/effects/SoundManager.h"

#include <fstream>

#include "engine/controls/UIButton.h"
#include "engine/controls/UIPlaySound.h"
#include "engine/device/Audio.h"
#include "engine/device/AudioClip.h"
#include "engine/input/BoxCollider.h"
#include "engine/objects/Template.h"
#include "engine/objects/Time.h"
#include "support/Finger.h"
#include "support/Paths.h"
#include "support/client/FrameFixture.h"
#include "support/client/PackFixture.h"

namespace {

class SoundManagerTest : public FrameFixture {
protected:
    SoundManagerTest() {
        Audio::Start(true);
        Sounds().LoadSound();
        Sounds().PlayBGM(Sound::BGM___World_BGM);
    }
    ~SoundManagerTest() override { Audio::Stop(); }

    static SoundManager& Sounds() { return SoundManager::Instance(); }
    // Copies a short sound of the game to this path.
    void Lay(const std::string& path) const {
        std::filesystem::create_directories((content.path / path).parent_path());
        std::filesystem::copy(SourcePath("content/Sound/SE/SE_Hit.ogg"), content.path / (path + ".ogg"));
    }
};

TEST_F(SoundManagerTest, FindsEveryNamedSound) {
    for (auto& [name, value] : EnumNames<Sound>().Entries())
        EXPECT_EQ(bool(Sounds().GetSound(Sound(value))), name.find("___") != name.npos) << name;
    EXPECT_TRUE(log.lines.empty());
}

TEST_F(SoundManagerTest, TheFolderOfASoundDecidesWhetherItLowersOrPausesTheMusic) {
    Lay("Sound/SE_BGHold/Fanfare");
    Lay("Sound/SE_BGOff/Silence");
    for (float volume : {1.0f, 0.05f}) {
        Sounds().SetBGMVolume(volume);
        Sounds().PlaySE("Fanfare");
        EXPECT_FLOAT_EQ(Audio::MusicVolume(), std::min(volume, 0.1f));
        Frame(60);
        EXPECT_EQ(Audio::MusicVolume(), volume);
    }
    for (auto& play : {+[] { Sounds().PlaySE("Silence"); }, +[] { Sounds().PlaySE(Sound::SE_BGOff___Battle_Win); }}) {
        play();
        Frame(60);
        EXPECT_FALSE(Audio::IsMusicPlaying());
        Sounds().ResumeSound();
        EXPECT_TRUE(Audio::IsMusicPlaying());
    }
    Sounds().Paused();
    EXPECT_FALSE(Audio::IsMusicPlaying());
    Sounds().Resumed();
    EXPECT_TRUE(Audio::IsMusicPlaying());

    // Music that was stopped doesn't come back.
    Sounds().PlaySE("Fanfare");
    Sounds().StopSound();
    Frame(60);
    EXPECT_FALSE(Audio::IsMusicPlaying());
    Sounds().PlayBGM(Sound::BGM___World_BGM);
    EXPECT_TRUE(Audio::IsMusicPlaying());
}

TEST_F(SoundManagerTest, ABattleSoundPlaysOnlyOnceAtATimeAtAnySpeed) {
    Lay("Sound/SE/Knock");  // 0.4 s long
    auto isHeard = [] {
        Sounds().PlayBattleSE("Sound/SE/", "Knock");
        return Audio::TakePlayed("Sound/SE/Knock.ogg");
    };
    for (float speed : {1.0f, 1.5f}) {
        Time::SetScale(speed);
        EXPECT_TRUE(isHeard());
        Frame(21);
        EXPECT_FALSE(isHeard());
        Frame(9);
    }
    Time::SetScale(1);
}

TEST_F(SoundManagerTest, EveryButtonClicksAtTheEffectVolume) {
    auto& window = scene.Create("Window");
    auto& button = window.Create("Buy").Add<UIButton>();
    window.SetActive(false);
    Sounds().SetSEVolume(0.5f);
    Sounds().UpdateButtonSound(window);
    ASSERT_TRUE(button.Object().Get<UIPlaySound>());
    EXPECT_TRUE(button.Object().Get<UIPlaySound>()->clip);
    EXPECT_EQ(button.Object().Get<UIPlaySound>()->volume, 0.5f);
}

// Tabs hide the pressed button, requests disable it, and message boxes are destroyed together with it.
TEST_F(SoundManagerTest, AClickIsHeardWhateverHappensToItsButton) {
    const std::pair<const char*, void (*)(UIButton&)> deeds[] = {
        {"nothing", [](UIButton&) {}},
        {"hides it", [](UIButton& button) { button.Object().SetActive(false); }},
        {"switches it off", [](UIButton& button) { button.SetEnabled(false); }},
        {"destroys it", [](UIButton& button) { button.Object().Parent()->Destroy(); }},
    };
    for (auto& [name, deed] : deeds) {
        Ref<SceneObject> box = scene.Create("Box");
        auto& button = box->Create("Yes").Add<UIButton>();
        button.Object().Add<BoxCollider>().SetSize({200, 200});
        button.onClick = {{&button, deed}};
        Sounds().UpdateButtonSound(*box);
        Finger().Tap({});
        EXPECT_TRUE(Audio::TakePlayed("Common/UI_Button.ogg")) << name;
        if (box) box->Destroy();
    }
}

TEST_F(SoundManagerTest, SoundOnShowPlaysEachTimeTheObjectAppears) {
    Lay("Sound/SE/Knock");
    std::ofstream(content.path / "Door.xml")
        << R"(<object active="false"><SoundOnShow sound="Knock" after="0.5"/></object>)";
    auto isHeard = [] { return Audio::TakePlayed("Sound/SE/Knock.ogg"); };
    auto& door = Templates::Get("Door")->Make(scene);
    Frame(60);
    EXPECT_FALSE(isHeard());
    for (int i = 0; i < 2; ++i) {
        door.SetActive(true);
        Frame(5);
        EXPECT_FALSE(isHeard());
        Frame(60);
        EXPECT_TRUE(isHeard());
        door.SetActive(false);
    }
    // Hidden before the sound could start.
    door.SetActive(true);
    Frame(5);
    door.SetActive(false);
    Frame(60);
    EXPECT_FALSE(isHeard());
}

class PackedSoundTest : public PackFixture {};

TEST_F(PackedSoundTest, FollowsTheRulesOfItsFolder) {
    const std::string sound = *Files::Load(SourcePath("content/Sound/SE/SE_Hit.ogg"));
    Announce("sound.zip", {{"Sound/SE/Knock.ogg", sound}, {"Sound/SE_BGHold/Fanfare.ogg", sound}});
    Preload();
    Audio::Start(true);
    SoundManager::Instance().PlaySE("Knock");
    EXPECT_EQ(Audio::MusicVolume(), 1);
    SoundManager::Instance().PlaySE("Fanfare");
    EXPECT_FLOAT_EQ(Audio::MusicVolume(), 0.1f);
    Audio::Stop();
}

}  // namespace
