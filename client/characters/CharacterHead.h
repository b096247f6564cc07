#pragma once

class SceneObject;
struct Character;

// Fills what a window takes from Common/Piece/HeroWindow: the figure on its stage, name, level, fame, grade,
// attribute, nation and enchantment.
void ShowCharacterHead(SceneObject& window, const Character& character);
