#include "client/menu/GlobalMenu.h"

#include <algorithm>

#include "base/numbers/Numbers.h"
#include "client/account/AccountRequests.h"
#include "client/connection/AutoRequest.h"
#include "client/core/ResManager.h"
#include "client/developer/PopupDevelopTest.h"
#include "client/events/EventManager.h"
#include "client/events/EventRequests.h"
#include "client/events/PopupEvent.h"
#include "client/events/hottimes/HotTimeRequests.h"
#include "client/events/hottimes/PopupHotTime.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/UpdateTimeLabel.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/gacha/GachaManager.h"
#include "client/gacha/GachaRequests.h"
#include "client/menu/GlobalMainMenu.h"
#include "client/menu/OpenContent.h"
#include "client/missions/MissionListManager.h"
#include "client/missions/SpecialMissionManager.h"
#include "client/player/progress/StageManager.h"
#include "client/rewards/AdsRequests.h"
#include "client/scenes/MainScene.h"
#include "client/shop/InstantShopInventory.h"
#include "client/shop/ShopRequests.h"
#include "client/shop/cards/ShopMonthlyButton.h"
#include "client/shop/windows/PopupShop.h"
#include "client/shop/windows/PopupShopNowOnly.h"
#include "client/shop/windows/PopupShopPopup.h"
#include "client/stages/worlds/PopupWorldDungeonGate.h"
#include "engine/device/Device.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "rules/EventBuffManager.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignSpecialMission.h"
#include "tables/shop/DesignShopPopupButton.h"
#include "tables/stages/DesignRelic.h"

namespace {

constexpr float flightSeconds = 0.5f;
constexpr StageNumber relicNoticeFromStage{10}, relicNoticeUntilStage{50};

void AddAutoRequests() {
    AutoRequest::Add<WWWGetEventBuff>();
    AutoRequest::Add<WWWGetEventList>();
    AutoRequest::Add<WWWGetConnectReward>();
    AutoRequest::Add<WWWGetNotice>({._intervalSeconds = 120});
    AutoRequest::Add<WWWGetGachaList>({._intervalSeconds = 600});
}

bool HasNews(EventList::buttonType button) {
    constexpr int ofNoGroup = 0;
    return EventManager::Instance().CheckNew(button) ||
           MissionListManager::Instance().CheckMissionRewardOpen(static_cast<int>(button), ofNoGroup);
}

void RestartOpenEffect(const SceneObject& button) {
    auto* effect = button.Find("EventOpenEffect");
    if (!effect) return;
    effect->SetActive(false);
    effect->SetActive(true);
}

}  // namespace

GlobalMenu& GlobalMenu::Instance() {
    if (!HasInstance()) {
        SceneObject& menu = ResManager::GetObject_Inst("Prefab/", "Prefab_GlobalMenu", SceneBase::CurrentRoot());
        menu.SetName("Globalmenu");
        menu.SetActive(false);
        menu.Add<GlobalMenu>();
    }
    return InstanceBelow(&SceneBase::CurrentRoot);
}

void GlobalMenu::Init(int worldId) {
    _worldId = worldId;
    SceneObject& menu = Object();
    menu.SetActive(true);
    SceneDirector::BuildButtonMessage(menu, {this, &GlobalMenu::Message});

    _shopBtnGrid = menu.Child("ShopBtn/Grid").Need<UIGrid>();
    _eventBtnGrid = menu.Child("EventBtn/Grid").Need<UIGrid>();
    _subMenuGrid = menu.Child("SubMenu").Need<UIGrid>();
    _eventMission = menu.Child("EventBtn/Grid/Event");
    _specialEvent = menu.Child("EventBtn/Grid/SpecialEvent");
    _specialMission = menu.Child("EventBtn/Grid/SpecialMission");
    _shopNowOnly = menu.Child("SubMenu/ShopNowOnly");
    _hottime = menu.Child("SubMenu/HotTime");
    _dungeon = menu.Child("Dungeon");
    _newAdsWorld = menu.Child("ADS");
    _autoReward = menu.Child("AutoReward");
    menu.Child("DevelopTest").SetActive(Device::IsEditor());

    InitAds();
    _globalMainMenu = menu.Child("Menu").Add<GlobalMainMenu>();
    _globalMainMenu->Init();
    _shopPopupRows = TableManager::Get<DesignShopPopupButton>()._data;

    _init = true;
    UpdateUI();
    UpdateAutoReward();
    AddAutoRequests();
}

GlobalMainMenu& GlobalMenu::MainMenu() const {
    return *_globalMainMenu;
}

void GlobalMenu::Update() {
    _updageUITime += Time::Delta();
    _updageTimeLabelTime += Time::Delta();
    if (_updageUITime >= updateUIInterval) {
        _updageUITime = 0;
        SetEventGacha();
        UpdateShopNowOnly();
        UpdateAutoReward();
        UpdateShopMonthlyBtn();
    }
    if (_updageTimeLabelTime >= updateTimeLabelInterval) {
        _updageTimeLabelTime = 0;
        UpdateGachaTimeLabel();
    }
}

