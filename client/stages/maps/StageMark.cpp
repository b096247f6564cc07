#include "client/stages/maps/StageMark.h"

#include "client/cards/figures/CharacterResBase.h"
#include "client/frame/ObjectHelpers.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/WidgetExtension.h"
#include "client/menu/notices/Tutorial.h"
#include "client/player/progress/OpenContentRule.h"
#include "client/player/progress/StageManager.h"
#include "client/stages/StageViews.h"
#include "client/stages/maps/MakeStage.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UISprite.h"
#include "tables/TableManager.h"
#include "tables/stages/DesignRelicItem.h"

namespace {

constexpr float heroOnPicture = 40;  // the leader stands on top of the picture
constexpr float nameAside = 70;      // how far the name is below a stage, or above a locked one, which has no leader

constexpr float freeHalfWidth = 244;  // from the middle of the land to the buttons beside the map
constexpr float nameHalfWidth = 59, playHalfWidth = 74;
constexpr float outerStage = 120;  // beyond this distance from the middle, icons only fit on a mark's inner side
constexpr float firstClearIconWidth = 50;
constexpr Vec2 besidePicture{78, 14}, besideName{86, 76};

struct State {
    bool isBig, isCurrent, isClear, isUsedUp;
    int relicGrade;

    bool IsLocked() const { return !isCurrent && !isClear; }
};

State StateOf(const DesignStageData& row) {
    auto& stages = StageManager::Instance();
    return {.isBig = row._sprite.IsActive(),
            .isCurrent = stages.IsCurrent(row._worldId, row.Number()),
            .isClear = stages.IsClear(row),
            // Until its closing effect has been played, the stage looks like any cleared one.
            .isUsedUp = MakeStage::IsUsedUp(row) && stages._clearStageId != row.Id(),
            .relicGrade = row.IsRelicReward() ? stages.GetRelicGrade(row) : 0};
}

const char* DiscOf(const State& state) {
    if (state.isUsedUp) return "Clear_Once_Stage";
    if (state.IsLocked()) return "Close_Stage";
    constexpr const char* byGrade[] = {"Active_Stage", "Bronze_Stage", "Silver_Stage", "Gold_Stage"};
    return byGrade[std::clamp(state.relicGrade, 0, 3)];
}

// Returns how far a name or "Play" must move towards the middle of the land to be clear of the buttons beside the map.
float Inwards(const SceneObject& mark, float halfWidth) {
    const float x = mark.Position().x, maxX = freeHalfWidth - halfWidth;
    return std::clamp(x, -maxX, maxX) - x;
}

void DrawName(SceneObject& mark, const DesignStageData& row, const State& state, bool hasName) {
    SceneObject& name = Fill::Text(mark, "Name", hasName ? StageViews::NameOf(row) : "").Object();
    const char* background = state.isCurrent ? "BG_New" : state.isClear ? "Bg_Clear" : "Bg_Lock";
    Util::ShowOnly(name, background);
    Fill::Show(name.Child(background), "Plate", hasName);
    Fill::Show(name, "BG_New/Play", !hasName);
}

void DrawBig(SceneObject& mark, const State& state) {
    Fill::Show(mark, "Lock", state.IsLocked());
    Fill::Show(mark, "Clear_Once", state.isUsedUp);
    mark.Child("Icon").Need<UISprite>().SetEnabled(!state.isUsedUp);
    SceneObject& clear = Fill::Show(mark, "Clear", state.isClear);
    auto grade = state.relicGrade > 0 ? TableManager::Get<DesignRelicItemGrade>().GetData(state.relicGrade) : nullptr;
    Fill::Show(clear, "RelicGrade", bool(grade));
    if (grade) Fill::Sprite(clear, "RelicGrade", grade->_clearSprite);
}

// Returns the position of the right-hand icon of the two that DrawFirstClearIcons shows: beside a figure or a picture,
// and otherwise above the disc, where the leader on the previous stage doesn't cover it.
Vec2 FirstClearIconPlace(const State& state, bool isFlat, bool isOuter, bool isAlone) {
    if (state.isBig) return isOuter && !state.isCurrent ? besideName : besidePicture;
    if (state.isCurrent) return {86, 4};
    if (isFlat) return {52, -12};
    return {isAlone ? 0.0f : 24.0f, 52};
}

// Shows one icon for the reward of the first clear and one for the menu entry that the first clear opens.
void DrawFirstClearIcons(SceneObject& mark, const DesignStageData& row, const State& state, bool isFlat) {
    const std::string size = state.isBig ? "" : "_Small";
    SceneObject& reward = mark.Child("Reward_Icon_Position" + size);
    reward.SetActive(StageViews::ShowCard(reward, state.isClear ? 0 : row._firstRewardItemType, 0));

    auto menu = row._worldId == firstWorld && !state.isClear ? OpenContentRule::FindStage(row._stage) : std::nullopt;
    SceneObject& sign = Fill::Show(mark, "ButtonOpen_Icon_Position" + size, menu.has_value());
    if (menu) Util::ShowOnly(sign.Child("Icons"), menu->_objName);
    const bool isAlone = !menu || !reward.IsActiveSelf();
    const float x = mark.Position().x;
    const bool isOuter = !isFlat && std::abs(x) > outerStage;
    Vec2 place = FirstClearIconPlace(state, isFlat, isOuter, isAlone), other{-place.x, place.y};
    if (isOuter && place.x > firstClearIconWidth) {
        place.x = std::copysign(place.x, -x) + (state.isCurrent ? 0 : Inwards(mark, nameHalfWidth));
        other.x = place.x + (isAlone ? 0 : std::copysign(firstClearIconWidth, -x));
    }
    reward.SetPosition(place);
    sign.SetPosition(other);
}

}  // namespace

