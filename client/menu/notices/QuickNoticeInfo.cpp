#include "client/menu/notices/QuickNoticeInfo.h"

#include "base/text/TextFormat.h"
#include "client/frame/effects/AnimationSequence.h"
#include "client/frame/widgets/Fill.h"
#include "client/menu/notices/QuickNotice.h"
#include "tables/TableManager.h"
#include "tables/missions/DesignAchievement.h"
#include "tables/missions/DesignMissionList.h"

namespace {

constexpr float secondsShown = 3;

}  // namespace

void QuickNoticeInfo::InitInfo(NoticeType type, int value) {
    const CriteriaData& goal = type == NoticeType::Mission
                                   ? TableManager::Get<DesignMissionList>().GetData(value)->_criteriaData
                                   : TableManager::Get<DesignAchievement>().GetData(value)->_criteriaData;
    Fill::Text(Object(), "Root/Title", TableManager::GetCriteriaDesc(goal));
    Fill::Text(Object(), "Root/Count", FormatText("{0:N0} / {0:N0}", goal._value));
}

void QuickNoticeInfo::Open() {
    auto endShow = [this](SceneObject&) { Invoke(&QuickNoticeInfo::CloseNotice, secondsShown); };
    AnimationSequence::Add(Object()).PlaySequence({"Ani_AchievementQuickNotice_Show"}, {this, endShow});
}

void QuickNoticeInfo::CloseNotice() {
    if (std::exchange(_isClose, true)) return;
    AnimationSequence::Add(Object()).PlaySequence({"Ani_AchievementQuickNotice_Close"},
                                                  {this, [](SceneObject& card) { QuickNotice::Remove(card); }});
}
