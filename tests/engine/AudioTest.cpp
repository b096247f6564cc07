#include <gtest/gtest.h>
#include "engine/device/Audio.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include "base/time/Clock.h"
#include "engine/device/AudioClip.h"
#include "engine/files/Files.h"
#include "support/LogLines.h"
#include "support/Paths.h"
#include "support/RefusedThreads.h"
#include "support/TestFolder.h"

namespace {

std::string Number(uint64_t number, int size) {
    std::string bytes(size, '\0');
    for (int i = 0; i < size; ++i) bytes[i] = static_cast<char>(number >> (8 * i));
    return bytes;
}

// Returns a WAV file: mono, 16 bits, 8000 samples a second, and silent by default.
std::string Wav(double seconds, char loudness = 0) {
    std::string samples(static_cast<size_t>(seconds * 8000) * 2, loudness);
    auto format = Number(1, 2) + Number(1, 2) + Number(8000, 4) + Number(16000, 4) + Number(2, 2) + Number(16, 2);
    auto chunks = "WAVEfmt " + Number(16, 4) + format + "data" + Number(samples.size(), 4) + samples;
    return "RIFF" + Number(chunks.size(), 4) + chunks;
}

Shared<AudioClip> Clip(double seconds, char loudness = 0) {
    return AudioClip::Open(MakeShared<const std::string>(Wav(seconds, loudness)), "test.wav");
}

}  // namespace

// Each test runs with a device that plays nothing, with a missing device, and off screen.
class AudioTest : public testing::TestWithParam<const char*> {
protected:
    void SetUp() override {
        setenv("SDL_AUDIODRIVER", GetParam(), 1);
        Clock::Hold({});
        LogLines log;
        Audio::Start(IsOffscreen());
        EXPECT_EQ(log.lines.size(), HasDevice() || IsOffscreen() ? 0u : 1u);
    }
    void TearDown() override {
        Audio::Stop();
        Clock::Release();
    }
    static bool IsOffscreen() { return GetParam() == std::string("offscreen"); }
    static bool HasDevice() { return GetParam() == std::string("dummy"); }
    static void Pass(double seconds) { Clock::Advance(TimeSpan::FromSeconds(seconds)); }
};
INSTANTIATE_TEST_SUITE_P(Device, AudioTest, testing::Values("dummy", "broken", "offscreen"));

TEST_P(AudioTest, MusicPlaysForItsLengthOnTheGameClock) {
    auto clip = Clip(2.5);
    EXPECT_FLOAT_EQ(clip->Length(), 2.5f);
    EXPECT_FALSE(Audio::IsMusicPlaying());

    Audio::PlayMusic(clip, false);
    Pass(2);
    EXPECT_TRUE(Audio::IsMusicPlaying());
    Audio::PauseMusic();
    Pass(10);
    EXPECT_FALSE(Audio::IsMusicPlaying());
    Audio::ResumeMusic();
    EXPECT_TRUE(Audio::IsMusicPlaying());
    Pass(0.6);
    EXPECT_FALSE(Audio::IsMusicPlaying());

    Audio::PlayMusic(clip);
    clip = nullptr;
    Pass(100);
    EXPECT_TRUE(Audio::IsMusicPlaying());
    Audio::StopMusic();
    Audio::ResumeMusic();
    EXPECT_FALSE(Audio::IsMusicPlaying());
}

TEST_P(AudioTest, ManyEffectsCanPlayAndOutliveTheirHandles) {
    for (int i = 0; i < 100; ++i) Audio::PlayEffect(Clip(0.5), 0.3f);
    Audio::SetMasterVolume(0);
    Audio::SetMusicVolume(7);
    Audio::PlayEffect(nullptr);
    Audio::PlayMusic(nullptr);
    Audio::StopEffects();
}

TEST_P(AudioTest, IdenticalEffectsAtTheSameMomentPlayOnce) {
    auto clip = Clip(60);
    for (int playing : {1, 1, 2}) {
        if (playing == 2) Pass(0.1);
        Audio::PlayEffect(clip);
        EXPECT_TRUE(!HasDevice() || Mix_Playing(-1) == playing);
    }
}

TEST_P(AudioTest, AMalformedFileIsLoggedOnceAndSilent) {
    TestFolder folder;
    auto wav = Wav(1);
    folder.Write("Sound/Short.ogg", "OggS");
    folder.Write("Sound/Text.wav", std::string(500, 'a'));
    folder.Write("Sound/Header.wav", wav.substr(0, 30) + std::string(100, '\xff'));
    folder.Write("Sound/Good.wav", wav);
    // Complete enough to have a length, but nothing in it can be decoded.
    auto page = "OggS" + std::string(2, '\0') + Number(88200, 8) + std::string(14, '\0');
    folder.Write("Sound/Hollow.ogg", page + "\x01vorbis" + Number(0, 5) + Number(44100, 4) + std::string(100, '\0'));
    Files::AddRoot(folder.path);

    LogLines log;
    for (auto name : {"Short", "Text", "Header"}) {
        EXPECT_FALSE(AudioClip::Load(std::string("Sound/") + name)) << name;
        EXPECT_EQ(log.Count(name), 1);
    }
    EXPECT_FALSE(AudioClip::Load("Sound/None"));
    EXPECT_TRUE(AudioClip::Load("Sound/Good"));
    EXPECT_EQ(log.lines.size(), 3u) << "reporting a missing file is up to the caller";

    auto hollow = AudioClip::Load("Sound/Hollow");
    ASSERT_TRUE(hollow);
    EXPECT_FLOAT_EQ(hollow->Length(), 2);
    Audio::PlayEffect(hollow);
    Audio::PlayEffect(hollow);
    EXPECT_EQ(log.Count("Hollow"), HasDevice() ? 1 : 0);
    Audio::PlayMusic(hollow);
    EXPECT_TRUE(Audio::IsMusicPlaying());
    Files::RemoveRoots();
}

