#include "server/state/Player.h"

#include "base/numbers/Random.h"
#include "protocol/owned/UpgradeData.h"
#include "rules/Modifiers.h"
#include "rules/StageProgress.h"
#include "server/state/Accounts.h"
#include "server/state/StoredRecords.h"
#include "server/state/Visit.h"

namespace {

struct Counters {
    int64_t _lastIdx = 0;
    int64_t _draws = 0;

    FIELDS(_lastIdx, _draws)
};

int64_t CountUp(Player& player, int64_t Counters::* counter) {
    auto counters = player.Find<Counters>().value_or(Counters());
    ++(counters.*counter);
    player.Put(0, counters);
    return counters.*counter;
}

}  // namespace

Player::Player(Visit& visit) : _visit(visit) {
    PlayerFacts::Install(this);
}

Player::~Player() {
    PlayerFacts::Install(nullptr);
}

int64_t Player::NextIdx() {
    return CountUp(*this, &Counters::_lastIdx);
}

void Player::SeedDraws() {
    const uint64_t ofPlayer = Random(_visit.seed).Bits() + static_cast<uint64_t>(_visit.userId);
    Util::SetRandomSeed(Random(ofPlayer).Bits() + static_cast<uint64_t>(CountUp(*this, &Counters::_draws)));
}

CUser Player::User() const {
    return Accounts::UserOf(_visit.database, _visit.userId);
}

void Player::SetExp(int64_t exp) {
    _visit.database.Run("UPDATE accounts SET exp = ? WHERE id = ?", exp, _visit.userId);
}

void Player::SetPartySlot(int slot) {
    _visit.database.Run("UPDATE accounts SET partySlot = ? WHERE id = ?", slot, _visit.userId);
}

std::optional<ClientSave> Player::FindSave(int type) const {
    return _visit.database.First<ClientSave>(
        "SELECT userId, type, value, updateTime, prevValue, prevUpdateTime FROM clientSaves "
        "WHERE userId = ? AND type = ?",
        _visit.userId, type);
}

ClientSave Player::Save(int type, std::string_view value) {
    _visit.database.Run(
        "INSERT INTO clientSaves (userId, type, value, updateTime, prevValue, prevUpdateTime) "
        "VALUES (?, ?, ?, ?, '', ?) ON CONFLICT DO UPDATE SET prevValue = value, prevUpdateTime = updateTime, "
        "value = excluded.value, updateTime = excluded.updateTime",
        _visit.userId, type, value, _visit.now, DateTime::MinValue);
    return FindSave(type).value();
}

std::vector<Shared<Character>> Player::Heroes() const {
    auto heroes = All<Character, Shared<Character>>();
    std::erase_if(heroes, [](auto& hero) { return !hero->GetDesignCharacter(); });
    return heroes;
}

StageProgress Player::Stages() const {
    StageProgress stages([this](int worldId) { return WorldRegistration(worldId); });
    stages.SetStageList(All<Stage>(), true);
    stages.SetWorldList(All<World>(), true);
    return stages;
}

const AccountFunctions& Player::Modifiers() const {
    if (_modifiers) return *_modifiers;

    std::vector<int> collectionIds;
    for (auto& collection : All<CompletedCollection>()) collectionIds.push_back(collection._id);
    AccountFunctions modifiers;
    modifiers.Set(AccountFunctions::Enchant, Modifiers::OfEnchantments(Heroes()));
    modifiers.Set(AccountFunctions::Relic, Stages().GetRelicFunctions());
    modifiers.Set(AccountFunctions::Upgrade, Modifiers::OfUpgrades(All<UpgradeData>()));
    modifiers.Set(AccountFunctions::Collection, Modifiers::OfCollections(collectionIds));
    return _modifiers.emplace(std::move(modifiers));
}

std::optional<std::string> Player::Read(std::string_view kind, int64_t key) const {
    return _visit.database.First<std::string>("SELECT json FROM records WHERE userId = ? AND kind = ? AND key = ?",
                                              _visit.userId, kind, key);
}

std::vector<std::string> Player::ReadAll(std::string_view kind) const {
    return _visit.database.All<std::string>("SELECT json FROM records WHERE userId = ? AND kind = ? ORDER BY key",
                                            _visit.userId, kind);
}

std::vector<std::pair<int64_t, std::string>> Player::ReadWithKeys(std::string_view kind) const {
    return _visit.database.All<std::pair<int64_t, std::string>>(
        "SELECT key, json FROM records WHERE userId = ? AND kind = ?", _visit.userId, kind);
}

std::vector<std::string> Player::ReadNewest(std::string_view kind, size_t count, int64_t below) const {
    return _visit.database.All<std::string>(
        "SELECT json FROM records WHERE userId = ? AND kind = ? AND key < ? ORDER BY key DESC LIMIT ?", _visit.userId,
        kind, below, static_cast<int64_t>(count));
}

int64_t Player::ReadLastKey(std::string_view kind) const {
    return *_visit.database.First<int64_t>("SELECT max(key) FROM records WHERE userId = ? AND kind = ?", _visit.userId,
                                           kind);
}

void Player::Write(std::string_view kind, int64_t key, std::string_view json) {
    _visit.database.Run(
        "INSERT INTO records (userId, kind, key, json) VALUES (?, ?, ?, ?) "
        "ON CONFLICT DO UPDATE SET json = excluded.json",
        _visit.userId, kind, key, json);
}

void Player::Remove(std::string_view kind, int64_t firstKey, int64_t lastKey) {
    _visit.database.Run("DELETE FROM records WHERE userId = ? AND kind = ? AND key BETWEEN ? AND ?", _visit.userId,
                        kind, firstKey, lastKey);
}
