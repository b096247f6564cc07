#pragma once

#include "client/battle/units/BattleObjectBase.h"
#include "tables/battle/DesignTower.h"
#include "tables/battle/DesignTowerSkill.h"

class TowerImage;
class UIButton;
struct Tower;
struct TowerSkill;

// The tower of a side: with its fall the battle ends. The player's carries the skill that the player fires.
class BattleObjectTower : public BattleObjectBase {
public:
    BattleObjectTower() { _asTower = this; }

    // The player's, with the deployed skill or none; and one from a row.
    void Init(const Tower& tower, const TowerSkill* towerSkill, bool isUser, float pos, UIWidget& renderTarget);
    void Init(Row<DesignTowerData> designTower, bool isUser, float pos, UIWidget& renderTarget);
    // The form holds "Timer", "SkillPosition" and "Skill_Ready".
    void InitSkill(SceneObject& form, UISprite& skillDistance, UISprite& skillArea, int stageSize);
    void SetDeath();
    Row<DesignTowerData> GetDesignTower() const { return _designTower; }
    TowerImage& GetTowerImage() const;

    Row<DesignTowerSkillData> GetTowerSkill() const { return _designTowerSkill; }  // none when none is deployed
    bool PossibleUseSkill() const { return _coolTime <= 0; }
    float GetWaitSkillUseTimeInEnemy() const { return _waitSkillUseTimeInEnemy; }
    int GetCoolTime() const { return _designTowerSkillLevel ? _designTowerSkillLevel->_coolTime : 0; }
    void UseSkill(bool isNormalUse);  // false for auto play, which is told nothing
    void HitByTornado(BattleObjectBase& target);

    // For auto play
    int64_t FindSkillAreaEnemyBattleScore() const;
    bool CheckEnemyDistance(float distance) const;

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

    bool _isBossTower = false;  // nothing hits it, and it falls with the stage's target. Set before Init.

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

    float _coolTime = 0;                 // that is left
    float _waitSkillUseTimeInEnemy = 0;  // for which it has been ready with enemies in reach
    int _stageSize = 0;
    float _skillAreaStart = 0;
    Ref<UISprite> _coolTimeSprite, _skillDistance, _skillArea;
    Ref<SceneObject> _skillReady;  // none without a skill
    UnitList _skillTargetList;
    int _attackScheduleCount = 0;  // hits that are still to come, and for whom
    UnitList _attackScheduleTargetList;
};
