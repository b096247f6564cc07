#include "client/program/Holdings.h"

#include <fstream>
#include <set>

#include "client/mail/MailRequests.h"
#include "client/mail/StorageManager.h"
#include "client/missions/MissionListManager.h"
#include "client/missions/MissionProgressManager.h"
#include "client/player/Global.h"
#include "client/player/belongings/PartyManager.h"
#include "client/player/progress/StageManager.h"
#include "client/shop/ShopManager.h"
#include "client/shop/ShopRequests.h"
#include "engine/device/Device.h"
#include "engine/steps/Steps.h"
#include "engine/steps/StepsFailure.h"
#include "engine/steps/StepsLine.h"
#include "phone/Store.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignAchievement.h"
#include "tables/missions/DesignMissionList.h"
#include "tables/shop/DesignShop.h"
#include "tables/shop/DesignShopIAP.h"

namespace {

using Lines = std::set<std::string>;

constexpr auto mailbox = Storage::eType::NormalStorage;

std::filesystem::path NoteFile() {
    return Device::DataFolder() / "holdings.txt";
}

void Settle(Steps& steps) {
    auto& progress = MissionProgressManager::Instance();
    steps.Do(StepsLine("run 6 seconds"));  // gives automatic requests that are due the time to be sent
    steps.Do(StepsLine("wait idle"));
    // The main scene does this whenever it is set up, and so after every login. Do it now, too, to get the same list as
    // after a login.
    Global::Instance().CheckLoginMission();
    if (WWWGetShopMonthly::IsReq()) WebConnector::Instance().Add<WWWGetShopMonthly>().Req();
    WebConnector::Instance().Add<WWWGetStorage>().Req(mailbox);
    Steps::Wait([&] {
        if (!WebConnector::GetClearState()) return false;
        if (!progress.IsRemainProgressQueue()) return true;
        progress.Req();
        return false;
    });
}

void AddBelongings(Lines& lines) {
    auto& global = Global::Instance();
    lines.insert(fmt::format("player {}: experience {}", global._User._name, global._User._exp));
    for (auto& money : global._inventory._itemMoney.GetList())
        if (money->_count != 0) lines.insert(fmt::format("currency {}: {}", money->_designId, money->_count));
    for (auto& item : global._inventory._item.GetList())
        lines.insert(fmt::format("item {}: {}", item->_designId, item->_count));
    for (auto& hero : global._inventory._char.GetList())
        lines.insert(fmt::format("hero {}: level {}, grade {}, enchantment {}, skin {}", hero->_designId, hero->_level,
                                 hero->_grade, hero->_enchantLevel, hero->_skinId));
    if (auto* party = PartyManager::Instance().GetCurrentParty())
        lines.insert(fmt::format("party {}: {}", party->_slot, fmt::join(party->_charIdxList, " ")));
    lines.insert(fmt::format("tower: level {}", global._towerManager._tower._level));
    for (auto& [id, upgrade] : global._upgrades) lines.insert(fmt::format("upgrade {}: level {}", id, upgrade._level));
    for (auto& mail : StorageManager::Instance().GetStorage(mailbox).GetList())
        lines.insert(fmt::format("mail {}: {} of item {}", mail._idx, mail._count, mail._itemId));
}

void AddStages(Lines& lines) {
    for (auto& [worldId, stages] : StageManager::Instance().GetStageList())
        for (auto& [number, stage] : stages)
            lines.insert(fmt::format("stage {}-{}: relic {}, played {}", worldId, static_cast<int>(number),
                                     stage._relicGrade, stage._playCount));
}

// Leaves out records without any progress, because they mean the same as no record.
void AddMissions(Lines& lines) {
    auto& lists = MissionListManager::Instance();
    for (auto& mission : lists.GetMissionList()) {
        auto* tasks = lists.GetMissionProgressList(mission._missionId);
        if (!tasks) continue;
        for (auto& [id, task] : *tasks)
            if (auto value = lists.GetMissionProgressValue(*task->GetDesignMissionList());
                value > 0 || task->_rewardCount > 0)
                lines.insert(fmt::format("task {}: at {}, rewards {}", id, value, task->_rewardCount));
    }
    for (auto row : TableManager::Get<DesignAchievement>()._data)
        if (auto held = lists.GetAchievement(row->_stepGroup); held && (held->_curValue > 0 || held->_rewardStep > 0))
            lines.insert(
                fmt::format("achievement {}: at {}, rewards {}", held->_stepGroup, held->_curValue, held->_rewardStep));
}

Lines Holdings(Steps& steps) {
    Settle(steps);
    Lines lines;
    AddBelongings(lines);
    AddStages(lines);
    AddMissions(lines);
    return lines;
}

std::string Without(Lines lines, const Lines& others) {
    std::erase_if(lines, [&](auto& line) { return others.contains(line); });
    return fmt::format("{}", fmt::join(lines, "; "));
}

}  // namespace

void NoteHoldings(Steps& steps, StepsLine&) {
    std::ofstream file(NoteFile());
    for (auto& line : Holdings(steps)) file << line << '\n';
}

void ExpectHoldings(Steps& steps, StepsLine&) {
    std::ifstream file(NoteFile());
    Lines noted;
    for (std::string line; std::getline(file, line);) noted.insert(line);
    if (noted.empty()) throw StepsFailure("none were noted");
    if (const Lines held = Holdings(steps); held != noted)
        throw StepsFailure("noted: [{}], now: [{}]", Without(noted, held), Without(held, noted));
}

void ExpectPayments(Steps& steps, StepsLine&) {
    steps.Do(StepsLine("wait idle"));  // after a login, the store delivers pending purchases
    WebConnector::Instance().Add<WWWGetShopRecord>().Req();
    steps.Do(StepsLine("wait idle"));
    int sum = 0;
    for (auto& product : TableManager::Get<DesignShop>()._data) {
        const auto listed = product->GetIAP(DesignShopIAPData::eMarketType::Google);
        if (!listed) continue;
        const ShopRecord* record = ShopManager::Instance().GetShopRecord(product->_id);
        const int booked = record ? record->_sumCount : 0, charged = Store::TimesCharged(listed->_productValue);
        if (booked != charged)
            throw StepsFailure("{} was charged {} times and booked {} times", listed->_productValue, charged, booked);
        sum += booked;
    }
    fmt::print("payments: {}, each booked once\n", sum);
}
