#include "engine/device/Audio.h"

#include <fmt/format.h>

#include <SDL.h>
#include <SDL_mixer.h>

#include <chrono>
#include <future>
#include <set>
#include <thread>

#include "base/Log.h"
#include "base/time/Clock.h"
#include "engine/device/AudioClip.h"

namespace {

constexpr int channelCount = 32;
// The rate of our sound files, whatever the device prefers: when the mixer has to resample music, it drops the last 10
// ms of every loop.
constexpr int sampleRate = 44100;
// The mixer adds up all sounds and clips the result. These factors leave enough headroom for a battle.
constexpr float musicShare = 0.5f, effectShare = 0.45f;
// If the same effect starts again within this many milliseconds, it's played only once. Overlapping copies would sound
// louder and hollow, and when a whole army falls, they would leave no channel for other effects.
constexpr uint32_t minRepeatInterval = 50;
// How long the game waits for a device that hangs.
constexpr std::chrono::seconds noWait{0}, waitAtStart{3}, waitAtEnd{2};

struct Music {
    Shared<AudioClip> clip;
    bool isLooping = false;
    bool isPaused = false;
    uint32_t played = 0;  // in milliseconds, up to the last pause
    uint32_t goingSince = 0;

    uint32_t Played() const { return isPaused ? played : played + Now() - goingSince; }
    // The tick count wraps around, so only unsigned differences of it are meaningful.
    static uint32_t Now() { return static_cast<uint32_t>(Clock::TickCount()); }
};

struct Effect {
    Shared<AudioClip> clip;  // keeps the samples alive while they play
    uint32_t begun = 0;
};

struct State {
    std::future<void> opening;  // valid while the device is being opened
    bool hasDevice = false;
    float musicVolume = 1, masterVolume = 1;
    Music music;
    std::unique_ptr<Mix_Music, decltype(&Mix_FreeMusic)> stream{nullptr, Mix_FreeMusic};
    std::array<Effect, channelCount> effects;
    std::set<std::string> heard;
};
State state;

int DeviceVolume(float volume) {
    return static_cast<int>(std::lround(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME));
}

void ApplyMusicVolume() {
    if (state.hasDevice) Mix_VolumeMusic(DeviceVolume(musicShare * state.musicVolume * state.masterVolume));
}

void OpenDevice() {
    if (Mix_OpenAudioDevice(sampleRate, MIX_DEFAULT_FORMAT, 2, 1024, nullptr, 0) < 0)
        throw std::runtime_error(Mix_GetError());
    Mix_AllocateChannels(channelCount);
}

void CloseDevice() {
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);  // the mixer starts this subsystem, but never quits it
}

// Runs `call` on a detached thread, because it waits for the sound device, forever if the device hangs. std::async
// wouldn't help: the destructor of its future waits for the call, too.
std::future<void> RunDetached(void (*call)()) try {
    std::packaged_task<void()> task([call] {
        const std::shared_ptr<void> cleanup(nullptr, [](void*) { SDL_TLSCleanup(); });
        call();
    });
    auto done = task.get_future();
    std::thread(std::move(task)).detach();
    return done;
} catch (const std::system_error&) {
    return std::async(std::launch::deferred, call);  // no more threads available, so get() runs the call
}

bool IsOver(const std::future<void>& call, std::chrono::seconds wait) {
    return call.wait_for(wait) != std::future_status::timeout;
}

void TakeDevice(std::chrono::seconds wait) {
    if (!state.opening.valid() || !IsOver(state.opening, wait)) return;
    try {
        state.opening.get();
        state.hasDevice = true;
        Audio::SetMasterVolume(state.masterVolume);
    } catch (const std::exception& error) {
        Log::Warning(fmt::format("There will be no sound: {}", error.what()));
    }
}

void StartStream() {
    auto& file = *state.music.clip->File();
    state.stream.reset(Mix_LoadMUS_RW(SDL_RWFromConstMem(file.data(), file.size()), 1));
    if (state.stream && Mix_PlayMusic(state.stream.get(), state.music.isLooping ? -1 : 1) == 0) return;
    Log::Error(fmt::format("{} cannot be played: {}", state.music.clip->Name(), Mix_GetError()));
}

}  // namespace

void Audio::Start(bool isSilent) {
    Stop();
    if (isSilent) return;
    state.opening = RunDetached(OpenDevice);
    TakeDevice(waitAtStart);
    if (state.opening.valid()) Log::Warning("There is no sound yet: the sound device does not respond");
}

void Audio::Stop() {
    TakeDevice(noWait);
    StopMusic();
    StopEffects();
    if (state.hasDevice)
        if (auto closing = RunDetached(CloseDevice); IsOver(closing, waitAtEnd)) closing.get();
    state = State();
}

void Audio::PlayMusic(Shared<AudioClip> clip, bool isLooping) {
    StopMusic();
    if (!clip) return;
    TakeDevice(noWait);  // in case the device has opened in the meantime
    state.music = {.clip = std::move(clip), .isLooping = isLooping, .goingSince = Music::Now()};
    if (state.hasDevice) StartStream();
    ApplyMusicVolume();
}

void Audio::PauseMusic() {
    auto& music = state.music;
    if (!music.clip || music.isPaused) return;
    music.played = music.Played();
    music.isPaused = true;
    if (state.hasDevice) Mix_PauseMusic();
}

void Audio::ResumeMusic() {
    auto& music = state.music;
    if (!music.isPaused) return;
    music.isPaused = false;
    music.goingSince = Music::Now();
    if (state.hasDevice) Mix_ResumeMusic();
}

void Audio::StopMusic() {
    state.stream.reset();
    state.music = Music();
}

bool Audio::IsMusicPlaying() {
    auto& music = state.music;
    if (!music.clip || music.isPaused) return false;
    return music.isLooping || music.Played() < music.clip->Length() * 1000;
}

std::string Audio::PlayingMusic() {
    return IsMusicPlaying() ? state.music.clip->Name() : "";
}

float Audio::MusicVolume() {
    return state.musicVolume;
}

void Audio::SetMusicVolume(float volume) {
    state.musicVolume = volume;
    ApplyMusicVolume();
}

void Audio::PlayEffect(const Shared<AudioClip>& clip, float volume) {
    if (clip && volume > 0) state.heard.insert(clip->Name());
    const uint32_t now = Music::Now();
    for (auto& other : state.effects)
        if (clip && other.clip == clip && now - other.begun < minRepeatInterval) return;
    auto samples = clip && state.hasDevice ? clip->Samples() : nullptr;
    int channel = samples ? Mix_GroupAvailable(-1) : -1;
    if (channel < 0) return;
    // Set the volume first, because the device may ask for samples at any moment.
    Mix_Volume(channel, DeviceVolume(effectShare * volume));
    Mix_PlayChannel(channel, samples, 0);
    state.effects[channel] = {clip, now};
}

void Audio::StopEffects() {
    if (state.hasDevice) Mix_HaltChannel(-1);
    state.effects = {};
}

bool Audio::TakePlayed(const std::string& name) {
    return state.heard.erase(name) > 0;
}

void Audio::SetMasterVolume(float volume) {
    state.masterVolume = volume;
    if (state.hasDevice) Mix_MasterVolume(DeviceVolume(volume));
    ApplyMusicVolume();
}
