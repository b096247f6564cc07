#include <filesystem>
#include <map>
#include <pugixml.hpp>
#include <set>

#include "base/text/SplitList.h"
#include "client/cards/ItemCharacterCard.h"
#include "client/core/ResManager.h"
#include "client/player/progress/OpenContentRule.h"
#include "client/program/Content.h"
#include "client/program/InstallGame.h"
#include "engine/animation/Clip.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/animation/SkeletonData.h"
#include "engine/files/Files.h"
#include "engine/objects/Template.h"
#include "protocol/owned/Character.h"
#include "rules/ContentFunction.h"
#include "support/EngineFixture.h"
#include "support/FakePlayerFacts.h"
#include "support/Paths.h"
#include "tables/Tables.h"
#include "tables/battle/DesignAutoPlaySetting.h"
#include "tables/battle/DesignEnemyPattern.h"
#include "tables/battle/DesignSkill.h"
#include "tables/battle/DesignSkillEffect.h"
#include "tables/battle/DesignSkillFunction.h"
#include "tables/battle/DesignStone.h"
#include "tables/battle/DesignTower.h"
#include "tables/battle/DesignTowerSkill.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/characters/CharacterGrowth.h"
#include "tables/characters/DesignCharacterMagic.h"
#include "tables/characters/DesignCollection.h"
#include "tables/characters/DesignSkin.h"
#include "tables/characters/DesignTeamLevel.h"
#include "tables/characters/DesignUpgrade.h"
#include "tables/common/DesignContentsFunction.h"
#include "tables/common/DesignCriteria.h"
#include "tables/common/DesignFont.h"
#include "tables/common/DesignGameConfig.h"
#include "tables/common/DesignLanguage.h"
#include "tables/common/DesignProhibitedWords.h"
#include "tables/common/DesignStandardTime.h"
#include "tables/missions/DesignAchievement.h"
#include "tables/missions/DesignEventBuff.h"
#include "tables/missions/DesignGoldEvent.h"
#include "tables/missions/DesignMailbox.h"
#include "tables/missions/DesignMission.h"
#include "tables/missions/DesignMissionList.h"
#include "tables/missions/DesignRetentionPush.h"
#include "tables/missions/DesignSpecialMission.h"
#include "tables/server/DesignEvent.h"
#include "tables/server/DesignGachaData.h"
#include "tables/server/DesignGachaGroup.h"
#include "tables/server/DesignStart.h"
#include "tables/shop/DesignDeleteItemSchedule.h"
#include "tables/shop/DesignGachaAdditionalRewardGroup.h"
#include "tables/shop/DesignInstantShopCategory.h"
#include "tables/shop/DesignItem.h"
#include "tables/shop/DesignShop.h"
#include "tables/shop/DesignShopCategory.h"
#include "tables/shop/DesignShopIAP.h"
#include "tables/shop/DesignShopPopupButton.h"
#include "tables/stages/DesignRelic.h"
#include "tables/stages/DesignRelicItem.h"
#include "tables/stages/DesignStage.h"
#include "tables/stages/DesignWorld.h"

// Checks the shipped content. A designer's mistake is reported with its table, row and column.

namespace {

using Names = std::vector<std::string>;

// Stands in for a RowReader, and collects the columns that a table reads.
struct Columns {
    struct Art {
        enum Kind { Sprite, Template, Texture, Figure } kind;
        Names columns;
    };

    std::set<std::string> all;
    Names floats;  // read as 1 if missing
    std::vector<Art> art;
    std::vector<Names> functions;

