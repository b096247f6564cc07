#include "client/frame/windows/AttachGuide.h"

#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "engine/objects/FieldReader.h"

void AttachGuide::Fields(FieldReader& fields) {
    fields("msg", _msg);
    fields("path", _path);
    fields("prefab", _prefab);
}

// Waits a moment, because the code that owns the buttons binds them first, and Attach has to replace those bindings.
void AttachGuide::Created() {
    Invoke(&AttachGuide::Attach, 0.2f);
}

void AttachGuide::Attach() {
    SceneDirector::BuildButtonMessage(Object(), {this, &AttachGuide::Message});
}

void AttachGuide::Message(UIButton&) {
    if (!_isLock) PopupManager::Instance().Show(*this);
}
