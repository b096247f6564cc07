#include <fmt/format.h>

#include <filesystem>
#include <fstream>

#include "Bench.h"
#include "client/frame/FrameComponents.h"
#include "client/frame/windows/PopupManager.h"
#include "engine/Engine.h"
#include "engine/EngineComponents.h"
#include "engine/files/Files.h"
#include "engine/objects/Template.h"

namespace {

struct PopupList : PopupBase {};

// Returns a list of forty rows with five widgets each.
std::string List() {
    std::string rows;
    for (int i = 0; i < 40; ++i)
        rows += fmt::format(R"(
            <sprite name="Row{0}" sprite="row" at="0 {1}" size="600 28">
                <sprite name="Icon" sprite="Common/Icon/lantern" at="-280 0" size="24 24" depth="1"/>
                <label name="Name" text="Lantern of the {0}. night" size="300 28" font="label" color="ink" depth="1"/>
                <button name="Buy" sprite="button_violet" at="240 0" size="100 28" depth="1">
                    <label name="Price" text="{0} 000" size="90 28" font="hint" depth="2"/>
                </button>
            </sprite>)",
                            i, 580 - 29 * i);
    return "<panel>" + rows + "</panel>";
}

void OpenAndClose() {
    PopupManager::Instance().Show<PopupList>();
    Engine::Frame(1 / 60.0f);
    PopupManager::Instance().CloseAllPopup();
    Engine::Frame(1 / 60.0f);
}

const Bench::Topic topic("popup", [] {
    RegisterEngineComponents();
    RegisterFrameComponents();
    auto folder = std::filesystem::temp_directory_path() / "emberstage-bench";
    std::filesystem::create_directories(folder / "Popup");
    std::ofstream(folder / "Popup/Prefab_Popup_List.xml") << List();
    Files::AddRoot("content");
    Files::AddRoot(folder);

    constexpr double frame = 16;
    Bench::Compare("popup of 200 widgets", OpenAndClose, frame);
    Bench::Compare("popup of 200 widgets, read anew", [] { Templates::Clear(), OpenAndClose(); }, frame);
    std::filesystem::remove_all(folder);
});

}  // namespace