void GlobalMenu::Message(UIButton& button) {
    if (WWWGetShopMonthly::IsReq()) WebConnector::Instance().Add<WWWGetShopMonthly>().Req();
    const std::string& name = button.Name();
    if (name == "DevelopTest") return PopupManager::Instance().Show<PopupDevelopTest>()->InitPopup();
    if (name == "HotTime") return PopupManager::Instance().Show<PopupHotTime>()->InitPopup();
    if (name == "Shop") return PopupManager::Instance().Show<PopupShop>()->InitPopup();
    if (name == "Dungeon") return PopupManager::Instance().Show<PopupWorldDungeonGate>()->InitPopup(StageId::None);
    if (name == "Event") return PopupManager::Instance().Show<PopupEvent>()->InitPopup(PopupEvent::ButtonType::normal);
    if (name == "SpecialEvent")
        return PopupManager::Instance().Show<PopupEvent>()->InitPopup(PopupEvent::ButtonType::special);
    if (name == "SpecialMission") return PopupManager::Instance().Show<PopupEvent>()->InitViewSpecialMission();
    if (name == "ShopNowOnly") return OpenShopNowOnly();
    if (name == "ADS") return PlayAds();
    if (name == "AutoRewardBtn") return OpenAutoReward();
}

void GlobalMenu::OpenPopupShop(UIButton& button) {
    PopupManager::Instance().Show<PopupShopPopup>()->InitPopup(*_shopPopupRows.at(ParseNumber<int>(button.Name())));
}

void GlobalMenu::OpenShopNowOnly() {
    UpdateShopNowOnly();
    if (_shopNowOnly->IsActiveSelf()) PopupManager::Instance().Show<PopupShopNowOnly>()->InitPopup();
}

void GlobalMenu::UpdateUI() {
    if (!_init) return;
    UpdateShopPopupBtn();
    UpdateHotTime();
    UpdateShopNowOnly();
    UpdateRelicInfo();
    UpdateShopMonthlyBtn();
    IsNew();
}

void GlobalMenu::UpdateMenuSelect() {
    if (_globalMainMenu) _globalMainMenu->UpdateSelect();
}

// Reuses existing buttons, because the player may have a finger on one during a refresh.
void GlobalMenu::UpdateShopPopupBtn() {
    if (!_init) return;
    SceneObject& grid = _shopBtnGrid->Object();
    size_t place = 0;
    for (size_t index = 0; index < _shopPopupRows.size(); ++index) {
        auto row = _shopPopupRows[index];
        const std::string name = std::to_string(index);
        SceneObject* button = grid.Find(name);
        if (!row->isActive(_worldId) || !row->isActiveItem()) {
            if (button) button->Destroy();
            continue;
        }
        if (!button) {
            button = &ResManager::GetObject_Inst("Prefab/Object/Shop/", "Prefab_ShopPopupBtn", grid);
            button->SetName(name);
            Fill::Text(*button, "Name", row->_btnName);
            ResManager::SetAtlas(button->Child("Icon").Need<UISprite>(), row->_sprite);
            SceneDirector::BuildButtonMessage(*button, {this, &GlobalMenu::OpenPopupShop});
        }
        button->MoveTo(place++);
    }
    _shopBtnGrid->Reposition();
    IsNewPopupShop();
    OpenContent::Instance().UpdateButtonFx();
}

void GlobalMenu::UpdateHotTime() {
    const size_t groups = EventBuffManager::Instance().GetClientBuffGroupList({}, true).size();
    _hottime->SetActive(groups > 0);
    Fill::Text(*_hottime, "Label", std::to_string(groups));
}

void GlobalMenu::UpdateShopNowOnly() {
    if (!_init) return;
    const auto offers = InstantShopInventory::Instance().GetShopList();
    _shopNowOnly->SetActive(!offers.empty());
    if (!offers.empty())
        UpdateTimeLabel::Add(_shopNowOnly->Child("ShopNowOnly/RemainLabel"), offers.front()._endTime(),
                             UpdateTimeLabel::eType::InstantShopTime)
            .UpdateSeconds(0.3f);
    _subMenuGrid->Reposition();
}

void GlobalMenu::UpdateRelicInfo() {
    if (!_init) return;
    SceneObject& icon = Object().Child("Menu/Relic/Relic");
    auto& stages = StageManager::Instance();
    icon.Child("Notice").SetActive(stages.IsClear(firstWorld, relicNoticeFromStage) &&
                                   !stages.IsClear(firstWorld, relicNoticeUntilStage) &&
                                   !stages.IsClearWorld(firstWorld));

    auto group = TableManager::Get<DesignRelicGroup>().GetDataFromWorldId(_worldId);
    auto world = TableManager::Get<DesignWorld>().GetData(_worldId);
    const bool hasCount = group && !world->IsTrial();
    icon.Child("Count").SetActive(hasCount);
    if (!hasCount) return;
    auto& relics = TableManager::Get<DesignRelic>().FindGroup(group->_id);
    const auto complete =
        std::ranges::count_if(relics, [](auto relic) { return StageManager::Instance().IsRelicComplete(*relic); });
    Fill::Text(icon, "Count/Label", fmt::format("{}/{}", complete, relics.size()));
}

