#pragma once

#include "client/battle/units/BattleObjectBase.h"
#include "tables/battle/DesignTower.h"
#include "tables/battle/DesignTowerSkill.h"

class TowerImage;
class UIButton;
struct Tower;
struct TowerSkill;

// The tower of one side. The battle ends when it falls. The player's tower can also have a skill for the player to use.
class BattleObjectTower : public BattleObjectBase {
public:
    BattleObjectTower() { _asTower = this; }

    // The first overload sets up the player's tower, with its deployed skill or null. The second sets up a tower from a
    // table row.
    void Init(const Tower& tower, const TowerSkill* towerSkill, bool isUser, float pos, UIWidget& renderTarget);
    void Init(Row<DesignTowerData> designTower, bool isUser, float pos, UIWidget& renderTarget);
    // `form` must have the children "Timer", "SkillPosition" and "Skill_Ready".
    void InitSkill(SceneObject& form, UISprite& skillDistance, UISprite& skillArea, int stageSize);
    void SetDeath();
    Row<DesignTowerData> GetDesignTower() const { return _designTower; }
    TowerImage& GetTowerImage() const;

    Row<DesignTowerSkillData> GetTowerSkill() const { return _designTowerSkill; }  // null if none is deployed
    bool PossibleUseSkill() const { return _coolTime <= 0; }
    float GetWaitSkillUseTimeInEnemy() const { return _waitSkillUseTimeInEnemy; }
    int GetCoolTime() const { return _designTowerSkillLevel ? _designTowerSkillLevel->_coolTime : 0; }
    void UseSkill(bool isNormalUse);  // pass false for auto play, which needs no messages
    void HitByTornado(BattleObjectBase& target);

    // Auto play uses these values to decide when to use the skill.
    int64_t FindSkillAreaEnemyBattleScore() const;  // total score of the enemies in the skill's area
    bool CheckEnemyDistance(float distance) const;  // whether an enemy is closer to the tower than that

    std::string GetLogName() const override;
    int GetTargetOrder() const override { return _designTower->_targetOrder; }
    int64_t GetDefence(const BattleObjectBase*, BuffQuery = BuffQuery::Acting) override { return _defence; }
    float GetScale() const override { return _designTower->_scale; }
    float GetEffectScale() const override { return _designTower->_effectScale; }
    bool GetFlipX() const override { return _isUser; }
    Vec2 GetHitOffset(bool isAttackerLeft) const override;
    void ChangeColor(Color color, float time) override;
    void ResetColor() override;
    void HitShaking(float time) override;

    void Update() override;

    bool _isBossTower = false;  // can't be hit, and falls with the stage's target; set before Init

private:
    void InitStats();
    void InitImage();

    // BattleObjectTowerSkill.cpp
    void Message(UIButton& button);
    void StartCoolTime();
    void UpdateCoolTime();
    void UpdateSkillArea();
    void ShowMarkers(bool isDistance, bool isArea);
    FieldSpan SkillReach() const;
    FieldSpan SkillArea() const;
    void UseSkillAttackEffect();
    void EndUseSkillMoney();
    void ActionSkill();
    void AttackSchedule();
    void Strike(BattleObjectBase& target, float barrierValue);
    std::string SkillDamage(BattleObjectBase& target);

    Row<DesignTowerData> _designTower;
    Row<DesignTowerSkillData> _designTowerSkill;
    Row<DesignTowerSkillLevelData> _designTowerSkillLevel;
    int64_t _defence = 0;
    Ref<TowerImage> _towerImage;
    Ref<SceneObject> _towerEffect;

    float _coolTime = 0;                 // seconds left
    float _waitSkillUseTimeInEnemy = 0;  // seconds the skill has been ready with an enemy in reach
    int _stageSize = 0;
    float _skillAreaStart = 0;
    Ref<UISprite> _coolTimeSprite, _skillDistance, _skillArea;
    Ref<SceneObject> _skillReady;  // null without a skill
    UnitList _skillTargetList;
    int _attackScheduleCount = 0;  // hits still to come on _attackScheduleTargetList
    UnitList _attackScheduleTargetList;
};
