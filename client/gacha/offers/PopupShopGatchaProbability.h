#pragma once

#include "client/frame/windows/PopupBase.h"

struct GachaGroup;

// All that an offer can give, with its chance in the first nine pulls and in the tenth.
class PopupShopGatchaProbability : public PopupBase {
public:
    void InitPopup(const GachaGroup& group);
};
