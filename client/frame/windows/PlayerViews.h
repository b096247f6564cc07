#pragma once

class SceneObject;

// Call these functions when the player's belongings have changed. In the next frame, the current scene's top bar and
// all open popups show the change. MainScene::InvokeUpdateInventory and InvokeUpdateNew also refresh the menu.
struct PlayerViews {
    static void ShowAll();
    static void ShowMarks();                    // refreshes only the "new" badges
    static void ShowCounters(SceneObject& in);  // refreshes the currency counters below `in` immediately
};
