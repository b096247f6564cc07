#pragma once

#include <string>
#include <string_view>

#include "engine/files/Bytes.h"

struct Mix_Chunk;

// A sound from the game's content: music or an effect.
class AudioClip {
public:
    // Loads a clip by its path without the extension: "Sound/BGM/Title_BGM". Returns null if the file is missing or
    // Open refuses it.
    static Shared<AudioClip> Load(std::string_view path);
    // Takes the bytes of an Ogg Vorbis or WAV file. If they are neither or have loop marks, logs `name` and returns
    // null.
    static Shared<AudioClip> Open(Bytes file, std::string_view name);

    const std::string& Name() const { return _name; }
    float Length() const { return _length; }  // in seconds

    // For Audio. File returns the Ogg file, or a WAV file with only the samples of the original. Samples returns the
    // samples in the device's format, or null if they can't be decoded or are too long for an effect.
    const Bytes& File() const { return _file; }
    Mix_Chunk* Samples();

private:
    std::string _name;
    Bytes _file;
    float _length = 0;
    std::shared_ptr<Mix_Chunk> _samples;
    bool _isDecoded = false;
};
