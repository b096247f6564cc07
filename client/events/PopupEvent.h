#pragma once

#include <string_view>
#include <vector>

#include "base/time/DateTime.h"
#include "client/events/EventTab.h"
#include "client/frame/windows/PopupBase.h"
#include "protocol/events/EventHead.h"

class PopupPage;

// The events window: events, missions and gold events, each with a side tab and a page. Without the side tabs, the same
// window shows the passes.
class PopupEvent : public PopupBase {
public:
    using ButtonType = EventHead::buttonType;
    static constexpr const char* folder = "Prefab/Object/Event/";  // templates of the pages and their rows

    static Ref<PopupEvent> Find();  // null while the window is closed
    static void EndEvent();         // called by a tab or page whose event is gone
    void EndMission();              // called by a page whose mission is over

    void InitPopup(ButtonType buttonType);  // closes again when there is nothing to list
    void InitViewSpecialMission();
    void SelectTab(EventTab& tab);

    void UpdateView();
    void UpdateSpecialMission();
    Ref<PopupPage> Page() const { return _page; }

    // Called by the pages to show the time left or, for a banner, its period as text.
    static bool HasEnd(DateTime end);  // false if there is no end date; then no time is shown
    void ShowRemainTime(DateTime end);
    void ShowPeriod(std::string_view text);

    void Message(UIButton& button) override;
    void UpdateCurrency() override { UpdateView(); }  // a price on the page may have become affordable

private:
    struct SortData {
        EventTab::Type type;
        int id = 0;
        int order = 0;
    };

    std::vector<SortData> ListEntries() const;
    void InitView();
    void InitEventView(int eventIdx);
    void UpdateTabState();
    SceneObject& AddPage(std::string_view prefabName);
    void FirstSelect();
    void ReloadTabs();
    void Tick();  // updates the page's countdowns

    ButtonType _buttonType = ButtonType::size;
    Ref<EventTab> _selectTab;
    Ref<PopupPage> _page;
};
