#pragma once

// Runs the frames one after another, at the chosen rate.
class EngineLoop {
public:
    static constexpr int fixedFrameRate = 60;
    static constexpr float fixedFrame = 1.0f / fixedFrameRate;

    // Makes runs repeatable: every frame advances all clocks by the same fixed time, and waits at its start for all
    // pending web responses and background work. Unless `isPaced`, frames run as fast as the machine can.
    static void UseFixedTime(bool isPaced = false);
    static void UseRealTime();

    // Sets the frames per second: 60 by default, 30 to save battery.
    static void SetFrameRate(int framesPerSecond);
    static int FrameRate();  // may be slightly higher than the rate set

    // Waits until the next frame is due, then runs it.
    static void Next();

private:
    static float WaitForTurn();
};
