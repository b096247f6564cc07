#include "tables/Tables.h"

#include "tables/TableManager.h"
#include "tables/battle/DesignAutoPlaySetting.h"
#include "tables/battle/DesignEnemyPattern.h"
#include "tables/battle/DesignSkill.h"
#include "tables/battle/DesignSkillEffect.h"
#include "tables/battle/DesignSkillFunction.h"
#include "tables/battle/DesignStone.h"
#include "tables/battle/DesignTower.h"
#include "tables/battle/DesignTowerSkill.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/characters/CharacterGrowth.h"
#include "tables/characters/DesignCharacterMagic.h"
#include "tables/characters/DesignCollection.h"
#include "tables/characters/DesignSkin.h"
#include "tables/characters/DesignTeamLevel.h"
#include "tables/characters/DesignUpgrade.h"
#include "tables/common/DesignContentsFunction.h"
#include "tables/common/DesignCriteria.h"
#include "tables/common/DesignFont.h"
#include "tables/common/DesignGameConfig.h"
#include "tables/common/DesignLanguage.h"
#include "tables/common/DesignProhibitedWords.h"
#include "tables/common/DesignStandardTime.h"
#include "tables/missions/DesignAchievement.h"
#include "tables/missions/DesignEventBuff.h"
#include "tables/missions/DesignGoldEvent.h"
#include "tables/missions/DesignMailbox.h"
#include "tables/missions/DesignMission.h"
#include "tables/missions/DesignMissionList.h"
#include "tables/missions/DesignRetentionPush.h"
#include "tables/missions/DesignSpecialMission.h"
#include "tables/shop/DesignDeleteItemSchedule.h"
#include "tables/shop/DesignGachaAdditionalRewardGroup.h"
#include "tables/shop/DesignInstantShopCategory.h"
#include "tables/shop/DesignItem.h"
#include "tables/shop/DesignShop.h"
#include "tables/shop/DesignShopCategory.h"
#include "tables/shop/DesignShopEventPopup.h"
#include "tables/shop/DesignShopIAP.h"
#include "tables/shop/DesignShopPopupButton.h"
#include "tables/shop/DesignTier.h"
#include "tables/stages/DesignRelic.h"
#include "tables/stages/DesignRelicItem.h"
#include "tables/stages/DesignStage.h"
#include "tables/stages/DesignWorld.h"

// The table classes that have no .cpp of their own.
MAKE_TABLE(DesignSkillEffect)
MAKE_TABLE(DesignBuff)
MAKE_TABLE(DesignMailbox)
MAKE_TABLE(DesignEventBuff)
MAKE_TABLE(DesignEventBuffGroup)
MAKE_TABLE(DesignRetentionPush)
MAKE_TABLE(DesignFont)

void RegisterTables() {
    // Each table must come after the tables that its GlobalCalcData reads.
    TableManager::Add<DesignStage>();
    TableManager::Add<DesignWorld>();
    TableManager::Add<DesignWorldSchedule>();
    TableManager::Add<DesignDungeonGateCategory>();
    TableManager::Add<DesignEnemyPattern>();
    TableManager::Add<DesignAutoPlaySetting>();
    TableManager::Add<DesignRelic>();
    TableManager::Add<DesignRelicGroup>();
    TableManager::Add<DesignRelicItem>();
    TableManager::Add<DesignRelicItemGrade>();
    TableManager::Add<DesignSkill>();
    TableManager::Add<DesignSkillFunction>();
    TableManager::Add<DesignSkillEffect>();
    TableManager::Add<DesignBuff>();
    TableManager::Add<DesignItem>();
    TableManager::Add<DesignDeleteItemSchedule>();
    TableManager::Add<DesignMailbox>();
    TableManager::Add<DesignShop>();
    TableManager::Add<DesignShopCategory>();
    TableManager::Add<DesignShopPopupCategory>();
    TableManager::Add<DesignShopPopupButton>();
    TableManager::Add<DesignShopIAP>();
    TableManager::Add<DesignShopReward>();
    TableManager::Add<DesignShopEventPopup>();
    TableManager::Add<DesignInstantShopCategory>();
    TableManager::Add<DesignMission>();
    TableManager::Add<DesignMissionList>();
    TableManager::Add<DesignAchievement>();
    TableManager::Add<DesignSpecialMission>();
    TableManager::Add<DesignGoldEvent>();
    TableManager::Add<DesignEventBuff>();
    TableManager::Add<DesignEventBuffGroup>();
    TableManager::Add<DesignRetentionPush>();
    TableManager::Add<DesignGachaAdditionalRewardGroup>();
    TableManager::Add<DesignCriteria>();
    TableManager::Add<DesignCharacter>();
    TableManager::Add<DesignCharacterAttackType>();
    TableManager::Add<DesignCharacterAttribute>();
    TableManager::Add<DesignCharacterEnchant>();
    TableManager::Add<DesignCharacterFame>();
    TableManager::Add<DesignCharacterFeature>();
    TableManager::Add<DesignCharacterGrade>();
    TableManager::Add<DesignCharacterGroundType>();
    TableManager::Add<DesignCharacterGroup>();
    TableManager::Add<DesignCharacterLevel>();
    TableManager::Add<DesignCharacterMagic>();
    TableManager::Add<DesignCharacterMagicGrade>();
    TableManager::Add<DesignCharacterMagicPrice>();
    TableManager::Add<DesignCharacterNation>();
    TableManager::Add<DesignCharacterType>();
    TableManager::Add<DesignCharacterUpgrade>();
    TableManager::Add<DesignCollection>();
    TableManager::Add<DesignCommonLanguage>();
    TableManager::Add<DesignContentsFunction>();
    TableManager::Add<DesignFont>();
    TableManager::Add<DesignGameConfig>();
    TableManager::Add<DesignLanguage>();
    TableManager::Add<DesignProhibitedWords>();
    TableManager::Add<DesignSkin>();
    TableManager::Add<DesignSkinLevelup>();
    TableManager::Add<DesignStandardTime>();
    TableManager::Add<DesignStone>();
    TableManager::Add<DesignStoneLevel>();
    TableManager::Add<DesignTeamLevel>();
    TableManager::Add<DesignTier>();
    TableManager::Add<DesignTower>();
    TableManager::Add<DesignTowerSkill>();
    TableManager::Add<DesignTowerSkillLevel>();
    TableManager::Add<DesignUpgrade>();
    TableManager::Add<DesignUpgradeLevel>();
}
