#include "client/events/EventTab.h"

#include "client/events/EventManager.h"
#include "client/events/PopupEvent.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/missions/MissionListManager.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignGoldEvent.h"
#include "tables/missions/DesignMission.h"

namespace {

std::string_view GetSpriteName(const EventList& event) {
    using enum EventList::eventType;
    switch (event._eventType) {
        case banner: return "event_banner";
        case login:
        case loginRepeat: return "event_connectday";
        case teamLevel: return "event_levelup";
        case access: return "event_connet";
        case accessKeep:
        case accessKeep2: return "event_connecttime";
        case randomBox: return "event_randombox";
        default: return {};
    }
}

}  // namespace

void EventTab::Init(PopupEvent& popupEvent, Type type, int id) {
    _popupEvent = popupEvent;
    _type = type;
    _id = id;
    Object().SetName(fmt::format("{}{}",
                                 type == Type::Mission ? "Mission"
                                 : type == Type::Event ? "Event"
                                                       : "GoldEvent",
                                 id));
    SceneDirector::BuildButtonMessage(Object(), {this, [this](UIButton&) { _popupEvent->SelectTab(*this); }});

    if (type == Type::Mission) ShowTitle(TableManager::Get<DesignMission>().GetData(id)->_buttonName, "event_mission");
    if (type == Type::GoldEvent)
        ShowTitle(TableManager::Get<DesignGoldEvent>().GetData(id)->_buttonName, "event_randombox");
    if (type != Type::Event) return;
    if (auto event = EventManager::Instance().GetEvent(id)) return ShowTitle(event->_tabName, GetSpriteName(*event));
    PopupEvent::EndEvent();
}

PopupEvent& EventTab::Popup() const {
    return *_popupEvent;
}

void EventTab::ShowTitle(int textId, std::string_view spriteName) {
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
