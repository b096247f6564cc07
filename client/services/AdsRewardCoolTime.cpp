#include "client/services/AdsRewardCoolTime.h"

#include "base/numbers/Numbers.h"
#include "base/time/GameClock.h"
#include "client/player/Global.h"
#include "engine/device/Preferences.h"

namespace {

GameData& Saves() {
    return Global::Instance()._gameData;
}

int Slot(AdsRewardType rewardType) {
    return ClientSave::AdsRewardTime_Start + static_cast<int>(rewardType);
}

std::string_view TakeEntry(std::string_view& list) {
    const std::string_view entry = list.substr(0, list.find(','));
    list.remove_prefix(std::min(list.size(), entry.size() + 1));
    return entry;
}

// An id without a readable time is skipped, so it disappears with the next save.
OrderedMap<int, DateTime> ShopTimes() {
    const std::string savedIds = Saves().GetClientSave(ClientSave::AdsCoolTimeShopId);
    const std::string savedTimes = Saves().GetClientSave(ClientSave::AdsCoolTimeLastUpdateTime);
    OrderedMap<int, DateTime> shopTimes;
    for (std::string_view ids = savedIds, times = savedTimes; !ids.empty();) {
        const auto id = TryParseNumber<int32_t>(TakeEntry(ids));
        const auto time = DateTime::TryParse(TakeEntry(times));
        if (id && time && !shopTimes.contains(*id)) shopTimes[*id] = *time;
    }
    return shopTimes;
}

bool Remains(DateTime start, int minutes, TimeSpan& remaining) {
    const TimeSpan left = start - Util::GetCurrentTime() + TimeSpan::FromMinutes(minutes);
    if (left < TimeSpan()) return false;
    remaining = left;
    return true;
}

}  // namespace

void AdsRewardCoolTime::Save(AdsRewardType rewardType) {
    Saves().SendClientSave(Slot(rewardType), Util::GetCurrentTime().ToString(), true);
}

bool AdsRewardCoolTime::Load(AdsRewardType rewardType, DateTime& time) {
    return Util::StringToDateTime(Saves().GetClientSave(Slot(rewardType)), time);
}

bool AdsRewardCoolTime::AdsReaminTime(AdsRewardType rewardType, int minutes) {
    TimeSpan remaining;
    return AdsReaminTime(rewardType, minutes, remaining);
}

bool AdsRewardCoolTime::AdsReaminTime(AdsRewardType rewardType, int minutes, TimeSpan& remaining) {
    DateTime start;
    return Load(rewardType, start) && Remains(start, minutes, remaining);
}

void AdsRewardCoolTime::SaveShop(int shopId) {
    auto shopTimes = ShopTimes();
    shopTimes[shopId] = Util::GetCurrentTime();
    ClientSave ids{._type = ClientSave::AdsCoolTimeShopId}, times{._type = ClientSave::AdsCoolTimeLastUpdateTime};
    for (auto& [id, time] : shopTimes) {
        const char* comma = ids._value.empty() ? "" : ",";
        ids._value += comma + std::to_string(id);
        times._value += comma + time.ToString();
    }
    Saves().SendClientSave({ids, times}, true);
}

bool AdsRewardCoolTime::LoadShop(int shopId, DateTime& time) {
    auto shopTimes = ShopTimes();
    if (!shopTimes.contains(shopId)) return false;
    time = shopTimes[shopId];
    return true;
}

bool AdsRewardCoolTime::AdsReaminTimeShop(int shopId, int minutes) {
    TimeSpan remaining;
    return AdsReaminTimeShop(shopId, minutes, remaining);
}

bool AdsRewardCoolTime::AdsReaminTimeShop(int shopId, int minutes, TimeSpan& remaining) {
    DateTime start;
    return LoadShop(shopId, start) && Remains(start, minutes, remaining);
}

void AdsRewardCoolTime::DeleteAdsRewardTime(AdsRewardType rewardType) {
    constexpr std::array names{"none", "world", "relicGradeUp", "loginBonus", "battleItem", "shopItem", "max"};
    Preferences::DeleteKey(fmt::format("AdsRewardTime_{}", names.at(static_cast<size_t>(rewardType))));
}
