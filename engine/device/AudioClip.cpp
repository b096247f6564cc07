#include "engine/device/AudioClip.h"

#include <fmt/format.h>

#include <SDL_mixer.h>
#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

#include <cstdio>
#include <cstring>

#include "base/Log.h"
#include "engine/files/Files.h"

namespace {

constexpr std::string_view endings[] = {".ogg", ".wav"};
constexpr double maxEffectSeconds = 300;  // an effect is decoded into memory as a whole

template <typename T>
T ReadNumber(std::string_view bytes, size_t offset) {
    T number = 0;
    if (offset + sizeof number <= bytes.size()) std::memcpy(&number, bytes.data() + offset, sizeof number);
    return number;
}

// Returns whether a sample rate is plausible. The mixer resamples to the device's rate: from one sample per second, the
// result would take gigabytes, and the mixer's size calculations would go wrong.
bool IsRate(double samplesPerSecond) {
    return samplesPerSecond >= 4000 && samplesPerSecond <= 400'000;
}

constexpr std::string_view oggPage = "OggS", vorbis = "\x01vorbis";
constexpr size_t firstPacket = 28, oggRate = firstPacket + 12, blockSizes = firstPacket + 28;

// Returns the length in seconds, or 0 if this isn't a single Ogg Vorbis stream. The first page states the samples per
// second, the last one the total number of samples.
double OggLength(std::string_view bytes) {
    if (!bytes.starts_with(oggPage) || bytes.find(vorbis) != firstPacket) return 0;
    if (bytes.rfind(vorbis) != firstPacket) return 0;  // a second stream follows, with its own header
    auto perSecond = ReadNumber<uint32_t>(bytes, oggRate);
    auto passed = ReadNumber<int64_t>(bytes, bytes.rfind(oggPage) + 6);
    return IsRate(perSecond) ? static_cast<double>(passed) / perSecond : 0;
}

// Returns the longest time that an Ogg file can play, in seconds, calculated from the number of its packets. The length
// stated in the last page can't be trusted: even a packet of one byte may decode to thousands of samples.
double MaxOggLength(std::string_view bytes) {
    if (!bytes.starts_with(oggPage)) return 0;
    double packets = 0;
    for (auto page = bytes.find(oggPage); page != bytes.npos; page = bytes.find(oggPage, page + 1)) {
        auto lengths = bytes.substr(std::min(page + 27, bytes.size()), ReadNumber<uint8_t>(bytes, page + 26));
        packets += std::ranges::count_if(lengths, [](unsigned char length) { return length < 255; });
    }
    const int maxBlockSize = 1 << (ReadNumber<uint8_t>(bytes, blockSizes) >> 4);
    return packets * maxBlockSize / 2 / ReadNumber<uint32_t>(bytes, oggRate);
}

// Opens an Ogg file with the decoder and returns what `test` says, or false if it can't be opened.
bool TestOgg(const std::string& bytes, bool (*test)(OggVorbis_File& sound)) {
    OggVorbis_File sound;
    FILE* file = fmemopen(const_cast<char*>(bytes.data()), bytes.size(), "rb");
    if (!file) return false;
    if (ov_open(file, &sound, nullptr, 0) != 0) return fclose(file), false;
    const bool result = test(sound);
    ov_clear(&sound);
    return result;
}

// Returns whether the decoder can start with an Ogg file. If it can't, the mixer continues and divides by zero.
bool CanBeDecoded(const std::string& bytes) {
    return TestOgg(bytes, [](OggVorbis_File& sound) { return ov_pcm_seek(&sound, 0) == 0; });
}

// Returns whether an Ogg file has loop marks. With wrong ones, the mixer reads far beyond its buffer.
bool HasLoopMarks(const std::string& bytes) {
    return TestOgg(bytes, [](OggVorbis_File& sound) {
        const vorbis_comment* tags = ov_comment(&sound, -1);
        return tags && std::any_of(tags->user_comments, tags->user_comments + tags->comments,
                                   [](const char* tag) { return SDL_strncasecmp(tag, "LOOP", 4) == 0; });
    });
}

std::string Number(uint32_t number, size_t size) {
    return {reinterpret_cast<const char*>(&number), size};
}

// Returns the samples of a WAV file behind a minimal header, because the mixer trusts everything else that such a file
// may contain. Returns null for any other file. Sets `length` in seconds.
Bytes PlainWav(std::string_view bytes, double& length) {
    SDL_AudioSpec format;
    Uint8* samples = nullptr;
    Uint32 size = 0;
    if (!SDL_LoadWAV_RW(SDL_RWFromConstMem(bytes.data(), bytes.size()), 1, &format, &samples, &size)) return nullptr;
    const std::unique_ptr<Uint8, decltype(&SDL_FreeWAV)> owner(samples, SDL_FreeWAV);
    if (!IsRate(format.freq)) return nullptr;

    const uint32_t bits = SDL_AUDIO_BITSIZE(format.format), frameSize = format.channels * bits / 8;
    length = static_cast<double>(size) / frameSize / format.freq;
    std::string plain = "RIFF" + Number(36 + size, 4) + "WAVEfmt " + Number(16, 4);
    plain += Number(SDL_AUDIO_ISFLOAT(format.format) ? 3 : 1, 2) + Number(format.channels, 2);
    plain += Number(format.freq, 4) + Number(frameSize * format.freq, 4) + Number(frameSize, 2) + Number(bits, 2);
    plain += "data" + Number(size, 4);
    plain.append(reinterpret_cast<const char*>(samples), size);
    return MakeShared<const std::string>(std::move(plain));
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
    double length = OggLength(*file);
    if (length > 0 && HasLoopMarks(*file)) {
        Log::Error(fmt::format("{} cannot be played: remove its loop marks (LOOPSTART and others)", name));
        return nullptr;
    }
    if (!(length > 0)) file = PlainWav(*file, length);
    if (!file || !(length > 0)) {
        Log::Error(fmt::format("{} is not a playable sound", name));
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
    if (std::max<double>(_length, MaxOggLength(*_file)) > maxEffectSeconds) {
        Log::Error(fmt::format("{} is too long for an effect", _name));
        return nullptr;
    }
    if (_file->starts_with(oggPage) && !CanBeDecoded(*_file)) {
        Log::Error(fmt::format("{} cannot be played: it is damaged", _name));
        return nullptr;
    }
    _samples.reset(Mix_LoadWAV_RW(SDL_RWFromConstMem(_file->data(), _file->size()), 1), [](Mix_Chunk* samples) {
        if (samples) Mix_FreeChunk(samples);
    });
    if (!_samples) Log::Error(fmt::format("{} cannot be played: {}", _name, Mix_GetError()));
    return _samples.get();
}