    template <class T>
    void operator()(const char* column, T&) {
        all.insert(column);
        if (std::is_same_v<T, float>) floats.push_back(column);
    }
    void Flag1(const char* column, bool&) { all.insert(column); }
    void WholeNumbers(const char* column, std::vector<int32_t>&) { all.insert(column); }
    template <class Enum>
    void Name(const char* column, Enum&) {
        all.insert(column);
    }
    void Sprite(const char* folder, const char* atlas, const char* image, SpriteData&) {
        AddArt(Art::Sprite, {folder, atlas, image});
    }
    void Template(const char* folder, const char* name, TemplateData&) { AddArt(Art::Template, {folder, name}); }
    void Texture(const char* folder, const char* name, TextureData&) { AddArt(Art::Texture, {folder, name}); }
    void Skeleton(const char* folder, const char* data, ResourceData&) { AddArt(Art::Figure, {folder, data}); }
    void Skeleton(const char* folder, const char* data, const char* scale, const char* uiScale, ResourceData& field) {
        Skeleton(folder, data, field);
        for (auto column : {scale, uiScale}) all.insert(column), floats.push_back(column);
    }
    void Criteria(const char* type, const char* condition, const char* value, CriteriaData&) {
        all.insert({type, condition, value});
    }
    void Functions(const char* id, const char* condition, const char* value, std::vector<ContentsFunctionData>&,
                   const char* valuePlus = nullptr) {
        all.insert({id, condition, value});
        if (valuePlus) all.insert(valuePlus);
        functions.push_back({id, condition, value});
    }
    template <class... Extra>
    void Items(const char* itemId, const char* count, OrderedMap<int, int64_t>&, Extra...) {
        all.insert({itemId, count});
    }

private:
    void AddArt(Art::Kind kind, Names columns) {
        all.insert(columns.begin(), columns.end());
        art.push_back({kind, std::move(columns)});
    }
};

// Returns the columns of each table by its file name: DesignShopIAP reads shopIAP.xml.
template <class... Tables>
std::map<std::string, Columns> ColumnsOf() {
    std::map<std::string, Columns> columns;
    auto add = [&]<class T>(T*) {
        std::string name(TypeName<T>().substr(std::string_view("Design").size()));
        name[0] = static_cast<char>(std::tolower(name[0]));
        typename T::Data row;
        T::Data::Fields(row, columns[name]);
    };
    (add(static_cast<Tables*>(nullptr)), ...);
    return columns;
}

const auto tableColumns =
    ColumnsOf<DesignAchievement, DesignAutoPlaySetting, DesignBuff, DesignCharacter, DesignCharacterAttackType,
              DesignCharacterAttribute, DesignCharacterEnchant, DesignCharacterFame, DesignCharacterFeature,
              DesignCharacterGrade, DesignCharacterGroundType, DesignCharacterGroup, DesignCharacterLevel,
              DesignCharacterMagic, DesignCharacterMagicGrade, DesignCharacterMagicPrice, DesignCharacterNation,
              DesignCharacterType, DesignCharacterUpgrade, DesignCollection, DesignCommonLanguage,
              DesignContentsFunction, DesignCriteria, DesignDeleteItemSchedule, DesignDungeonGateCategory,
              DesignEnemyPattern, DesignEventBuff, DesignEventBuffGroup, DesignGachaAdditionalRewardGroup, DesignFont,
              DesignGameConfig, DesignGoldEvent, DesignInstantShopCategory, DesignItem, DesignLanguage, DesignMailbox,
              DesignMission, DesignMissionList, DesignProhibitedWords, DesignRelic, DesignRelicGroup, DesignRelicItem,
              DesignRelicItemGrade, DesignRetentionPush, DesignShop, DesignShopCategory, DesignShopIAP,
              DesignShopPopupButton, DesignShopPopupCategory, DesignShopReward, DesignSkill, DesignSkillEffect,
              DesignSkillFunction, DesignSkin, DesignSkinLevelup, DesignSpecialMission, DesignStage, DesignStandardTime,
              DesignStone, DesignStoneLevel, DesignTeamLevel, DesignTower, DesignTowerSkill, DesignTowerSkillLevel,
              DesignUpgrade, DesignUpgradeLevel, DesignWorld, DesignWorldSchedule, DesignEvent, DesignEventBox,
              DesignEventReward, DesignGachaData, DesignGachaGroup, DesignStart>();

// The columns that refer to rows of each table. "table.column" takes precedence over "column", and 0 refers to nothing.
const std::map<std::string, Names> references = {
    {"language",
     {"name", "description", "item.effect", "longDescription", "buttonName", "groupName", "btnName", "titleName",
      "subName", "dungeonGateName", "refundNotice", "addresser", "messageTitleId", "messageId", "strNameList",
      "tabName"}},
    {"item",
     {"needItemType", "needItemType2", "rewardItemType", "randomRewardItemType", "firstRewardItemType",
      "fixedRewardItemType", "premiumRewardItemType", "completeRewardItemType", "rewardItemId",
      "additionalRewardItemId", "eventRewardItemId", "itemType", "itemId", "sellItemType", "showMoney", "majorReward",
      "banItem", "deleteItem", "gachaGroup.saleType"}},
    {"contentsFunction",
     {"contentsFunctionType", "contentsFunctionId", "needItemContentsFunctionType", "rewardContentsFunction"}},
    {"criteria", {"criteriaType"}},
    {"character", {"characterId", "leaderMonster", "pickupCharacter"}},
    {"characterFame", {"character.fame"}},
    {"characterAttribute", {"character.attribute", "stage.attribute"}},
    {"characterNation", {"character.nation"}},
    {"characterFeature", {"character.feature"}},
    {"characterType", {"character.type"}},
    {"characterAttackType", {"character.attackType"}},
    {"characterGroundType", {"groundType", "attackGroundType"}},
    {"characterLevel.type", {"character.levelupType"}},
    {"characterUpgrade.type", {"character.upgradeType"}},
    {"characterEnchant.type", {"character.enchantType"}},
    {"characterMagicPrice.magicType", {"character.magicType"}},
    {"characterMagicGrade.characterMagicGrade", {"magicGrade"}},
    {"characterGroup.characterGroup", {"stage.characterGroup"}},
    {"characterGroup.characterGroupId", {"characterGroupId"}},
    {"skill", {"skill", "addSkillId"}},
    {"skillFunction.skillFunctionId", {"skillFunctionID"}},
    {"skillEffect",
     {"attackEffect", "damageEffect", "arrowEffect", "damageCastingTimeAttackEffect", "actionEffect",
      "attackEnemyEffect", "arrowAttackEnemyEffect", "buffEffect", "towerSkill.effect"}},
    {"buff.buffSkillId", {"skillFunction.buffSkillId"}},
    {"skinLevelup.type", {"skin.levelupType"}},
    {"upgradeLevel.levelupType", {"upgrade.levelupType"}},
    {"stage", {"openWorld", "relicItemStartStage", "relicItemEndStage", "openClearStage", "fromStage"}},
    {"world", {"stage.world", "worldId", "shopPopupCategory.openWorld"}},
    {"worldSchedule", {"schedule"}},
    {"dungeonGateCategory", {"dungeonGateCategory"}},
    {"enemyPattern.enemyPatternId", {"stage.enemyPattern"}},
    {"tower", {"enemyTower"}},
    {"stone", {"useStoneId", "stoneID"}},
    {"relicItem", {"rewardRelicItem"}},
    {"relicItemGrade.grade", {"relicItem.grade"}},
    {"relicGroup", {"relicGroup"}},
    {"eventBuffGroup.groupId", {"eventBuff.groupId"}},
    {"event.eventIdx", {"eventIdx"}},
    {"eventBox", {"boxId"}},
    {"mission", {"missionId"}},
    {"mailbox", {"mailId", "mailboxId"}},
    {"shop", {"shopId", "linkShop", "product", "shopCategory.value", "shopPopupCategory.value"}},
    {"shopIAP", {"androidProductId", "iosProductId", "oneStoreProductId"}},
    {"shopPopupCategory.popupGroup", {"popupCategoryGroup"}},
    {"gachaAdditionalRewardGroup", {"additionalRewardGroupId"}},
    {"gachaData.groupId", {"gachaGroupId", "lastGachaGroupId"}},
    // In these tables, the ids mean something else.
    {"", {"prohibitedWords.value", "skillEffect.position", "gachaData.characterId"}},
};

constexpr const char* folders[] = {"Common/PreloadXml/", "Common/Xml/", "XmlConvert/"};

}  // namespace

