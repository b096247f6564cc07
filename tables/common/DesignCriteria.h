#pragma once

#include "tables/reading/TableBase.h"

// Something that missions, achievements and passes count.
struct DesignCriteriaData {
    enum TYPE {
        None = -1,
        Lv = 1,
        Exp,
        Total_Reward_Gold,
        Shop_Buy,
        Ads_Count,
        Use_Special_Item,
        Use_Special_Item2,
        Upgrade_Lv,
        Upgrade_Lv_Count_1,
        Upgrade_Active,
        Upgrade_LevelUp_Count,
        Upgrade_LevelUp_Count_Type1,
        Upgrade_LevelUp_Count_Type2,
        Upgrade_LevelUp_Count_Type3,
        Upgrade_Active_Type_1,
        Upgrade_Active_Type_2,
        Upgrade_Active_Type_3,
        Upgrade_Lv_Type_1,
        Upgrade_Lv_Type_2,
        Upgrade_Lv_Type_3,
        Central_Lv,
        Central_Skill_Active_Count,
        Central_Skill_LevelUp_Count,
        Use_Ap_Count,
        Use_Gold_Count,
        Use_Cash_Count,
        Get_Ap_Count,
        Get_Gold_Count,
        Get_Cash_Count,
        Get_Mail_Count,
        Change_Scene_Count,
        Character_LevelUp_Count_1,
        Character_LevelUp_Count_Fame,
        Character_LevelUp_Count_Attribute,
        Character_LevelUp_Count_Type,
        Character_LevelUp_Count_Nation,
        Character_LevelUp_Count_AttackType,
        Character_GradeUp_Count,
        Character_GradeUp_Count_Fame,
        Character_GradeUp_Count_Attribute,
        Character_GradeUp_Count_CharType,
        Character_GradeUp_Count_Nation,
        Character_GradeUp_Count_AttackType,
        Character_EnchantUp_Count_1,
        Character_EnchantUp_Count_Fame,
        Character_EnchantUp_Count_Attribute,
        Character_EnchantUp_Count_CharType,
        Character_EnchantUp_Count_Nation,
        Character_EnchantUp_Count_AttackType,
        Character_LevelUp,
        Character_GradeUp,
        Character_EnchantUp,
        Battle_Stage,
        Clear_Stage,
        Clear_Attribute_Stage,
        Clear_Normal_Stage,
        Clear_TimeDefence_Stage,
        Clear_TimeAttack_Stage,
        Clear_TargetKill_Stage,
        Clear_UseStone_Stage,
        Clear_World,
        Battle_Win,
        Battle_Lose,
        Battle_First_Clear_Reward,
        Use_Central_Skill,
        Use_Central_Skill_2,
        Battle_Summon_Count_1,
        Battle_Summon_Count_Attribute,
        Battle_Summon_Count_Nation,
        Battle_Summon_Count_Fame,
        Battle_Summon_Count_Price,
        Battle_Kill_Count,
        Have_Character_Count,
        Have_Character_Count_Attribute,
        Have_Character_Count_Nation,
        Have_Character_Count_Grade,
        Get_Character_Count,
        Get_Character_Count_Attribute,
        Get_Character_Count_Nation,
        Get_Character_Count_Fame,
        Gacha_Buy_Count,
        Gacha_Get_Item_Count,
        Get_RelicItem_Count,
        Get_RelicItem_Count_Grade,
        Random_Reward_Count,
        Random_Reward_Count_Type1,
        Special_Reward_Count,
        Special_Reward_Count_Type1,
        Account_Connect_Count,
        Change_Language_Count,
        Change_Party_Count,
        Login_Day_Count,
        Character_Get_Target,
        Character_LevelUp_Target,
        Character_Enchant_Target,
        Battle_Summon_Target,
        Gacha_Buy_Target,
        Use_Ruby,
        Get_Ruby,
        Battle_World_Stage,
        Battle_World_Stage_Clear,
        Use_Item_Target,
        All_Other_Tasks
    };

    int _id = 0;               // a TYPE
    int _description = 0;      // text id
    int _isInstanceApply = 0;  // 1: progress is sent to the server immediately

    // Describes a goal of this kind in words.
    std::string GetDescription(int64_t criteriaValue, int criteriaCondition1, int criteriaCondition2) const;

    COLUMNS(_id, _description, _isInstanceApply)
};

class DesignCriteria : public Table<DesignCriteriaData> {
public:
    // Returns the type of every row, including repeated ones.
    std::vector<Data::TYPE> GetTypeList() const;
};
