#pragma once

#include <functional>
#include <vector>

#include "base/numbers/Decimal.h"
#include "tables/common/DesignContentsFunction.h"
#include "tables/reading/DesignReferences.h"
#include "tables/reading/Row.h"

struct Character;
struct DesignStageData;

// How modifiers change a stat, a price or a gain.
class ContentFunction {
public:
    using Type = DesignContentsFunctionData::FunctionType;
    using Functions = std::vector<ContentsFunctionData>;

    // For what a value is asked. A modifier that needs to know more than stands here does not apply.
    struct Situation {
        const Character* character = nullptr;  // whose stat it is
        int compareValue = 0;                  // such as an item
        Row<DesignStageData> stage = {};
        const Character* target = nullptr;  // whom it meets
    };

    // What all modifiers of one type come to.
    struct Total {
        Decimal sum, multiply;

        Total& operator+=(const Total& other);
        Decimal Apply(const Decimal& value) const { return (value + sum) * (Decimal(1) + multiply); }
    };

    static bool Check(const DesignContentsFunctionData& row, int condition, const Situation& situation);
    static Total GetTotal(const Functions& functions, Type type, const Situation& situation);
    // With what the stage itself does to stones and summons. Nothing is clamped.
    static Decimal GetValue(Total total, Type type, const Decimal& baseValue, const Situation& situation);

    // With the modifiers in force: the character's own, and those of its whole side. At home in client/player/, for
    // they depend on the player's state.

    static Total GetTotal(Type type, const Situation& situation);
    static Decimal GetValue(Type type, const Decimal& baseValue, const Situation& situation) {
        return GetValue(GetTotal(type, situation), type, baseValue, situation);
    }
    // Outside a battle, of the modifiers that multiply.
    static Decimal GetContentsFunctionMultiply(Type type, const Character& character);

    // What holds for a side besides its characters' own modifiers: those of the battle that has set its own, else the
    // player's account-wide ones. Without a character the player's side is meant. The battle keeps the lists: what
    // `side` returns must outlive the call.
    using Side = std::function<const Functions&(const Character* character)>;
    static void SetBattle(Side side);
};
