#include <set>

#include "Bench.h"
#include "Game.h"
#include "client/frame/windows/PopupManager.h"
#include "client/shop/cards/ShopForm.h"
#include "client/shop/windows/PopupShop.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignShopCategory.h"

namespace {

// The window builds only one tab at a time, so this adds the sections of all other tabs below it, out of sight.
// Sections without a new product are left out, such as the markets of the coming years.
double OpenWithAllProducts() {
    const double milliseconds = Bench::Milliseconds([] {
        auto shop = PopupManager::Instance().Show<PopupShop>(PopupAnimation::None);
        shop->InitPopup();
        auto& categories = TableManager::Get<DesignShopCategory>();
        const int shownTab = categories.GetActiveCategoryGroup(0).front()->_group;
        std::set<int> products;
        for (auto section : categories._data) {
            const size_t known = products.size();
            for (int id : section->GetShopIdList()) products.insert(id);
            if (section->_group == shownTab || products.size() == known) continue;
            ShopForm& form = ShopFormNormal::Add(shop->Object().Child("SubCategoryList"));
            form.init(section);
            form.Object().SetPosition({0, -5000});
        }
        Bench::DrawnFrame();
    });
    PopupManager::Instance().CloseAllPopup();
    Bench::DrawnFrame();
    return milliseconds;
}

const Bench::Topic topic("shop", [] {
    const Bench::RunningGame game;
    Bench::Report("the shop opened with all products and drawn, the first time", OpenWithAllProducts(), 50);
    Bench::CompareMeasured("the same again", OpenWithAllProducts, 50);
});

}  // namespace
