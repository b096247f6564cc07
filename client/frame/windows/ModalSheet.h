#pragma once

#include <string>

#include "client/frame/effects/AnimationSequence.h"
#include "engine/objects/Component.h"

// What popups and boxes have in common: they stand on a sheet of their own that darkens what lies below and takes its
// touches, and their clip begins when everything in them has found its place.
namespace ModalSheet {

SceneObject& Make(SceneObject& root, const std::string& name, int depth, float veilAlpha);

// Of what stands on a sheet.
void SetVeilAlpha(const SceneObject& popup, float alpha);
void RemoveVeil(const SceneObject& popup);

// A panel of that depth, which the template may have already.
void Layer(SceneObject& object, int depth);

// A shared clip, by a name that the object's player knows it by.
void AddClip(SceneObject& object, const std::string& name, std::string_view file);
// One frame out of sight, then the clip.
void Hide(SceneObject& object);
Routine Open(Ref<SceneObject> object, std::string clip, AnimationSequence::AnimationSequenceDelegate opened);

}  // namespace ModalSheet
