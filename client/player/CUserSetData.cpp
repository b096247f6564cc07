#include "client/frame/windows/SceneBase.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "client/player/PlayerHooks.h"

void CUser::SetData(CUser& owner, const CUser& source) {
    if (source._id <= 0) return;

    const CUser& held = Global::Instance()._User;
    const bool isKnown = held._id == source._id;  // false after a login or for another user: that is no level-up
    const int64_t beforeExp = held._exp;
    owner = source;
    if (isKnown && owner.IsLevelUp(beforeExp)) {
        auto& hooks = PlayerHooks::Get();
        hooks.getLastStorage();
        hooks.showLevelUp(owner._exp);
    }
    if (auto* scene = SceneDirector::GetCurScene()) scene->UpdateTeamLevel();
}
