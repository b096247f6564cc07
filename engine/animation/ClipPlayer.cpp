#include "engine/animation/ClipPlayer.h"

#include <fmt/format.h>

#include <unordered_set>

#include "base/Log.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"

namespace {

// Logs each line only once: something missing in the content is missing in every copy and every time a clip plays.
void LogOnce(const std::string& line) {
    static std::unordered_set<std::string> logged;
    if (logged.insert(line).second) Log::Error(line);
}

double Passes(const Clip& clip, double time) {
    if (clip.Length() <= 0) return 1;
    double passes = time / clip.Length(), whole = std::round(passes);
    return std::abs(passes - whole) * clip.Length() < timeTolerance ? whole : passes;
}

}  // namespace

void ClipPlayer::Fields(FieldReader& fields) {
    fields("playWhenShown", _isPlayedWhenShown);
    std::vector<std::string> clips;
    fields("clips", clips);
    for (auto& clip : clips) {
        // If there is no '=' or no '/', npos + 1 is 0, the start of the string.
        size_t equals = clip.find('=');
        std::string path = clip.substr(equals + 1);
        Add(equals == clip.npos ? path.substr(path.rfind('/') + 1) : clip.substr(0, equals), Clips::Get(path));
    }
}

void ClipPlayer::Add(std::string name, std::shared_ptr<const Clip> clip) {
    std::erase_if(_clips, [&](auto& known) { return known.name == name; });
    _clips.push_back({std::move(name), std::move(clip)});
}

const ClipPlayer::Named* ClipPlayer::Find(std::string_view name) const {
    auto found = std::find_if(_clips.begin(), _clips.end(), [&](auto& known) { return known.name == name; });
    return found == _clips.end() ? nullptr : &*found;
}

const std::string& ClipPlayer::FirstName() const {
    static const std::string none;
    return _clips.empty() ? none : _clips.front().name;
}

void ClipPlayer::Play(std::string_view name, float time) {
    Stop();
    const Named* named = Find(name);
    if (!named) return LogOnce(fmt::format("{}: there is no clip \"{}\"", Object().Path(), name));

    _playing = named->clip;
    _playingName = name;
    _time = time;
    std::erase_if(_moved, [](auto& moved) { return !moved.object; });
    for (auto& moved : _moved) moved.track = nullptr;
    for (auto& part : _playing->Parts()) {
        if (SceneObject* object = Object().Find(part.path))
            for (auto& track : part.tracks) Bind(*object, track);
        else
            LogOnce(fmt::format("{}: \"{}\" is missing, which {} moves", Object().Path(), part.path, _playing->Path()));
    }
    Show();
}

void ClipPlayer::Bind(SceneObject& object, const Clip::Track& track) {
    const ClipProperty& property = *track.property;
    ClipValue now;
    if (!property.read(object, now))
        return LogOnce(fmt::format("{} has no {}, which {} moves", object.Path(), property.name, _playing->Path()));

    auto moved = std::find_if(_moved.begin(), _moved.end(),
                              [&](auto& known) { return known.object == &object && known.property == &property; });
    if (moved == _moved.end()) moved = _moved.insert(moved, {object, &property, nullptr, now, now});
    if (moved->shown != now) moved->original = now;
    moved->track = &track;
}

void ClipPlayer::Enabled() {
    if (_isPlayedWhenShown && !_clips.empty()) Play(FirstName());
}

void ClipPlayer::Animate() {
    if (!_playing) return;
    _time += Time::Delta();
    Show();
}

void ClipPlayer::Show() {
    // Showing or hiding an object here may play another clip. In that case, leave the rest to the new clip.
    auto playing = _playing;
    double passes = Passes(*playing, _time);
    float time = Wrapped(playing->WrapMode(), passes) * playing->Length();
    for (size_t i = 0; i < _moved.size() && _playing == playing; ++i) {
        auto& [object, property, track, original, shown] = _moved[i];
        if (!track || !object) continue;
        bool isLater = property->rule == ClipProperty::Jumping && time < track->keys.front().time;
        ClipValue value = isLater ? original : property->Combine(track->At(time), original);
        shown = value;
        property->write(*object, value);
    }
    if (_playing == playing && passes >= 1 && playing->WrapMode() == Wrap::Once) Stop();
}

bool ClipPlayer::IsPlaying(std::string_view name) const {
    return _playing && _playingName == name;
}

float ClipPlayer::NormalizedTime(std::string_view name) const {
    return IsPlaying(name) ? static_cast<float>(Passes(*_playing, _time)) : 1;
}

Wrap ClipPlayer::WrapMode(std::string_view name) const {
    const Named* named = Find(name);
    return named ? named->clip->WrapMode() : Wrap::Once;
}
