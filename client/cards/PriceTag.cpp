#include "client/cards/PriceTag.h"

#include "base/text/TextFormat.h"
#include "client/frame/widgets/Fill.h"
#include "client/player/Global.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Theme.h"
#include "engine/widgets/UILabel.h"
#include "tables/TableManager.h"

void ShowPrice(SceneObject& piece, int itemId, int64_t count) {
    if (auto item = TableManager::Get<DesignItem>().GetData(itemId)) Fill::Sprite(piece, "Icon", *item);
    const bool isShort = Global::Instance()._inventory.GetCount(itemId) < count;
    Fill::Show(piece, "Short", isShort);
    // On a button, "Label" is the caption, and the price has its own label.
    ColorPrice(Fill::Text(piece, piece.Find("Price") ? "Price" : "Label", FormatText("{0:N0}", count)), isShort);
}

void ColorPrice(UILabel& price, bool isShort) {
    price.SetColor(Theme::ParseColor(isShort ? "missing" : "ink").value_or(Color{}));
}
