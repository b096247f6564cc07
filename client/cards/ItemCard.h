#pragma once

#include "client/cards/BaseCard.h"
#include "protocol/owned/Item.h"

class UILabel;
struct ItemReward;
struct SpriteData;

// The one tile for an item or a currency, 96 x 96: in the inventory, as a reward, as a cost. A touch tells what it is.
class ItemCard : public BaseCard {
public:
    // With the condition, the stones of a character who is not owned yet count against the number that a summons takes.
    static ItemCard& Add(SceneObject& parent, Shared<Item> data, bool baseTouch = true, bool isCondtion = false);
    static ItemCard& Add(SceneObject& parent, const ItemReward& reward);
    static ItemCard* Add(SceneObject& parent, int itemId);  // without a count; none when there is no such item
    static void Remove(SceneObject& parent);
    using Component::Remove;

    void UpdateInfo() override;
    Shared<Item> GetItem() const { return std::dynamic_pointer_cast<Item>(_data); }
    Row<DesignItemData> GetDesignItem() const { return _designItem; }
    UISprite& GetRenderTarget() const;

    void Touch() override;
    bool LongTouch() override;
    void ToolTip();
    void EnableTouchLock(bool isLock) { _isTouchLock = isLock; }

    // Counts. What is lacking is red.
    void SetCount(int64_t a, int64_t b);
    void SetCount(int64_t a);
    void HideCount();       // where it stands elsewhere
    void NeedCount();       // held against needed; of a currency only what is needed
    void NeedCountType2();  // only what is needed
    void SetHaveCount();

    // Marks
    void New();
    void NewSummon(bool isShow) { Mark("MakeCharacter", isShow); }
    void Prohibition(bool isShow) { Mark("Prohibition", isShow); }
    void Hidden(bool isShow) { Mark("Hidden", isShow); }
    void SoldOut(bool isShow) { Mark("SoldOut", isShow); }
    void Check(bool isShow) { Mark("Check", isShow); }
    void Bonus(bool isShow) { Mark("Bonus", isShow); }
    void HotTime(bool isShow) { Mark("HotTime", isShow); }
    void Sale(bool isShow) { Mark("Sale", isShow); }
    void EnchantMax(bool isShow) { Mark("EnchantMax", isShow); }
    void Select(bool isShow);
    void HighSelect(bool isShow);
    bool IsProhibition() const;
    bool IsSoldOut() const;

    void Sell();  // forbids what nobody buys
    void SellInfo(bool isSell, int64_t count);
    void EnchantCharacter(bool isShow, int count);
    void EnchantCharacterItem(int count);
    void SetImageBlind(bool isBlind);
    void SetRandomBox(int index, const SpriteData& image);  // a closed box of an event, named after its index

protected:
    void InitData() override;

private:
    void UpdatePicture();
    void UpdateCount();
    void ShowNeed(std::string_view text);
    UILabel& CountLabel();

    Row<DesignItemData> _designItem;
    Ref<SceneObject> _addInfo;
    bool _isTouchLock = false, _isCondition = false;
};
