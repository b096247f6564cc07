#include "Bench.h"
#include "client/core/ResManager.h"
#include "client/player/Global.h"
#include "client/program/InstallGame.h"
#include "client/shop/cards/ShopForm.h"
#include "engine/Engine.h"
#include "engine/Screen.h"
#include "engine/files/Files.h"
#include "engine/objects/Scenes.h"
#include "tables/shop/DesignShopCategory.h"

namespace {

const Bench::Topic topic("shop", [] {
    Files::AddRoot("content");
    InstallGame();
    TableManager::SetSource(&ResManager::GetTexts);
    TableManager::LoadCommonData();
    TableManager::LoadData();
    Global::Instance().Init();

    // More than the window ever builds at once, which is one tab.
    SceneObject& room = Scenes::Current().Create("Room");
    auto open = [&] {
        room.DestroyChildren();
        SceneObject& window = ResManager::GetObject_Inst("Popup/", "Prefab_Popup_Shop", room);
        for (auto section : TableManager::Get<DesignShopCategory>()._data)
            ShopFormNormal::Add(window.Child("SubCategoryList")).init(section);
        Engine::Frame(1 / 60.0f);
    };
    Bench::Compare("the shop made with the products of all its tabs", open, 50);

    Scenes::Clear();
    Screen::Close();
    Global::Instance() = {};
    TableManager::ClearData();
    Files::RemoveRoots();
});

}  // namespace