class ContentTest : public EngineFixture {
protected:
    static void SetUpTestSuite() {
        Content::AddAll();
        InstallGame();
        TableManager::SetSource(&ResManager::GetTexts);
        for (auto folder : folders)
            for (auto& file : TableManager::ReadFolder(folder)) documents[file.name].load_string(file.xml.c_str());
    }
    static void TearDownTestSuite() {
        documents.clear();
        TableManager::ClearData();
        TableManager::ClearData();
        Files::RemoveRoots();
    }

    static void Load() {
        TableManager::ClearData();
        TableManager::LoadPreloadData();
        TableManager::LoadCommonData();
        TableManager::LoadData();
    }

    // Calls `check` for each row of all tables. Failures in it are reported with the table and row.
    template <class Check>
    static void EachRow(Check check) {
        for (auto& [table, document] : documents)
            for (auto row : document.child("Root")) {
                auto key = row.first_attribute();
                SCOPED_TRACE(fmt::format("{}.xml, row {}=\"{}\"", table, key.name(), key.value()));
                check(table, row);
            }
    }

    // Returns whether a table ("stage") has a row with this id, or with this value in another column
    // ("skin.levelupType").
    static bool IsThere(const std::string& target, const std::string& value) {
        auto& values = keys[target];
        if (values.empty()) {
            auto point = target.find('.');
            auto column = point == target.npos ? "id" : target.substr(point + 1);
            for (auto row : documents[target.substr(0, point)].child("Root"))
                values.insert(row.attribute(column.c_str()).value());
        }
        return values.contains(value);
    }

