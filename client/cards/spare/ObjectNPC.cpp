#include "client/cards/spare/ObjectNPC.h"

#include "client/frame/spare/SpineAnimationSequence.h"
#include "engine/animation/UISkeleton.h"
#include "engine/objects/SceneObject.h"

void ObjectNPC::ChangeAnimation(std::string_view ani) {
    SpineAnimationSequence::Add(Object()).Play(ani, {this, &ObjectNPC::CallbackAniComplete});
}

void ObjectNPC::CallbackAniComplete(SceneObject& figure) {
    figure.Need<UISkeleton>().Play("idle", true);
}
