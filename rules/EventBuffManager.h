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

// The hot times, and how much they change a value. Client and server use the same rules. Code that shows a price or
// runs a battle gets the active groups once and keeps using them.
class EventBuffManager {
public:
    using Type = EventBuff::type;
    using Groups = std::vector<Shared<EventBuffGroup>>;
    using Party = std::vector<Shared<Character>>;

    static EventBuffManager& Instance();

    void SetBuffList(Groups list);
    // Returns the groups that are active now, sorted by descending order number. With `typeList`, returns only groups
    // that have a buff of one of these types.
    Groups GetClientBuffGroupList(const std::vector<Type>& typeList = {}, bool checkInvisible = false) const;
    // Returns whether more than `second` seconds have passed since the last call that returned true.
    bool CheckLastGettingTime(double second);

    // Returns the sum of all buffs of a type that apply, as a fraction: 0.1 is a tenth. A group that is limited to
    // certain characters counts once for each of them in the party. Without a party, it counts if the character in
    // `userValue` is one of them.
    static Decimal GetBuffValue(const Groups& groups, Type type, const EventBuffUserValue& userValue,
                                const Party& party = {});
    // Returns this fraction of `baseValue`, truncated to a whole number.
    static int64_t GetValue(const Groups& groups, const Decimal& baseValue, Type type,
                            const EventBuffUserValue& userValue, const Party& party = {});
    static int64_t GetValue(const Groups& groups, int64_t baseValue, Type type, const EventBuffUserValue& userValue,
                            const Party& party = {}) {
        return GetValue(groups, Decimal(baseValue), type, userValue, party);
    }
    // Returns the reduced price, which is at least 1.
    static int64_t GetPrice(const Groups& groups, int64_t price, Type type, const EventBuffUserValue& userValue);
    // Returns whether to show the mark for a hot time.
    static bool IsBuff(const Groups& groups, Type type, const EventBuffUserValue& userValue, const Party& party = {});
    static bool IsCharacterBuff(Type type, int characterId, int characterLevel);

    // Return how much hot times change a value in this stage: what to subtract from `ap`, and what to add to `stone` or
    // `exp`.
    static int64_t GetBattleBuff_ApDown(const Groups& groups, int64_t ap, Row<DesignStageData> stage,
                                        const Party& party);
    static int64_t GetBattleBuff_StoneAmountUp(const Groups& groups, const Decimal& stone, Row<DesignStageData> stage,
                                               const Party& party);
    static int64_t GetBattleBuff_ExpUp(const Groups& groups, int64_t exp, Row<DesignStageData> stage,
                                       const Party& party);
    // Returns the additional rewards from hot times. Rewards that don't increase are left out.
    static std::vector<ItemReward> GetBattleBuff_RewardUp(const Groups& groups, Type type,
                                                          const std::vector<ItemReward>& rewards,
                                                          Row<DesignStageData> stage, const Party& party);
    static bool IsBattleBuff_RewardUp(const Groups& groups, Type type, Row<DesignStageData> stage, const Party& party);
    // Returns the amount to add to the seed of each grade.
    static std::vector<int> GetBattleBuff_RelicRatioUp(const Groups& groups, Row<DesignRelicItemData> relicItem,
                                                       Row<DesignStageData> stage, const Party& party);

private:
    Groups _eventBuffGroupList;
    DateTime _getBuffListTime;
};