    static std::set<std::string> Ids(pugi::xml_attribute cell) {
        const auto ids = Util::GetSplitList<std::string>(cell.value());
        return {ids.begin(), ids.end()};
    }

    static std::string Joined(pugi::xml_node row, const Names& columns) {
        std::string path;
        for (auto& column : columns) {
            if (!path.empty() && !path.ends_with('/')) path += '/';
            path += row.attribute(column.c_str()).value();
        }
        return path;
    }

    static inline std::map<std::string, pugi::xml_document> documents;
    static inline std::map<std::string, std::set<std::string>> keys;
};

TEST_F(ContentTest, EveryTableLoads) {
    ASSERT_NO_THROW(Load());
    EXPECT_TRUE(TableManager::IsLoaded());
    EXPECT_FALSE(TableManager::CommonString(100019).empty());
}

// Only the first row with an id is used, so editing a second one would have no effect. Merging branches can create one.
TEST_F(ContentTest, EveryIdIsUnique) {
    std::set<std::string> known;
    EachRow([&](auto& table, auto row) {
        for (auto key : {"id", "idx", "configName"}) {
            std::string id = row.attribute(key).value();
            if (id.empty() || id == "0") continue;
            EXPECT_TRUE(known.insert(fmt::format("{} {}", table, id)).second)
                << "column " << key << ": an earlier row has the same value";
            return;
        }
    });
}

TEST_F(ContentTest, EveryColumnIsReadAndNoFractionIsMissing) {
    EachRow([](auto& table, auto row) {
        auto found = tableColumns.find(table);
        ASSERT_TRUE(found != tableColumns.end()) << "its class is missing in tableColumns";
        for (auto cell : row.attributes())
            EXPECT_TRUE(found->second.all.contains(cell.name())) << "no table class reads the column " << cell.name();
        for (auto& column : found->second.floats)
            EXPECT_TRUE(row.attribute(column.c_str())) << "the column " << column << " is missing and would be 1";
    });
}

TEST_F(ContentTest, EveryReferencedIdExists) {
    std::map<std::string, std::string> targets;
    for (auto& [target, columns] : references)
        for (auto& column : columns) targets[column] = target;

    EachRow([&](auto& table, auto row) {
        for (auto cell : row.attributes()) {
            auto target = targets.find(fmt::format("{}.{}", table, cell.name()));
            if (target == targets.end()) target = targets.find(cell.name());
            if (target == targets.end() || target->second.empty()) continue;
            for (auto& id : Util::GetSplitList<std::string>(cell.value()))
                EXPECT_TRUE(id == "0" || IsThere(target->second, id))
                    << "column " << cell.name() << ": there is no " << target->second << ' ' << id;
        }
    });
}

TEST_F(ContentTest, EveryItemInAPriceCanBeEarned) {
    const std::set<std::string> prices = {"needItemType", "needItemType2", "sellType", "saleType"};
    const std::set<std::string> mentions = {"showMoney", "majorReward", "banItem", "deleteItem", "firstRewardItemType"};
    std::set<std::string> earned = {"0", "-1"};  // 0: free. -1: paid with an advertisement.
    for (auto row : documents["item"].child("Root"))
        if (row.attribute("apType")) earned.insert(row.attribute("id").value());  // refills by itself
    EachRow([&](auto&, auto row) {
        for (auto& column : references.at("item"))
            if (!prices.contains(column) && !mentions.contains(column))
                earned.merge(Ids(row.attribute(column.c_str())));
    });
    EachRow([&](auto&, auto row) {
        for (auto& column : prices)
            for (auto& id : Ids(row.attribute(column.c_str())))
                EXPECT_TRUE(earned.contains(id)) << "column " << column << ": no row gives item " << id;
    });
}

