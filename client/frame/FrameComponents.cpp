#include "client/frame/FrameComponents.h"

#include "client/frame/AttachGuide.h"
#include "client/frame/LanguageApply.h"
#include "client/frame/LetterBox.h"
#include "client/frame/PopupMarks.h"
#include "client/frame/ResolutionClipSize.h"
#include "client/frame/ResolutionPosition.h"
#include "client/frame/SpineSoundAttach.h"
#include "engine/Template.h"

void RegisterFrameComponents() {
    ComponentTypes::Add<AttachGuide>();
    ComponentTypes::Add<IsBackgroundAlphaPopup>();
    ComponentTypes::Add<IsEffectPopup>();
    ComponentTypes::Add<IsUnLockPopup>();
    ComponentTypes::Add<LanguageApply>();
    ComponentTypes::Add<LetterBox>();
    ComponentTypes::Add<ResolutionClipSize>();
    ComponentTypes::Add<ResolutionPosition>();
    ComponentTypes::Add<SpineSoundAttach>();
}
