#pragma once

#include <vector>

#include "base/OrderedMap.h"
#include "engine/objects/Component.h"
#include "tables/reading/Row.h"

struct DesignItemData;
struct DesignStageData;

// The cards of the items that the player can take into a battle or a sweep. In a stage's window a second mode sets
// which of them are chosen by themselves each time.
class InGameItemChoice : public Component {
public:
    // On "FunctionItem" of a stage's window: all items, in two grids, and the switch of the mode; for a trial only the
    // battle's switches. What the player has chosen for that stage outlasts a redraw, unless it has become useless.
    void InitForBattle(Row<DesignStageData> designStage);
    // On "FunctionItemSetting" of the sweep's: those that raise rewards, and none chosen.
    void InitForSweep(Row<DesignStageData> designStage);

    std::vector<int> Selected() const;
    // Takes off what is chosen but used up, until it is bought. Returns the first item, or 0. That one no longer
    // chooses itself until the player has some again.
    int TakeOffMissing();
    void UpdateItem();  // the counts

    bool IsAutoSetting() const { return _isInGameItemUseAutoSetting; }
    void SetAutoSetting(bool isOn);  // leaving it chooses the items that are set, and no others

private:
    void AddCard(const DesignItemData& item, SceneObject& grid);
    void Choose(const std::vector<int>& items);  // those that are of use, and no others
    void ShowTitle();                            // in place of what the item tapped last is good for
    void SelectInGameUse(const DesignItemData& item);
    void InGameUse(const DesignItemData& item, bool isAutoOn);
    void UpdateFunctionItemAutoSetting(int itemId);

    Row<DesignStageData> _designStage;
    OrderedMap<int, Ref<SceneObject>> _inGameItemObj;  // by item
    std::vector<int> _missing;                         // chosen as soon as the player has some
    bool _isInGameItemUseAutoSetting = false;
};
