#include "client/tower/UpgradeCard.h"

#include "base/FindValue.h"
#include "base/text/TextFormat.h"
#include "client/core/ResManager.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/LevelText.h"
#include "client/player/Global.h"
#include "engine/objects/SceneObject.h"
#include "tables/characters/DesignUpgrade.h"

SceneObject& UpgradeCard::Add(SceneObject& parent, const DesignUpgradeData& row) {
    SceneObject& card = ResManager::GetObject_Inst("Prefab/Card/", "Prefab_UpgradeCard", parent);
    card.SetName(std::to_string(row._id));
    Fill::Sprite(card, "On/Image", row._sprite);
    Update(card, row);
    return card;
}

void UpgradeCard::Update(SceneObject& card, const DesignUpgradeData& row) {
    SceneObject& on = card.Child("On");
    const bool hasAttribute = row._miniSprite.IsActive();
    SceneObject& attribute = Fill::Show(on, "Attribute", hasAttribute);
    if (hasAttribute) Fill::Sprite(on, "Attribute", row._miniSprite);

    const int level = LevelOf(row);
    const std::string_view used = level > 0 && level >= row.MaxLevel() ? "Lv_Max" : "Lv";
    for (auto label : {"Lv", "Lv_Max"}) {
        Fill::Show(on, label, !hasAttribute && label == used);
        Fill::Show(attribute, label, label == used);
    }
    Fill::Text(hasAttribute ? attribute : on, used, LevelText("Lv.{0}", level));
    Fill::Show(on, "New", level == 0 && !Global::Instance().isUpgradeNew(row._id));
}

int UpgradeCard::LevelOf(const DesignUpgradeData& row) {
    auto* owned = Util::FindValue(Global::Instance()._upgrades, row._id);
    return owned ? owned->_level : 0;
}
