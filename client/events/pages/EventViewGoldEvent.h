#pragma once

#include "engine/objects/Component.h"
#include "tables/reading/Row.h"

class UIButton;
struct DesignGoldEventData;

// The page of a gold event: some times a day, at a rising price, the hat gives its usual sum or a multiple of it.
class EventViewGoldEvent : public Component {
public:
    void InitView(int id);
    void UpdateView();

private:
    void Buy(UIButton& button);

    Row<DesignGoldEventData> _designGoldEvent;
};
