#include <string>
#include <vector>

#include <fmt/format.h>

#include "Bench.h"
#include "client/player/Global.h"
#include "tables/TableManager.h"
#include "tables/Tables.h"

namespace {

constexpr int characterCount = 500, steps = 5, places = 8;

// Returns a table with `count` rows. `write` returns the attributes for each id, starting at 1.
std::string Rows(int count, auto write) {
    std::string xml = "<Root>\n";
    for (int id = 1; id <= count; ++id) xml += fmt::format("<row id='{}' {}/>\n", id, write(id));
    return xml + "</Root>\n";
}

// Modifiers of all stats. Half of them multiply, and every third applies to one nation only.
constexpr int functions = 48, functionTypes[] = {41, 42, 43, 44, 45, 46, 23, 24};

std::vector<TableFile> Tables() {
    return {
        {"contentsFunction", Rows(functions,
                                  [](int id) {
                                      return fmt::format("functionType='{}' formatType='{}' functionTargetType='{}'",
                                                         functionTypes[id % 8], id / 8 % 2, id % 3 == 0 ? 34 : 0);
                                  })},
        {"character", Rows(characterCount,
                           [](int id) {
                               return fmt::format(
                                   "hp='{}' attack='{}' defence='80' attackSpeed='1.2' growHp='10.5' "
                                   "growAttack='1.1' growDefence='0.7' growAttackSpeed='0.01' moveSpeed='60' "
                                   "summonPrice='15' summonCooltime='9' attackDistance='150' nation='{}' "
                                   "levelupType='1' upgradeType='1' enchantType='1'",
                                   1000 + id, 100 + id, id % 5);
                           })},
        {"characterLevel",
         Rows(60, [](int id) { return fmt::format("type='1' grade='1' level='{0}' plusStat='{0}'", id); })},
        {"characterUpgrade", Rows(1, [](int) { return "type='1' grade='1' plusStat='5'"; })},
        {"characterEnchant",
         Rows(steps,
              [](int id) {
                  return fmt::format(
                      "type='1' enchantLevel='{}' needItemType='1,1,1,1,1,1' needItemValue='1,1,1,1,1,1' "
                      "needItemContentsFunctionType='1,2,3,4,5,6' needItemContentsFunctionCondition='0,0,1,0,0,1' "
                      "needItemContentsFunctionValue='0.1,0.2,0.3,0.1,0.2,0.3' "
                      "needItemContentsFunctionTarget='0,0,0,0,0,0' contentsFunctionType='7'",
                      id);
              })},
        {"characterMagic",
         Rows(places,
              [](int id) {
                  return fmt::format(
                      "contentsFunctionType='{}' contentsFunctionCondition='0' contentsFunctionValue='0.05'", id + 10);
              })},
        {"skin", "<Root/>"}};
}

const Bench::Topic topic("player", [] {
    RegisterTables();
    TableManager::SetSource([](std::string_view) { return Tables(); });
    TableManager::LoadData();

    auto& player = Global::Instance();
    std::vector<Shared<Character>> characters;
    std::vector<CharacterMagic> magic;
    for (int id = 1; id <= characterCount; ++id) {
        auto& character = characters.emplace_back(MakeShared<Character>());
        character->_designId = id;
        character->_level = id % 60 + 1;
        character->_enchantLevel = id % (steps + 1);
        for (int place = 1; place <= places; ++place)
            magic.push_back({.designID = place, .characterID = id, .positionNo = static_cast<uint8_t>(place)});
    }
    player._characterMagicManager.SetMagicList(magic);
    AccountFunctions::Functions ofAccount;
    for (int id = 1; id <= functions; ++id)
        for (int nation = 0; nation < 5; ++nation) ofAccount.push_back({id, id % 3 == 0 ? nation : 0, 0.01f});

    auto compute = [&] {
        for (auto& character : characters) {
            Bench::Keep(character->GetHp({}));
            Bench::Keep(character->GetAttack({}, {}));
            Bench::Keep(character->GetDefence({}, {}));
            Bench::Keep(character->GetAttackSpeed({}));
            Bench::Keep(character->GetMoveSpeed({}));
            Bench::Keep(character->GetAttackDistance({}));
            Bench::Keep(character->GetSummonPrice({}));
            Bench::Keep(character->GetSummonCoolTime({}));
        }
    };
    Bench::Compare(
        "all stats of 500 characters, cold / 5 ms",
        [&] {
            player._accountFunctions.Set(AccountFunctions::Upgrade, ofAccount);
            for (auto& character : characters) character->ResetContentsFunctionList();
            compute();
        },
        5);
    Bench::Compare("the same from the cache / 5 ms", compute, 5);
});

}  // namespace
