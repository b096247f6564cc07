#pragma once

#include "client/battle/skills/SkillTarget.h"
#include "client/battle/units/BattleObjectBase.h"
#include "client/battle/units/HeroStats.h"

class BuffCondition;
class CharacterResBase;
class SkillCondition;
struct DesignCharacterData;

// A hero or monster. Walks along its lane until an opponent is in reach, and then uses its skills.
class BattleObjectHero : public BattleObjectBase {
public:
    BattleObjectHero() { _asHero = this; }

    // Takes over `character`, whose _isUser decides which side the unit is on.
    void Init(Shared<Character> character, float posX, float posY, UIWidget& renderTarget, int renderQValue);
    void AdjustSummonPos(float offsetX);

    const Shared<Character>& GetCharacter() const { return _character; }
    Row<DesignCharacterData> GetDesignCharacter() const { return _designCharacter; }
    CharacterResBase& GetCharacterRes() const;
    std::string_view GetCurrentAnimation() const;
    void ChangeAnimation(const std::string& name);
    void StopAnimation();
    bool IsOpponentInReach();

    void SetDeath();  // removes the killed unit from its list, and leaves a tomb and a reward
    void SetWin();
    void SetLose();

    std::string GetLogName() const override;
    FieldSpan GetAttackDistance() final;
    float GetAttackSpeed() final { return _stats.AttackSpeed(); }
    int GetTargetOrder() const override;
    int64_t GetBattleScore() const override { return _character->_battleScore; }
    int64_t GetDPS() const override { return _character->_dps; }
    int64_t GetAutoPlayDefence() const override { return _character->_autoDefence; }
    int64_t GetAttack(const BattleObjectBase* target, BuffQuery query = BuffQuery::Acting) override;
    int64_t GetDefence(const BattleObjectBase* target, BuffQuery query = BuffQuery::Acting) override;
    int64_t GetDamageCalc(int64_t damage, const BattleObjectBase& target) override;

    float GetScale() const override;
    void SetFlipX(bool isFlipX) override;
    bool GetFlipX() const override;
    float GetEffectScale() const override;
    Vec2 GetArrowAttackOffset(bool isLeft, const DesignSkillData& skill) const override;
    Vec2 GetHitOffset(bool isAttackerLeft) const override;
    void ChangeColor(Color color, float time) override;
    void ResetColor() override;
    void HitShaking(float time) override;

    void KnockBack(float move, float time) override;
    void Stun(float time) override;
    void StunRemove(float time) override;
    void Freeze(float time) override;
    void FreezeRemove(float time) override;
    void ShieldHP(int64_t hp) override;
    void ShieldHPRemove(int64_t hp) override;
    void ShieldCount(int count) override;
    void ShieldCountRemove(int count) override;
    void CancelAttackSchedule(const BattleObjectBase& target) override;
    void AddSkillConditionValue(DesignSkillData::Condition condition, int count) override;

    void AddBuff(const BuffData& data) override;
    void RemoveBuff(const DesignSkillFunctionData& remover) override;
    std::vector<BuffData> GetBuffData(FunctionType functionType) override;
    float GetBuffValue(FunctionType functionType, BuffQuery query = BuffQuery::Acting) final;
    int GetBuffCount(DesignBuffData::BuffType buffType) const override;
    int GetBuffCount(const std::vector<int>& buffSkillIds) const override;

    void ShowBoxLine(bool isShow) override;

    void Update() override;

    // BattleData sets these before Init.
    float _knockBackDistance = 0;  // x of its own tower; no knock-back goes beyond it
    float _moveDistance = 0;       // x of the opponent's tower
    bool _isTargetKill = false;    // its death decides the battle

private:
    using SkillTargetData = SkillTarget::SkillTargetData;

    struct AttackScheduleData {
        float _time = 0;  // seconds until the hit
        SkillTargetData _skillTargetData;
    };

    Color Shade() const;
    void InitAttackDistanceBar();
    void MoveTo(Vec2 position);
    void InitDrawOffset();
    void JoinCrowd();
    int CountSameKind() const;
    float Reach();  // from its centre to the farthest point it can attack
    float FreePlace();
    void UpdateTimers();
    bool Attack();  // returns true if the unit must not walk on
    void SortOpponents();
    void Move();
    void Death();
    void DropTomb();
    void GiveReward();
    int64_t WithBuffs(Decimal stat, FunctionType buff, FunctionType debuff, BuffQuery query);

    // BattleObjectHeroSkills.cpp
    void UseSkill(const std::vector<Row<DesignSkillData>>& skills);
    void Schedule(const SkillTargetData& data);
    void ProcessAttackSchedule();
    void UseSkill(const SkillTargetData& data);
    void HitTargets(const SkillTargetData& data);
    void FirstBattleTutorial();

    Row<DesignCharacterData> _designCharacter;
    Shared<Character> _character;
    HeroStats _stats;
    Ref<CharacterResBase> _characterResBase;
    float _posY = 0;           // height of its lane
    float _queueDistance = 0;  // how far from its opponent the unit is drawn
    float _drawnWidth = 0;
    std::vector<AttackScheduleData> _attackSchedule;
    SkillCondition* _skillCondition = nullptr;  // on the same object, like _buffCondition
    BuffCondition* _buffCondition = nullptr;
    Ref<UISprite> _attackDistanceSprite;
};

// Describes the unit as the target of an attack, in the form that stat calculations need. Accepts null.
StatTarget AsStatTarget(const BattleObjectBase* unit);
