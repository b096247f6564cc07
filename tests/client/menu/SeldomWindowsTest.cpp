#include <cstdlib>

#include "client/account/PopupMaintenance.h"
#include "client/account/PopupPolicy.h"
#include "client/developer/PopupDevelopTest.h"
#include "client/developer/PopupDevelopTestInput.h"
#include "client/frame/spare/PopupWebViewStart.h"
#include "client/frame/windows/PopupManager.h"
#include "client/rewards/PopupAccessreward.h"
#include "client/shop/windows/PopupFxShopNowOnly.h"
#include "client/tower/spare/PopupFxUpgrade.h"
#include "support/client/GameFixture.h"

namespace {

using SeldomWindowsTest = GameFixture;

template <class Popup>
void Visit(Steps& steps, auto... facts) {
    PopupManager::Instance().Show<Popup>()->InitPopup(facts...);
    steps.Play("run 30\nlook\nclose popups\nrun 30");
}

// Visits the windows that tests/walks/parts/memory/browse.steps can't reach by taps, or not repeatedly.
void VisitAll(Steps& steps) {
    Visit<PopupAccessreward>(steps);
    Visit<PopupDevelopTest>(steps);
    Visit<PopupDevelopTestInput>(steps, PopupDevelopTestInput::InputType::AddChar);
    Visit<PopupFxShopNowOnly>(steps);
    Visit<PopupFxUpgrade>(steps, 1);
    Visit<PopupMaintenance>(steps, "Closed for an hour", "");
    Visit<PopupPlatformLogin>(steps);
    Visit<PopupPolicy>(steps, short{1});
    Visit<PopupWebViewStart>(steps, PopupWebViewStart::Tab::Event, PopupWebViewStart::EndCall());
}

}  // namespace

TEST_F(SeldomWindowsTest, DoNotLeakMemory) {
    const char* visits = std::getenv("VISITS");
    Steps steps(folder.path);
    steps.Play("size 360 640");
    for (int visit = 0; visit < 2; ++visit) VisitAll(steps);
    steps.Play("note memory");
    for (int visit = 0; visit < (visits ? std::atoi(visits) : 4); ++visit) VisitAll(steps);
    steps.Play("expect memory 200 64");
}
