#pragma once

// What steps call by the rows of the game, so that they stay right when those change:
//
//   <text 45101>              in the player's language
//   <text 55714 3>            with 3 in its first place; a place that gets nothing fits anything
//   <character 101>           the name of that row
//   <shop 301 price>          another column
//   <eventBox 3 needItemValue 2>      the second value in its list
//   <lastStage 1>             the number of world 1's last stage; <lastStage 1 before> is the one before it
void AddRowsToSteps();
