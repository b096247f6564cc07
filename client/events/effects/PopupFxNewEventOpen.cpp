#include "client/events/effects/PopupFxNewEventOpen.h"

#include "client/frame/ObjectHelpers.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/GlobalMenu.h"
#include "client/scenes/MainScene.h"
#include "engine/widgets/UIGrid.h"
#include "protocol/progress/InstantShop.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignMission.h"
#include "tables/missions/DesignSpecialMission.h"
#include "tables/shop/DesignInstantShopCategory.h"
#include "tables/shop/DesignShop.h"
#include "tables/stages/DesignWorld.h"

namespace {

constexpr float secondsShown = 2, flightSeconds = 0.5f;
constexpr int maxBannersWithCrier = 2;

}  // namespace

void PopupFxNewEventOpen::Init(const RegistrationManager::TempData& started) {
    Util::ActiveChild(Object().Child("Grid"), false);
    if (started.missionData) ShowMission(*started.missionData);
    if (started.specialMissionGroupData) ShowSpecialMission(*started.specialMissionGroupData);
    for (auto& registration : started.registrationList) {
        if (registration._type == Registration::instantShop) ShowShop(registration);
        if (registration._type == Registration::worldOpen) ShowWorldOpen(registration);
    }
    SceneObject& grid = Object().Child("Grid");
    grid.Need<UIGrid>().Reposition();
    const auto shown = std::ranges::count_if(grid.Children(), [](auto* banner) { return banner->IsActiveSelf(); });
    for (const char* below : {"Spot", "Crier"}) Fill::Show(Object(), below, shown <= maxBannersWithCrier);
    Invoke(&PopupFxNewEventOpen::ShowAnimation, secondsShown);
}

void PopupFxNewEventOpen::ShowMission(const MissionData& mission) {
    auto row = TableManager::Get<DesignMission>().GetData(mission._missionId);
    if (!row) return;
    _isSpecialEvent = row->IsOfSpecialEvent();
    ShowBanner("EventOpen", "EventName", row->_name);
}

void PopupFxNewEventOpen::ShowSpecialMission(const SpecialMissionGroupData& pass) {
    auto row = TableManager::Get<DesignSpecialMission>().GetData(pass._specialMissionId);
    if (row) ShowBanner("PassOpen", "PassName", row->_buttonName);
}

void PopupFxNewEventOpen::ShowShop(const Registration& registration) {
    auto category = TableManager::Get<DesignInstantShopCategory>().GetData(registration._designId);
    if (!category || category->_productList.empty()) return;
    ShowShop(InstantShop{._designShopId = category->_productList.front()});
}

void PopupFxNewEventOpen::ShowShop(const InstantShop& offer) {
    if (auto product = offer.GetDesignShop()) ShowBanner("EventNowOnlyOpen", "ProductName", product->_name);
}

void PopupFxNewEventOpen::ShowWorldOpen(const Registration& registration) {
    auto world = TableManager::Get<DesignWorld>().GetData(registration._designId);
    if (world) ShowBanner("DungeonOpen", "DungeonName", world->_name);
}

void PopupFxNewEventOpen::ShowBanner(std::string_view banner, std::string_view label, int textId) {
    Fill::Text(Fill::Show(Object().Child("Grid"), banner, true), label, textId);
}

void PopupFxNewEventOpen::ShowAnimation() {
    auto shown = [this](std::string_view name) -> SceneObject* {
        SceneObject& banner = Object().Child("Grid").Child(name);
        return banner.IsActiveSelf() ? &banner : nullptr;
    };
    const GlobalMenu::EventIcons banners{shown("EventOpen"), shown("PassOpen"), shown("EventNowOnlyOpen"),
                                         shown("DungeonOpen")};
    if (_isSpecialEvent)
        GlobalMenu::Instance().ShowEventAnimation2(banners);
    else
        GlobalMenu::Instance().ShowEventAnimation(banners);
    Invoke(&PopupFxNewEventOpen::Close, flightSeconds);
}

void PopupFxNewEventOpen::Close() {
    PopupManager::Instance().Close(Object());
    MainScene::MainNextNotice();
}
