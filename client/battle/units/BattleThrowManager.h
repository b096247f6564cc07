#pragma once

#include "client/battle/units/BattleObjectBase.h"

// What a projectile carries.
struct ArrowData {
    Row<DesignSkillData> _designSkill;
    int _skillLevel = 0;
    Row<DesignSkillFunctionData> _designSkillFunction;
    Ref<BattleObjectBase> _target = {};  // of an arrow, and who is hit along with it
    UnitList _rangeList = {};
};

// Launches arrows, which fly in an arc to one target, and shots that pierce whatever stands in their way.
class BattleThrowManager : public Component {
public:
    void Init();
    void FireArrow(BattleObjectHero& attacker, const ArrowData& data);
    void FirePenetrate(BattleObjectHero& attacker, const ArrowData& data);

private:
    // A shot gets its look when a frame is drawn, for most of a fight that nobody looks at would go into it.
    struct Unshown {
        Ref<SceneObject> shot;
        Row<DesignSkillEffectData> effect;
        float scale;
        Ref<UIWidget> renderTarget;
        int renderQValue;
        Vec2 handAside;
    };

    // The hand that throws it may be drawn beside where the shot begins.
    SceneObject& MakeShot(const BattleObjectHero& attacker, Row<DesignSkillEffectData> effect, SceneObject& parent,
                          Vec2 handAside = {});
    void Show();

    std::vector<Unshown> _unshown;
    bool _isWaitingForDraw = false;
    std::shared_ptr<const Template> _prefabArrow;  // for what has no look of its own
};