// The decoder rejects this file, but the mixer would play it anyway and divide by zero.
TEST_P(AudioTest, ASoundWithACorruptTableIsSilent) {
    std::string ogg = *Files::Load(SourcePath("content/Sound/SE/SE_Hit_Rufus.ogg"));
    ogg[1500] ^= 16;
    ogg.replace(80, 4, Number(0xc2f27654, 4));  // makes the page's checksum fit again
    LogLines log;
    Audio::PlayEffect(AudioClip::Open(MakeShared<const std::string>(ogg), "spoiled"));
    EXPECT_EQ(log.Count("spoiled cannot be played"), HasDevice() ? 1 : 0);
}

// With wrong loop marks, the mixer would read far beyond its buffer.
TEST_P(AudioTest, ASoundWithLoopMarksIsRefused) {
    std::string ogg = *Files::Load(SourcePath("content/Sound/SE/SE_Hit_Rufus.ogg"));
    // A shorter name of the encoder makes room for the mark.
    const auto comments = Number(39, 4) + std::string(39, 'a') + Number(1, 4) + Number(9, 4) + "LOOPEND=1";
    ogg.replace(106, comments.size(), comments);
    ogg.replace(80, 4, Number(0x2f7aa34b, 4));  // makes the page's checksum fit again
    LogLines log;
    EXPECT_FALSE(AudioClip::Open(MakeShared<const std::string>(ogg), "loop"));
    EXPECT_EQ(log.Count("loop cannot be played: remove its loop marks"), 1);
}

// With these headers, the mixer would use up the memory, or read and write out of bounds.
TEST_P(AudioTest, FalseHeadersDoNoHarm) {
    auto open = [](std::string file) { return AudioClip::Open(MakeShared<const std::string>(file), "liar"); };
    const std::string wav = Wav(3);
    LogLines log;
    EXPECT_FALSE(open(std::string(wav).replace(24, 4, Number(1, 4)))) << "one sample a second";

    const auto loops = "smpl" + Number(36, 4) + std::string(28, '\0') + Number(INT_MAX, 4) + Number(0, 4);
    const auto secondFormat = wav.substr(12, 12) + Number(1, 4) + wav.substr(28, 8);
    for (auto& chunk : {loops, secondFormat}) {
        auto clip = open(std::string(wav).insert(36, chunk));
        ASSERT_TRUE(clip);
        EXPECT_FLOAT_EQ(clip->Length(), 3);
        Audio::PlayMusic(clip);
        Audio::PlayEffect(clip);
    }

    // One-byte packets, each of which may decode to 4096 samples.
    const auto page = "OggS" + std::string(2, '\0') + Number(44100, 8) + std::string(12, '\0');
    auto ogg = page + Number(1, 1) + Number(30, 1) + "\x01vorbis" + Number(0, 5) + Number(44100, 4) +
               std::string(12, '\0') + "\xd8\x01";
    for (int i = 0; i < 16; ++i) ogg += page + "\xff" + std::string(2 * 255, '\x01');
    log.lines.clear();
    Audio::PlayEffect(open(ogg));
    EXPECT_EQ(log.Count("too long for an effect"), HasDevice() ? 1 : 0);
}

// A pipe replaces the audio device. It blocks until something reads from it, and again once it is full.
TEST(AudioDevice, AHangingDeviceDoesNotBlockTheGame) {
    TestFolder folder;
    const std::string pipe = folder.path / "device";
    ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", pipe.c_str(), 1);
    LogLines log;
    Audio::Start();
    ASSERT_EQ(log.Count("does not respond"), 1);

    const int end = open(pipe.c_str(), O_RDONLY);
    std::string played(4096, '\0');
    auto isSilent = [&] { return played.find_first_not_of('\0') == played.npos; };
    for (int i = 0; i < 200 && isSilent(); ++i) {
        Audio::PlayMusic(Clip(1, 'x'));
        ASSERT_GT(read(end, played.data(), played.size()), 0);
    }
    EXPECT_FALSE(isSilent()) << "a device that responds late plays from the next music on";

    usleep(500'000);  // until the pipe is full
    Audio::Stop();
    while (read(end, played.data(), played.size()) > 0) continue;
    while (SDL_WasInit(SDL_INIT_AUDIO)) SDL_Delay(1);
    close(end);
}

TEST(AudioDevice, TheGameRunsSilentlyWhenTheSystemRefusesThreads) {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    LogLines log;
    const RefusedThreads refused;
    Audio::Start();
    EXPECT_EQ(log.Count("There will be no sound"), 1);
    Audio::Stop();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);  // or the next test would get this device
}
