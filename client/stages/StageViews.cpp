#include "client/stages/StageViews.h"

#include "base/text/TextFormat.h"
#include "client/cards/ItemCard.h"
#include "client/cards/figures/UIObjectCharacter.h"
#include "client/frame/scrolling/MoveScrollView.h"
#include "client/frame/widgets/Fill.h"
#include "client/player/belongings/PartyManager.h"
#include "client/player/progress/StageManager.h"
#include "engine/controls/UIScrollView.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIGrid.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/shop/DesignItem.h"

namespace {

enum Text { stageNumber = 61001 };

bool IsItem(int itemId) {
    return itemId > 0 && TableManager::Get<DesignItem>().GetData(itemId);
}

}  // namespace

std::string StageViews::NameOf(const DesignStageData& designStage) {
    return FormatText(TableManager::String(stageNumber), designStage._stageNameTxt);
}

SceneObject& StageViews::AddEntry(const SceneObject& pattern, SceneObject& grid, int id) {
    SceneObject& entry = pattern.Copy(grid);
    entry.SetName(std::to_string(id));
    entry.SetActive(true);
    return entry;
}

SceneObject& StageViews::AddTab(const SceneObject& pattern, SceneObject& grid, int id, int textId) {
    SceneObject& tab = AddEntry(pattern, grid, id);
    Fill::Text(tab, "On/Label", textId);
    Fill::Text(tab, "Off/Label", textId);
    return tab;
}

void StageViews::Arrange(SceneObject& grid) {
    grid.Need<UIGrid>().Reposition();
    grid.GetInParents<UIScrollView>()->ResetPosition();
}

void StageViews::ScrollTo(const SceneObject& entry) {
    UIScrollView& list = *entry.GetInParents<UIScrollView>();
    if (list.HasMore()) Util::MoveScrollView(list, entry);
}

ItemCard* StageViews::ShowCard(SceneObject& holder, int itemId, int64_t count) {
    holder.DestroyChildren();
    return IsItem(itemId) ? &ItemCard::Add(holder, ItemReward{itemId, count}) : nullptr;
}

void StageViews::ShowCards(SceneObject& grid, const std::vector<ItemReward>& rewards) {
    grid.DestroyChildren();
    for (auto& reward : rewards)
        if (IsItem(reward._itemId)) ItemCard::Add(grid, reward);
    grid.Need<UIGrid>().Reposition();
}

void StageViews::ShowMajorRewards(SceneObject& grid, const DesignWorldData& world) {
    std::vector<ItemReward> rewards;
    for (int itemId : world._majorReward) rewards.push_back({itemId, 0});
    ShowCards(grid, rewards);
}

bool StageViews::ShowAllClearReward(SceneObject& holder, const DesignWorldData& world) {
    const bool isWon = StageManager::Instance().IsClearWorld(world._id);
    return ShowCard(holder, isWon ? 0 : world._rewardItemType, world._rewardItemValue);
}

void StageViews::ShowLeaderMonster(SceneObject& holder, const DesignStageData& designStage, UIWidget& renderTarget,
                                   int offset) {
    auto monster = TableManager::Get<DesignCharacter>().GetData(designStage._leaderMonster);
    if (!monster) return;
    auto& figure = UIObjectCharacter::Add(holder, monster, nullptr, true, &renderTarget, offset, "idle");
    figure.SetFlipX(false);
    figure.Object().SetScale(monster->_tileSpineScale);
}

void StageViews::ShowPartyLeader(SceneObject& holder, UIWidget& renderTarget, const char* animation,
                                 bool isFacingRight) {
    auto party = PartyManager::Instance().GetCurrentPartyBattleCharacter();
    if (!party.empty())
        UIObjectCharacter::Add(holder, *party[0], true, &renderTarget, 1, animation).SetFlipX(isFacingRight);
}
