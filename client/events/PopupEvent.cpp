#include "client/events/PopupEvent.h"

#include <algorithm>

#include "base/Log.h"
#include "base/time/GameClock.h"
#include "client/core/ResManager.h"
#include "client/events/EventManager.h"
#include "client/events/pages/EventPageKind.h"
#include "client/events/pages/EventSpecialMission.h"
#include "client/events/pages/EventViewGoldEvent.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/UpdateCurrentTimeLabel.h"
#include "client/frame/widgets/WidgetExtension.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/OpenContent.h"
#include "client/missions/MissionListManager.h"
#include "client/missions/windows/MissionView.h"
#include "client/scenes/MainScene.h"
#include "engine/controls/UIScrollView.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UIPanel.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignGoldEvent.h"
#include "tables/missions/DesignMission.h"

namespace {

enum Text { events = 45160, festival = 72004 };

}  // namespace

Ref<PopupEvent> PopupEvent::Find() {
    return PopupManager::Instance().GetPopupScript<PopupEvent>();
}

void PopupEvent::InitPopup(ButtonType buttonType) {
    _buttonType = buttonType;
    Fill::Text(Object(), "Name", buttonType == ButtonType::special ? festival : events);
    UpdateCurrentTimeLabel::Add(Object().Child("NowTimeLabel"));
    const auto entries = ListEntries();
    if (entries.empty()) return PopupManager::Instance().Close(Object());

    SceneObject& grid = Object().Child("TabList/Grid");
    grid.DestroyChildren();
    for (auto& entry : entries)
        ResManager::GetObject_Inst(folder, "Prefab_Tab", grid).Add<EventTab>().Init(*this, entry.type, entry.id);
    grid.Need<UIGrid>().Reposition();
    grid.Parent()->Need<UIScrollView>().ResetPosition();
    SelectTab(grid.ChildAt(0).Need<EventTab>());
    if (!IsInvoking(&PopupEvent::Tick)) InvokeRepeating(&PopupEvent::Tick, 1, 1);
    OpenContent::SaveButtonFx(OpenContentType::openMenu_Event);
}

std::vector<PopupEvent::SortData> PopupEvent::ListEntries() const {
    const auto now = Util::GetCurrentTime();
    std::vector<SortData> entries;
    for (auto& event : EventManager::Instance().GetEventList(_buttonType))
        if (event->IsActive()) entries.push_back({EventTab::Type::Event, event->_eventIdx, event->_orderNumber});
    auto& missions = MissionListManager::Instance();
    for (auto& mission : missions.GetMissionList()) {
        auto row = mission.GetDesignMission();
        const bool isDone =
            row->_replay == DesignMissionData::ReplayType::None && missions.CheckMissionCompleted(row->_id);
        if (row->_location == static_cast<int>(_buttonType) && mission.IsOpenTime(now) && !isDone)
            entries.push_back({EventTab::Type::Mission, row->_id, row->_order});
    }
    for (auto row : TableManager::Get<DesignGoldEvent>().GetActiveDataList())
        if (static_cast<int>(row->_location) == static_cast<int>(_buttonType))
            entries.push_back({EventTab::Type::GoldEvent, row->_id, row->_order});
    std::ranges::stable_sort(entries, std::greater(), &SortData::order);
    return entries;
}

void PopupEvent::SelectTab(EventTab& tab) {
    _selectTab = tab;
    InitView();
    UpdateTabState();
}

void PopupEvent::UpdateTabState() {
    for (auto* tab : Object().Child("TabList").AllBelow<EventTab>()) {
        tab->UpdateNew();
        Fill::Face(tab->Object(), tab == _selectTab.Get());
    }
}

// Replaces the current page. The new page's panels are raised above the window's own, at whatever depth that is.
SceneObject& PopupEvent::AddPage(std::string_view prefabName) {
    SceneObject& area = Object().Child("Position_Banner");
    area.DestroyChildren();
    SceneObject& page = ResManager::GetObject_Inst(folder, prefabName, area);
    WidgetExtension::RaisePanels(page, Object().Need<UIPanel>().Depth());
    return page;
}

