#include "Bench.h"
#include "client/core/ResManager.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/Global.h"
#include "client/program/InstallGame.h"
#include "client/shop/cards/ShopForm.h"
#include "client/shop/windows/PopupShop.h"
#include "engine/Engine.h"
#include "engine/Screen.h"
#include "engine/drawing/Canvas.h"
#include "engine/drawing/Picture.h"
#include "engine/files/Files.h"
#include "engine/objects/Scenes.h"
#include "engine/widgets/DrawList.h"
#include "tables/shop/DesignShopCategory.h"

namespace {

void DrawFrame() {
    Engine::Frame(1 / 60.0f);
    Canvas& canvas = Screen::Sheet();
    canvas.Begin({});
    DrawList::Draw(canvas);
    canvas.End();
}

// The window builds one tab at a time. Here the sections of the others are added below it, out of sight.
double OpenWithAllProducts() {
    const double milliseconds = Bench::Milliseconds([] {
        auto shop = PopupManager::Instance().Show<PopupShop>(PopupAnimation::None);
        shop->InitPopup();
        auto& categories = TableManager::Get<DesignShopCategory>();
        const int shownTab = categories.GetActiveCategoryGroup(0).front()->_group;
        for (auto section : categories._data) {
            if (section->_group == shownTab) continue;
            ShopForm& form = ShopFormNormal::Add(shop->Object().Child("SubCategoryList"));
            form.init(section);
            form.Object().SetPosition({0, -5000});
        }
        DrawFrame();
    });
    PopupManager::Instance().CloseAllPopup();
    DrawFrame();
    return milliseconds;
}

const Bench::Topic topic("shop", [] {
    Files::AddRoot("content");
    InstallGame();
    TableManager::SetSource(&ResManager::GetTexts);
    TableManager::LoadCommonData();
    TableManager::LoadData();
    Global::Instance().Init();
    Picture::RasteriseInBackground(true);

    Bench::CompareMeasured("the shop opened with all products, and drawn", OpenWithAllProducts, 50);

    Picture::RasteriseInBackground(false);
    Scenes::Clear();
    Screen::Close();
    Global::Instance() = {};
    TableManager::ClearData();
    Files::RemoveRoots();
});

}  // namespace