TEST_F(ContentTest, GoalsStayWithinReach) {
    Load();
    auto starOf = [](int level) {
        const int upgradeType = TableManager::Get<DesignCharacter>()._data.front()->_upgradeType;
        return TableManager::Get<DesignCharacterUpgrade>().FindGrade(upgradeType, level);
    };
    // Goals that can't be reached any more once all heroes are at the top.
    const std::set<int> ended = {DesignCriteriaData::Character_LevelUp, DesignCriteriaData::Character_GradeUp,
                                 DesignCriteriaData::Character_EnchantUp};
    const std::set<int> ofAKind = {
        DesignCriteriaData::Character_LevelUp_Count_Fame, DesignCriteriaData::Character_LevelUp_Count_Attribute,
        DesignCriteriaData::Character_LevelUp_Count_Type, DesignCriteriaData::Character_LevelUp_Count_Nation,
        DesignCriteriaData::Character_LevelUp_Count_AttackType};
    for (auto& task : TableManager::Get<DesignMissionList>()._data) {
        const CriteriaData& goal = task->_criteriaData;
        const bool comesAgain = task->GetDesignMission()->_replay != DesignMissionData::ReplayType::None;
        EXPECT_FALSE(comesAgain && ended.contains(goal._type)) << "task " << task->_id;
        // The heroes and materials for sale can take all heroes of a kind to the top of their second star before the
        // board comes.
        EXPECT_FALSE(ofAKind.contains(goal._type) && starOf(goal._condition1()) <= 2) << "task " << task->_id;
        auto& board = TableManager::Get<DesignMissionList>().GetMissionListWithMissionId(task->_missionId);
        EXPECT_TRUE(task->_complete != 1 || goal._value + 1 == std::ssize(board)) << "task " << task->_id;
        if (goal._type != DesignCriteriaData::Battle_World_Stage_Clear) continue;
        auto world = TableManager::Get<DesignWorld>().GetData(goal._condition1());
        EXPECT_TRUE(world->_worldType != DesignWorldData::WorldType::Event ||
                    world->_clearLimit == DesignWorldData::ClearLimit::None)
            << "task " << task->_id << ": its world closes once every stage has been won";
    }
}

TEST_F(ContentTest, EachTeamLevelTakesMoreExperienceThanTheLast) {
    int64_t end = 0, last = 0;
    for (auto row : documents["teamLevel"].child("Root")) {
        const int64_t teamExp = row.attribute("teamExp").as_llong(), span = teamExp - std::exchange(end, teamExp);
        EXPECT_GT(span, std::exchange(last, span)) << "team level " << row.attribute("teamLevel").value();
    }
}

TEST_F(ContentTest, EachHeroIsUpgradedWithTheirOwnSketches) {
    constexpr int sketches = ItemCharacterCard::_imteIdLinkValue;
    for (auto hero : documents["character"].child("Root")) {
        const std::string own = std::to_string(sketches + hero.attribute("id").as_int());
        if (!IsThere("item", own)) continue;  // a monster
        std::set<std::string> taken;
        for (auto star : documents["characterUpgrade"].child("Root"))
            if (star.attribute("type").as_int() == hero.attribute("upgradeType").as_int())
                for (auto& id : Ids(star.attribute("needItemType")))
                    if (std::stoi(id) > sketches) taken.insert(id);
        EXPECT_EQ(taken, std::set{own}) << "character " << hero.attribute("id").value() << ", column upgradeType";
    }
}

TEST_F(ContentTest, StagesReferOnlyToStagesOfTheirWorld) {
    Load();
    auto& stages = TableManager::Get<DesignStage>();
    for (auto& stage : stages._data)
        for (auto* list : {&stage->_openStage, &stage->_closeStage, &stage->_hidden})
            for (int number : *list)
                EXPECT_TRUE(number == 0 || stages.GetStage(stage->_worldId, number))
                    << "stage " << stage->_id << " names stage number " << number << " of world " << stage->_worldId;
}

