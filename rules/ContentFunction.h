#pragma once

#include <functional>
#include <vector>

#include "base/numbers/Decimal.h"
#include "tables/common/DesignContentsFunction.h"
#include "tables/reading/DesignReferences.h"
#include "tables/reading/Row.h"

struct Character;
struct DesignStageData;

// Calculates how modifiers change a stat, a price or a gain.
class ContentFunction {
public:
    using Type = DesignContentsFunctionData::FunctionType;
    using Functions = std::vector<ContentsFunctionData>;

    // The situation for which a value is needed. A modifier doesn't apply if it depends on something that is missing
    // here.
    struct Situation {
        const Character* character = nullptr;  // the character whose stat is needed
        int compareValue = 0;                  // an id, for example of an item
        Row<DesignStageData> stage = {};
        const Character* target = nullptr;  // the opponent
    };

    // The combined effect of all modifiers of one type.
    struct Total {
        Decimal sum, multiply;

        Total& operator+=(const Total& other);
        Decimal Apply(const Decimal& value) const { return (value + sum) * (Decimal(1) + multiply); }
    };

    static bool Check(const DesignContentsFunctionData& row, int condition, const Situation& situation);
    static Total GetTotal(const Functions& functions, Type type, const Situation& situation);
    // Applies `total` and the stage's own factors for stones and summons to a value. The result isn't clamped.
    static Decimal GetValue(Total total, Type type, const Decimal& baseValue, const Situation& situation);

    // The same with the modifiers that are currently in effect: the character's own and those of its whole side.
    // Defined in client/player/, because they depend on the player's state.

    static Total GetTotal(Type type, const Situation& situation);
    static Decimal GetValue(Type type, const Decimal& baseValue, const Situation& situation) {
        return GetValue(GetTotal(type, situation), type, baseValue, situation);
    }
    // Returns the sum of the multiplying modifiers, for use outside of battles.
    static Decimal GetContentsFunctionMultiply(Type type, const Character& character);

    // Sets the function that returns the modifiers of a whole side, in addition to those of its characters. Without
    // one, the account-wide modifiers of the player apply. A null `character` means the player's side. The battle owns
    // the lists: the reference that `side` returns must outlive the call.
    using Side = std::function<const Functions&(const Character* character)>;
    static void SetBattle(Side side);
};
