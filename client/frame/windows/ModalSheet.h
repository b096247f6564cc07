#pragma once

#include <string>

#include "client/frame/effects/AnimationSequence.h"
#include "engine/objects/Component.h"

// Shared by popups and message boxes. Most of them stand on a sheet of their own, which darkens what lies below and
// keeps touches away from it. The opening clip begins only when everything in the popup is in place.
namespace ModalSheet {

SceneObject& Make(SceneObject& root, const std::string& name, int depth, float veilAlpha);

// SetVeilAlpha and RemoveVeil change the dark veil of the sheet on which `popup` stands.
void SetVeilAlpha(const SceneObject& popup, float alpha);
void RemoveVeil(const SceneObject& popup);

// Sets the depth of the object's panel, and adds the panel if the template has none.
void Layer(SceneObject& object, int depth);

// Adds a shared clip to the object's ClipPlayer under the given name.
void AddClip(SceneObject& object, const std::string& name, std::string_view file);
// Hide moves the object off the screen. Open waits for the end of the frame, moves it back and plays the clip.
void Hide(SceneObject& object);
Routine Open(Ref<SceneObject> object, std::string clip, AnimationSequence::AnimationSequenceDelegate opened);

}  // namespace ModalSheet
