#pragma once

// Calls one frame after the other.
class EngineLoop {
public:
    static constexpr int fixedFrameRate = 60;
    static constexpr float fixedFrame = 1.0f / fixedFrameRate;

    // From now on every frame counts as one fixed frame time, on all clocks, and begins when the answers under way are
    // in: the same steps give the same frames. Unpaced, they come as fast as the machine can.
    static void UseFixedTime(bool isPaced = false);
    static void UseRealTime();

    // How many frames a second the player gets: 60 at first, 30 to spare the battery.
    static void SetFrameRate(int framesPerSecond);
    static int FrameRate();  // at least as many a second

    // Waits until the next frame is due, and does it.
    static void Next();

private:
    static float WaitForTurn();
};
