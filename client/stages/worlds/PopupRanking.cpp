#include "client/stages/worlds/PopupRanking.h"

#include "client/frame/ObjectHelpers.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/player/Global.h"
#include "client/stages/StageStatRequests.h"
#include "client/stages/StageViews.h"
#include "engine/widgets/UILabel.h"
#include "tables/TableManager.h"
#include "tables/stages/DesignWorld.h"

namespace {

enum Text { nameless = 63062 };

constexpr size_t maxRowsWithFigure = 3;  // up to this many rows leave room for the figure below them

Color ColorOf(int rank) {
    constexpr Color medals[] = {Util::GetColor(255, 187, 0), Util::GetColor(225, 255, 255),
                                Util::GetColor(185, 151, 118)};
    return rank >= 1 && rank <= std::ssize(medals) ? medals[rank - 1] : Util::GetColor(185, 185, 185);
}

// A player's name is untrusted text: its label ignores markup, and line breaks are removed.
void FillRow(SceneObject& row, WorldRanking entry) {
    std::ranges::replace(entry.name, '\n', ' ');
    Fill::Text(row, "RankingLabel", entry.rank > 0 ? std::to_string(entry.rank) : "-").SetColor(ColorOf(entry.rank));
    Fill::Text(row, "NameLabel", entry.name.empty() ? TableManager::String(nameless) : entry.name);
    Fill::Text(row, "StageLabel", entry.rank > 0 ? std::to_string(entry.stage) : "-");
    Util::ShowOnly(row.Child("Medal"), std::to_string(entry.rank));
}

}  // namespace

void PopupRanking::InitPopup(WWWGetWorldRanking& request) {
    auto world = TableManager::Get<DesignWorld>().GetData(request.GetReq().worldId);
    Fill::Sprite(Object(), "Stage/Emblem", world->_sprite);
    Fill::Text(Object(), "Stage/Name", world->_name);

    const WorldRankingResult& result = request.GetAck().rankingResult;
    Fill::Show(Object(), "NoRanking", !result.rankings);
    SceneObject& ranking = Fill::Show(Object(), "Ranking", result.rankings.has_value());
    FillRow(ranking.Child("MyRanking"), {result.myRank, Global::Instance()._User._name, result.myStage});
    if (!result.rankings) return;

    SceneObject& grid = ranking.Child("ScrollView/Grid");
    for (auto& entry : *result.rankings)
        FillRow(StageViews::AddEntry(ranking.Child("Item_RankingSet"), grid, entry.rank), entry);
    StageViews::Arrange(grid);
    const bool isShortList = result.rankings->size() <= maxRowsWithFigure;
    Fill::Show(ranking, "Room", isShortList);
    Fill::Show(ranking, "ScrollView/Seats", !isShortList);
}

void PopupRanking::Message(UIButton& button) {
    if (button.Name() == "Close") PopupManager::Instance().Close(Object());
}
