#include "client/events/EventTab.h"

#include "client/events/EventManager.h"
#include "client/events/PopupEvent.h"
#include "client/events/pages/EventPageKind.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/missions/MissionListManager.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignGoldEvent.h"
#include "tables/missions/DesignMission.h"

void EventTab::Init(PopupEvent& popupEvent, Type type, int id) {
    _popupEvent = popupEvent;
    _type = type;
    _id = id;
    SceneDirector::BuildButtonMessage(Object(), {this, [this](UIButton&) { _popupEvent->SelectTab(*this); }});
    switch (type) {
        case Type::Event: return ShowEvent();
        case Type::Mission: {
            const auto mission = TableManager::Get<DesignMission>().GetData(id);
            ShowTitle("Mission", mission->_buttonName, "event_mission");
            Fill::Show(Object(), "Mark/Mission", true);
            Fill::Sprite(Object(), "Mark/Mission", mission->_sprite);
            return;
        }
        case Type::GoldEvent:
            ShowTitle("GoldEvent", TableManager::Get<DesignGoldEvent>().GetData(id)->_buttonName, "event_randombox");
            Fill::Show(Object(), "Mark/GoldEvent", true);
            return;
        case Type::SpecialMission: return;  // the passes have tabs of their own
    }
}

void EventTab::ShowEvent() {
    const auto event = EventManager::Instance().GetEvent(_id);
    if (!event) return PopupEvent::EndEvent();
    const auto* kind = EventPageKind::Find(*event);
    const std::string_view icon = kind ? kind->icon : "", page = event->_prefabName;
    ShowTitle("Event", event->_tabName, icon);
    if (auto* mark = Object().Child("Mark").Find(page.empty() ? icon : page)) mark->SetActive(true);
}

PopupEvent& EventTab::Popup() const {
    return *_popupEvent;
}

void EventTab::ShowTitle(std::string_view kind, int textId, std::string_view spriteName) {
    Object().SetName(fmt::format("{}{}", kind, _id));
    const SpriteData icon{"Popup/Atlas/", "Prefab_PopupUI_Common2", std::string(spriteName)};
    for (auto face : {"On", "Off"}) {
        Fill::Text(Object().Child(face), "Name", textId);
        Fill::Sprite(Object().Child(face), "Icon", icon);
    }
}

void EventTab::UpdateNew() {
    if (_type == Type::Event) {
        if (auto event = EventManager::Instance().GetEvent(_id)) Fill::Show(Object(), "New", event->CheckNew());
        return;
    }
    Fill::Show(Object(), "New", _type == Type::Mission && MissionListManager::Instance().CheckMissionRewardOpen(_id));
}
