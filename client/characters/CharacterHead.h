#pragma once

class SceneObject;
struct Character;

// Fills in the parts that a window has from the template Common/Piece/HeroWindow: the figure on its stage, name, level,
// fame, grade, attribute, nation and enchantment.
void ShowCharacterHead(SceneObject& window, const Character& character);
