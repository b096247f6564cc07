#include "base/Contains.h"
#include "base/numbers/Numbers.h"
#include "base/text/SplitList.h"
#include "client/account/PopupNameInput.h"
#include "client/characters/PopupCharacter.h"
#include "client/events/PopupEvent.h"
#include "client/events/effects/PopupFxNewEventOpen.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/menu/GlobalMainMenu.h"
#include "client/menu/GlobalMenu.h"
#include "client/menu/PopupFxMenuButtonOpen.h"
#include "client/menu/notices/QuickNotice.h"
#include "client/menu/notices/Tutorial.h"
#include "client/missions/MissionProgressManager.h"
#include "client/player/Global.h"
#include "client/player/progress/StageManager.h"
#include "client/scenes/MainScene.h"
#include "client/services/AOSInAppReview.h"
#include "client/services/AdsIntegration.h"
#include "client/services/AnalyticsIntegration.h"
#include "client/shop/windows/PopupFxShopNowOnly.h"
#include "client/stages/maps/MakeStage.h"
#include "client/stages/relics/PopupFxRelicSetComplete.h"
#include "client/stages/worlds/PopupWorldClear.h"
#include "client/stages/worlds/PopupWorldDungeonGate.h"
#include "tables/TableManager.h"

namespace {

enum Text { doYouEnjoyIt = 46014, wouldYouReviewIt = 46015 };

constexpr StageNumber stageThatAsksForName{21};

Row<DesignStageData> FindStage(StageId stageId) {
    return TableManager::Get<DesignStage>().GetStage(stageId);
}

}  // namespace

void MainScene::MainNextNotice() {
    if (auto* scene = Current()) scene->Invoke(&MainScene::NextNotice, 0);
}

void MainScene::AddNotice(Notice notice) {
    if (auto* scene = Current()) scene->Queue(notice);
}

void MainScene::Queue(Notice notice) {
    if (!Util::Contains(_noticeList, notice)) _noticeList.push_back(notice);
}

void MainScene::CheckNotice() {
    auto& stages = StageManager::Instance();
    auto& global = Global::Instance();
    const bool isWorldClear = bool(TableManager::Get<DesignWorld>().GetData(stages._clearWorldId));
    const bool canChangeWorld = _changeWorld->IsActive();
    const bool opensWorlds = _worldId == firstWorld && stages.IsClearWorld(firstWorld) &&
                             stages._openContentType == OpenContentType::openMenu_ChangeWorld;
    const bool hasProgress = MissionProgressManager::Instance().IsRemainProgressQueue() || QuickNotice::IsHolding();

    const std::pair<Notice, bool> notices[] = {
        {Notice::ClearStage, FindStage(stages._clearStageId) || FindStage(stages._nextStageId)},
        {Notice::ClearWorld, isWorldClear},
        {Notice::Tutorial_FirstWorldMap,
         isWorldClear && canChangeWorld && !Tutorial::IsClear(Tutorial::First_WorldMap)},
        {Notice::ActiveRelic, stages._activeRelic > 0},
        {Notice::FirstClearCharacterReward, std::exchange(stages._isFirstClearCharacterReward, false)},
        {Notice::ChangeName, stages.IsClear(firstWorld, stageThatAsksForName) && global._User._name.empty()},
        {Notice::ReturnStage, stages._returnStageId != StageId::None},
        {Notice::CallMissionProgress, hasProgress},
        {Notice::ShowOpenEvent, global._isRegistered},
        {Notice::First_Character_Summon, stages.IsClear(firstWorld, StageNumber::First)},
        {Notice::OpenContent, stages._openContentType != OpenContentType::max},
        {Notice::Tutorial_FirstWorldMap, opensWorlds},  // comes after OpenContent, which shows the button to point at
        {Notice::RequestStoreReview, ConsumeStoreReview()},
        {Notice::ShowMonthly_FrontPopup, GlobalMenu::Instance().IsActiveMonthlyBtn()},
    };
    for (auto [notice, isDue] : notices)
        if (isDue) Queue(notice);
    Invoke(&MainScene::NextNotice, 0);
}

// Returns whether the stage that was just cleared is one after which the player is asked for a review. Each cleared
// stage is checked only once.
bool MainScene::ConsumeStoreReview() const {
    const std::string_view stageNumbers = TableManager::GameConfig("storeReview_stage");
    auto world = TableManager::Get<DesignWorld>().GetData(_worldId);
    if (world->_worldType != DesignWorldData::WorldType::Normal) return false;
    if (stageNumbers.empty() || Global::IsRequestStoreReview()) return false;

    auto stage = FindStage(StageId{std::exchange(Global::Instance()._requestStoreReviewStageIdx, 0)});
    return stage && std::ranges::any_of(Util::GetSplitList<std::string>(stageNumbers), [&](auto& number) {
               return TryParseNumber<int>(number).value_or(0) == stage->_stage;
           });
}

bool MainScene::IsScreenFree() const {
    auto& popups = PopupManager::Instance();
    const bool isAtGate = _returnGate && !popups.GetPopupName(*_returnGate).empty();
    return popups.CheckOpenPopupCount() == (isAtGate ? 1 : 0) && !MsgBox::Instance().IsMsgBoxOpen() &&
           !Tutorial::IsTutorial() && !AdsIntegration::Instance()._isAds && !SceneDirector::Instance().IsChangeScene();
}

