#include "client/frame/FrameComponents.h"

#include "client/frame/AspectRatio43Converter.h"
#include "client/frame/AttachGuide.h"
#include "client/frame/ClickLabel.h"
#include "client/frame/CycleAnimation.h"
#include "client/frame/DragScrollItem.h"
#include "client/frame/DrawFPS.h"
#include "client/frame/IsShadowLabel.h"
#include "client/frame/JapaneseFontSize.h"
#include "client/frame/LanguageApply.h"
#include "client/frame/LetterBox.h"
#include "client/frame/MapCamera.h"
#include "client/frame/PinchZoomScrollItem.h"
#include "client/frame/PopupMarks.h"
#include "client/frame/RadioGroup.h"
#include "client/frame/ResolutionClipSize.h"
#include "client/frame/ResolutionPosition.h"
#include "client/frame/ScaleOnCenter.h"
#include "client/frame/ScaleOnCenterWrapContent.h"
#include "client/frame/ScrollItem.h"
#include "client/frame/ScrollItemLayers.h"
#include "client/frame/ServerSelect.h"
#include "client/frame/SpineSoundAttach.h"
#include "client/frame/TimeBomb.h"
#include "client/frame/TownPerspective.h"
#include "client/frame/UIWrapContentReBase.h"
#include "engine/Template.h"

void RegisterFrameComponents() {
    ComponentTypes::Add<AspectRatio43Converter>();
    ComponentTypes::Add<AttachGuide>();
    ComponentTypes::Add<ClickLabel>();
    ComponentTypes::Add<CycleAnimation>();
    ComponentTypes::Add<DragScrollItem>();
    ComponentTypes::Add<DrawFPS>();
    ComponentTypes::Add<IsBackgroundAlphaPopup>();
    ComponentTypes::Add<IsEffectPopup>();
    ComponentTypes::Add<IsShadowLabel>();
    ComponentTypes::Add<IsUnLockPopup>();
    ComponentTypes::Add<JapaneseFontSize>();
    ComponentTypes::Add<LanguageApply>();
    ComponentTypes::Add<LetterBox>();
    ComponentTypes::Add<MapCamera>();
    ComponentTypes::Add<PinchZoomScrollItem>();
    ComponentTypes::Add<RadioGroup>();
    ComponentTypes::Add<ResolutionClipSize>();
    ComponentTypes::Add<ResolutionPosition>();
    ComponentTypes::Add<ScaleOnCenter>();
    ComponentTypes::Add<ScaleOnCenterWrapContent>();
    ComponentTypes::Add<ScrollItem>();
    ComponentTypes::Add<ScrollItemLayers>();
    ComponentTypes::Add<ServerSelect>();
    ComponentTypes::Add<SpineSoundAttach>();
    ComponentTypes::Add<TimeBomb>();
    ComponentTypes::Add<TownPerspective>();
    ComponentTypes::Add<UIWrapContentReBase>();
}
