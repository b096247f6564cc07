#pragma once

#include "client/battle/units/BattleObjectBase.h"

// What a projectile needs to know when it hits.
struct ArrowData {
    Row<DesignSkillData> _designSkill;
    int _skillLevel = 0;
    Row<DesignSkillFunctionData> _designSkillFunction;
    Ref<BattleObjectBase> _target = {};  // for arrows only; _rangeList is hit along with it
    UnitList _rangeList = {};
};

// Launches arrows, which fly in an arc to one target, and piercing shots, which fly straight through their targets.
class BattleThrowManager : public Component {
public:
    void Init();
    void FireArrow(BattleObjectHero& attacker, const ArrowData& data);
    void FirePenetrate(BattleObjectHero& attacker, const ArrowData& data);

private:
    // The graphics of a shot are created only when a frame is drawn. In a fight that runs without being drawn, they
    // would take most of the time.
    struct Pending {
        Ref<SceneObject> shot;
        Row<DesignSkillEffectData> effect;
        float scale;
        Ref<UIWidget> renderTarget;
        int renderQValue;
        Vec2 handOffset;
    };

    // `handOffset` is the offset from the shot's starting point to where the attacker's hand is drawn.
    SceneObject& MakeShot(const BattleObjectHero& attacker, Row<DesignSkillEffectData> effect, SceneObject& parent,
                          Vec2 handOffset = {});
    void Show();

    std::vector<Pending> _pending;
    bool _isWaitingForDraw = false;
    std::shared_ptr<const Template> _prefabArrow;  // for shots without graphics of their own
};
