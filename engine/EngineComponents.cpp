#include "engine/EngineComponents.h"

#include "engine/ClipPlayer.h"
#include "engine/Particles.h"
#include "engine/Template.h"
#include "engine/Tweens.h"
#include "engine/UILine.h"
#include "engine/UIPanel.h"
#include "engine/UISprite.h"
#include "engine/UIWidget.h"

void RegisterEngineComponents() {
    ComponentTypes::Add<ClipPlayer>();
    ComponentTypes::Add<Particles>();
    ComponentTypes::Add<TweenAlpha>();
    ComponentTypes::Add<TweenPosition>();
    ComponentTypes::Add<TweenRotation>();
    ComponentTypes::Add<TweenScale>();
    ComponentTypes::Add<UILine>();
    ComponentTypes::Add<UIPanel>();
    ComponentTypes::Add<UISprite>();
    ComponentTypes::Add<UIWidget>();

    ComponentTypes::AddTag("line", {"UILine"});
    ComponentTypes::AddTag("panel", {"UIPanel"});
    ComponentTypes::AddTag("particles", {"Particles"});
    ComponentTypes::AddTag("sprite", {"UISprite"});
    ComponentTypes::AddTag("widget", {"UIWidget"});
}
