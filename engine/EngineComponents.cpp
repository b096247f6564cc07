#include "engine/EngineComponents.h"

#include "engine/Animator.h"
#include "engine/BoxCollider.h"
#include "engine/ClipPlayer.h"
#include "engine/Particles.h"
#include "engine/Template.h"
#include "engine/Tweens.h"
#include "engine/UIButton.h"
#include "engine/UILine.h"
#include "engine/UIPanel.h"
#include "engine/UIPlaySound.h"
#include "engine/UISkeleton.h"
#include "engine/UISprite.h"
#include "engine/UIWidget.h"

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
    ComponentTypes::Add<UILine>();
    ComponentTypes::Add<UIPanel>();
    ComponentTypes::Add<UIPlaySound>();
    ComponentTypes::Add<UISkeleton>();
    ComponentTypes::Add<UISprite>();
    ComponentTypes::Add<UIWidget>();

    ComponentTypes::AddTag("button", {"UISprite", "BoxCollider", "UIButton"});
    ComponentTypes::AddTag("line", {"UILine"});
    ComponentTypes::AddTag("panel", {"UIPanel"});
    ComponentTypes::AddTag("particles", {"Particles"});
    ComponentTypes::AddTag("skeleton", {"UISkeleton"});
    ComponentTypes::AddTag("sprite", {"UISprite"});
    ComponentTypes::AddTag("widget", {"UIWidget"});
}
