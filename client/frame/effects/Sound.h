#pragma once

#include "base/EnumNames.h"

// Sounds that the code refers to by name. A name with ___ is a path below Sound/, with ___ instead of the slash. The
// other names have no sound.
NAMED_ENUM(Sound, None, BGM___Title_BGM, BGM___World_BGM, BGM___DailyStage_BGM, BGM___TimeEvent_BGM, BGM___Advent_BGM,
           BGM___Battle_Boss_BGM, BGM___Battle_Defense_BGM, BGM___Battle_Normal_BGM, BGM___Battle_TimeAttack_BGM,
           SE___SE_ItemSell, SE___SE_Scaffolding_Broken, SE___SE_Battle_CharacterSummon, SE___SE_Battle_StoneLevelUp,
           SE___SE_Battle_TowerSkill_1, SE___SE_Battle_TowerSkill_2, SE___SE_Battle_TowerSkill_3,
           SE___SE_Battle_TowerSkill_4, SE___SE_Battle_TowerSkill_5, Priority_Start, Priority_End, SE_BGOff_Start,
           SE_BGOff___Battle_Lose, SE_BGOff___Battle_Win, SE_BGOff_End, SE_BGHold_Start, SE_BGHold_End, Max);
