#pragma once

#include <vector>

#include "base/Shared.h"
#include "tables/shop/DesignItem.h"

struct Character;
struct DesignStageData;

// What the screens that start a battle hand over to it, and what its windows read again to report and to repeat it.
class BattleInfo {
public:
    enum class BattleType { Stage = 1, Test, Max };
    using UseFunctionType = DesignItemData::UseFunctionType;

    static BattleInfo& Instance();

    void Init();
    // Anew, for one battle of that stage with the party in use and these items. The list may be one of those below.
    void SetStage(int stageId, std::vector<int> useItems = {});

    void AddUseItem(int itemId);
    bool IsUseItem(int itemId) const;
    bool IsUseType(UseFunctionType type) const;
    Row<DesignStageData> GetDesignStage() const;  // the first one where none is set

    BattleType _battleType{};
    std::vector<Shared<Character>> _battleCharacterList;  // in the order of the slots
    int _stageId = 0;
    int _repeatCount = 1;  // battles left of a run, this one included
    int _maxRepeatCount = 1;
    bool _isRelicSilverStop = false;  // a run ends with a relic of that grade
    bool _isRelicGoldStop = false;
    std::vector<int> _useItem;                     // chosen before the battle, then spent in it
    std::vector<int> _useRetryItem;                // those chosen before the battle alone
    std::vector<UseFunctionType> _useItemType;     // of each of _useItem
    std::vector<UseFunctionType> _useAdsItemType;  // switches that an advertisement has paid for
    bool _isAutoAdvance = false;                   // a win leads on to the next stage
    bool _isAutoRelicUpgrade = false;
};