TEST_F(ContentTest, NoClearedStageMakesAnotherUnreachable) {
    Load();
    auto& stages = TableManager::Get<DesignStage>()._data;
    for (auto& chosen : stages) {
        auto isClosed = [&](int number) { return std::ranges::count(chosen->_closeStage, number) > 0; };
        for (auto& next : stages)
            EXPECT_TRUE(next->_worldId != chosen->_worldId || next->_openStage.empty() ||
                        !std::ranges::all_of(next->_openStage, isClosed))
                << "after stage " << chosen->_id << " no player can reach " << next->_id;
    }
}

TEST_F(ContentTest, ExactlyTheStagesOfARelicGiveItsPieces) {
    Load();
    for (auto& stage : TableManager::Get<DesignStage>()._data) {
        const bool hasRelic = !!TableManager::Get<DesignRelic>().FindRelicFromStage(stage->_id);
        EXPECT_EQ(stage->IsRelicReward(), hasRelic)
            << "stage " << stage->_id << ": rewardRelicItem does not fit the stages of relic.xml";
    }
}

// The window of a piece that the player doesn't own yet shows what it will do.
TEST_F(ContentTest, AnUnownedRelicPieceShowsTheEffectOfItsLowestGrade) {
    Load();
    for (auto& piece : TableManager::Get<DesignRelicItem>()._data)
        EXPECT_EQ(piece->GetContentsFunctionValue(0), piece->GetContentsFunctionValue(1)) << "piece " << piece->_id;
}

// Only the first world's map hides the buttons of locked menus. Behind the trapdoor all of them show, except the button
// that leads to other worlds.
TEST_F(ContentTest, TheTrapdoorOpensNoEarlierThanTheMenusBehindIt) {
    Load();
    const int trapdoor = OpenContentRule::Find(OpenContentType::openMenu_Dungeon)->_stage;
    for (auto& entry : EnumNames<OpenContentType>().Entries()) {
        const OpenContentType type{entry.value};
        if (type == OpenContentType::max || type == OpenContentType::openMenu_ChangeWorld) continue;
        EXPECT_LE(OpenContentRule::Find(type)->_stage, trapdoor) << entry.name;
    }
}

// A wave's modifiers apply to both sides, except for characters that their function excludes.
TEST_F(ContentTest, StatModifiersOfWavesNeverApplyToHeroes) {
    Load();
    Character hero;
    hero._designId = TableManager::Get<DesignCharacter>()._data.front()->_id;
    for (auto& wave : TableManager::Get<DesignEnemyPattern>()._data)
        for (auto& modifier : wave->_contentsFunctionData) {
            auto function = TableManager::Get<DesignContentsFunction>().GetData(modifier._designId);
            EXPECT_FALSE(function->_functionType >= DesignContentsFunctionData::FunctionType::character_attack &&
                         ContentFunction::Check(*function, modifier._condition, {.character = &hero}))
                << "line " << wave->_id;
        }
}

// "Heroes cost fewer embers" is true for a bench in the workshop, but a talent only affects its own hero.
TEST_F(ContentTest, NoTalentClaimsToAffectOtherHeroes) {
    Load();
    using enum DesignContentsFunctionData::FunctionType;
    std::set<int> forAll;
    for (auto& bench : TableManager::Get<DesignUpgrade>()._data) forAll.insert(bench->_contentsFunctionType);
    for (auto& talent : TableManager::Get<DesignCharacterMagic>()._data) {
        const int id = talent->_contentsFunctionData._designId;
        const auto type = TableManager::Get<DesignContentsFunction>().GetData(id)->_functionType;
        EXPECT_FALSE((type == summon_price || type == summon_time) && forAll.contains(id)) << "talent " << talent->_id;
    }
}

TEST_F(ContentTest, EveryPictureTemplateFigureAndSoundExists) {
    EachRow([](auto& table, auto row) {
        auto found = tableColumns.find(table);
        if (found == tableColumns.end()) return;
        for (auto& [kind, columns] : found->second.art) {
            if (!*row.attribute(columns.back().c_str()).value()) continue;
            auto path = Joined(row, columns);
            bool isPicture = kind == Columns::Art::Sprite || kind == Columns::Art::Texture;
            EXPECT_TRUE(Files::Read(path + (isPicture ? ".svg" : ".xml")))
                << "column " << columns.back() << ": there is no " << path;
        }
        if (*row.attribute("soundName").value()) {
            auto path = Joined(row, {"soundFolder", "soundName"});
            EXPECT_TRUE(Files::Read(path + ".ogg")) << "column soundName: there is no " << path;
        }
        if (auto page = row.attribute("prefabName"); page && table == "event") {
            EXPECT_TRUE(Files::Read(fmt::format("Prefab/Object/Event/{}.xml", page.value())))
                << "column prefabName: there is no " << page.value();
        }
        if (auto tower = row.attribute("towerImage")) {
            EXPECT_TRUE(Files::Read(fmt::format("Common/Scenery/{}.svg", tower.value())))
                << "column towerImage: there is no " << tower.value();
        }
    });
}

