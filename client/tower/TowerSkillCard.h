#pragma once

class SceneObject;
struct TowerSkill;

namespace TowerSkillCard {

// In place of the parent's children. Without a skill the card is an empty well.
SceneObject& Show(SceneObject& parent, const TowerSkill* skill);

}  // namespace TowerSkillCard
