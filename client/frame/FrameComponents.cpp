#include "client/frame/FrameComponents.h"

#include "client/frame/developer/ServerSelect.h"
#include "client/frame/effects/SoundOnShow.h"
#include "client/frame/effects/SpineSoundAttach.h"
#include "client/frame/effects/TimeBomb.h"
#include "client/frame/hints/UpdateDepth.h"
#include "client/frame/screen/LetterBox.h"
#include "client/frame/screen/ResolutionClipSize.h"
#include "client/frame/screen/ResolutionHeight.h"
#include "client/frame/screen/ResolutionPosition.h"
#include "client/frame/scrolling/MapCamera.h"
#include "client/frame/scrolling/PinchZoomScrollItem.h"
#include "client/frame/scrolling/ScaleOnCenterWrapContent.h"
#include "client/frame/scrolling/ScrollItem.h"
#include "client/frame/scrolling/UIWrapContentReBase.h"
#include "client/frame/spare/AspectRatio43Converter.h"
#include "client/frame/spare/CameraFacingBillboard.h"
#include "client/frame/spare/ClickLabel.h"
#include "client/frame/spare/CycleAnimation.h"
#include "client/frame/spare/DragScrollItem.h"
#include "client/frame/spare/DrawBoxLine.h"
#include "client/frame/spare/DrawFPS.h"
#include "client/frame/spare/IgnoreFontChange.h"
#include "client/frame/spare/IsShadowLabel.h"
#include "client/frame/spare/JapaneseFontSize.h"
#include "client/frame/spare/MultiScaleCamera.h"
#include "client/frame/spare/ScaleOnCenter.h"
#include "client/frame/spare/ScrollItemLayers.h"
#include "client/frame/spare/SpineFadeEffect.h"
#include "client/frame/spare/TargetLine.h"
#include "client/frame/spare/TextLink.h"
#include "client/frame/spare/TownPerspective.h"
#include "client/frame/spare/TweenAxisRotation.h"
#include "client/frame/widgets/BesideText.h"
#include "client/frame/widgets/LanguageApply.h"
#include "client/frame/widgets/RadioGroup.h"
#include "client/frame/widgets/WindowFrame.h"
#include "client/frame/windows/AttachGuide.h"
#include "client/frame/windows/PopupMarks.h"
#include "client/frame/windows/TapGuard.h"
#include "engine/objects/Template.h"

void RegisterFrameComponents() {
    ComponentTypes::Add<AspectRatio43Converter>();
    ComponentTypes::Add<AttachGuide>();
    ComponentTypes::Add<BesideText>();
    ComponentTypes::Add<CameraFacingBillboard>();
    ComponentTypes::Add<ClickLabel>();
    ComponentTypes::Add<CycleAnimation>();
    ComponentTypes::Add<DragScrollItem>();
    ComponentTypes::Add<DrawBoxLine>();
    ComponentTypes::Add<DrawFPS>();
    ComponentTypes::Add<IgnoreFontChange>();
    ComponentTypes::Add<IsBackButton>();
    ComponentTypes::Add<IsBackgroundAlphaPopup>();
    ComponentTypes::Add<IsBusyPopup>();
    ComponentTypes::Add<IsCeremonyPopup>();
    ComponentTypes::Add<IsEffectPopup>();
    ComponentTypes::Add<IsShadowLabel>();
    ComponentTypes::Add<IsUnLockPopup>();
    ComponentTypes::Add<JapaneseFontSize>();
    ComponentTypes::Add<LanguageApply>();
    ComponentTypes::Add<LetterBox>();
    ComponentTypes::Add<MapCamera>();
    ComponentTypes::Add<MultiScaleCamera>();
    ComponentTypes::Add<PinchZoomScrollItem>();
    ComponentTypes::Add<RadioGroup>();
    ComponentTypes::Add<ResolutionClipSize>();
    ComponentTypes::Add<ResolutionHeight>();
    ComponentTypes::Add<ResolutionPosition>();
    ComponentTypes::Add<ScaleOnCenter>();
    ComponentTypes::Add<ScaleOnCenterWrapContent>();
    ComponentTypes::Add<ScrollItem>();
    ComponentTypes::Add<ScrollItemLayers>();
    ComponentTypes::Add<ServerSelect>();
    ComponentTypes::Add<SoundOnShow>();
    ComponentTypes::Add<SpineFadeEffect>();
    ComponentTypes::Add<SpineSoundAttach>();
    ComponentTypes::Add<TapGuard>();
    ComponentTypes::Add<TargetLine>();
    ComponentTypes::Add<TextLink>();
    ComponentTypes::Add<TimeBomb>();
    ComponentTypes::Add<TownPerspective>();
    ComponentTypes::Add<TweenAxisRotation>();
    ComponentTypes::Add<UIWrapContentReBase>();
    ComponentTypes::Add<UpdateDepth>();
    ComponentTypes::Add<WindowFrame>();
}