void MainScene::NextNotice() {
    _isNoticeDue = !IsScreenFree();
    if (_isNoticeDue) return;
    if (_noticeList.empty()) return OpenNextStage();
    const Notice notice = _noticeList.front();
    _noticeList.pop_front();
    ShowNotice(notice);
    GlobalMenu::Instance().UpdateMenuSelect();
    if (IsScreenFree()) _isNoticeDue = true;
}

void MainScene::ShowNotice(Notice notice) {
    auto& stages = StageManager::Instance();
    auto& popups = PopupManager::Instance();
    switch (notice) {
        case Notice::ClearStage: return ShowClearStage();
        case Notice::ClearWorld:
            return popups.Show<PopupWorldClear>()->InitPopup(std::exchange(stages._clearWorldId, 0));
        case Notice::Tutorial_FirstWorldMap: return Tutorial::AddTutorialTemplate(Tutorial::First_WorldMap);
        case Notice::ActiveRelic:
            return popups.Show<PopupFxRelicSetComplete>()->InitPopup(_worldId, std::exchange(stages._activeRelic, 0));
        case Notice::CallMissionProgress: return QuickNotice::Instance().UnLock();
        case Notice::RequestStoreReview:
            MsgBox::Instance().Show(MsgBox::MsgBox_Two, doYouEnjoyIt, {this, &MainScene::CallBackRequestStoreReview1});
            return;
        case Notice::ShowInterstitial: return ShowInterstitial();
        case Notice::FirstClearCharacterReward: return popups.Show<PopupCharacter>()->InitPopup();
        case Notice::OpenContent:
            return popups.Show<PopupFxMenuButtonOpen>()->InitPopup(
                std::exchange(stages._openContentType, OpenContentType::max));
        case Notice::PopupSpecialEventList:
            return popups.Show<PopupEvent>()->InitPopup(PopupEvent::ButtonType::special);
        case Notice::ChangeName:  // the player may have chosen a name while the notice waited
            if (Global::Instance()._User._name.empty()) popups.Show<PopupNameInput>()->InitPopup(false);
            return;
        case Notice::ShopNowOnly: return popups.Show<PopupFxShopNowOnly>(PopupAnimation::None)->InitPopup();
        case Notice::ReturnStage: return ShowReturnStage();
        case Notice::ShowOpenEvent: return CheckMissionRegistration();
        case Notice::First_Character_Summon:
            return Tutorial::AddTutorialTemplate(Tutorial::First_Character_Summon,
                                                 {this, &MainScene::FirstCharacterSummonEnd});
        case Notice::ShowMonthly_FrontPopup: return GlobalMenu::Instance().CheckShopMonthlyFrontPopup();
        case Notice::LoginReward:
        case Notice::Max: return;
    }
}

void MainScene::ShowClearStage() {
    auto& stages = StageManager::Instance();
    if (stages._clearStageId != StageId::None) {
        _makeStage->ClearStage(stages._clearStageId);
        stages._clearStageId = StageId::None;  // only now, because the map draws the old state below the effect
    } else if (stages._nextStageId != StageId::None) {
        _makeStage->NextStage();
    }
}

void MainScene::ShowReturnStage() {
    auto stage = FindStage(std::exchange(StageManager::Instance()._returnStageId, {}));
    if (!stage || stage->GetDesignWorld()->_worldType != DesignWorldData::WorldType::Event) return;
    auto gate = PopupManager::Instance().Show<PopupWorldDungeonGate>();
    _returnGate = gate->Object();
    gate->InitPopup(stage->Id());
}

void MainScene::OpenNextStage() {
    auto stage = FindStage(std::exchange(StageManager::Instance()._nextOpenStageId, {}));
    if (stage) MakeStage::OpenStageInfo(*stage);
}

void MainScene::ShowInterstitial() {
    if (!Global::Instance().CheckInterstitial()) return;
    AnalyticsIntegration::LogAdsInterstitial("MainScene");
    auto& ads = AdsIntegration::Instance();
    auto* network = ads.GetReadyAds(AdsObject::INTERSTITIAL);
    if (!network) return;
    ads.ShowInterstitial({this, [](AdsIntegration::eState) { MainNextNotice(); }}, network);
    Global::Instance().ResetInterstitialCount();
}

// The response that tells what has started may still be under way. UpdateRemainTime then calls this again.
void MainScene::CheckMissionRegistration() {
    if (!Global::Instance()._isRegistered) return;
    const auto started = RegistrationManager::Instance().GetTempData();
    if (!started) return;
    Global::Instance()._isRegistered = false;
    GlobalMenu::Instance().UpdateUI();
    PopupManager::Instance().Show<PopupFxNewEventOpen>()->Init(started);
}

void MainScene::CallBackRequestStoreReview1(SceneObject& box, UIButton& button) {
    auto& boxes = MsgBox::Instance();
    if (button.Name() == "Yes")
        boxes.Show(MsgBox::MsgBox_Two, wouldYouReviewIt, {this, &MainScene::CallBackRequestStoreReview2});
    boxes.Close(box);
    MainNextNotice();
}

void MainScene::CallBackRequestStoreReview2(SceneObject& box, UIButton& button) {
    if (button.Name() == "Yes") {
        Global::SetRequestStoreReview();
        AOSInAppReview::Request(TableManager::GameConfig("storeReview_aosUrl"));
    }
    MsgBox::Instance().Close(box);
    MainNextNotice();
}

void MainScene::FirstCharacterSummonEnd() {
    GlobalMenu::Instance().MainMenu().MenuOpen("Item");
}
