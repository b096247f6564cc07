#include "client/gacha/offers/PopupShopGatchaProbability.h"

#include "base/text/TextFormat.h"
#include "client/core/Percentage.h"
#include "client/frame/widgets/Fill.h"
#include "client/gacha/GachaType.h"
#include "client/gacha/GachaView.h"
#include "engine/controls/UIScrollView.h"
#include "engine/widgets/UIGrid.h"
#include "rules/GachaChances.h"
#include "tables/TableManager.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/shop/DesignItem.h"

namespace {

std::string Chance(std::optional<int64_t> thousandths) {
    return thousandths ? Percentage(FormatText("{0,7:##0.000}", static_cast<double>(*thousandths) / 1000)) : "-";
}

void ShowResult(SceneObject& row, const GachaType& result) {
    if (auto character = result.GetDesignCharacter()) {
        const auto name = TableManager::String(character->_name);
        Fill::Text(row, "NameLabel", result.IsCharacter() ? std::string(name) : result.WithCount(name));
        Fill::Text(row, "FameLabel", result.GetDesignFame()->_name);
        Fill::Sprite(row, "Slot", result.GetDesignFame()->_fameBgMiniSprite);
        Fill::Sprite(row, "Icon", character->_miniSprite);
    } else if (auto item = result.GetDesignItem()) {
        Fill::Text(row, "NameLabel", result.GetName());
        Fill::Text(row, "FameLabel", "-");
        Fill::Sprite(row, "Slot", item->_background);
        Fill::Sprite(row, "Icon", *item);
    }
}

}  // namespace

void PopupShopGatchaProbability::InitPopup(const GachaGroup& group) {
    GachaView::ShowText(Object(), "ProductName", group.NameId());
    SceneObject& table = Object().Child("CharacterProbability");
    SceneObject& grid = table.Child("ScrollView/Grid");
    for (auto& line : GachaChances::Of(group)) {
        SceneObject& row = table.Child("Item_CharacterProbabilitySet").Copy(grid);
        row.SetActive(true);
        ShowResult(row, {line._type, line._id, line._count});
        Fill::Text(row, "NormalSlotLabel", Chance(line._chance));
        Fill::Text(row, "LastSlotLabel", Chance(line._lastChance));
    }
    grid.Need<UIGrid>().Reposition();
    table.Child("ScrollView").Need<UIScrollView>().ResetPosition();
}
