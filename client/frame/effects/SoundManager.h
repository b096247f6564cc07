#pragma once

#include <string>

#include "base/OrderedMap.h"
#include "base/Shared.h"
#include "client/frame/effects/Sound.h"
#include "engine/objects/SingleComponent.h"

class AudioClip;

// Plays music and sound effects at the volumes that the player has chosen.
class SoundManager : public Persistent<SoundManager> {
public:
    // Until LoadSound is called, GetSound returns null and buttons have no click sound.
    void LoadSound();
    // Looks up each sound when it is first needed, because at the title only the title's own music is available.
    Shared<AudioClip> GetSound(Sound sound);

    // If this music is already playing, it continues without a restart.
    void PlayBGM(Sound sound);
    void StopSound();
    void PauseSound();
    void ResumeSound();

    void PlaySE(Sound sound);
    // Depending on its folder, an effect can lower the music while it plays, or pause the music.
    void PlaySE(const std::string& name);
    void StopAllSE();

    // PlayBattleSE does nothing while the same sound is still playing, however many units make it.
    void PlayBattleSE(const std::string& folder, const std::string& name);
    void PlayBattleSEOverlap(const std::string& folder, const std::string& name);

    void UpdateButtonSound(const SceneObject& obj);  // gives every button at or below the object its click sound
    void PlayCheckSE();

    float GetBGMVolume() const { return _BGMVolume; }
    void SetBGMVolume(float volume);
    float GetSEVolume() const { return _SEVolume; }
    void SetSEVolume(float volume) { _SEVolume = volume; }
    void SaveVolum() const;

    void Created() override;
    void Update() override;
    void Paused() override;
    void Resumed() override;

private:
    enum class Kind { Plain, Hold, Off };
    struct NamedSound {
        Shared<AudioClip> clip;
        Kind kind;
    };

    const NamedSound* FindNamed(const std::string& name);
    void Play(const Shared<AudioClip>& clip) const;

    bool _initialize = false;
    OrderedMap<Sound, Shared<AudioClip>> _soundList;  // sounds looked up so far
    OrderedMap<std::string, NamedSound> _soundNameList;
    Shared<AudioClip> _buttonClickSound;
    float _BGMVolume = 1, _SEVolume = 1;
    Sound _curLoopSound = Sound::None;
    float _SEPlayTime = 0;                         // seconds until the music returns to its normal volume
    OrderedMap<std::string, float> _battleSEList;  // battle sounds that are playing, with the seconds left
};
