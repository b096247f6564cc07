#include "client/menu/notices/TutorialHint.h"

#include "client/menu/notices/Tutorial.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIWidget.h"

void TutorialHint::LateUpdate() {
    Object().Need<UIWidget>().SetAlpha(Tutorial::IsTutorial() ? 0 : 1);
}
