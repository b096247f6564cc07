#pragma once

#include "client/cards/BaseCard.h"
#include "tables/reading/Row.h"

struct DesignRelicItemData;
struct DesignRelicItemGradeData;

// What a stage gives for a relic, at one grade, 96 x 96. It is empty for a grade that there is not.
class RelicItemCard : public BaseCard {
public:
    // Without a touch of its own, a tap on it goes to what lies behind.
    static RelicItemCard& Add(SceneObject& parent, int relicItem, int relicItemGrade, bool baseTouch);
    static void Remove(SceneObject& parent);
    using Component::Remove;

    void SetCard(int relicItem, int relicItemGrade);
    void UpdateInfo() override;
    void SetOff();
    void Get(bool isGet);       // the player has this grade
    void SetStage(int number);  // where it can be won, as long as it is not
    bool LongTouch() override { return true; }

    Row<DesignRelicItemData> GetDesignRelicItem() const { return _designRelicItem; }
    Row<DesignRelicItemGradeData> GetDesignRelicItemGrade() const { return _designRelicItemGrade; }
    UISprite& GetRenderTarget() const;

private:
    Row<DesignRelicItemData> _designRelicItem;
    Row<DesignRelicItemGradeData> _designRelicItemGrade;
};
