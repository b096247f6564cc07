#include "client/tower/PopupFxUpgrade.h"

#include "client/core/ResManager.h"
#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/Global.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignUpgrade.h"

namespace {

// An upgrade with a small sign of its own has its level beside that.
void ShowLevel(SceneObject& face, const DesignUpgradeData& row) {
    const bool hasSign = row._miniSprite.IsActive();
    SceneObject& sign = Fill::Show(face, "Attribute", hasSign);
    if (hasSign) Fill::Sprite(face, "Attribute", row._miniSprite);
    for (auto* holder : {&face, &sign})
        for (auto label : {"Lv", "Lv_Max"}) Fill::Show(*holder, label, false);

    auto& upgrades = Global::Instance()._upgrades;
    const int level = upgrades.contains(row._id) ? upgrades.at(row._id)._level : 0;
    const char* label = level > 0 && level >= row.MaxLevel() ? "Lv_Max" : "Lv";
    Fill::Show(hasSign ? sign : face, label, true);
    Fill::Text(hasSign ? sign : face, label, fmt::format("Lv.{}", level));
}

}  // namespace

void PopupFxUpgrade::InitPopup(int designId) {
    auto row = TableManager::Get<DesignUpgrade>().GetData(designId);
    SceneObject& card =
        ResManager::GetObject_Inst("Prefab/Card/", "Prefab_UpgradeCard", Object().Child("ItemPosition"));
    card.SetName(std::to_string(designId));
    Fill::Face(card, true);
    SceneObject& face = card.Child("On");
    Fill::Sprite(face, "Image", row->_sprite);
    Fill::Show(face, "New", false);
    ShowLevel(face, *row);
    auto close = [](SceneObject& popup) { PopupManager::Instance().Close(popup, PopupAnimation::None); };
    AnimationSequence::Add(Object()).PlaySequence({"Ani_FxUpgrade"}, {this, close});
}

void PopupFxUpgrade::Message(UIButton& button) {
    if (button.Name() == "Close") PopupManager::Instance().Close(Object());
}
