#pragma once

#include <string_view>

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"

class PopupEvent;

// One tab at the side of the events window.
class EventTab : public Component {
public:
    enum class Type { Event, Mission, SpecialMission, GoldEvent };

    void Init(PopupEvent& popupEvent, Type type, int id);
    void UpdateNew();

    PopupEvent& Popup() const;
    Type GetType() const { return _type; }
    int GetId() const { return _id; }  // an event's index, or the id of a mission or a gold event

private:
    void ShowEvent();
    // Also names the tab's object, e.g. "Mission3".
    void ShowTitle(std::string_view kind, int textId, std::string_view spriteName);

    Ref<PopupEvent> _popupEvent;
    Type _type = Type::Event;
    int _id = 0;
};
