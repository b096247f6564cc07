#include "client/developer/InstallDeveloper.h"

#include "client/developer/TestScene.h"
#include "engine/objects/Template.h"

void InstallDeveloper() {
    ComponentTypes::Add<TestScene>();
}
