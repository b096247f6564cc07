#pragma once

class SceneObject;

// What the player owns has changed: in the next frame the scene's bar, whichever scene it is, and all open popups show
// it anew. The main scene's InvokeUpdateInventory and InvokeUpdateNew call this and refresh their menu, too.
struct PlayerNews {
    static void ShowAll();
    static void ShowMarks();                    // for what is new
    static void ShowCounters(SceneObject& in);  // of money, at once
};
