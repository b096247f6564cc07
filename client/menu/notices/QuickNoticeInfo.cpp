#include "client/menu/notices/QuickNoticeInfo.h"

#include "base/text/TextFormat.h"
#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/widgets/Fill.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignAchievement.h"
#include "tables/missions/DesignMissionList.h"

namespace {

constexpr float secondsShown = 3;

}  // namespace

void QuickNoticeInfo::Open(NoticeType type, int value) {
    const CriteriaData& goal = type == NoticeType::Mission
                                   ? TableManager::Get<DesignMissionList>().GetData(value)->_criteriaData
                                   : TableManager::Get<DesignAchievement>().GetData(value)->_criteriaData;
    Fill::Text(Object(), "Root/Title", TableManager::GetCriteriaDesc(goal));
    Fill::Text(Object(), "Root/Count", FormatText("{0:N0} / {0:N0}", goal._value));
    auto endShow = [this](SceneObject&) { Invoke(&QuickNoticeInfo::CloseNotice, secondsShown); };
    AnimationSequence::Add(Object()).PlaySequence({"Ani_AchievementQuickNotice_Show"}, {this, endShow});
}

// The card is destroyed at the end of its last clip.
void QuickNoticeInfo::CloseNotice() {
    if (std::exchange(_isClose, true)) return;
    AnimationSequence::Add(Object()).PlaySequence({"Ani_AchievementQuickNotice_Close"});
}
