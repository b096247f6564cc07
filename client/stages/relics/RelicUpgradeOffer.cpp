#include "client/stages/relics/RelicUpgradeOffer.h"

#include "client/cards/RelicItemCard.h"
#include "client/frame/widgets/Fill.h"
#include "client/player/Global.h"
#include "client/rewards/AdsRequests.h"
#include "client/services/AdsIntegration.h"
#include "client/shop/ShopManager.h"
#include "client/stages/relics/RelicGrade.h"
#include "protocol/progress/Stage.h"
#include "tables/stages/DesignStage.h"

namespace {

enum Text { improve = 45114 };

void AskForRaise() {
    Global::Instance().ResetInterstitialCount();
    WWWPlayAdsRewardTime::Add(AdsRewardType::relicGradeUp).Req();
}

}  // namespace

void RelicUpgradeOffer::Init(int grade) {
    Object().SetActive(grade > RelicGrade::None && grade < RelicGrade::Gold);
    if (ShopManager::Instance().IsNoAds()) Fill::Text(Object(), "BtnBg/Label", improve);  // no advertisement to watch
}

bool RelicUpgradeOffer::IsOffered() const {
    return Object().IsActiveSelf();
}

void RelicUpgradeOffer::OnAd() {
    // The player gets the reward for watching even if the window has been closed in the meantime.
    auto& ads = AdsIntegration::Instance();
    auto watched = [offer = Ref(*this)] {
        if (offer) offer->Object().SetActive(false);
        AskForRaise();
    };
    ads.ShowForReward({&ads, watched}, "relicItem");
}

void RelicUpgradeOffer::ShowRaised(SceneObject& cardHolder, const ::Stage& stage) {
    if (auto* card = cardHolder.GetBelow<RelicItemCard>())
        card->SetCard(stage.GetDesignStage()->_rewardRelicItem, stage._relicGrade);
}
