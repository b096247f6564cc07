#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/Component.h"

class BattleObjectBase;
class ClipPlayer;
class UILabel;
struct DesignSkillEffectData;

enum class DamageLabel { Normal, Critical, HpBarrier, CountBarrier };

// All that is seen and heard on a unit besides its figure: effects that pass, markers that last, and the numbers of
// hits. Effects and numbers come several times a second and change nothing in the fight: they get their objects only
// when a frame is drawn, and those that are over are hidden and used again.
class BattleObjectEffect : public Component {
public:
    using Effect = DesignSkillEffectData;

    static void RemoveAnimation(SceneObject& effect);
    static void RemoveTimeBomb(SceneObject& effect);  // so that it lasts

    void SetBattleObject(BattleObjectBase& unit);

    // Each with its row's colour, sound and shaking, which come even where the template is missing.
    void Play(const Effect& row, Vec2 offset);
    SceneObject* AddEffect(const Effect& row, Vec2 offset);               // a new object, for who wants to change it
    void AddBuff(const Effect& row, Vec2 offset, std::string_view name);  // unless it is there

    SceneObject* FindBuff(std::string_view name) const;
    void RemoveBuffEffect(std::string_view name);
    void RemoveAllBuffEffect();
    void RemoveAllEffect();

    void AddDamageLabel(int64_t number, DamageLabel kind, Vec2 hitOffset);
    void RemoveDamageLabels();

private:
    struct Marker {
        std::string name;
        Ref<SceneObject> object;
    };
    // An effect or, without a row, a number.
    struct Unshown {
        const Effect* row;
        int64_t number;
        DamageLabel kind;
        Vec2 offset;
        double start;
    };
    struct KeptEffect {
        int id;
        Ref<SceneObject> object;
        Vec2 place;  // without the offset
        float time;
        double end;
    };
    struct KeptLabel {
        DamageLabel kind;
        Ref<SceneObject> place;
        Ref<UILabel> text;
        Ref<ClipPlayer> clips;
        int64_t number;
        double start;
    };

    SceneObject* Place(const Effect& row);
    SceneObject& ParentOf(const Effect& row) const;
    Vec2 OffsetOf(const Effect& row, Vec2 offset) const;
    void Accompany(const Effect& row);
    void ShowLater(const Unshown& unshown);
    void Show();
    void ShowEffect(const Unshown& effect);
    void ShowLabel(const Unshown& number);
    float StepIntoView(Vec2 place, float width) const;
    bool HideWhatIsOver();  // false: nothing is left
    KeptEffect* FreeEffect(const Effect& row);
    KeptLabel& FreeLabel(DamageLabel kind);

    BattleObjectBase* _battleObject = nullptr;  // on the same object
    Ref<SceneObject> _effectRoot;               // at the middle of its body
    Ref<SceneObject> _buffEffectRoot;           // at its feet
    Ref<SceneObject> _damageLabelRoot;
    std::vector<Marker> _markers;
    std::vector<Unshown> _unshown;
    bool _isWaitingForDraw = false;
    std::vector<KeptEffect> _effects;
    std::vector<KeptLabel> _labels;
};
