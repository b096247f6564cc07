#include "client/events/pages/EventViewBanner.h"

#include "base/Log.h"
#include "base/numbers/Numbers.h"
#include "base/text/TextFormat.h"
#include "client/characters/PopupCharacter.h"
#include "client/characters/PopupCharacterSkin.h"
#include "client/characters/lists/PopupBookCharacter.h"
#include "client/characters/lists/PopupCollection.h"
#include "client/characters/party/PopupPartySetting.h"
#include "client/core/Option.h"
#include "client/events/hottimes/PopupHotTime.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/frame/windows/VLNotice.h"
#include "client/gacha/offers/PopupShopGatchaList.h"
#include "client/items/PopupItem.h"
#include "client/mail/PopupMail.h"
#include "client/menu/options/PopupOption.h"
#include "client/missions/windows/PopupAchievement.h"
#include "client/player/progress/StageManager.h"
#include "client/shop/windows/PopupShop.h"
#include "client/shop/windows/PopupShopPopup.h"
#include "client/stages/worlds/PopupWorld.h"
#include "client/stages/worlds/PopupWorldDungeonGate.h"
#include "client/stages/worlds/PopupWorldSchedule.h"
#include "client/tower/PopupTowerLevelUp.h"
#include "client/tower/PopupTowerSkill.h"
#include "client/tower/PopupUpgrade.h"
#include "tables/TableManager.h"
#include "tables/common/DesignStandardTime.h"
#include "tables/shop/DesignShopPopupButton.h"
#include "tables/stages/DesignStage.h"

namespace {

enum Text { clearStageFirst = 402003, period = 57523 };

template <class T>
bool OpenIfNamed(std::string_view name) {
    if (name != PopupManager::GetPopupName<T>()) return false;
    PopupManager::Instance().Show<T>()->InitPopup();
    return true;
}

// The name comes from the server, so only the listed popups can be opened: those that a player may open at any time and
// that need no arguments.
template <class... Allowed>
void OpenOneOf(const std::string& name) {
    if (!(OpenIfNamed<Allowed>(name) || ...)) Log::Warning("a banner cannot open the popup " + name);
}

void OpenSmallShop(int buttonId) {
    if (auto row = TableManager::Get<DesignShopPopupButton>().GetData(buttonId))
        PopupManager::Instance().Show<PopupShopPopup>()->InitPopup(*row);
}

void Follow(const EventBannerData::buttonData& link) {
    using enum EventBannerData::linkType;
    const auto type = FindEnum<EventBannerData::linkType>(link._linkType);
    const auto number = TryParseNumber<int>(link._linkValue);
    if (type == open_popup)
        OpenOneOf<PopupShop, PopupShopGatchaList, PopupCharacter, PopupCharacterSkin, PopupPartySetting,
                  PopupBookCharacter, PopupCollection, PopupItem, PopupUpgrade, PopupTowerLevelUp, PopupTowerSkill,
                  PopupWorld, PopupWorldDungeonGate, PopupWorldSchedule, PopupAchievement, PopupHotTime, PopupMail,
                  PopupOption>(link._linkValue);
    if (type == open_shopPopup && number) OpenSmallShop(*number);
    if (type == open_shopCategory && number) PopupManager::Instance().Show<PopupShop>()->InitPopup(0, *number);
    if (type == open_vlnotice) VLNotice::Show(link._linkValue);
}

}  // namespace

void EventViewBanner::Draw() {
    const auto& links = _eventList->GetEventData()->_buttonList;
    SceneObject& button = Fill::Show(Object(), "Button_Move", !links.empty());
    if (!links.empty()) Fill::Text(button, "Label", links.front()._buttonLangId);
    SceneDirector::BuildButtonMessage(button, {this, &EventViewBanner::Message});
}

void EventViewBanner::Message(UIButton&) {
    auto* banner = FreshData();
    if (!banner || banner->_buttonList.empty()) return;
    const auto stage = TableManager::Get<DesignStage>().GetStage(StageId{banner->_openStage});
    if (stage && !StageManager::Instance().IsClear(*stage))
        return InstanceMsg::AddMsg(FormatText(TableManager::String(clearStageFirst), banner->_openStage));
    Follow(banner->_buttonList.front());
}

void EventViewBanner::UpdateRemainTimeLabel() {
    if (!_eventList || !_eventList->GetEventData()) return;
    if (!PopupEvent::HasEnd(_eventList->_eventEndTime)) return Popup().ShowPeriod("");
    const auto times = TableManager::Get<DesignStandardTime>().GetStandardTime(
        Option::GetLanguage(), _eventList->GetEventData()->_bannerStartTime, _eventList->_eventEndTime, true);
    Popup().ShowPeriod(fmt::format("{} {}", TableManager::String(period), times));
}
