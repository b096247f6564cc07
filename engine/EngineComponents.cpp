#include "engine/EngineComponents.h"

#include "engine/Animator.h"
#include "engine/BoxCollider.h"
#include "engine/ClipPlayer.h"
#include "engine/Particles.h"
#include "engine/Template.h"
#include "engine/Tweens.h"
#include "engine/UIButton.h"
#include "engine/UICenterOnChild.h"
#include "engine/UICenterOnClick.h"
#include "engine/UIDragScrollView.h"
#include "engine/UIGrid.h"
#include "engine/UIInput.h"
#include "engine/UILabel.h"
#include "engine/UILine.h"
#include "engine/UIPanel.h"
#include "engine/UIPlaySound.h"
#include "engine/UIScrollBar.h"
#include "engine/UIScrollView.h"
#include "engine/UISkeleton.h"
#include "engine/UISlider.h"
#include "engine/UISprite.h"
#include "engine/UITextList.h"
#include "engine/UIWidget.h"
#include "engine/UIWrapContent.h"

void RegisterEngineComponents() {
    ComponentTypes::Add<Animator>();
    ComponentTypes::Add<BoxCollider>();
    ComponentTypes::Add<ClipPlayer>();
    ComponentTypes::Add<Particles>();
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
