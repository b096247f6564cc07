#include "base/numbers/Random.h"
#include "protocol/requests/CharacterRecords.h"
#include "rules/CharacterPrices.h"
#include "server/GameServer.h"
#include "server/requests/Requests.h"
#include "server/state/HotTimes.h"
#include "server/state/MagicBoard.h"
#include "tables/TableManager.h"
#include "tables/characters/CharacterGrowth.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/characters/DesignCharacterMagic.h"
#include "tables/characters/DesignSkin.h"

namespace {

Character Owned(const Player& player, int64_t idx) {
    auto characters = player.All<Character>();
    auto found = std::ranges::find(characters, idx, &Character::_idx);
    Require(found != characters.end());
    found->_equip.resize(DesignCharacterEnchant::_equipSlot);
    return *found;
}

Character Owned(const Player& player, const RaiseCharacterReq& request) {
    return Owned(player, RequireValid(request._char)->_idx);
}

Shared<Character> Store(Player& player, const Character& character) {
    player.Put(character._designId, character);
    return MakeShared<Character>(character);
}

void Finish(Player& player, const Character& character, RaiseCharacterAck& answer) {
    answer._chars = {Store(player, character)};
    player.TakeChanges(answer);
}

void CharacterData(Visit&, const CharacterDataReq&, CharacterDataAck&) {}

void UpLevelCharacter(Visit& visit, const UpLevelCharacterReq& request, UpLevelCharacterAck& answer) {
    Character character = Owned(visit.player, request);
    Require(!CharacterPrices::IsAtMaxLevel(character) && CharacterPrices::NextLevel(character));
    if (auto price = CharacterPrices::LevelUp(character, HotTimes::Of(request, visit.now)))
        visit.player.Pay(ItemReward{price->itemId, price->Count()});
    ++character._level;
    Finish(visit.player, character, answer);
}

void UpGradeCharacter(Visit& visit, const UpGradeCharacterReq& request, UpGradeCharacterAck& answer) {
    Character character = Owned(visit.player, request);
    Require(CharacterPrices::IsAtMaxLevel(character));
    visit.player.Pay(Require(CharacterPrices::NextGrade(character))->_needItem);
    ++character._grade;
    Finish(visit.player, character, answer);
}

// Returns the cost of filling a slot. The player chooses how much of it is paid with the substitute material.
CharacterPrices::Cost CostOfSlot(const DesignCharacterEnchantData& step, const EquipItemCharacterReq& request) {
    const auto slot = RequireValid(CharacterPrices::EnchantSlot(step, request._equipSlot));
    CharacterPrices::Cost cost;
    int64_t sum = 0;
    for (auto& [itemId, count] : request._needItems) {
        RequireValid(itemId != 0 && (itemId == slot->material || itemId == slot->substitute));
        RequireValid(count >= 0 && count <= slot->need);
        if (count > 0) cost[itemId] += count;
        sum += count;
    }
    RequireValid(sum == slot->need);
    return cost;
}

void EquipItemCharacter(Visit& visit, const EquipItemCharacterReq& request, EquipItemCharacterAck& answer) {
    Character character = Owned(visit.player, request);
    const auto cost = CostOfSlot(*Require(character.GetDesignCharacterEnchantNext()), request);
    if (!character._equip[request._equipSlot - 1]) visit.player.Pay(cost);
    character._equip[request._equipSlot - 1] = true;
    Finish(visit.player, character, answer);
}

void UpEnchantCharacter(Visit& visit, const UpEnchantCharacterReq& request, UpEnchantCharacterAck& answer) {
    Character character = Owned(visit.player, request);
    const auto step = Require(character.GetDesignCharacterEnchantNext());
    for (int slot = 1; CharacterPrices::EnchantSlot(*step, slot); ++slot) Require(bool(character._equip[slot - 1]));
    ++character._enchantLevel;
    character._equip.assign(DesignCharacterEnchant::_equipSlot, false);
    answer._chars = {Store(visit.player, character)};
}

// Skins

void GetSkinList(Visit& visit, const GetSkinListReq&, GetSkinListAck& answer) {
    answer.skins = visit.player.All<Skin>();
}

void ChangeSkin(Visit& visit, const ChangeSkinReq& request, ChangeSkinAck& answer) {
    Character character = Owned(visit.player, request._charIdx);
    if (request._skinId != 0) {
        Require(visit.player.Has<Skin>(request._skinId), AckParam::STATE_NO_SKINS);
        const auto row = RequireValid(TableManager::Get<DesignSkin>().GetData(request._skinId));
        RequireValid(row->IsEquipValidation(character._designId));
    }
    character._skinId = request._skinId;
    answer._char = Store(visit.player, character);
}

void LevelUpSkin(Visit& visit, const LevelUpSkinReq& request, LevelUpSkinAck& answer) {
    Skin skin = *Require(visit.player.Find<Skin>(request.designSkinID), AckParam::STATE_NO_SKINS);
    const auto row = RequireValid(TableManager::Get<DesignSkin>().GetData(skin.designID));
    visit.player.Pay(
        *Require(CharacterPrices::SkinLevel(*row, skin.level + 1), AckParam::STATE_SKIN_ALREADY_MAX_LEVEL));
    answer.newLevel = ++skin.level;
    visit.player.Put(skin.designID, skin);
    visit.player.TakeChanges(answer.remainingItems, answer.remainingItemMonies);
}

// Magic

void GetCharacterMagic(Visit& visit, const GetCharacterMagicReq&, GetCharacterMagicAck& answer) {
    answer.characterMagics = visit.player.All<CharacterMagic>();
}

int DrawMagic() {
    const auto& rows = TableManager::Get<DesignCharacterMagic>()._data;
    std::vector<int> seeds;
    for (auto& row : rows) seeds.push_back(row->_seed);
    return rows.at(Util::getRandomSeedValue(seeds))->_id;
}

void AssignCharacterMagic(Visit& visit, const AssignCharacterMagicReq& request, AssignCharacterMagicAck& answer) {
    const Character character = *Require(visit.player.Find<Character>(request.characterID));
    MagicBoard board(visit.player, character._designId);
    const int locked = board.LockCount();
    Require(locked < CharacterPrices::magicPositions, AckParam::STATE_ALL_CHARACTER_MAGICS_LOCKED);
    visit.player.Pay(*RequireValid(CharacterPrices::MagicDraw(character, locked)));

    visit.player.SeedDraws();
    for (int position = 1; position <= CharacterPrices::magicPositions; ++position)
        if (auto magic = board.Find(position); !magic || !magic->isLocked)
            answer.assignedCharacterMagics.push_back(board.Assign(position, DrawMagic()));
    visit.player.TakeChanges(answer.remainingItems, answer.remainingItemMonies);
}

void LockUnlockCharacterMagic(Visit& visit, const LockUnlockCharacterMagicReq& request,
                              LockUnlockCharacterMagicAck& answer) {
    Require(visit.player.Has<Character>(request.characterID));
    MagicBoard board(visit.player, request.characterID);
    Require(board.Find(1), AckParam::STATE_NO_CHARACTER_MAGICS);
    CharacterMagic magic = *Require(board.Find(request.positionNo), AckParam::STATE_WRONG_CHARACTER_MAGIC_POSITION_NO);
    answer.isLocked = magic.isLocked = !magic.isLocked;
    board.Put(magic);
}

}  // namespace

void AddCharacterRequests(GameServer& server) {
    server.Add(CharacterData);
    server.Add(UpLevelCharacter);
    server.Add(UpGradeCharacter);
    server.Add(EquipItemCharacter);
    server.Add(UpEnchantCharacter);
    server.Add(GetSkinList);
    server.Add(ChangeSkin);
    server.Add(LevelUpSkin);
    server.Add(GetCharacterMagic);
    server.Add(AssignCharacterMagic);
    server.Add(LockUnlockCharacterMagic);
}
