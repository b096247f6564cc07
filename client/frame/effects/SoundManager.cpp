#include "client/frame/effects/SoundManager.h"

#include "base/Log.h"
#include "client/core/DataContainer.h"
#include "client/core/Option.h"
#include "client/core/ResManager.h"
#include "engine/controls/UIButton.h"
#include "engine/controls/UIPlaySound.h"
#include "engine/device/Audio.h"
#include "engine/device/AudioClip.h"
#include "engine/files/Pack.h"
#include "engine/objects/Time.h"

namespace {

constexpr float heldVolume = 0.1f;
constexpr float fullVolumeSounds = 3;  // if more battle sounds than this play at once, each new one is quieter

bool PausesMusic(Sound sound) {
    return sound == Sound::SE_BGOff___Battle_Lose || sound == Sound::SE_BGOff___Battle_Win;
}

// Returns the clip for a name such as "BGM___Title_BGM", which is Title_BGM in the folder Common/ or Sound/BGM/.
Shared<AudioClip> FindNamedClip(std::string_view name) {
    constexpr std::string_view slash = "___";
    size_t at = name.find(slash);
    std::string_view file = name.substr(at + slash.size());
    if (auto clip = ResManager::GetAudioClip("Common/", file)) return clip;
    if (auto clip = ResManager::GetAudioClip(fmt::format("Sound/{}/", name.substr(0, at)), file)) return clip;
    Log::Error(fmt::format("{} is not exist in Resources.", file));
    return nullptr;
}

// Returns whether the sound is actually in another folder, one whose effects lower or pause the music. A pack finds a
// file by its name alone, even if the file is in a different folder.
bool LiesElsewhere(std::string_view folder, const std::string& name) {
    auto pack = DataContainer::Instance().GetAssetBundle(DataContainer::AssetBundleNameOf(folder));
    if (!pack || !folder.starts_with("Sound/")) return false;
    return std::ranges::any_of(std::array{".ogg", ".wav"}, [&](const char* ending) {
        const std::string path = pack->Locate(folder, name + ending);
        return path.starts_with("Sound/SE_BG") && !path.starts_with(folder);
    });
}

}  // namespace

void SoundManager::Created() {
    _SEVolume = Option::GetOption(Option::OptionType::SEVolume, 1.0f);
    SetBGMVolume(Option::GetOption(Option::OptionType::BGMVolume, 1.0f));
}

void SoundManager::LoadSound() {
    _soundList = {};
    _buttonClickSound = ResManager::GetAudioClip("Common/", "UI_Button");
    _initialize = true;
}

Shared<AudioClip> SoundManager::GetSound(Sound sound) {
    if (!_initialize) return nullptr;
    if (auto known = _soundList.find(sound); known != _soundList.end()) return known->second;
    const std::string_view name = EnumName(sound);
    return _soundList[sound] = name.find("___") == name.npos ? nullptr : FindNamedClip(name);
}

void SoundManager::PlayBGM(Sound sound) {
    auto clip = GetSound(sound);
    if (sound == _curLoopSound || !clip) return;
    StopSound();
    _curLoopSound = sound;
    Audio::PlayMusic(clip);
}

void SoundManager::StopSound() {
    _curLoopSound = Sound::None;
    Audio::StopMusic();
}

void SoundManager::PauseSound() {
    Audio::PauseMusic();
}

void SoundManager::ResumeSound() {
    if (_curLoopSound != Sound::None) Audio::ResumeMusic();
}

void SoundManager::PlaySE(Sound sound) {
    auto clip = GetSound(sound);
    if (!clip) return;
    if (PausesMusic(sound)) PauseSound();
    Play(clip);
}

void SoundManager::PlaySE(const std::string& name) {
    auto* named = FindNamed(name);
    if (!named) return;
    if (named->kind == Kind::Off) PauseSound();
    if (named->kind == Kind::Hold) {
        _SEPlayTime = named->clip->Length();
        Audio::SetMusicVolume(std::min(heldVolume, _BGMVolume));
    }
    Play(named->clip);
}

const SoundManager::NamedSound* SoundManager::FindNamed(const std::string& name) {
    static constexpr std::pair<const char*, Kind> folders[] = {{"Sound/SE/", Kind::Plain},
                                                               {"Sound/SE_BGHold/", Kind::Hold},
                                                               {"Sound/SE_BGOff/", Kind::Off},
                                                               {"Common/", Kind::Plain}};
    if (auto known = _soundNameList.find(name); known != _soundNameList.end()) return &known->second;
    for (auto& [folder, kind] : folders) {
        if (LiesElsewhere(folder, name)) continue;
        if (auto clip = ResManager::GetAudioClip(folder, name)) return &(_soundNameList[name] = {clip, kind});
    }
    return nullptr;
}

void SoundManager::Play(const Shared<AudioClip>& clip) const {
    Audio::PlayEffect(clip, _SEVolume);
}

void SoundManager::StopAllSE() {
    _SEPlayTime = 0;
    SetBGMVolume(_BGMVolume);
    Audio::StopEffects();
}

void SoundManager::PlayBattleSE(const std::string& folder, const std::string& name) {
    if (_battleSEList.contains(name)) return;
    auto clip = ResManager::GetAudioClip(folder, name);
    if (!clip) return;
    _battleSEList[name] = clip->Length();
    const float crowd = static_cast<float>(_battleSEList.size());
    Audio::PlayEffect(clip, _SEVolume * std::min(1.0f, std::sqrt(fullVolumeSounds / crowd)));
}

void SoundManager::PlayBattleSEOverlap(const std::string& folder, const std::string& name) {
    if (auto clip = ResManager::GetAudioClip(folder, name)) Play(clip);
}

// Uses real time, because sounds last just as long when the game runs faster.
void SoundManager::Update() {
    if (_SEPlayTime > 0 && (_SEPlayTime -= Time::RealDelta()) <= 0) {
        _SEPlayTime = 0;
        SetBGMVolume(_BGMVolume);
        ResumeSound();
    }
    for (auto sound = _battleSEList.begin(); sound != _battleSEList.end();)
        if ((sound->second -= Time::RealDelta()) < 0)
            sound = _battleSEList.erase(sound);
        else
            ++sound;
}

void SoundManager::UpdateButtonSound(const SceneObject& obj) {
    for (auto* button : obj.AllBelow<UIButton>()) button->Object().GetOrAdd<UIPlaySound>();
    for (auto* sound : obj.AllBelow<UIPlaySound>()) {
        sound->clip = _buttonClickSound;
        sound->volume = _SEVolume;
    }
}

void SoundManager::PlayCheckSE() {
    Play(_buttonClickSound);
}

void SoundManager::SetBGMVolume(float volume) {
    _BGMVolume = volume;
    Audio::SetMusicVolume(volume);
}

void SoundManager::SaveVolum() const {
    Option::SetOption(Option::OptionType::BGMVolume, _BGMVolume);
    Option::SetOption(Option::OptionType::SEVolume, _SEVolume);
}

void SoundManager::Paused() {
    if (_curLoopSound != Sound::None) PauseSound();
}

// This also resumes music that a sound effect has paused.
void SoundManager::Resumed() {
    ResumeSound();
}
