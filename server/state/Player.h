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

// The reason for sending a mail, which is the id of its row in mailbox.xml.
enum class MailRow { Welcome = 1, Purchase, Monthly, Event, Reward = 6 };

// Reads and changes what the server stores about the player whose request it's handling. While this object exists, the
// design tables get their facts about the player from it.
class Player : public PlayerFacts {
public:
    using Rewards = std::vector<ItemReward>;
    static constexpr int64_t maxItemCount = 999'999'999;

    explicit Player(Visit& visit);
    ~Player() override;
    Player(const Player&) = delete;
    Player& operator=(const Player&) = delete;

    // Records are stored in the same form as they are sent, under the name of their class, so renaming a class loses
    // its stored records. The key is usually the id of the record's row (characters, stages, worlds, upgrades ...). For
    // mails it's their _idx, for parties their slot and for tower skills their type. Things that exist only once, like
    // the tower, have the key 0.

    template <class T>
    std::optional<T> Find(int64_t key = 0) const {
        auto json = Read(TypeName<T>(), key);
        return json ? std::optional(Json::Read<T>(*json)) : std::nullopt;
    }
    template <class T>
    bool Has(int64_t key = 0) const {
        return Read(TypeName<T>(), key).has_value();
    }
    // Returns all records, sorted by key. Answers that hold shared records use All<Character, Shared<Character>>().
    template <class T, class Held = T>
    std::vector<Held> All() const {
        std::vector<Held> records;
        for (auto& json : ReadAll(TypeName<T>())) records.push_back(Json::Read<Held>(json));
        return records;
    }
    // Returns up to `count` records with keys less than `below`, the highest first.
    template <class T>
    std::vector<T> Newest(size_t count, int64_t below) const {
        std::vector<T> records;
        for (auto& json : ReadNewest(TypeName<T>(), count, below)) records.push_back(Json::Read<T>(json));
        return records;
    }
    template <class T>
    int64_t LastKey() const {  // 0 if there is no record
        return ReadLastKey(TypeName<T>());
    }
    template <class T>
    void Put(int64_t key, const T& record) {
        Write(TypeName<T>(), key, Json::Write(record));
    }
    // Calls `change` for each record, and stores those for which it returns true. Returns whether any were stored.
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

    // Returns how much the player can spend: both kinds of a paired currency, including what has recharged by now.
    int64_t Count(int itemId) const;
    // Takes the whole price, or refuses with STATE_NOT_ENOUGH.
    void Pay(const ItemReward& cost);
    void Pay(const Rewards& cost);
    void Pay(const OrderedMap<int, int64_t>& cost);
    // Never refuses; anything above maxItemCount is lost. Vouchers are sent by mail, and these mails are returned.
    std::vector<Storage> Grant(const Rewards& rewards, MailRow rowOfVouchers = MailRow::Reward);
    void SetCount(int itemId, int64_t count);
    void Forfeit(int itemId);  // removes all of an item, without counting as spending for missions
    // Returns each item and currency that has changed since the last call, with its previous count.
    void TakeChanges(std::vector<Shared<Item>>& items, std::vector<Shared<ItemMoney>>& moneys);
    void TakeChanges(auto& answer) { TakeChanges(answer._items, answer._itemMoneys); }

    // Other gains

    // Returns null if the player already has the character. In that case, they are granted the rewards of its row
    // instead.
    Shared<Character> GrantCharacter(int characterId);
    // Has no effect at the highest level. The rewards for each new level are sent by mail.
    void GrantExp(int64_t exp);
    std::vector<Storage> Mail(const Rewards& rewards, MailRow row);  // one mail for each reward

    // The account

    CUser User() const;
    void SetExp(int64_t exp);
    void SetPartySlot(int slot);
    std::optional<ClientSave> FindSave(int type) const;
    ClientSave Save(int type, std::string_view value);  // also stores the time of the request

    // Calculated from the records. Each call reads many of them, so keep the result.
    std::vector<Shared<Character>> Heroes() const;  // without those whose row an update has removed
    StageProgress Stages() const;
    const AccountFunctions& Modifiers() const;  // as of the first call in this request

    // Call this before drawing at random. The same seed, player and number of draws always give the same result.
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
    std::optional<DateTime> WorldRegistration(int worldId) const;  // when the player's own time in an event world began

private:
    std::optional<std::string> Read(std::string_view kind, int64_t key) const;
    std::vector<std::string> ReadAll(std::string_view kind) const;
    std::vector<std::pair<int64_t, std::string>> ReadWithKeys(std::string_view kind) const;
    std::vector<std::string> ReadNewest(std::string_view kind, size_t count, int64_t below) const;
    int64_t ReadLastKey(std::string_view kind) const;
    void Write(std::string_view kind, int64_t key, std::string_view json);
    void Remove(std::string_view kind, int64_t firstKey, int64_t lastKey);

    // Returns an item or a currency as it is now. The time is only meaningful for a currency.
    ItemMoney Holding(const DesignItemData& row) const;
    void Store(const DesignItemData& row, ItemMoney holding, int64_t count);

    Visit& _visit;
    std::map<int, ItemMoney> _changes;  // keyed by item id
    mutable std::optional<AccountFunctions> _modifiers;
};
