#pragma once

#include <string>

#include "client/frame/windows/PopupBase.h"

// Lists the worlds with opening times: which are open now, for how long, and which open soon.
class PopupWorldSchedule : public PopupBase {
public:
    void InitPopup();
    void Message(UIButton& button) override;

private:
    void SelectTab(const std::string& select);
};
