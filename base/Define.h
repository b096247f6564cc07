#pragma once

// Constants shared by the whole game.
namespace Define {

// The design resolution in pixels, portrait.
constexpr int SCREEN_WIDTH = 720;
constexpr int SCREEN_HEIGHT = 1280;

// Lengths of names in UTF-16 code units, and of user codes in characters.
constexpr int USER_NAME_MIN_LENGTH = 2;
constexpr int USER_NAME_LENGTH = 10;
constexpr int USER_CODE_LENGTH = 8;

}  // namespace Define