// Some characters are made of sprites, in a template that names their figure.
Shared<const SkeletonData> FigureOf(const DesignCharacterData& character) {
    std::string path = character._resourceData._folder + character._resourceData._data;
    if (character._resourceType == DesignCharacterData::ResourceType::Sprite) {
        pugi::xml_document art;
        art.load_string(Files::Read(path + ".xml")->c_str());
        path = art.document_element().child("Animator").attribute("figure").value();
    }
    return SkeletonData::Get(path);
}

TEST_F(ContentTest, EveryFigureHasTheAnimationsItsSkillsNeed) {
    Load();
    for (auto& character : TableManager::Get<DesignCharacter>()._data) {
        auto figure = FigureOf(*character);
        Names animations = {"idle", "run", "victory", "death"};
        for (int id : character->_skill)
            animations.push_back(TableManager::Get<DesignSkill>().GetData(id)->_actionAnimation);
        for (auto& name : animations)
            EXPECT_TRUE(figure->FindAnimation(name)) << "character " << character->_id << ", animation " << name;
    }
    for (auto& line : log.lines) EXPECT_EQ(line.find("Character/"), line.npos) << line;
}

// An attack animation that is longer than the time between two attacks is sped up.
TEST_F(ContentTest, AFullyEquippedHeroFinishesEachAttackBeforeTheNext) {
    Load();
    constexpr float withEquipment = 1.3f;
    for (auto& hero : TableManager::Get<DesignCharacter>()._data) {
        if (!IsThere("item", std::to_string(ItemCharacterCard::_imteIdLinkValue + hero->_id))) continue;  // a monster
        const std::map<std::string, float> scales = {{"attack", hero->_attackTimeScale},
                                                     {"attack2", hero->_attack2TimeScale},
                                                     {"attack3", hero->_attack3TimeScale}};
        auto figure = FigureOf(*hero);
        for (int id : hero->_skill) {
            const auto scale = scales.find(TableManager::Get<DesignSkill>().GetData(id)->_actionAnimation);
            if (scale == scales.end() || scale->second < 0) continue;  // fills the time between two attacks
            EXPECT_LE(figure->FindAnimation(scale->first)->duration / scale->second,
                      1 / (hero->_attackSpeed * withEquipment))
                << "character " << hero->_id << ", animation " << scale->first;
        }
    }
}

TEST_F(ContentTest, EveryCharacterHasItsOwnFigure) {
    Load();
    std::set<std::string> figures;
    for (auto& character : TableManager::Get<DesignCharacter>()._data)
        EXPECT_TRUE(figures.insert(character->_resourceData._data).second) << "character " << character->_id;
}

// If a text's placeholders don't fit its arguments, it is logged and shown unformatted.
TEST_F(ContentTest, GoalsModifiersAndSkillsHaveValidDescriptions) {
    Load();
    FakePlayerFacts player;
    for (auto offer : documents["gachaGroup"].child("Root"))
        player.gachaNames[offer.attribute("idx").as_int()] = offer.attribute("name").as_int();
    log.lines.clear();
    EachRow([](auto& table, auto row) {
        auto found = tableColumns.find(table);
        if (found == tableColumns.end()) return;
        if (int type = row.attribute("criteriaType").as_int()) {
            auto conditions = Util::GetSplitList<int32_t>(row.attribute("criteriaCondition").value());
            EXPECT_FALSE(TableManager::GetCriteriaDesc({type, conditions, 1}).empty());
        }
        for (auto& columns : found->second.functions) {
            auto ids = Util::GetSplitList<int32_t>(row.attribute(columns[0].c_str()).value());
            auto conditions = Util::GetSplitList<int32_t>(row.attribute(columns[1].c_str()).value());
            for (size_t i = 0; i < ids.size(); ++i)
                EXPECT_FALSE(TableManager::GetContentsFunctionDesc({ids[i], conditions.at(i), 1, 0}).empty());
        }
    });
    for (auto& level : TableManager::Get<DesignTowerSkillLevel>()._data)
        EXPECT_FALSE(level->GetDescription().empty()) << "tower skill level " << level->_id;
    for (auto& line : log.lines) ADD_FAILURE() << line;
}

