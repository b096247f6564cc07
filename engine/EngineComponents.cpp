#include "engine/EngineComponents.h"

#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/animation/Particles.h"
#include "engine/animation/Tweens.h"
#include "engine/animation/UISkeleton.h"
#include "engine/controls/UIButton.h"
#include "engine/controls/UICenterOnChild.h"
#include "engine/controls/UICenterOnClick.h"
#include "engine/controls/UIDragScrollView.h"
#include "engine/controls/UIInput.h"
#include "engine/controls/UIPlaySound.h"
#include "engine/controls/UIScrollBar.h"
#include "engine/controls/UIScrollView.h"
#include "engine/controls/UISlider.h"
#include "engine/controls/UITextList.h"
#include "engine/controls/UIWrapContent.h"
#include "engine/input/BoxCollider.h"
#include "engine/objects/Template.h"
#include "engine/widgets/Roaming.h"
#include "engine/widgets/UIGrid.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UILine.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UISprite.h"
#include "engine/widgets/UIWidget.h"

void RegisterEngineComponents() {
    ComponentTypes::Add<Animator>();
    ComponentTypes::Add<BoxCollider>();
    ComponentTypes::Add<ClipPlayer>();
    ComponentTypes::Add<Particles>();
    ComponentTypes::Add<Roaming>();
    ComponentTypes::Add<TweenAlpha>();
    ComponentTypes::Add<TweenPosition>();
    ComponentTypes::Add<TweenRotation>();
    ComponentTypes::Add<TweenScale>();
    ComponentTypes::Add<UIButton>();
    ComponentTypes::Add<UICenterOnChild>();
    ComponentTypes::Add<UICenterOnClick>();
    ComponentTypes::Add<UIDragScrollView>();
    ComponentTypes::Add<UIGrid>();
    ComponentTypes::Add<UIInput>();
    ComponentTypes::Add<UILabel>();
    ComponentTypes::Add<UILine>();
    ComponentTypes::Add<UIPanel>();
    ComponentTypes::Add<UIPlaySound>();
    ComponentTypes::Add<UIScrollBar>();
    ComponentTypes::Add<UIScrollView>();
    ComponentTypes::Add<UISkeleton>();
    ComponentTypes::Add<UISlider>();
    ComponentTypes::Add<UISprite>();
    ComponentTypes::Add<UITextList>();
    ComponentTypes::Add<UIWidget>();
    ComponentTypes::Add<UIWrapContent>();

    ComponentTypes::AddTag("button", {"UISprite", "BoxCollider", "UIButton"});
    ComponentTypes::AddTag("grid", {"UIGrid"});
    ComponentTypes::AddTag("input", {"UISprite", "BoxCollider", "UIInput"});
    ComponentTypes::AddTag("label", {"UILabel"});
    ComponentTypes::AddTag("line", {"UILine"});
    ComponentTypes::AddTag("panel", {"UIPanel"});
    ComponentTypes::AddTag("particles", {"Particles"});
    ComponentTypes::AddTag("scroll", {"UIPanel", "UIScrollView"});
    ComponentTypes::AddTag("skeleton", {"UISkeleton"});
    ComponentTypes::AddTag("slider", {"UISlider"});
    ComponentTypes::AddTag("sprite", {"UISprite"});
    ComponentTypes::AddTag("widget", {"UIWidget"});
}
