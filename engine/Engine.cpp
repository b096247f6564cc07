#include "engine/Engine.h"

#include "engine/Background.h"
#include "engine/ComponentSteps.h"
#include "engine/Graveyard.h"
#include "engine/Input.h"
#include "engine/Scenes.h"
#include "engine/Screen.h"
#include "engine/Time.h"
#include "engine/Web.h"

void Engine::Frame(float seconds) {
    Time::Advance(seconds);
    Scenes::EnterRequested();
    Screen::TakeEvents();
    Web::Update();
    Background::Update();
    Input::NextFrame();

    ComponentSteps::Updates();
    Routines::AfterUpdate();
    ComponentSteps::DueCalls();

    ComponentSteps::LateUpdates();
    ComponentSteps::Animations();

    Graveyard::Sweep();

    Screen::Draw();

    Routines::AtEndOfFrame();
}