// Anything missing is logged. Scenes are left out, because creating one starts the game.
TEST_F(ContentTest, EveryTemplateAndClipCanBeCreated) {
    for (auto& path : Files::List("")) {
        if (!path.ends_with(".xml") || path.starts_with("Scene/")) continue;
        auto name = path.substr(0, path.size() - 4);
        pugi::xml_document document;
        document.load_string(Files::Read(path)->c_str());
        std::string root = document.document_element().name();
        if (root == "clip")
            Clips::Find(name.substr(0, name.size() - 5));
        else if (root != "Root" && root != "figure" && root != "look")
            Templates::Get(name)->Make(scene).SetActive(false);

        for (auto node : document.select_nodes("//@sprite | //@picture")) {
            std::string picture = node.attribute().value();
            bool isPath = picture.find('/') != picture.npos;
            EXPECT_TRUE(!isPath || Files::Read(picture + ".svg")) << path << ": there is no " << picture;
        }
        for (auto node : document.select_nodes("//SoundOnShow/@sound | //@*[contains(name(), 'SoundOnShow.sound')] | "
                                               "//event[@name='Sound_Key']/@value")) {
            auto liesIn = [&](auto folder) {
                return Files::Read(fmt::format("{}{}.ogg", folder, node.attribute().value()));
            };
            EXPECT_TRUE(liesIn("Sound/SE/") || liesIn("Sound/SE_BGHold/") || liesIn("Sound/SE_BGOff/") ||
                        liesIn("Common/"))
                << path << ": there is no sound " << node.attribute().value();
        }
        for (auto node : document.select_nodes("//LanguageApply/@id")) {
            std::string id = node.attribute().value();
            EXPECT_TRUE(IsThere("language", id) || IsThere("commonLanguage", id))
                << path << ": there is no text " << id;
        }
    }
    for (auto& line : log.lines) ADD_FAILURE() << line;
}

TEST_F(ContentTest, TheScheduleShowsEachDaysHotTimeWithItsBuffs) {
    Load();
    pugi::xml_document schedule;
    schedule.load_string(Files::Read("Popup/Prefab_Popup_Hottime_Schedule.xml")->c_str());
    const Names days = {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};
    for (int day = 0; day < std::ssize(days); ++day) {
        std::multiset<std::string> ofRows, shown;  // name ids and icons
        for (auto& group : TableManager::Get<DesignEventBuffGroup>()._data) {
            if (!group->_isActive || group->_isInvisible || group->_dayOfWeek != day) continue;
            ofRows.insert(group->_strNameList);
            for (auto& buff : TableManager::Get<DesignEventBuff>().GetDataList(group->_groupId))
                ofRows.insert(fmt::format("EventIcons/Prefab_EventIcons/{}", buff->_type));
        }
        const auto row = schedule.select_node(fmt::format("//*[@name='{}']", days[day]).c_str()).node();
        for (auto cell : row.select_nodes("@Name.LanguageApply.id | .//@sprite[starts-with(., 'EventIcons/')]"))
            shown.insert(cell.attribute().value());
        EXPECT_EQ(shown, ofRows) << days[day];
    }
}

// A pack finds files by name alone, whatever their extension. Pictures are found by their folder, so they are exempt.
TEST_F(ContentTest, NamesAreUniqueInEachTopLevelFolder) {
    std::map<std::string, std::string> known;
    for (auto& path : Files::List("")) {
        std::filesystem::path file(path);
        if (file.extension() == ".svg" || file.extension() == ".md") continue;
        auto name = fmt::format("{}/{}", file.begin()->string(), file.filename().string());
        name.resize(name.find('.'));
        auto [other, isNew] = known.try_emplace(name, path);
        EXPECT_TRUE(isNew) << path << " has the name of " << other->second;
    }
}
