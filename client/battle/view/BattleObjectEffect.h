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

// Everything that is seen and heard on a unit besides its figure: temporary effects, lasting markers and damage
// numbers. Damage numbers and most effects appear several times a second and don't influence the fight. So their
// objects are created only when a frame is drawn, and are hidden and reused once they are over.
class BattleObjectEffect : public Component {
public:
    using Effect = DesignSkillEffectData;

    static void RemoveAnimation(SceneObject& effect);
    static void RemoveTimeBomb(SceneObject& effect);  // makes the effect permanent

    void SetBattleObject(BattleObjectBase& unit);

    // Play, AddEffect and AddBuff also apply the row's colour, sound and shaking, even if its template is missing.
    void Play(const Effect& row, Vec2 offset);
    SceneObject* AddEffect(const Effect& row, Vec2 offset);               // returns a new object to change, or null
    void AddBuff(const Effect& row, Vec2 offset, std::string_view name);  // unless that marker exists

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
    // An effect, or a damage number if `row` is null, that waits for the next drawn frame.
    struct Pending {
        const Effect* row;
        int64_t number;
        DamageLabel kind;
        Vec2 offset;
        double start;
    };
    struct PooledEffect {
        int id;
        Ref<SceneObject> object;
        Vec2 place;  // position without the offset given to Play
        float time;
        double end;
    };
    struct PooledLabel {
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
    void PlayExtras(const Effect& row);
    void ShowLater(const Pending& pending);
    void Show();
    void ShowEffect(const Pending& effect);
    void ShowLabel(const Pending& number);
    float OffsetIntoView(Vec2 place, float width) const;
    bool HideFinished();  // returns false if nothing is left
    PooledEffect* FreeEffect(const Effect& row);
    PooledLabel& FreeLabel(DamageLabel kind);

    BattleObjectBase* _battleObject = nullptr;  // on the same object
    Ref<SceneObject> _effectRoot;               // at the middle of the unit's body
    Ref<SceneObject> _buffEffectRoot;           // at the unit's feet
    Ref<SceneObject> _damageLabelRoot;
    std::vector<Marker> _markers;
    std::vector<Pending> _pending;
    bool _isWaitingForDraw = false;
    std::vector<PooledEffect> _effects;
    std::vector<PooledLabel> _labels;
};
