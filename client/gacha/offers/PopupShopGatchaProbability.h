#pragma once

#include "client/frame/windows/PopupBase.h"

struct GachaGroup;

// Lists everything that an offer can give, with the chances in the first nine pulls and in the tenth.
class PopupShopGatchaProbability : public PopupBase {
public:
    void InitPopup(const GachaGroup& group);
};
