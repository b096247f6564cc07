#pragma once

#include <string>

#include "client/frame/windows/PopupBase.h"

// The worlds that keep hours: which are open, for how long, and which open soon.
class PopupWorldSchedule : public PopupBase {
public:
    void InitPopup();
    void Message(UIButton& button) override;

private:
    void SelectTab(const std::string& select);
};
