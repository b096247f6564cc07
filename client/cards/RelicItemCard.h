#pragma once

#include "client/cards/BaseCard.h"
#include "tables/reading/Row.h"

struct DesignRelicItemData;
struct DesignRelicItemGradeData;

// The card of a relic item at one grade, 96 x 96. Relic items are won in stages. The card of an unknown grade is empty.
class RelicItemCard : public BaseCard {
public:
    // Without baseTouch, taps go through the card to the object behind it.
    static RelicItemCard& Add(SceneObject& parent, int relicItem, int relicItemGrade, bool baseTouch);
    static void Remove(SceneObject& parent);
    using Component::Remove;

    void SetCard(int relicItem, int relicItemGrade);
    void UpdateInfo() override;
    void SetOff();
    void Get(bool isGet);       // marks whether the player has this grade
    void SetStage(int number);  // shows the stage where the item can be won, until the player has won it
    bool LongTouch() override { return true; }

    Row<DesignRelicItemData> GetDesignRelicItem() const { return _designRelicItem; }
    Row<DesignRelicItemGradeData> GetDesignRelicItemGrade() const { return _designRelicItemGrade; }
    UISprite& GetRenderTarget() const;

private:
    Row<DesignRelicItemData> _designRelicItem;
    Row<DesignRelicItemGradeData> _designRelicItemGrade;
};
