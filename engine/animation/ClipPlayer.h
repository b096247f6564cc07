#pragma once

#include "engine/animation/Clip.h"
#include "engine/objects/Component.h"

// Plays clips on its object and the children below it. It holds them under names of their own, so that every popup can
// have its "Open". One clip plays at a time, and meanwhile holds the properties that it names.
class ClipPlayer : public Component {
public:
    //   clips="Common/Animation/FxHit Open=Common/Animation/Popup_Open"   without a name of its own: the file's,
    //   "FxHit" playWhenShown="true"                                              the first one, from its start
    void Fields(FieldReader& fields) override;

    void Add(std::string name, std::shared_ptr<const Clip> clip);
    bool Has(std::string_view name) const { return Find(name) != nullptr; }
    const std::string& FirstName() const;  // where there is only one; empty without clips

    // From its start or a later time, in place of the one that plays. A missing clip is logged once, and over at once.
    void Play(std::string_view name, float time = 0);
    void Stop() { _playing = nullptr; }  // all stays as it is now

    // How often a clip has run through: from 1 on it has been seen whole. One that does not play is done.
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
    // A property that clips have moved. What stood there before is kept for the next clip, unless someone else has
    // written it since.
    struct Moved {
        Ref<SceneObject> object;
        const ClipProperty* property;
        const Clip::Track* track;  // of the clip that plays, or none
        ClipValue standing, shown;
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
