#include "client/scenes/MainScene.h"

#include <set>

#include "base/Contains.h"
#include "client/cards/ItemCard.h"
#include "client/characters/PopupCharacter.h"
#include "client/connection/SessionRequests.h"
#include "client/core/Option.h"
#include "client/core/ResManager.h"
#include "client/frame/effects/SoundManager.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PlayerViews.h"
#include "client/frame/windows/PopupLock.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/PopupWait.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/gacha/offers/PopupShopGatchaList.h"
#include "client/items/PopupItem.h"
#include "client/menu/AttachTopUI.h"
#include "client/menu/GlobalMenu.h"
#include "client/menu/OpenContent.h"
#include "client/menu/notices/Tutorial.h"
#include "client/missions/MissionListManager.h"
#include "client/missions/MissionProgressManager.h"
#include "client/missions/MissionRequests.h"
#include "client/missions/PlayTimeMission.h"
#include "client/player/BattleInfo.h"
#include "client/player/Global.h"
#include "client/player/progress/StageManager.h"
#include "client/services/AdsIntegration.h"
#include "client/services/AnalyticsIntegration.h"
#include "client/services/PushHandler.h"
#include "client/shop/windows/PopupShop.h"
#include "client/stages/StageStatRequests.h"
#include "client/stages/entry/StageEntry.h"
#include "client/stages/maps/MakeStage.h"
#include "client/stages/relics/PopupRelic.h"
#include "client/stages/worlds/PopupRanking.h"
#include "client/stages/worlds/PopupWorld.h"
#include "client/tower/PopupUpgrade.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UILabel.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignRetentionPush.h"
#include "tables/shop/DesignItem.h"

namespace {

using WorldType = DesignWorldData::WorldType;
using MakeType = DesignWorldData::WorldMakeType;
using enum Option::OptionType;

constexpr float tickSeconds = 0.5f;
constexpr float checkAdsReadyDelay = 300;

Row<DesignWorldData> FindWorld(int worldId) {
    return TableManager::Get<DesignWorld>().GetData(worldId);
}

// Returns the normal world that follows `worldId` if `worldId` has been cleared, otherwise `worldId` itself. If
// `worldId` is closed, the last open world before it takes its place.
int WorldAfter(int worldId) {
    auto& stages = StageManager::Instance();
    if (worldId > firstWorld && !stages.IsActive(worldId, true)) {
        int open = firstWorld;  // search the rows, because two ids can be a billion apart
        for (auto& world : TableManager::Get<DesignWorld>()._data)
            if (world->_id < worldId && stages.IsActive(world->_id, true)) open = std::max(open, world->_id);
        worldId = open;
    }
    auto next = FindWorld(worldId + 1);
    bool goesOn = stages.IsClearWorld(worldId) && next && next->_worldType == WorldType::Normal &&
                  stages.IsActive(next->_id, true);
    return goesOn ? next->_id : worldId;
}

// Returns the world in which the player continues after a login. If the device knows only world 1, it may be new to the
// account, so the player moves on as far as possible.
int WorldAfterLogin() {
    const int last = Option::GetOption(LastPlayNormalWorld, firstWorld);
    int worldId = WorldAfter(last);
    while (last == firstWorld && WorldAfter(worldId) != worldId) worldId = WorldAfter(worldId);
    return worldId;
}

bool HasMap(int worldId) {
    auto world = FindWorld(worldId);
    return world && world->_worldMakeType >= MakeType::World && world->_worldMakeType <= MakeType::World2D;
}

// Returns the world whose map to show. The options can name a world that is no longer in the tables, or one that can
// only be entered through its gate.
int WorldToShow() {
    for (auto option : {LastPlayWorld, LastPlayNormalWorld})
        if (int worldId = Option::GetOption(option, firstWorld); HasMap(worldId)) return worldId;
    return firstWorld;
}

Sound MusicOf(const DesignWorldData& world) {
    switch (world.GetWorldEvent()) {
        case DesignWorldData::WorldEvent::TimeEvent: return Sound::BGM___TimeEvent_BGM;
        case DesignWorldData::WorldEvent::Daliy: return Sound::BGM___DailyStage_BGM;
        case DesignWorldData::WorldEvent::Advent: return Sound::BGM___Advent_BGM;
        default: return world.IsTrial() ? Sound::BGM___TimeEvent_BGM : Sound::BGM___World_BGM;
    }
}

void ScheduleRetentionPushes() {
    std::set<int> scheduled;
    for (auto push : TableManager::Get<DesignRetentionPush>()._data) {
        if (!push->_enable || push->_time < 0) continue;
        if (!Util::Contains(push->_targetLanguage, static_cast<int>(Option::GetLanguage()))) continue;
        if (!scheduled.insert(push->_id).second) continue;
        PushHandler::Instance().AddLocalPush(PushHandler::RetentionPushStart + push->_id,
                                             TableManager::String(push->_messageTitleId),
                                             TableManager::String(push->_messageId), int64_t{push->_time} * 60);
    }
}

void Arrive() {
    if (SceneDirector::GetPrevSceneName() == "Intro") {
        ScheduleRetentionPushes();
        AnalyticsIntegration::LogComplete("intro");
        Global::Instance()._gameData.SendClientSave(ClientSave::Intro, "1");
    }
    Option::SetOption(LastPlayWorld, WorldAfterLogin());
    AnalyticsIntegration::LogLogin();
    Global::Instance()._inventory.LoadItemMissionList();
    PlayTimeMission::Instance().Init();
    MissionProgressManager::Instance().CheckHoldings();  // missions may have arrived before the player's belongings
}

template <class... Popups>
bool IsAnyOpen() {
    return (PopupManager::Instance().IsOpenPopup<Popups>() || ...);
}

// Returns whether a window is open in which the player may be about to spend something and shouldn't be interrupted.
bool IsPlayerBusy() {
    return IsAnyOpen<PopupShop, PopupShopGatchaList, PopupCharacter, PopupRelic, PopupUpgrade, PopupItem>();
}

}  // namespace

