#pragma once

#include "client/connection/WebConnector.h"
#include "client/events/EventManager.h"
#include "client/events/PopupEvent.h"
#include "client/events/kinds/EventKinds.h"
#include "client/events/pages/EventView.h"

// The page of one kind of event. A new list may replace its event at any time, so it keeps nothing but ids, and asks
// for the event again before it draws or sends.
template <class Kind>
class EventPage : public EventView {
public:
    void GetData() final {
        _eventList = EventManager::Instance().GetEvent<Kind>(_id);
        if (!_eventList) PopupEvent::EndEvent();
    }
    void UpdateView() final {
        EventView::UpdateView();
        if (_eventList && _eventList->GetEventData()) Draw();
    }
    void UpdateRemainTimeLabel() override {
        if (_eventList) Popup().ShowRemainTime(_eventList->_eventEndTime);
    }

protected:
    virtual void Draw() = 0;  // an event that has rows

    PopupEvent& Popup() const { return _eventTab->Popup(); }
    // Its first row as it is now; none when the event is gone.
    const typename Kind::Data* FreshData() {
        GetData();
        return _eventList ? _eventList->GetEventData() : nullptr;
    }
    // One at a time: the server would refuse the second claim of a reward, and end the session.
    template <class Request>
    void Send(UIButton& button, auto fill) {
        if (WebConnector::Instance().IsReq<Request>()) return;
        auto& request = WebConnector::Instance().Add<Request>();
        request.GetReq()._eventIdx = _id;
        fill(request.GetReq());
        request.Req(button);
    }

    Shared<Kind> _eventList;
};
