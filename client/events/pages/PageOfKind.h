#pragma once

#include "client/events/kinds/EventList.h"

class EventView;
class SceneObject;

// What the window shows of a kind of event: a line for each in PageOfKind.cpp.
struct PageOfKind {
    EventList::eventType kind;
    const char* icon;        // of its tab
    const char* prefabName;  // unless the event has one of its own
    EventView& (*add)(SceneObject& page);

    // None, and a warning, for a kind without a line.
    static const PageOfKind* Find(const EventList& event);
};
