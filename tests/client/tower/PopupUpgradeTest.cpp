#include "client/tower/PopupUpgrade.h"

#include "client/frame/windows/PopupManager.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UIWidget.h"
#include "support/client/ContentFixture.h"

namespace {

using PopupUpgradeTest = ContentFixture;

TEST_F(PopupUpgradeTest, TheFrameOfTheSelectedCardIsFullyVisible) {
    Global& player = Global::Instance();
    player.Init();
    player._User._exp = 1'000'000;
    auto popup = PopupManager::Instance().Show<PopupUpgrade>(PopupAnimation::None);
    popup->InitPopup();
    SceneObject& list = popup->Object().Child("ScrollView");
    for (bool isNew : {true, false}) {
        for (auto tab : {PopupUpgrade::Tab::Summons, PopupUpgrade::Tab::Character, PopupUpgrade::Tab::Production}) {
            popup->SetTab(tab);
            const Rect seen = list.Need<UIPanel>().WorldClip();
            const Rect frame = list.Child("Grid").ChildAt(0).Child("On/Select").Need<UIWidget>().WorldBounds();
            EXPECT_GT(seen.max.y, frame.max.y) << int(tab) << isNew;  // leaves room for the frame's outline
            EXPECT_LT(seen.min.y, frame.min.y) << int(tab) << isNew;
        }
        for (auto& row : TableManager::Get<DesignUpgrade>()._data) player.addUpgradeNew(row->_id);
    }
}

TEST_F(PopupUpgradeTest, ABenchAtLevelZeroShowsItsEffect) {
    Global::Instance().Init();
    auto popup = PopupManager::Instance().Show<PopupUpgrade>(PopupAnimation::None);
    popup->InitPopup();
    const auto first = TableManager::Get<DesignUpgrade>().GetSort().front();
    EXPECT_EQ(popup->Object().Child("Information/Normal/Label_Effect_Before").Need<UILabel>().Text(),
              TableManager::GetContentsFunctionDesc({first->_contentsFunctionType, 0, 0}));
}

}  // namespace
