#include "engine/device/AudioClip.h"

#include <fmt/format.h>

#include <SDL_mixer.h>

#include <cstring>

#include "base/Log.h"
#include "engine/files/Files.h"

namespace {

constexpr std::string_view endings[] = {".ogg", ".wav"};

template <typename T>
T ReadNumber(std::string_view bytes, size_t offset) {
    T number = 0;
    if (offset + sizeof number <= bytes.size()) std::memcpy(&number, bytes.data() + offset, sizeof number);
    return number;
}

// The first page states the samples in a second, the last one how many have passed.
double OggLength(std::string_view bytes) {
    constexpr size_t firstPacket = 28, rate = firstPacket + 12, samples = 6;
    if (!bytes.starts_with("OggS") || bytes.substr(firstPacket, 7) != "\x01vorbis") return 0;
    auto perSecond = ReadNumber<uint32_t>(bytes, rate);
    auto passed = ReadNumber<int64_t>(bytes, bytes.rfind("OggS") + samples);
    return perSecond > 0 ? static_cast<double>(passed) / perSecond : 0;
}

double WavLength(std::string_view bytes) {
    SDL_AudioSpec format;
    Uint8* samples = nullptr;
    Uint32 size = 0;
    if (!SDL_LoadWAV_RW(SDL_RWFromConstMem(bytes.data(), bytes.size()), 1, &format, &samples, &size)) return 0;
    SDL_FreeWAV(samples);
    double perSecond = static_cast<double>(format.freq) * format.channels * SDL_AUDIO_BITSIZE(format.format) / 8;
    return perSecond > 0 ? size / perSecond : 0;
}

}  // namespace

Shared<AudioClip> AudioClip::Load(std::string_view path) {
    for (auto ending : endings) {
        auto name = fmt::format("{}{}", path, ending);
        if (auto file = Files::Read(name)) return Open(file, name);
    }
    return nullptr;
}

Shared<AudioClip> AudioClip::Open(Bytes file, std::string_view name) {
    auto length = file->size() > 64 ? std::max(OggLength(*file), WavLength(*file)) : 0;
    if (!(length > 0)) {
        Log::Error(fmt::format("{} is no sound that can be played", name));
        return nullptr;
    }
    auto clip = MakeShared<AudioClip>();
    clip->_name = name;
    clip->_file = std::move(file);
    clip->_length = static_cast<float>(length);
    return clip;
}

Mix_Chunk* AudioClip::Samples() {
    if (std::exchange(_isDecoded, true)) return _samples.get();
    _samples.reset(Mix_LoadWAV_RW(SDL_RWFromConstMem(_file->data(), _file->size()), 1), [](Mix_Chunk* samples) {
        if (samples) Mix_FreeChunk(samples);
    });
    if (!_samples) Log::Error(fmt::format("{} cannot be played: {}", _name, Mix_GetError()));
    return _samples.get();
}
