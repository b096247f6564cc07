#pragma once

#include <vector>

#include "base/OrderedMap.h"
#include "engine/objects/Component.h"
#include "tables/reading/Row.h"

struct DesignItemData;
struct DesignStageData;

// The cards of the items that the player can use in a battle or a sweep. In a stage's window, a second mode sets which
// items are selected automatically each time.
class InGameItemChoice : public Component {
public:
    // For "FunctionItem" in a stage's window: all items in two grids, and the button that switches the mode. A trial
    // only offers the battle switches. The player's selection for a stage survives a redraw, except for useless items.
    void InitForBattle(Row<DesignStageData> designStage);
    // For "FunctionItemSetting" in the sweep window: only the items that raise rewards, none of them selected.
    void InitForSweep(Row<DesignStageData> designStage);

    std::vector<int> Selected() const;
    // Deselects the selected items that the player has run out of, until they are bought. Returns the first of them, or
    // 0. That item won't be selected automatically until the player has some again.
    int DeselectMissing();
    void UpdateItem();  // updates the counts, and selects missing items that have been bought

    bool IsAutoSetting() const { return _isInGameItemUseAutoSetting; }
    void SetAutoSetting(bool isOn);  // when turned off, selects only the items that were set

private:
    void AddCard(const DesignItemData& item, SceneObject& grid);
    void Choose(const std::vector<int>& items);  // selects exactly these, except useless ones
    void ShowTitle();                            // replaces the description of the last item tapped
    void SelectInGameUse(const DesignItemData& item);
    void InGameUse(const DesignItemData& item, bool isAutoOn);
    void UpdateFunctionItemAutoSetting(int itemId);

    Row<DesignStageData> _designStage;
    OrderedMap<int, Ref<SceneObject>> _inGameItemObj;  // by item id
    std::vector<int> _missing;                         // items to select as soon as the player has some
    bool _isInGameItemUseAutoSetting = false;
};
