#pragma once

// The fixed numbers of the game.
namespace Define {

// The design resolution, upright.
constexpr int SCREEN_WIDTH = 720;
constexpr int SCREEN_HEIGHT = 1280;

// In characters.
constexpr int USER_NAME_MIN_LENGTH = 2;
constexpr int USER_NAME_LENGTH = 10;
constexpr int USER_CODE_LENGTH = 8;

}  // namespace Define
