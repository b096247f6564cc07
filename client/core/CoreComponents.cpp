#include "client/core/CoreComponents.h"

#include "client/core/SupportLanguageList.h"
#include "client/core/spare/TextList.h"
#include "engine/objects/Template.h"

void RegisterCoreComponents() {
    ComponentTypes::Add<SupportLanguageList>();
    ComponentTypes::Add<TextList>();
}
