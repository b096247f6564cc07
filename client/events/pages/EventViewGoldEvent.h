#pragma once

#include "client/frame/windows/PopupPage.h"
#include "tables/reading/Row.h"

class UIButton;
struct DesignGoldEventData;

// The page of a gold event: a few times a day, each time for its own price, it pays out the usual sum or more.
class EventViewGoldEvent : public PopupPage {
public:
    void InitView(int id);
    void UpdateView() override;

private:
    void Buy(UIButton& button);

    Row<DesignGoldEventData> _designGoldEvent;
};
