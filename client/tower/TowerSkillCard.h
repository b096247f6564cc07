#pragma once

class SceneObject;
struct TowerSkill;

namespace TowerSkillCard {

// Replaces the parent's children with the card of a skill. If skill is null, the card is an empty slot.
SceneObject& Show(SceneObject& parent, const TowerSkill* skill);

}  // namespace TowerSkillCard