void GlobalMenu::UpdateShopMonthlyBtn() {
    for (auto* button : _eventBtnGrid->Object().AllBelow<ShopMonthlyButton>()) button->UpdateView();
    _eventBtnGrid->Reposition();
}

bool GlobalMenu::IsActiveMonthlyBtn() const {
    return _init && _eventBtnGrid->Object().GetBelow<ShopMonthlyButton>(false);
}

void GlobalMenu::CheckShopMonthlyFrontPopup() {
    auto* button = _eventBtnGrid->Object().GetBelow<ShopMonthlyButton>(false);
    if (!button || !button->CheckShowFrontPopup()) MainScene::MainNextNotice();
}

void GlobalMenu::SetEventGacha() {
    _currentEventGachaGroup = GachaManager::Instance().GetEventGacha();
}

void GlobalMenu::UpdateGachaTimeLabel() {
    const DateTime now = Util::GetCurrentTime();
    const auto& group = _currentEventGachaGroup;
    const TimeSpan left = group && group->IsEndInSight(now) ? group->_endTime - now : TimeSpan();
    for (auto [name, type] : {std::pair("Sale", GachaGroup::eSale), std::pair("Event", GachaGroup::eEvent)}) {
        SceneObject& tag = Fill::Show(Object().Child("Menu/ShopGatchaList/ShopGatchaList"), name,
                                      left.TotalSeconds() >= 1 && group->IsGachaType(type));
        if (tag.IsActiveSelf())
            Fill::Text(tag, "TimeLabel", UpdateTimeLabel::GetString(UpdateTimeLabel::eType::InstantShopTime, left));
    }
}

void GlobalMenu::IsNew() {
    _globalMainMenu->IsNewMenu();
    IsNewEvent();
    IsNewSpecialEvent();
    IsNewPopupShop();
    IsNewSpecialMission();
    _eventBtnGrid->Reposition();
}

void GlobalMenu::IsNewEvent() {
    _eventMission->Child("New").SetActive(HasNews(EventList::buttonType::normal));
}

void GlobalMenu::IsNewSpecialEvent() {
    _specialEvent->SetActive(EventManager::Instance().IsSpecialEventList());
    _specialEvent->Child("New").SetActive(HasNews(EventList::buttonType::special));
}

void GlobalMenu::IsNewPopupShop() {
    for (auto* button : _shopBtnGrid->Object().Children()) {
        const auto row = _shopPopupRows.at(ParseNumber<int>(button->Name()));
        button->Child("New").SetActive(PopupShopPopup::IsNew(row->_popupCategoryGroup, 0));
    }
}

void GlobalMenu::IsNewSpecialMission() {
    auto& passes = SpecialMissionManager::Instance();
    _specialMission->SetActive(!passes.GetShownList().empty());
    _specialMission->Child("New").SetActive(passes.IsNew());
}

void GlobalMenu::ShowEventOpenEffect(bool isEvent, bool isShop, bool isDungeon) {
    if (!_init) return;
    if (isEvent) RestartOpenEffect(*_eventMission);
    if (isShop) RestartOpenEffect(*_shopNowOnly);
    if (isDungeon) RestartOpenEffect(*_dungeon);
}

void GlobalMenu::FlyToMenus(const EventIcons& icons, SceneObject& missionButton) {
    Run(FlyToMenu(icons.mission, missionButton, flightSeconds));
    Run(FlyToMenu(icons.specialMission, _specialMission, flightSeconds));
    Run(FlyToMenu(icons.shop, _shopNowOnly, flightSeconds));
    Run(FlyToMenu(icons.dungeon, _dungeon, flightSeconds));
}

// The icon belongs to a popup that closes at about the time when the icon arrives.
Routine GlobalMenu::FlyToMenu(Ref<SceneObject> icon, Ref<SceneObject> target, float duration) {
    if (!icon || !target) co_return;
    const Vec2 start = icon->WorldPosition(), end = target->WorldPosition();
    const Vec2 startScale = icon->Scale(), endScale{0.5f, 0.5f};
    for (float elapsed = 0; icon && elapsed < duration;) {
        elapsed += Time::Delta();
        const float left = 1 - std::min(elapsed / duration, 1.0f), progress = 1 - left * left;
        icon->SetWorldPosition(Mix(start, end, progress));
        icon->SetScale(Mix(startScale, endScale, progress));
        co_await NextFrame{};
    }
    RestartOpenEffect(*target);
    if (icon) icon->SetActive(false);
}
