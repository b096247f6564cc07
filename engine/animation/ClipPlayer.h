#pragma once

#include "engine/animation/Clip.h"
#include "engine/objects/Component.h"

// Plays clips, which animate its object and the object's descendants. Each clip has a name within the player, so that
// every popup can have its own "Open". Only one clip plays at a time. While a clip plays, it keeps setting the
// properties that it animates.
class ClipPlayer : public Component {
public:
    // Reads attributes such as these:
    //   clips="Common/Animation/FxDestroy Open=Common/Animation/Popup_Open" playWhenShown="true"
    // A clip without a name takes that of its file, here "FxDestroy". With playWhenShown, the first clip starts
    // whenever the object is shown.
    void Fields(FieldReader& fields) override;

    void Add(std::string name, std::shared_ptr<const Clip> clip);
    bool Has(std::string_view name) const { return Find(name) != nullptr; }
    const std::string& FirstName() const;  // for players with a single clip; empty if there is none

    // Plays a clip from `time` on, in place of the current one. A missing clip is logged once and counts as finished.
    void Play(std::string_view name, float time = 0);
    void Stop() { _playing = nullptr; }  // all properties keep their current values

    // Progress of a clip: 0.5 is halfway, 1 or more means that it has played through at least once. Returns 1 for a
    // clip that isn't playing.
    float NormalizedTime(std::string_view name) const;
    bool IsPlaying(std::string_view name) const;
    Wrap WrapMode(std::string_view name) const;

    void Enabled() override;
    void Animate() override;

private:
    struct Named {
        std::string name;
        std::shared_ptr<const Clip> clip;
    };
    // A property that clips have changed. `original` is its value from before the first clip. The next clip starts from
    // that value, too, unless other code has set the property since.
    struct Moved {
        Ref<SceneObject> object;
        const ClipProperty* property;
        const Clip::Track* track;  // in the current clip; nullptr if that clip doesn't animate the property
        ClipValue original, shown;
    };

    const Named* Find(std::string_view name) const;
    void Bind(SceneObject& object, const Clip::Track& track);
    void Show();

    std::vector<Named> _clips;
    std::vector<Moved> _moved;
    std::shared_ptr<const Clip> _playing;
    std::string _playingName;
    double _time = 0;
    bool _isPlayedWhenShown = false;
};
