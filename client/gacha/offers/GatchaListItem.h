#pragma once

#include "base/Shared.h"
#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

struct GachaGroup;

// The banner of one offer in the list of the box office, with marks for what is special about it.
class GatchaListItem : public Component {
public:
    using SelectDelegate = Callback<void(GatchaListItem&)>;

    void Init(Shared<GachaGroup> data, SelectDelegate callback);
    Shared<GachaGroup> GetData() const { return _data; }
    void UpdateTicket();
    void SetNoSelect(bool noSelect);

private:
    void UpdateEvent();

    Shared<GachaGroup> _data;
    SelectDelegate _callback;
};