MainScene* MainScene::Current() {
    return dynamic_cast<MainScene*>(SceneDirector::GetCurScene());
}

bool MainScene::IsFirstScene() {
    const std::string& previous = SceneDirector::GetPrevSceneName();
    return previous == "Login" || previous == "Intro";
}

SceneTopBar* MainScene::MakeTopBar() {
    auto& bar = _root->Add<AttachTopUI>();
    bar.InitSceneTopUI();
    return &bar;
}

AttachTopUI& MainScene::TopBar() const {
    return static_cast<AttachTopUI&>(*_attachTopUI);
}

MakeStage* MainScene::GetMakeStage() const {
    return _makeStage.Get();
}

void MainScene::InitScene() {
    InitSceneStart();
    _worldScene = ResManager::GetObject_Inst("World/", "Prefab_WorldScene", *_root);
    _changeWorld = _worldScene->Child("ChangeWorld/ChangeWorld");
    _alertWorld = _changeWorld->Child("CountDown");
    SceneDirector::BuildButtonMessage(*_worldScene, {this, &MainScene::Message});
    InitWorld();
    AnalyticsIntegration::UpdateADID();
    GlobalMenu::Instance().Init(_worldId);
    OpenContent::Instance().UpdateUI();
    CheckNotice();
    InitSceneEnd();
}

void MainScene::EnterScene() {
    EnterSceneStart();
    SoundManager::Instance().PlayBGM(MusicOf(*FindWorld(_worldId)));
    if (std::exchange(WWWConnect::_bDailyLogin, false)) AnalyticsIntegration::Schedule();
    MissionListManager::Instance().ReqMissionNew();
    if (MissionListManager::Instance().IsMissionDue()) WebConnector::Instance().Add<WWWGetMission>().Req();
    EnterSceneEnd();
}

void MainScene::InitWorld() {
    if (IsFirstScene()) Arrive();
    _worldId = WorldToShow();
    const DesignWorldData& world = *FindWorld(_worldId);

    auto& stages = TableManager::Get<DesignStage>().GetDataFromWorld(_worldId);
    if (!stages.empty()) TopBar().SetWorldAP(stages.begin()->second->_needItemType);
    if (IsFirstScene()) MissionListManager::Instance().RegisterWorldEntry(_worldId);

    const bool isNormal = world._worldType == WorldType::Normal;
    _worldScene->Child("ChangeWorld").SetActive(isNormal);
    _worldScene->Child("Exit").SetActive(!isNormal);
    _worldScene->Child("Ranking/Ranking").SetActive(world._isRanking);
    _makeStage = MakeStage::Build(_worldId, _worldScene->Child("MakeStageRoot"));
    ShowWorldName(world);

    Global::Instance().CheckLoginMission();
    // Once world 1 is cleared, a hint shows the way to the next world. In a later world, the player no longer needs
    // this hint, even if a login has moved them on automatically.
    if (isNormal && _worldId > firstWorld) Tutorial::Clear(Tutorial::Clear_100_Stage);
    if (_changeWorld->IsActive() && !Tutorial::IsClear(Tutorial::Clear_100_Stage))
        _changeWorld->Child("Tutorial").SetActive(StageManager::Instance().IsClearWorld(firstWorld));
    UpdateRemainTime();
}

