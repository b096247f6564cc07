#pragma once

#include <string>

#include "base/OrderedMap.h"
#include "base/Shared.h"
#include "client/frame/effects/Sound.h"
#include "engine/objects/SingleComponent.h"

class AudioClip;

// All music and effects, at the player's volumes.
class SoundManager : public Persistent<SoundManager> {
public:
    // From now on there are named sounds and the click of the buttons.
    void LoadSound();
    // Looked up when it is first asked for: at the title, only its own music is there.
    Shared<AudioClip> GetSound(Sound sound);

    // What plays already goes on from where it is.
    void PlayBGM(Sound sound);
    void StopSound();
    void PauseSound();
    void ResumeSound();

    void PlaySE(Sound sound);
    // By the folder that they lie in, some effects hold the music down while they sound, or pause it.
    void PlaySE(const std::string& name);
    void StopAllSE();

    // Once at a time, however many units make the same sound.
    void PlayBattleSE(const std::string& folder, const std::string& name);
    void PlayBattleSEOverlap(const std::string& folder, const std::string& name);

    void UpdateButtonSound(const SceneObject& obj);  // every button below it clicks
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
    OrderedMap<Sound, Shared<AudioClip>> _soundList;  // those that were asked for
    OrderedMap<std::string, NamedSound> _soundNameList;
    Shared<AudioClip> _buttonClickSound;
    float _BGMVolume = 1, _SEVolume = 1;
    Sound _curLoopSound = Sound::None;
    float _SEPlayTime = 0;                         // how long the music is still held down
    OrderedMap<std::string, float> _battleSEList;  // what sounds, and how long it still does
};
