#include <algorithm>

#include "base/Contains.h"
#include "base/text/IdList.h"
#include "client/core/Option.h"
#include "client/player/Global.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignUpgrade.h"

using enum Option::OptionType;

bool Global::isUpgradeNew(int designId) const {
    return Util::Contains(SeenUpgrades(), designId);
}

bool Global::isUpgradeNews(int tab) const {
    constexpr int allTabs = 4;
    const int teamLevel = _User.TeamLevel();
    return std::ranges::any_of(TableManager::Get<DesignUpgrade>()._data, [&](auto& row) {
        return (tab == allTabs || static_cast<int>(row->_type) == tab + 1) && row->_needTeamLevel <= teamLevel &&
               !_upgrades.contains(row->_id) && !isUpgradeNew(row->_id);
    });
}

void Global::addUpgradeNew(int designId) {
    if (isUpgradeNew(designId)) return;
    SeenUpgrades().push_back(designId);
    SaveSeenUpgrades();
}

void Global::delUpgradeNew(int designId) {
    if (std::erase(SeenUpgrades(), designId) > 0) SaveSeenUpgrades();
}

std::vector<int>& Global::SeenUpgrades() const {
    if (!_upgradeNews) _upgradeNews = ReadIdList(Option::GetOption(UpgradeNew, ""));
    return *_upgradeNews;
}

void Global::SaveSeenUpgrades() const {
    Option::SetOption(UpgradeNew, WriteIdList(SeenUpgrades()));
}

void Global::SetAchievementNew(bool isNew) {
    Option::SetOption(AchievementNew, isNew ? "1" : "0");
}

bool Global::IsAchievementNew() {
    return Option::GetOption(AchievementNew, "0").find('1') != std::string::npos;
}

void Global::SetRequestStoreReview() {
    Option::SetOption(RequestStoreReview, "1");
}

bool Global::IsRequestStoreReview() {
    return Option::GetOption(RequestStoreReview, "0").find('1') != std::string::npos;
}

int Global::GetRequestStoreReviewCount() {
    return Option::GetOption(RequestStoreReviewCount, 0);
}

void Global::SetRequestStoreReviewCount() {
    Option::SetOption(RequestStoreReviewCount, GetRequestStoreReviewCount() + 1);
}

bool Global::IsRequestStoreReviewCount() {
    return GetRequestStoreReviewCount() < 3;
}
