#pragma once

#include <string>

#include "base/Shared.h"

class AudioClip;

// Plays one piece of music at a time, and one-shot sound effects. Without a sound device everything carries on
// silently, and the position in the music follows the clock. Volumes range from 0 to 1.
class Audio {
public:
    static void Start(bool isSilent = false);
    static void Stop();

    // Plays a clip from its beginning, in place of the current music.
    static void PlayMusic(Shared<AudioClip> clip, bool isLooping = true);
    static void PauseMusic();
    static void ResumeMusic();  // does nothing unless paused
    static void StopMusic();
    static bool IsMusicPlaying();
    static std::string PlayingMusic();  // the clip's name, or empty if nothing is playing
    static float MusicVolume();
    static void SetMusicVolume(float volume);

    static void PlayEffect(const Shared<AudioClip>& clip, float volume = 1);
    static void StopEffects();
    // Returns whether an effect of this name has been played since the last call with the same name.
    static bool TakePlayed(const std::string& name);

    // Scales both music and effects.
    static void SetMasterVolume(float volume);
};