void PopupEvent::InitView() {
    if (_selectTab->GetType() == EventTab::Type::Mission) {
        auto& mission = AddPage("Prefab_Mission").Add<MissionView>();
        _page = mission;
        return mission.InitMissionView(_selectTab->GetId(), *_selectTab);
    }
    if (_selectTab->GetType() == EventTab::Type::GoldEvent) {
        auto& goldEvent = AddPage("Prefab_GoldEvent").Add<EventViewGoldEvent>();
        _page = goldEvent;
        goldEvent.InitView(_selectTab->GetId());
    } else {
        InitEventView(_selectTab->GetId());
    }
    UpdateView();
}

void PopupEvent::InitEventView(int eventIdx) {
    Object().Child("Position_Banner").DestroyChildren();
    const auto event = EventManager::Instance().GetEvent(eventIdx);
    if (!event) return EndEvent();
    const auto* page = EventPageKind::Find(*event);
    if (!page) return;
    const std::string prefabName = event->_prefabName.empty() ? page->prefabName : event->_prefabName;
    if (!ResManager::GetObject(folder, prefabName)) return Log::Warning("an event has no page " + prefabName);
    EventView& view = page->add(AddPage(prefabName));
    _page = view;
    view.InitView(eventIdx, *_selectTab);
}

void PopupEvent::InitViewSpecialMission() {
    for (auto name : {"Name", "NowTimeLabel", "TimeLabel", "Wing", "TabList"}) Fill::Show(Object(), name, false);
    Fill::Show(Object(), "SpecialMissionName", true);
    _selectTab = {};
    auto& passes = AddPage("Prefab_SpecialMission").Add<EventSpecialMission>();
    _page = passes;
    passes.Init();
}

void PopupEvent::UpdateView() {
    if (!_selectTab) return;
    for (auto name : {"TimeLabel", "BannerTimeLabel"})
        Fill::Show(Object(), name, _selectTab->GetType() == EventTab::Type::Event);
    if (_page) _page->UpdateView();
    UpdateTabState();
}

void PopupEvent::UpdateSpecialMission() {
    if (auto* passes = dynamic_cast<EventSpecialMission*>(_page.Get())) passes->UpdateList();
}

bool PopupEvent::HasEnd(DateTime end) {
    return end.Year() < DateTime::MaxValue.Year();
}

void PopupEvent::ShowRemainTime(DateTime end) {
    Fill::Show(Object(), "BannerTimeLabel", false);
    SceneObject& label = Fill::Show(Object(), "TimeLabel", HasEnd(end));
    if (HasEnd(end)) UpdateTimeLabel::Add(label, end, UpdateTimeLabel::eType::Remain);
}

void PopupEvent::ShowPeriod(std::string_view text) {
    Fill::Show(Object(), "TimeLabel", false);
    Fill::Show(Object(), "BannerTimeLabel", true);
    Fill::Text(Object(), "BannerTimeLabel", text);
}

void PopupEvent::EndEvent() {
    auto popup = Find();
    if (popup && !popup->IsInvoking(&PopupEvent::FirstSelect)) popup->Invoke(&PopupEvent::FirstSelect, 0.1f);
}

void PopupEvent::FirstSelect() {
    for (auto* tab : Object().Child("TabList").AllBelow<EventTab>())
        if (tab->GetType() == EventTab::Type::Event && EventManager::Instance().GetEvent(tab->GetId()))
            return InitPopup(_buttonType);
    PopupManager::Instance().Close(Object());
}

void PopupEvent::EndMission() {
    if (!IsInvoking(&PopupEvent::ReloadTabs)) Invoke(&PopupEvent::ReloadTabs, 0.1f);
}

void PopupEvent::Tick() {
    if (_page) _page->Tick();
}

void PopupEvent::ReloadTabs() {
    InitPopup(_buttonType);
}

void PopupEvent::Message(UIButton& button) {
    if (button.Name() != "Close") return;
    MainScene::MainNextNotice();
    PopupManager::Instance().Close(Object());
}
