#include "rules/IdleGold.h"

#include "rules/StageProgress.h"
#include "tables/TableManager.h"

int IdleGold::MinutesOf(TimeSpan away) {
    constexpr int64_t minute = 60 * TimeSpan::ticksPerSecond;
    const int64_t minutes =
        std::min<int64_t>(away.Ticks() / minute, TableManager::GameConfig("ads_logingoldbonusmaxTime", 1));
    return minutes < TableManager::GameConfig("ads_logingoldbonusminTime", 1) ? 0 : static_cast<int>(minutes);
}

int IdleGold::GoldOf(int minutes, const StageProgress& stages) {
    const float perMinute =
        stages.GetMaxLoginGoldBonus() + static_cast<float>(TableManager::GameConfig("ads_logingoldbonusdefault", 1));
    return static_cast<int>(std::clamp<double>(perMinute * static_cast<float>(minutes), INT32_MIN, INT32_MAX));
}
