#pragma once

#include "client/events/kinds/EventList.h"

class EventView;
class SceneObject;

// How the events window shows one kind of event. The entries are in EventPageKind.cpp.
struct EventPageKind {
    EventList::eventType kind;
    const char* icon;        // tab icon
    const char* prefabName;  // default template; an event may name its own
    EventView& (*add)(SceneObject& page);

    // Returns null and logs a warning if the kind has no entry.
    static const EventPageKind* Find(const EventList& event);
};