void MainScene::ShowWorldName(const DesignWorldData& world) {
    auto& stages = StageManager::Instance();
    SceneObject& group = _worldScene->Child("NameGroup");
    const int done = stages.IsClearCount(_worldId) + (_makeStage ? _makeStage->GetCloseStageCount() : 0);
    const size_t all = TableManager::Get<DesignStage>().GetDataFromWorld(_worldId).size();
    Fill::Text(group, "StageName", world._name);
    Fill::Text(group, "SatagePresent", std::to_string(done));
    Fill::Text(group, "StageMax", std::to_string(all));

    if (stages.IsClearWorld(_worldId) || world._worldMakeType == MakeType::Tower) return;
    if (!TableManager::Get<DesignItem>().GetData(world._rewardItemType)) return;
    const bool isLimited = !stages.GetRemainTimeString(_worldId).empty();
    SceneObject& reward = group.Child(isLimited ? "AllClearReward_TimeLimit" : "AllClearReward_Normal");
    reward.SetActive(true);
    ItemCard::Add(reward.Child("ItemIconPosition"), ItemReward{world._rewardItemType, world._rewardItemValue});
}

void MainScene::InvokeUpdateInventory() {
    PlayerViews::ShowAll();
    if (Current()) GlobalMenu::Instance().Invoke(&GlobalMenu::UpdateUI, 0);
}

void MainScene::InvokeUpdateNew() {
    PlayerViews::ShowMarks();
    if (Current()) GlobalMenu::Instance().Invoke(&GlobalMenu::UpdateUI, 0);
}

void MainScene::ShowFxGetCash() {
    TopBar().ShowFxGetCach();
}

void MainScene::PopupClosed() {
    GlobalMenu::Instance().UpdateMenuSelect();
}

void MainScene::Update() {
    if (_isNoticeDue) NextNotice();
    _updateAdsReadyDeltaTime += Time::Delta();
    _time -= Time::Delta();
    if (_time > 0) return;
    _time = tickSeconds;
    Tick();
}

void MainScene::Tick() {
    UpdateRemainTime();
    // Not every window calls MainNextNotice when it closes, so look for waiting notices here, too. While a request is
    // under way, a window may still have something to show.
    const bool isMoreToShow = !_noticeList.empty() || StageManager::Instance()._nextOpenStageId != StageId::None;
    if (isMoreToShow && IsScreenFree() && WebConnector::GetClearState()) _isNoticeDue = true;
    MissionProgressManager::Instance().UpdateProgress();
    if (_updateAdsReadyDeltaTime < checkAdsReadyDelay) return;
    _updateAdsReadyDeltaTime = 0;
    AdsIntegration::Instance().GetReadyAds(AdsObject::REWARD);  // makes the advertising network load an advertisement
}

void MainScene::UpdateRemainTime() {
    auto& stages = StageManager::Instance();
    const std::string remaining = stages.GetRemainTimeString(_worldId);
    SceneObject& countDown = _worldScene->Child("NameGroup/Label_CountDown");
    countDown.SetActive(!remaining.empty());
    countDown.Need<UILabel>().SetText(remaining);
    _alertWorld->SetActive(stages.AlertWorld());

    if (!_MoveWorldMapFlag && !stages.IsActive(_worldId, true) && !IsPlayerBusy()) return LeaveClosedWorld();
    if (_noticeList.empty() && IsScreenFree()) CheckMissionRegistration();
}

void MainScene::LeaveClosedWorld() {
    _MoveWorldMapFlag = true;
    Option::SetOption(LastPlayWorld, WorldAfter(Option::GetOption(LastPlayNormalWorld, firstWorld)));
    MsgBox::Instance().Show(MsgBox::MsgBox_One, StageEntry::worldClosed, {this, &MainScene::MoveWorldMap});
}

void MainScene::MoveWorldMap(SceneObject& box, UIButton&) {
    PopupManager::Instance().Show<PopupWorld>()->InitPopupNotExit();
    MsgBox::Instance().Close(box);
}

void MainScene::Message(UIButton& button) {
    if (button.Name() == "ChangeWorld") return PopupManager::Instance().Show<PopupWorld>()->InitPopup(_worldId);
    if (button.Name() == "ExitButton") return ExitWorld();
    if (button.Name() == "Ranking") return AskForRanking(button);
}

void MainScene::ExitWorld() {
    // A new device only knows the first world, and a world with opening hours may have closed.
    const int last = Option::GetOption(LastPlayNormalWorld, firstWorld);
    const bool isKnown = last > firstWorld && StageManager::Instance().IsActive(last, true);
    Option::SetOption(LastPlayWorld, isKnown ? last : WorldAfterLogin());
    BattleInfo::Instance()._stageId = {};
    PopupLock::Show(0);
    SceneDirector::ChangeScene("Main", SceneDirector::LoadingType::Fade);
}

void MainScene::AskForRanking(UIButton& button) {
    PopupWait::Show();
    auto& request = WebConnector::Instance().Add<WWWGetWorldRanking>();
    request.GetReq().worldId = _worldId;
    request._callBack = {this, [](WWWGetWorldRanking& answered) {
                             if (answered.IsAcked()) PopupManager::Instance().Show<PopupRanking>()->InitPopup(answered);
                         }};
    request.Req(button);
}
