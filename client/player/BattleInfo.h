#pragma once

#include <vector>

#include "base/Shared.h"
#include "tables/shop/DesignItem.h"

struct Character;
struct DesignStageData;

// The setup of the current battle. The screens that start a battle fill it in, and the battle's windows read it to
// report on the battle and to repeat it.
class BattleInfo {
public:
    enum class BattleType { Stage = 1, Test, Max };
    using UseFunctionType = DesignItemData::UseFunctionType;

    static BattleInfo& Instance();

    void Init();
    // Resets everything for one battle of this stage with the current party and these items. `useItems` may be one of
    // the lists below.
    void SetStage(int stageId, std::vector<int> useItems = {});

    void AddUseItem(int itemId);
    bool IsUseItem(int itemId) const;
    bool IsUseType(UseFunctionType type) const;
    Row<DesignStageData> GetDesignStage() const;  // the first stage if none is set

    BattleType _battleType{};
    std::vector<Shared<Character>> _battleCharacterList;  // in the order of the slots
    int _stageId = 0;
    int _repeatCount = 1;  // battles left in a series, including this one
    int _maxRepeatCount = 1;
    bool _isRelicSilverStop = false;               // whether a silver relic or better ends the series
    bool _isRelicGoldStop = false;                 // whether a gold relic ends the series
    std::vector<int> _useItem;                     // chosen before the battle or used during it
    std::vector<int> _useRetryItem;                // only those chosen before the battle
    std::vector<UseFunctionType> _useItemType;     // the type of each item in _useItem
    std::vector<UseFunctionType> _useAdsItemType;  // battle switches paid for by watching an advertisement
    bool _isAutoAdvance = false;                   // a win leads on to the next stage
    bool _isAutoRelicUpgrade = false;
};
