#include "tables/Tables.h"

#include "tables/CharacterClasses.h"
#include "tables/CharacterGrowth.h"
#include "tables/DesignAchievement.h"
#include "tables/DesignAutoPlaySetting.h"
#include "tables/DesignCharacterMagic.h"
#include "tables/DesignCollection.h"
#include "tables/DesignContentsFunction.h"
#include "tables/DesignCriteria.h"
#include "tables/DesignDeleteItemSchedule.h"
#include "tables/DesignEnemyPattern.h"
#include "tables/DesignEventBuff.h"
#include "tables/DesignFont.h"
#include "tables/DesignGachaAdditionalRewardGroup.h"
#include "tables/DesignGameConfig.h"
#include "tables/DesignGoldEvent.h"
#include "tables/DesignInstantShopCategory.h"
#include "tables/DesignItem.h"
#include "tables/DesignLanguage.h"
#include "tables/DesignMailbox.h"
#include "tables/DesignMission.h"
#include "tables/DesignMissionList.h"
#include "tables/DesignProhibitedWords.h"
#include "tables/DesignRelic.h"
#include "tables/DesignRelicItem.h"
#include "tables/DesignRetentionPush.h"
#include "tables/DesignShop.h"
#include "tables/DesignShopCategory.h"
#include "tables/DesignShopEventPopup.h"
#include "tables/DesignShopIAP.h"
#include "tables/DesignShopPopupButton.h"
#include "tables/DesignSkill.h"
#include "tables/DesignSkillEffect.h"
#include "tables/DesignSkillFunction.h"
#include "tables/DesignSkin.h"
#include "tables/DesignSpecialMission.h"
#include "tables/DesignStage.h"
#include "tables/DesignStandardTime.h"
#include "tables/DesignStone.h"
#include "tables/DesignTeamLevel.h"
#include "tables/DesignTier.h"
#include "tables/DesignTower.h"
#include "tables/DesignTowerSkill.h"
#include "tables/DesignUpgrade.h"
#include "tables/DesignWorld.h"
#include "tables/TableManager.h"

// Those that have no file of their own.
MAKE_TABLE(DesignSkillEffect)
MAKE_TABLE(DesignBuff)
MAKE_TABLE(DesignMailbox)
MAKE_TABLE(DesignEventBuff)
MAKE_TABLE(DesignEventBuffGroup)
MAKE_TABLE(DesignRetentionPush)
MAKE_TABLE(DesignFont)

void RegisterTables() {
    // A table stands behind those that its GlobalCalcData reads.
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
