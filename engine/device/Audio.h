#pragma once

#include <string>

#include "base/Shared.h"

class AudioClip;

// One music player, and effects that sound once. Without a sound device all goes on in silence: the music is where
// the clock says. Volumes are 0 to 1.
class Audio {
public:
    static void Start(bool isSilent = false);
    static void Stop();

    // From its beginning; the music before ends.
    static void PlayMusic(Shared<AudioClip> clip, bool isLooping = true);
    static void PauseMusic();
    static void ResumeMusic();  // only after a pause
    static void StopMusic();
    static bool IsMusicPlaying();
    static std::string PlayingMusic();  // its name; empty while none sounds
    static float MusicVolume();
    static void SetMusicVolume(float volume);

    static void PlayEffect(const Shared<AudioClip>& clip, float volume = 1);
    static void StopEffects();
    // Whether the effect of that name was played since this was last asked.
    static bool TakeHeard(const std::string& name);

    // Over music and effects.
    static void SetMasterVolume(float volume);
};
