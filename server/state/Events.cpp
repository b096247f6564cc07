#include "server/state/Events.h"

#include "server/state/Visit.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignTeamLevel.h"
#include "tables/server/DesignEvent.h"
#include "tables/stages/DesignStage.h"

namespace {

constexpr int mailId = static_cast<int>(MailRow::Event);

std::vector<Row<DesignEventRewardData>> RewardsOf(const DesignEventData& event) {
    return TableManager::Get<DesignEventReward>().GetDataList(event._eventIdx);
}

EventHead::eventType KindOf(const DesignEventData& event) {
    return static_cast<EventHead::eventType>(event._eventType);
}

template <class Data>
Data NewRow(const DesignEventData& event, int idx) {
    Data row;
    row._eventIdx = event._eventIdx;
    row._idx = idx;
    return row;
}

template <class UserData>
UserData Stored(const Visit& visit, const DesignEventData& event) {
    auto userData = visit.player.Find<UserData>(event._eventIdx).value_or(UserData());
    userData._eventIdx = event._eventIdx;
    return userData;
}

}  // namespace

EventHead Events::HeadOf(const DesignEventData& event) {
    return {._eventIdx = event._eventIdx,
            ._isActive = true,
            ._eventStartTime = event._eventStartTime,
            ._eventEndTime = event._eventEndTime,
            ._eventType = KindOf(event),
            ._buttonType = static_cast<EventHead::buttonType>(event._buttonType),
            ._prefabName = event._prefabName,
            ._orderNumber = event._orderNumber,
            ._tabName = event._tabName,
            ._name = event._name,
            ._imgUrl = event._imgUrl};
}

bool Events::IsOpen(const DesignEventData& event, DateTime now) {
    return HeadOf(event).IsRunning(now) && DesignStage::HasPassed(event._fromStage);
}

EventBannerData Events::BannerOf(const DesignEventData& event) {
    auto banner = NewRow<EventBannerData>(event, event._eventIdx);
    banner._bannerStartTime = event._eventStartTime;
    banner._openStage = event._openClearStage;
    if (!event._linkType.empty()) banner._buttonList = {{event._linkType, event._linkValue, event._buttonName}};
    return banner;
}

EventLoginData Events::CardOf(const DesignEventData& event) {
    auto card = NewRow<EventLoginData>(event, event._eventIdx);
    card._startTime = event._eventStartTime;
    card._endTime = card._allEndTime = event._eventEndTime;
    card._type = EventLoginData::EVENT_TYPE::AccrueDay;
    for (auto row : RewardsOf(event))
        if (card._rewardData.size() < EventLoginData::LOGIN_EVENT_DATA)
            card._rewardData.push_back(
                {static_cast<uint8_t>(row->_day), row->_rewardItemType, row->_rewardItemValue, mailId});
    card._eventDay = card._successCount = static_cast<int>(card._rewardData.size());
    return card;
}

EventTeamLevelData Events::RaceOf(const DesignEventData& event) {
    auto race = NewRow<EventTeamLevelData>(event, event._eventIdx);
    race._startTime = event._eventStartTime;
    race._endTime = race._joinEndTime = event._eventEndTime;
    race._levelMin = 1;
    race._levelMax = TableManager::Get<DesignTeamLevel>().GetMaxLevel()->_teamLevel;
    for (auto row : RewardsOf(event))
        race._rewardList.push_back({row->_level, row->_rewardItemType, row->_rewardItemValue, mailId});
    return race;
}

std::vector<EventAccessData> Events::AccessRowsOf(const DesignEventData& event, DateTime now) {
    std::vector<EventAccessData> rows;
    for (auto reward : RewardsOf(event)) {
        auto& row = rows.emplace_back(NewRow<EventAccessData>(event, reward->_idx));
        row._startTime = now.Date().AddHours(reward->_startHour);
        row._endTime = now.Date().AddHours(reward->_endHour).AddMilliseconds(-1);
        row._itemId = reward->_rewardItemType;
        row._itemValue = reward->_rewardItemValue;
        row._value1 = reward->_minutes;
        row._mailboxId = mailId;
    }
    EventAccessData::Sort(KindOf(event), rows);
    return rows;
}

std::vector<EventRandomBoxData> Events::BoxesOf(const DesignEventData& event) {
    const auto contents = RewardsOf(event);
    std::vector<EventRandomBoxData> boxes;
    for (auto row : TableManager::Get<DesignEventBox>().GetDataList(event._eventIdx)) {
        auto& box = boxes.emplace_back(NewRow<EventRandomBoxData>(event, row->_id));
        box._limitedType = static_cast<EventRandomBoxData::LIMITED_TYPE>(row->_limitedType);
        box._mailId = static_cast<int>(MailRow::Purchase);
        box._boxFolder = row->_sprite._folder;
        box._boxAtlas = row->_sprite._atlas;
        box._boxImage = row->_sprite._image;
        for (auto& [itemId, count] : row->_prices) box._needItemTypeList.push_back({itemId, static_cast<int>(count)});
        for (auto thing : contents)
            if (thing->_boxId == row->_id)
                box._itemTypeList.push_back({thing->_rewardItemType, thing->_rewardItemValue, thing->_seed});
    }
    return boxes;
}

// Adds today's stamp to the card. The game calculates the date of the last stamp from the card's start date and the
// number of stamps. If the player has skipped days, that date would be too early, and the card could count as over. So
// the start date moves, as if all stamps had been collected on successive days up to today.
EventLoginUserData Events::Stamp(Visit& visit, const DesignEventData& event) {
    auto card = Stored<EventLoginUserData>(visit, event);
    auto& stamps = card._listData;
    if (!stamps.empty() && card.LastStampDay() >= visit.now.Date()) return card;

    const size_t days = CardOf(event)._rewardData.size();
    if (KindOf(event) == EventHead::eventType::loginRepeat && stamps.size() >= days && !card.IsRewardState())
        stamps.clear();
    if (stamps.size() < days) stamps.push_back({._day = static_cast<uint8_t>(stamps.size() + 1), ._checkDay = true});
    card._loginEventStartTime = visit.now.Date().AddDays(1 - static_cast<int>(stamps.size()));
    visit.player.Put(event._eventIdx, card);
    return card;
}

EventTeamLevelUserData Events::RaceProgress(const Visit& visit, const DesignEventData& event) {
    auto progress = Stored<EventTeamLevelUserData>(visit, event);
    progress._rewardList.resize(RewardsOf(event).size());
    return progress;
}

EventAccessUserData Events::ClaimsOfToday(const Visit& visit, const DesignEventData& event) {
    auto claims = Stored<EventAccessUserData>(visit, event);
    std::erase_if(claims._list, [&](auto& claim) { return claim._rewardTime < visit.now.Date(); });
    return claims;
}

EventRandomBoxUserData Events::Purchases(const Visit& visit, const DesignEventData& event) {
    return Stored<EventRandomBoxUserData>(visit, event);
}
