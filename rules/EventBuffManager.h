#pragma once

#include <cstdint>
#include <vector>

#include "base/Shared.h"
#include "base/time/DateTime.h"
#include "protocol/progress/EventBuffGroup.h"
#include "tables/reading/DesignReferences.h"
#include "tables/reading/Row.h"

struct Character;
struct DesignRelicItemData;
struct DesignStageData;

// The hot times, and how much they change a value. Client and server count by the same rules. Whoever shows a price, or
// fights a battle, takes the running groups once and goes on with them.
class EventBuffManager {
public:
    using Type = EventBuff::type;
    using Groups = std::vector<Shared<EventBuffGroup>>;
    using Party = std::vector<Shared<Character>>;

    static EventBuffManager& Instance();

    void SetBuffList(Groups list);
    // The groups that run now, the highest order number first. With types, only those that have a buff of one of them.
    Groups GetClientBuffGroupList(const std::vector<Type>& typeList = {}, bool checkInvisible = false) const;
    // Whether so many seconds have passed since the last call that said yes.
    bool CheckLastGettingTime(double second);

    // All buffs of a type that apply, together, as a part of the value: 0.1 is a tenth. Of groups that are limited to
    // characters, each counts once for each such character in the party or, without a party, for the one that is asked
    // for.
    static Decimal GetBuffValue(const Groups& groups, Type type, const EventBuffUserValue& userValue,
                                const Party& party = {});
    // That part of a value, cut to a whole number.
    static int64_t GetValue(const Groups& groups, const Decimal& baseValue, Type type,
                            const EventBuffUserValue& userValue, const Party& party = {});
    static int64_t GetValue(const Groups& groups, int64_t baseValue, Type type, const EventBuffUserValue& userValue,
                            const Party& party = {}) {
        return GetValue(groups, Decimal(baseValue), type, userValue, party);
    }
    // What is left of a price; never less than 1.
    static int64_t GetPrice(const Groups& groups, int64_t price, Type type, const EventBuffUserValue& userValue);
    // Whether a mark says that there is a hot time.
    static bool IsBuff(const Groups& groups, Type type, const EventBuffUserValue& userValue, const Party& party = {});
    static bool IsCharacterBuff(Type type, int characterId, int characterLevel);

    // In a battle of that stage
    static int64_t GetBattleBuff_ApDown(const Groups& groups, int64_t ap, Row<DesignStageData> stage,
                                        const Party& party);
    static int64_t GetBattleBuff_StoneAmountUp(const Groups& groups, const Decimal& stone, Row<DesignStageData> stage,
                                               const Party& party);
    static int64_t GetBattleBuff_ExpUp(const Groups& groups, int64_t exp, Row<DesignStageData> stage,
                                       const Party& party);
    // What comes on top of the rewards; without those that stay as they are.
    static std::vector<ItemReward> GetBattleBuff_RewardUp(const Groups& groups, Type type,
                                                          const std::vector<ItemReward>& rewards,
                                                          Row<DesignStageData> stage, const Party& party);
    static bool IsBattleBuff_RewardUp(const Groups& groups, Type type, Row<DesignStageData> stage, const Party& party);
    // What comes on top of the seed of each grade.
    static std::vector<int> GetBattleBuff_RelicRatioUp(const Groups& groups, Row<DesignRelicItemData> relicItem,
                                                       Row<DesignStageData> stage, const Party& party);

private:
    Groups _eventBuffGroupList;
    DateTime _getBuffListTime;
};
