// The part of Player that takes payments and grants rewards.

#include "rules/Currencies.h"
#include "server/state/LoginSetup.h"
#include "server/state/Visit.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/characters/DesignTeamLevel.h"
#include "tables/missions/DesignMailbox.h"
#include "tables/shop/DesignItem.h"

namespace {

Row<DesignItemData> FindItem(int itemId) {
    return TableManager::Get<DesignItem>()._dicData.Find(itemId);
}

bool IsCurrency(const DesignItemData& row) {
    return row._type == DesignItemData::Type::Currency;
}

}  // namespace

ItemMoney Player::Holding(const DesignItemData& row) const {
    auto json = Read(IsCurrency(row) ? TypeName<ItemMoney>() : TypeName<Item>(), row._id);
    ItemMoney holding = json ? Json::Read<ItemMoney>(*json) : ItemMoney();
    holding._designId = row._id;
    if (Currencies::Recharges(row)) {
        const ApState state = Currencies::GetAp(row, json ? &holding : nullptr, Modifiers());
        holding._count = state.ap;
        holding.SetTime(json ? state.apTime : _visit.now);
    }
    return holding;
}

void Player::Store(const DesignItemData& row, ItemMoney holding, int64_t count) {
    const auto earlier = _changes.find(row._id);
    const int64_t before = earlier == _changes.end() ? holding._count : earlier->second._prevCount;

    if (holding._idx == 0) holding._idx = NextIdx();
    // Store the same value for the current and the previous count. Otherwise the client would see a change whenever it
    // loads the record, and count it for its missions.
    holding._prevCount = holding._count = std::clamp<int64_t>(count, 0, maxItemCount);
    if (IsCurrency(row))
        Put(row._id, holding);
    else
        Put<Item>(row._id, holding);

    holding._prevCount = before;
    holding._isNew = before == 0;
    _changes[row._id] = holding;
}

int64_t Player::Count(int itemId) const {
    int64_t count = 0;
    for (int variant : Currencies::VariantsOf(itemId))
        if (auto row = FindItem(variant)) count += Holding(*row)._count;
    return count;
}

void Player::SetCount(int itemId, int64_t count) {
    auto& row = *RequireValid(FindItem(itemId));
    Store(row, Holding(row), count);
}

void Player::Forfeit(int itemId) {
    if (!Has<Item>(itemId)) return;
    ItemMoney nothing = Holding(*RequireValid(FindItem(itemId)));
    nothing._prevCount = nothing._count = 0;
    Erase<Item>(itemId);
    _changes[itemId] = nothing;
}

void Player::Pay(const ItemReward& cost) {
    RequireValid(cost._count >= 0);
    if (cost._count > 0) _visit.usesShownPrice = true;
    int64_t owed = cost._count;
    for (int variant : Currencies::VariantsOf(cost._itemId)) {
        if (owed == 0) return;
        auto& row = *RequireValid(FindItem(variant));
        const ItemMoney holding = Holding(row);
        const int64_t taken = std::min(owed, holding._count);
        if (taken > 0) Store(row, holding, holding._count - taken);
        owed -= taken;
    }
    Require(owed == 0, AckParam::STATE_NOT_ENOUGH);
}

void Player::Pay(const Rewards& cost) {
    for (auto& part : cost) Pay(part);
}

void Player::Pay(const OrderedMap<int, int64_t>& cost) {
    for (auto& [itemId, count] : cost) Pay(ItemReward{itemId, count});
}

std::vector<Storage> Player::Grant(const Rewards& rewards, MailRow rowOfVouchers) {
    LoginSetup::RemoveDueItems(_visit);
    Rewards vouchers;
    for (auto& reward : rewards) {
        auto row = FindItem(reward._itemId);
        if (!row || reward._count <= 0) continue;
        if (Currencies::IsVoucher(*row)) {
            vouchers.push_back(reward);
        } else {
            const ItemMoney holding = Holding(*row);
            Store(*row, holding, holding._count + std::min(reward._count, maxItemCount));
        }
    }
    return Mail(vouchers, rowOfVouchers);
}

void Player::TakeChanges(std::vector<Shared<Item>>& items, std::vector<Shared<ItemMoney>>& moneys) {
    for (auto& [itemId, holding] : std::exchange(_changes, {})) {
        if (IsCurrency(*FindItem(itemId)))
            moneys.push_back(MakeShared<ItemMoney>(holding));
        else
            items.push_back(MakeShared<Item>(holding));
    }
}

Shared<Character> Player::GrantCharacter(int characterId) {
    auto row = TableManager::Get<DesignCharacter>().GetData(characterId);
    if (Has<Character>(characterId)) {
        Grant(row->GetRewardList());
        return nullptr;
    }
    auto character = row->GetCharacter();
    character->_idx = NextIdx();
    character->_count = 1;
    Put(characterId, *character);
    return character;
}

void Player::GrantExp(int64_t exp) {
    const CUser user = User();
    auto level = user.GetTeamLevel();
    if (exp <= 0 || level->IsMaxLevel()) return;

    SetExp(user._exp + exp);
    while (!level->IsMaxLevel() && level->_teamExp <= user._exp + exp) {
        level = level->NextLevel();
        Mail(MakeRewards(level->_rewardItemType, level->_rewardItemValue), MailRow::Reward);
    }
}

std::vector<Storage> Player::Mail(const Rewards& rewards, MailRow mailRow) {
    std::vector<Storage> mails;
    for (auto& reward : rewards) {
        if (!FindItem(reward._itemId) || reward._count <= 0) continue;
        auto row = TableManager::Get<DesignMailbox>().GetData(static_cast<int>(mailRow));
        mails.push_back({._idx = NextIdx(),
                         ._itemId = reward._itemId,
                         ._count = std::min(reward._count, maxItemCount),
                         ._createTime = _visit.now,
                         ._remainHour = static_cast<int16_t>(row->_time),
                         ._mailBoxId = static_cast<int16_t>(row->_id)});
        Put(mails.back()._idx, mails.back());
    }
    return mails;
}