void StageMark::Setup(SceneObject& mark, const DesignStageData& designStage) {
    for (auto* number : mark.Child("PrefabIcon").AllBelow<UILabel>())
        number->SetText(std::to_string(designStage._stageNameTxt));
    SceneObject& icon = Fill::Show(mark, "Icon", designStage._sprite.IsActive());
    if (!icon.IsActiveSelf()) return;
    WidgetExtension::SetButtonSprite(icon, designStage._sprite);
    for (const char* picture : {"Lock/Disable", "Clear_Once/Disable"}) Fill::Sprite(mark, picture, designStage._sprite);
    mark.Child("HeroPosition").SetPosition({0, heroOnPicture});
}

bool StageMark::Draw(SceneObject& mark, const DesignStageData& designStage, Map map) {
    const State state = StateOf(designStage);
    const bool isFlat = map == Map::Flat;
    DrawName(mark, designStage, state, state.isBig || isFlat);
    if (!isFlat) {
        SceneObject& name = mark.Child("Name");
        SceneObject& play = name.Child("BG_New/Play");
        play.SetPosition({Inwards(mark, playHalfWidth), play.Position().y});
        const bool isPlay = state.isCurrent && !state.isBig;
        name.SetPosition({isPlay ? 0 : Inwards(mark, nameHalfWidth), state.IsLocked() ? nameAside : -nameAside});
        for (const char* ground : {"BG_New/Glow", "BG_New/Stand"}) {  // both stay directly below the stage
            SceneObject& part = name.Child(ground);
            part.SetPosition({-name.Position().x, part.Position().y});
        }
    }
    if (state.isBig) DrawBig(mark, state);
    Util::ShowOnly(mark.Child("PrefabIcon"), isFlat || !state.isBig ? DiscOf(state) : "");
    DrawFirstClearIcons(mark, designStage, state, isFlat);
    SceneObject& monster = Fill::Show(mark, "MonsterPosition", isFlat && state.IsLocked());
    if (monster.IsActiveSelf())
        StageViews::ShowLeaderMonster(monster, designStage, mark.Child("Name").Need<UILabel>(), 5);
    return state.isCurrent;
}

void StageMark::ShowRunner(SceneObject& mark, const SceneObject* before, const SceneObject* after) {
    const float x = mark.Position().x;
    const bool isFacingRight = !before || (after ? after->Position().x >= x : before->Position().x <= x);
    SceneObject& place = mark.Child("HeroPosition");
    StageViews::ShowPartyLeader(place, mark.Child("Name").Need<UILabel>(), "run", isFacingRight);
    // The leader's lantern lights up the land, like the glow of the stage itself, but not the marks beside it.
    if (auto* leader = place.GetBelow<CharacterResBase>())
        leader->ShedLightOn(mark.Child("Name/BG_New/Glow").Need<UIWidget>());
}

void StageMark::ShowTutorial(SceneObject& firstMark, int worldId) {
    Fill::Show(firstMark, "Tutorial", worldId == firstWorld && !Tutorial::IsClear(Tutorial::First_Stage));
}
