#include "client/menu/InstallMenu.h"

#include "client/connection/ConnectionHooks.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/menu/AttachTopUI.h"
#include "client/menu/notices/NoticeMsg.h"
#include "client/menu/notices/QuickNotice.h"
#include "client/menu/notices/Tutorial.h"
#include "client/menu/notices/TutorialHint.h"
#include "client/menu/notices/TutorialPointer.h"
#include "client/player/PlayerHooks.h"
#include "engine/objects/Template.h"

void InstallMenu() {
    ComponentTypes::Add<AttachTopUI>();
    ComponentTypes::Add<TutorialHint>();
    ComponentTypes::Add<TutorialPointer>();

    SceneDirector::closeTutorial = &Tutorial::CloseTutorial;
    ConnectionHooks::Get().showNotices = &NoticeMsg::Add;
    PlayerHooks::Get().forget.push_back(&QuickNotice::ForgetHeld);
}
