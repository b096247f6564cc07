#include "client/events/EventView.h"

#include "base/Unbuilt.h"
#include "client/events/EventTab.h"

void EventView::InitView(int id, EventTab& tab) {
    _id = id;
    _eventTab = tab;
    GetData();
    Unbuilt("EventManager::GetEvent(id): EndEvent when it is gone; else its picture, SetRead() and Label_Name");
}

void EventView::UpdateView() {
    GetData();
    if (_eventTab) _eventTab->UpdateNew();
    UpdateRemainTimeLabel();
}
