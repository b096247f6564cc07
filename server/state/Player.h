#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/OrderedMap.h"
#include "protocol/owned/Character.h"
#include "protocol/owned/ItemMoney.h"
#include "protocol/owned/Storage.h"
#include "protocol/progress/CUser.h"
#include "protocol/progress/ClientSave.h"
#include "protocol/wire/Json.h"
#include "rules/AccountFunctions.h"
#include "tables/PlayerFacts.h"
#include "tables/reading/ItemReward.h"

class StageProgress;
struct Visit;

// Why a mail is sent: its row of mailbox.xml.
enum class MailRow { Welcome = 1, Purchase, Monthly, Event, Reward = 6 };

// All that the server keeps of the player whose request it has at hand, and the only way to change it. As long as it
// stands, it answers the tables' questions about him.
class Player : public PlayerFacts {
public:
    using Rewards = std::vector<ItemReward>;
    static constexpr int64_t mostOfAnItem = 999'999'999;

    explicit Player(Visit& visit);
    ~Player() override;
    Player(const Player&) = delete;
    Player& operator=(const Player&) = delete;

    // Records are kept as they travel, under the name of their class: renaming one loses what is stored. The key is the
    // id of the record's row (characters, stages, worlds, upgrades ...). Mails go by their _idx, parties by their slot,
    // tower skills by their type, and what there is only one of, like the tower, has the key 0.

    template <class T>
    std::optional<T> Find(int64_t key = 0) const {
        auto json = Read(TypeName<T>(), key);
        return json ? std::optional(Json::Read<T>(*json)) : std::nullopt;
    }
    template <class T>
    bool Has(int64_t key = 0) const {
        return Read(TypeName<T>(), key).has_value();
    }
    // In the order of their keys. Answers that share their records ask for All<Character, Shared<Character>>().
    template <class T, class Held = T>
    std::vector<Held> All() const {
        std::vector<Held> records;
        for (auto& json : ReadAll(TypeName<T>())) records.push_back(Json::Read<Held>(json));
        return records;
    }
    // So many, from the one with the highest key below that one downwards.
    template <class T>
    std::vector<T> Newest(size_t count, int64_t below) const {
        std::vector<T> records;
        for (auto& json : ReadNewest(TypeName<T>(), count, below)) records.push_back(Json::Read<T>(json));
        return records;
    }
    template <class T>
    int64_t LastKey() const {  // 0 without a record
        return ReadLastKey(TypeName<T>());
    }
    template <class T>
    void Put(int64_t key, const T& record) {
        Write(TypeName<T>(), key, Json::Write(record));
    }
    // Stores each record that `change` says it has changed, and says whether there was one.
    template <class T>
    bool Update(auto change) {
        bool hasChanged = false;
        for (auto& [key, json] : ReadWithKeys(TypeName<T>())) {
            T record = Json::Read<T>(json);
            if (!change(record)) continue;
            Put(key, record);
            hasChanged = true;
        }
        return hasChanged;
    }
    template <class T>
    void Erase(int64_t key) {
        Remove(TypeName<T>(), key, key);
    }
    template <class T>
    void EraseAll() {
        Remove(TypeName<T>(), INT64_MIN, INT64_MAX);
    }
    int64_t NextIdx();  // for a new record; counts up from 1

    // Items and currencies

    // What a price is held against: both sorts of a paired currency, and what has grown back by now.
    int64_t Count(int itemId) const;
    // Takes all of it, or refuses with STATE_NOT_ENOUGH.
    void Pay(const ItemReward& cost);
    void Pay(const Rewards& cost);
    void Pay(const OrderedMap<int, int64_t>& cost);
    // Never refuses; what is above mostOfAnItem is dropped. Vouchers become mails, which are returned.
    std::vector<Storage> Grant(const Rewards& rewards, MailRow rowOfVouchers = MailRow::Reward);
    void SetCount(int itemId, int64_t count);
    void Forfeit(int itemId);  // all of an item, which counts as spent for no mission
    // Each item and currency that has changed since the last call, with what it was before.
    void TakeChanges(std::vector<Shared<Item>>& items, std::vector<Shared<ItemMoney>>& moneys);
    void TakeChanges(auto& answer) { TakeChanges(answer._items, answer._itemMoneys); }

    // Other gains

    // None when the player has that character already: then he is granted the rewards of its row.
    Shared<Character> GrantCharacter(int characterId);
    // Nothing at the top level. The rewards of each level that is reached come by mail.
    void GrantExp(int64_t exp);
    std::vector<Storage> Mail(const Rewards& rewards, MailRow row);  // one for each

    // The account

    CUser User() const;
    void SetExp(int64_t exp);
    void SetPartySlot(int slot);
    std::optional<ClientSave> FindSave(int type) const;
    ClientSave Save(int type, std::string_view value);  // at the time of the visit

    // What follows from the records. Each reads many of them: ask once.
    std::vector<Shared<Character>> Heroes() const;  // but for those whose row an update has taken away
    StageProgress Stages() const;
    const AccountFunctions& Modifiers() const;  // as they were when the request first asked

    // Before a handler draws: the same seed, player and number of draws give the same luck.
    void SeedDraws();

    int TeamLevel() const override;
    DateTime CreateTime() const override;
    DateTime PrevConnectTime() const override;
    DateTime LastConnectTime() const override;
    bool IsClear(int worldId, int stage) const override;
    bool IsWorldClear(int worldId) const override;
    bool IsWorldActive(int worldId) const override;
    int PurchaseCount(int shopId) const override;
    DateTime MissionEnd(int missionId) const override;
    bool IsMissionCompleted(int missionId) const override;
    std::optional<Pass> FindPass(int specialMissionId) const override;
    int GachaName(int gachaGroup) const override;
    std::optional<DateTime> WorldRegistration(int worldId) const;  // when his own time in an event world began

private:
    std::optional<std::string> Read(std::string_view kind, int64_t key) const;
    std::vector<std::string> ReadAll(std::string_view kind) const;
    std::vector<std::pair<int64_t, std::string>> ReadWithKeys(std::string_view kind) const;
    std::vector<std::string> ReadNewest(std::string_view kind, size_t count, int64_t below) const;
    int64_t ReadLastKey(std::string_view kind) const;
    void Write(std::string_view kind, int64_t key, std::string_view json);
    void Remove(std::string_view kind, int64_t firstKey, int64_t lastKey);

    // An item or a currency as it is now; of an item, the time means nothing.
    ItemMoney Holding(const DesignItemData& row) const;
    void Store(const DesignItemData& row, ItemMoney holding, int64_t count);

    Visit& _visit;
    std::map<int, ItemMoney> _changes;  // by item
    mutable std::optional<AccountFunctions> _modifiers;
};
