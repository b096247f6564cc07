#include "server/state/LoginSetup.h"

#include "protocol/owned/Party.h"
#include "protocol/owned/Tower.h"
#include "protocol/owned/TowerSkill.h"
#include "server/state/StoredRecords.h"
#include "server/state/Visit.h"
#include "tables/TableManager.h"
#include "tables/server/DesignStart.h"
#include "tables/shop/DesignDeleteItemSchedule.h"

namespace {

void GiveHeroes(Visit& visit, const DesignStartData& kit) {
    std::vector<int64_t> idxs;
    for (int id : kit._characterId)
        if (auto hero = visit.player.GrantCharacter(id)) idxs.push_back(hero->_idx);
    for (int slot = 1; slot <= Party::_maxPartySlot; ++slot) {
        Party party{visit.userId, slot, std::exchange(idxs, {})};
        party._charIdxList.resize(Party::_useCharacterSlot);
        visit.player.Put(slot, party);
    }
}

void GiveTower(Player& player, const DesignStartData& kit) {
    player.Put(0, Tower{player.NextIdx(), kit._towerType, 1});
    const TowerSkill skill{player.NextIdx(), static_cast<TowerSkill::SkillType>(kit._towerSkillType), 1};
    player.Put(kit._towerSkillType, skill);
    player.Put(0, DeployedTowerSkill{skill._idx});
}

}  // namespace

void LoginSetup::GiveStartKit(Visit& visit) {
    Player& player = visit.player;
    if (player.Has<Tower>()) return;

    const DesignStartData& kit = *TableManager::Get<DesignStart>()._data.at(0);
    GiveHeroes(visit, kit);
    GiveTower(player, kit);
    for (auto& [itemId, count] : kit._items) player.SetCount(itemId, count);
    player.Mail(MakeRewards(kit._mailItemType, kit._mailItemValue), MailRow::Welcome);
}

void LoginSetup::RemoveDueItems(Visit& visit) {
    Player& player = visit.player;
    const auto lastCheck = player.FindSave(ClientSave::ContentReset);
    const DateTime since = lastCheck ? lastCheck->_updateTime : player.CreateTime();
    auto& schedule = TableManager::Get<DesignDeleteItemSchedule>();
    const auto due = schedule.GetDeleteItems(visit.now, since);
    if (!lastCheck || !due.empty()) player.Save(ClientSave::ContentReset, "1");
    for (int itemId : due) {
        const DateTime end = visit.now + *schedule.GetRemainTime(itemId, visit.now, since);
        if (const int64_t count = player.Count(itemId); count > 0)
            player.Put(player.LastKey<ForfeitedItems>() + 1, ForfeitedItems{end, {{itemId, count}}});
        player.Forfeit(itemId);
    }
}
