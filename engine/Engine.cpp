#include "engine/Engine.h"

#include "engine/Screen.h"
#include "engine/input/Input.h"
#include "engine/objects/Background.h"
#include "engine/objects/ComponentSteps.h"
#include "engine/objects/Graveyard.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Time.h"
#include "engine/web/Web.h"

void Engine::Frame(float seconds) {
    Time::Advance(seconds);
    Scenes::EnterRequested();
    Screen::TakeEvents();
    Web::Update();
    Background::Update();
    Input::NextFrame();

    ComponentSteps::RunUpdates();
    Routines::AfterUpdate();
    ComponentSteps::RunDueCalls();

    ComponentSteps::RunLateUpdates();
    ComponentSteps::RunAnimations();

    Graveyard::Sweep();

    Screen::Draw();

    Routines::AtEndOfFrame();
}
