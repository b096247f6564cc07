#include "DuelFixture.h"

#include <fmt/format.h>

#include "engine/widgets/BeforeDraw.h"
#include "engine/widgets/UILabel.h"

namespace {

std::string DummyRow(int id, int fame, int defence, int groundType, int moveSpeed) {
    return fmt::format(
        R"(<Character id="{}" fame="{}" defence="{}" groundType="{}" moveSpeed="{}" name="10101" hp="10000"
            attack="1000" attackSpeed="1" growHp="0" growAttack="0" growDefence="0" growAttackSpeed="0" size="100"
            resourceType="1" resourceLocate="Character/" resource="Maren" groundPositionY="-100" rewardStone="7"
            attackGroundType="1" attackDistance="200" defaultCastingTime="0.495" damageEffect="1"/>)",
        id, fame, defence, groundType, moveSpeed);
}

}  // namespace

void DuelFixture::Begin(const std::vector<TableFile>& rows) {
    std::vector<TableFile> added = rows;
    added.push_back({"character", DummyRow(Plain, 1, 0, 1, 0) + DummyRow(Armoured, 3, 400, 1, 0) +
                                      DummyRow(Flyer, 1, 0, 2, 0) + DummyRow(Walker, 1, 0, 1, 120)});
    TableManager::SetSource([added](std::string_view folder) {
        auto files = ResManager::GetTexts(folder);
        if (folder.starts_with("XmlConvert"))
            for (auto& file : added) files.push_back({file.name + "-test", "<Root>" + file.xml + "</Root>"});
        return files;
    });
    TableManager::ClearData();
    TableManager::LoadPreloadData();
    TableManager::LoadCommonData();
    TableManager::LoadData();

    Edit<DesignStage>(1)._stageSize = 1440;
    for (int tower : {1, 101}) Edit<DesignTower>(tower)._size = 200;
    Build(0).Play(true);
}

void DuelFixture::BeginWithSkill(const std::string& skill, const std::vector<std::string>& lines) {
    std::string functions;
    for (auto& line : lines) functions += fmt::format(R"(<Function skillFunctionId="1" {}/>)", line);
    Begin({{"skill", fmt::format(R"(<Skill id="1" {} damageCastingTime="0" screenShaking="0" actionAnimation="attack"
                                        skillFunctionID="1" skillFunctionLevel="1"/>)",
                                 skill)},
           {"skillFunction", functions}});
}

BattleObjectHero& DuelFixture::Put(bool isUser, float x, std::vector<int> skills, int dummy) {
    Character character;
    character._designId = dummy;
    character._addSkills = std::move(skills);
    Hero& hero = fight->CreateHero(isUser, character);
    hero.AdjustSummonPos(x - hero.X());
    return hero;
}

DesignSkillFunctionData& DuelFixture::Function(Type type, std::vector<float> values, int buffId) {
    auto& function = _functions.emplace_back();
    function._id = 100 + static_cast<int>(_functions.size());
    function._functionType = type;
    function._plusValue.resize(values.size());
    function._value = std::move(values);
    function._buffSkillId = buffId;
    return function;
}

bool DuelFixture::HasMarker(const BattleObjectBase& unit, const std::string& name) {
    return unit.Object().FindDeep("Buff_" + name) != nullptr;
}

std::vector<std::string> DuelFixture::Numbers(const BattleObjectBase& unit) {
    BeforeDraw::CallAll();
    std::vector<std::string> numbers;
    if (auto* root = unit.Object().Find("DamageLabel"))
        for (auto* label : root->AllBelow<UILabel>(false)) numbers.push_back(label->Text());
    std::ranges::sort(numbers);
    return numbers;
}

std::vector<int> DuelFixture::FramesOfHits(const BattleObjectBase& unit, int frameCount) {
    std::vector<int> frames;
    for (int frame = 1; frame <= frameCount; ++frame) {
        const int64_t before = unit._hp;
        Frame();
        if (unit._hp < before) frames.push_back(frame);
    }
    return frames;
}
