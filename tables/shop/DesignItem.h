#pragma once

#include "base/Shared.h"
#include "tables/reading/TableBase.h"

struct Item;

// What the items of a battle add: the battle and the server reckon with it, and the player reads it.
namespace BattleHelp {
constexpr float fasterBy = 0.5f;
constexpr int rewardFactor = 2, relicGrades = 1;
}  // namespace BattleHelp

// A currency or an ordinary item.
struct DesignItemData {
    enum class Type { Currency = 1, Normal, Max };
    enum class MoneyType { None, Money, FreeMoney, EventMoney };
    enum class CurrencyType { None, Currency, Ticket, Max };
    enum class UseFunctionType {
        None,
        Character_Summon,  // value: the character, condition: how many pieces it takes
        ItemEquipSupplement_Enchant,
        Skin,  // value: the skin
        Name_Change,
        // Used in a battle
        BattlePlay_Speed = 11,
        BattlePlay_Auto,
        RelicItemGrade_Up,
        SpecialItemReward_Up,
        RandomItemReward_Up,
        ExpReward_Up,
        TopLevelMax,
        Max
    };
    // One point each period of seconds, one each full hour, or some at midnight.
    enum class ApChargeType { None, Second, Hour, Day, Max };

    int _id = 0;
    int _name = 0;
    Type _type{};
    MoneyType _moneyType{};
    SpriteData _sprite;
    SpriteData _roundSprite;  // takes the place of the first where things are round
    SpriteData _background, _ticket, _mark;
    int _sellItemType = 0, _sellItemValue = 0;  // what one piece is sold for; type 0 cannot be sold
    UseFunctionType _useFunctionType{};
    int _useFunctionValue = 0, _useFunctionCondition = 0;
    ApChargeType _apChargeType{};
    int64_t _apChargePeriod = 0, _apCharge = 0, _apChargeMax = 0;
    int _description = 0;
    int _effect = 0;  // text: what it is good for, in plain words
    int _linkShopId = 0;
    Color _textColor;
    int _randomRewardType = 0;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _name, _type, _moneyType, _sellItemType, _sellItemValue, _useFunctionType, _useFunctionValue,
                    _useFunctionCondition, _description, _effect, _textColor, _randomRewardType);
        f.Sprite("folder", "atlas", "image", self._sprite);
        f.Sprite("roundFolder", "roundAtlas", "roundImage", self._roundSprite);
        f.Sprite("backGroundFolder", "backGroundAtlas", "backGroundImage", self._background);
        f.Sprite("ticketFolder", "ticketAtlas", "ticketImage", self._ticket);
        f.Sprite("markFolder", "markAtlas", "markImage", self._mark);
        f("apType", self._apChargeType);
        f("apValue", self._apChargePeriod);
        f("apChargeValue", self._apCharge);
        f("apAutomaticStackMax", self._apChargeMax);
        f("linkShop", self._linkShopId);
    }

    // A currency that comes back by itself is a ticket.
    CurrencyType _currencyType() const;
    // Speed and auto play are switched on and off during a battle. Its other items are chosen before it.
    bool IsBattleSwitch() const {
        return _useFunctionType == UseFunctionType::BattlePlay_Speed ||
               _useFunctionType == UseFunctionType::BattlePlay_Auto;
    }

    // One plain line with its numbers: "100% more team experience from stages". Empty where the description says it
    // all.
    std::string GetEffect() const;
    // To stand below the description, which may be that very line.
    std::string GetEffectBesideDescription() const { return _effect == _description ? "" : GetEffect(); }

    // An item of count 0, for the inventory or a card; none for a type that is neither currency nor ordinary item.
    // Defined with the records.
    Shared<Item> MakeItem() const;
};

class DesignItem : public Table<DesignItemData> {
public:
    static constexpr int _moneyId = 1;
    static constexpr int _eventCashId = 2;
    static constexpr int _eventRubyId = 3;
    static constexpr int _cashId = 12;
    static constexpr int _rubyId = 13;
    static constexpr int _redStoneId = 31;  // action points

    // Those that are used in a battle.
    OrderedMap<int, Row<Data>> _dicDataInGameUse;

    Row<Data> GetData(int id) const;  // a missing one is logged
    Data::MoneyType GetMoneyType(int id) const;
    const std::vector<int>& GetEventMoneyIds() const { return _listEventMoneyIds; }
    Row<Data> FindInGameUseItem(Data::UseFunctionType useFunctionType) const;

protected:
    void CalcRow(Data& row) override;

private:
    std::unordered_map<int, Row<Data>> _inGameUseItem;  // by type
    std::vector<int> _listEventMoneyIds;
};
