#include "client/stages/worlds/PopupWorld.h"

#include "base/text/TextFormat.h"
#include "client/core/Option.h"
#include "client/core/ResManager.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupLock.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/menu/OpenContent.h"
#include "client/menu/notices/Tutorial.h"
#include "client/missions/MissionListManager.h"
#include "client/player/BattleInfo.h"
#include "client/player/progress/MissionProgress.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/StageViews.h"
#include "client/stages/worlds/PopupWorldSchedule.h"
#include "client/stages/worlds/WorldIcon.h"
#include "tables/common/DesignCriteria.h"

namespace {

enum Text { lightItFirst = 46077 };

void SayWhatOpens(const DesignWorldData& world) {
    auto before = TableManager::Get<DesignStage>().GetData(world._openWorld)->GetDesignWorld();
    InstanceMsg::AddMsg(FormatText(TableManager::String(lightItFirst), TableManager::String(before->_name)));
}

}  // namespace

void PopupWorld::InitPopup(int playWorldId) {
    SceneObject& list = Object().Child("ScrollView");
    for (auto& world : TableManager::Get<DesignWorld>()._data) {
        if (world->_worldType != DesignWorldData::WorldType::Normal) continue;
        if (!StageManager::Instance().IsActive(world->_id, true)) continue;
        auto& icon = ResManager::GetObject_Inst("Prefab/Stage/", "Prefab_World", list).Add<WorldIcon>();
        icon.Init(world);
        auto select = [this, &icon, world](UIButton&) { SelectWorld(icon, *world); };
        SceneDirector::BuildButtonMessage(icon.Object(), {this, select});
        _worldIconList.push_back(icon);
    }
    if (auto* played = list.Find(std::to_string(playWorldId))) StageViews::ScrollTo(*played);
    OpenContent::SaveButtonFx(OpenContentType::openMenu_ChangeWorld);
    Tutorial::Clear(Tutorial::First_WorldMap);
}

void PopupWorld::InitPopupNotExit() {
    InitPopup(1);
    Fill::Show(Object(), "Close", false);
    Fill::Show(Object(), "UI/SelectOtherLabel", true);
}

void PopupWorld::Message(UIButton& button) {
    if (button.Name() == "Close") return PopupManager::Instance().Close(Object());
    if (button.Name() == "Background") return ChangeOn(nullptr);
    if (button.Name() == "Schedule") return PopupManager::Instance().Show<PopupWorldSchedule>()->InitPopup();
}

void PopupWorld::ChangeOn(const WorldIcon* chosen) {
    for (auto& icon : _worldIconList) icon->Change(icon != chosen);
}

void PopupWorld::SelectWorld(WorldIcon& icon, const DesignWorldData& world) {
    if (icon.IsOn()) return ChangeOn(&icon);
    if (icon.IsShownWorld()) return PopupManager::Instance().Close(Object());
    if (!StageManager::Instance().IsOpen(world._id)) return SayWhatOpens(world);
    MissionListManager::Instance().RegisterWorldEntry(world._id);
    Enter(world);
}

void PopupWorld::Remember(const DesignWorldData& world) {
    using enum Option::OptionType;
    Option::SetOption(LastPlayWorld, world._id);
    if (world._worldType == DesignWorldData::WorldType::Normal &&
        Option::GetOption(LastPlayNormalWorld, firstWorld) < world._id)
        Option::SetOption(LastPlayNormalWorld, world._id);
}

void PopupWorld::Enter(const DesignWorldData& world) {
    Remember(world);
    BattleInfo::Instance()._stageId = 0;
    PopupLock::Show(0);
    MissionProgress::Get().AddMissionProgress(DesignCriteriaData::Change_Scene_Count, 1);
    SceneDirector::ChangeScene("Main", SceneDirector::LoadingType::Fade);
}
