#pragma once

// Reminders that the phone shows while the game is closed.
class Notifications {
public:
    static void CancelAll();
};
