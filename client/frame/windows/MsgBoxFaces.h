#pragma once

class SceneObject;

// How a MsgBox looks.

// The card gets as high as its text, and what hangs on its edges follows them.
void FitToText(SceneObject& box);
// A place of that height below the text.
SceneObject& MakeRoom(SceneObject& box, float height);
// For a question about a deed that costs the player something: "Yes" names it, and amber lies on the button that
// prevents it.
void WarnOf(SceneObject& box, int deedID);
