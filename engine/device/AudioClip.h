#pragma once

#include <string>
#include <string_view>

#include "engine/files/Bytes.h"

struct Mix_Chunk;

// A sound of the content, music or effect.
class AudioClip {
public:
    // By path without ending: "Sound/BGM/Title_BGM". Nothing when it is missing.
    static Shared<AudioClip> Load(std::string_view path);
    // From an Ogg Vorbis or WAV file. Nothing, and a line in the log with the name, when it is neither.
    static Shared<AudioClip> Open(Bytes file, std::string_view name);

    const std::string& Name() const { return _name; }
    float Length() const { return _length; }  // in seconds

    // For Audio: the file, and its samples in the form of the sound device, or none if they cannot be read.
    const Bytes& File() const { return _file; }
    Mix_Chunk* Samples();

private:
    std::string _name;
    Bytes _file;
    float _length = 0;
    std::shared_ptr<Mix_Chunk> _samples;
    bool _isDecoded = false;
};
