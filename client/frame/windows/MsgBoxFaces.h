#pragma once

class SceneObject;

// How a MsgBox looks.

// Fits the card's height to its text, and moves everything attached to the card's edges.
void FitToText(SceneObject& box);
// Makes room of the given height below the text and returns an object placed there.
SceneObject& MakeRoom(SceneObject& box, float height);
// Turns a question into a warning before an action that costs the player something: the "Yes" button names the action,
// and the amber face moves to the button that cancels.
void StyleAsWarning(SceneObject& box, int actionTextId);
