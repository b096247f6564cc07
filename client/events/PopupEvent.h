#pragma once

#include <string_view>
#include <vector>

#include "base/time/DateTime.h"
#include "client/events/EventTab.h"
#include "client/frame/windows/PopupBase.h"
#include "protocol/events/EventHead.h"

class PopupPage;

// What is going on: events, missions and gold events, each with a tab down the side and a page. The same window,
// without those tabs, shows the passes.
class PopupEvent : public PopupBase {
public:
    using ButtonType = EventHead::buttonType;
    static constexpr const char* folder = "Prefab/Object/Event/";  // of the pages and their rows

    static Ref<PopupEvent> Find();  // none while it is closed
    static void EndEvent();         // for a tab or a page that finds its event gone
    void EndMission();              // for a page whose mission is over

    void InitPopup(ButtonType buttonType);  // closes again when there is nothing to list
    void InitViewSpecialMission();
    void SelectTab(EventTab& tab);

    void UpdateView();
    void UpdateSpecialMission();
    Ref<PopupPage> Page() const { return _page; }

    // For the pages: the time until an end, or, of a banner, its period in words.
    static bool HasEnd(DateTime end);  // else it goes on, and no time is shown
    void ShowRemainTime(DateTime end);
    void ShowPeriod(std::string_view text);

    void Message(UIButton& button) override;
    void UpdateCurrency() override { UpdateView(); }  // the player may have bought what a page asks for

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
    void ListAnew();
    void Tick();  // the page's countdowns

    ButtonType _buttonType = ButtonType::size;
    Ref<EventTab> _selectTab;
    Ref<PopupPage> _page;
};
