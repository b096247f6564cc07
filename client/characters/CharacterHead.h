#pragma once

class SceneObject;
class UIWidget;
struct Character;

// Fills what a window takes from Common/Piece/HeroWindow: the figure on its stage, name, level, fame, grade,
// attribute, nation and enchantment. Gives the widget that the figure is drawn above.
UIWidget& ShowCharacterHead(SceneObject& window, const Character& character);
