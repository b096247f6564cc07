#pragma once

#include <string>

#include "base/Shared.h"
#include "client/frame/Sound.h"
#include "engine/SingleComponent.h"

class AudioClip;

// All music and effects, at the player's volumes.
class SoundManager : public Persistent<SoundManager> {
public:
    void LoadSound();  // the named sounds and the click of the buttons
    Shared<AudioClip> GetSound(Sound sound) const;

    // What plays already goes on from where it is.
    void PlayBGM(Sound sound);
    void StopSound();
    void PauseSound();
    void ResumeSound();

    // By folder, some of these hold the music down or pause it.
    void PlaySE(Sound sound);
    void PlaySE(const std::string& name);
    void StopAllSE();

    // Once at a time, however many units make the same sound.
    void PlayBattleSE(const std::string& folder, const std::string& name);
    void PlayBattleSEOverlap(const std::string& folder, const std::string& name);

    void UpdateButtonSound(SceneObject& obj);  // every button below it clicks
    void PlayCheckSE();

    float GetBGMVolume() const { return _BGMVolume; }
    void SetBGMVolume(float volume);
    float GetSEVolume() const { return _SEVolume; }
    void SetSEVolume(float volume);
    void SaveVolum() const;

private:
    float _BGMVolume = 1, _SEVolume = 1;
};
