#include "client/characters/growth/PopupFxCharacterEnchant.h"
#include "client/characters/growth/PopupFxCharacterGradeUp.h"
#include "client/events/effects/PopupFxGoldEventRewardGet.h"
#include "client/events/effects/PopupFxNewEventOpen.h"
#include "client/events/effects/PopupFxRandomBoxOpen.h"
#include "client/frame/windows/PopupManager.h"
#include "client/gacha/results/PopupFxGatchaStepUp.h"
#include "client/menu/GlobalMenu.h"
#include "client/player/progress/StageManager.h"
#include "client/tower/PopupFxTowerLevelup.h"
#include "client/tower/PopupFxTowerSkillLevelup.h"
#include "client/tower/spare/PopupFxUpgrade.h"
#include "protocol/owned/Character.h"
#include "support/client/GameFixture.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/characters/DesignUpgrade.h"
#include "tables/missions/DesignMission.h"
#include "tables/missions/DesignSpecialMission.h"
#include "tables/shop/DesignInstantShopCategory.h"

namespace {

class EffectPopupsTest : public GameFixture {
protected:
    template <class Popup>
    static Ref<Popup> Show() {
        return PopupManager::Instance().Show<Popup>();
    }
    static void EndsByItself(const std::string& name) { Play(fmt::format("run 50\npicture {0}\nwait no {0} 3", name)); }
    static void WaitsForATap(const std::string& name) {
        Play(fmt::format("run 50\npicture {0}\nrun 4 seconds\ntap {0}/Close\nwait no {0} 1", name));
    }
};

}  // namespace

TEST_F(EffectPopupsTest, HeroPopupsShowAndClose) {
    auto hero = TableManager::Get<DesignCharacter>().GetData(101)->GetCharacter();
    hero->_enchantLevel = 2;
    hero->_grade = 3;
    Show<PopupFxCharacterEnchant>()->InitPopup(*hero);
    Play("back\nexpect text Label3 \"+2 Maren\"");
    EndsByItself("FxCharacterEnchant");

    Show<PopupFxCharacterGradeUp>()->InitPopup(*hero);
    Play("wait Grade_3\nexpect no Grade_2");
    WaitsForATap("FxCharacterGradeUp");

    Show<PopupFxGatchaStepUp>()->InitPopup(0);
    EndsByItself("FxGatchaStepUp");
}

TEST_F(EffectPopupsTest, TowerPopupsShowAndClose) {
    Show<PopupFxTowerLevelup>()->InitPopup(2);
    WaitsForATap("FxTowerLevelup");
    Play("expect no FxCommonNotice");

    Show<PopupFxTowerLevelup>()->InitPopup(3);
    Play("back\nexpect FxTowerLevelup\nexpect text FxCommonNotice/**/Lv 1");  // or the page shows in between
    WaitsForATap("FxCommonNotice");

    Show<PopupFxTowerSkillLevelup>()->InitPopup(DesignTowerSkillData::SkillType::Arrow, 4);
    WaitsForATap("FxTowerSkillLevelup");

    Show<PopupFxUpgrade>()->InitPopup(TableManager::Get<DesignUpgrade>()._data.at(0)->_id);
    Play("wait text FxUpgrade/**/Lv Lv.0");
    EndsByItself("FxUpgrade");
}

TEST_F(EffectPopupsTest, EventPopupsShowAndClose) {
    Show<PopupFxGoldEventRewardGet>()->InitPopup(1234500, 10);
    Play("wait text RewardLabel 1,234,500");
    WaitsForATap("FxGoldEventRewardGet");

    Show<PopupFxRandomBoxOpen>()->InitPopup({}, {2, 50});
    WaitsForATap("FxRandomBoxOpen");

    Stage record;
    record._worldId = 1, record._stage = 14;  // clearing it brings the first pass
    StageManager::Instance().SetStage(record);
    GlobalMenu::Instance().UpdateUI();
    RegistrationManager::TempData started;
    started.missionData.emplace()._missionId = TableManager::Get<DesignMission>()._data.at(0)->_id;
    started.specialMissionGroupData.emplace()._specialMissionId =
        TableManager::Get<DesignSpecialMission>()._data.at(0)->_id;
    started.registrationList = {
        {Registration::instantShop, TableManager::Get<DesignInstantShopCategory>()._data.at(0)->_id},
        {Registration::worldOpen, 16}};
    Show<PopupFxNewEventOpen>()->Init(started);
    Play("wait EventName\nexpect PassName\nexpect ProductName\nexpect DungeonName");
    EndsByItself("FxNewEventOpen");
    Play("run 5\nexpect SpecialMission/EventOpenEffect");
}
