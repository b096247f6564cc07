#include "client/frame/spare/PopupWebViewStart.h"

#include "engine/widgets/UIGrid.h"
#include "tables/TableManager.h"

namespace {

// The settings that contain the page addresses, by tab. A tab without an address loads no page.
constexpr const char* links[] = {"LINK_EVENT", "LINK_NOTICE", "LINK_GAME8", "LINK_HELP"};

std::string LinkOf(PopupWebViewStart::Tab tab) {
    return std::string(TableManager::GameConfig(links[static_cast<int>(tab)], ""));
}

}  // namespace

void PopupWebViewStart::InitPopup(Tab tab, EndCall del) {
    Begin(std::move(del));
    _buttonRoot = Object().Child("Buttons/Grid");
    if (LinkOf(Tab::Game8).empty()) _buttonRoot->Child("Game8").SetActive(false);
    _buttonRoot->Need<UIGrid>().Reposition();
    ChangeTab(tab);
}

void PopupWebViewStart::ChangeTab(Tab tab) {
    for (Tab each : {Tab::Event, Tab::News, Tab::Game8, Tab::Guide}) {
        SceneObject& button = _buttonRoot->Child(EnumName(each));
        button.Child("On").SetActive(each == tab);
        button.Child("Off").SetActive(each != tab);
    }
    std::string link = tab < Tab::Max ? LinkOf(tab) : "";
    if (!link.empty()) LoadURL(link);
}

void PopupWebViewStart::Message(UIButton& button) {
    if (button.Name() != "Off") return PopupWebView::Message(button);
    ChangeTab(Util::FindEnumValue<Tab>(button.Object().Parent()->Name()));
}
