#pragma once

// Placeholders that steps use for values from the game's tables, so that the steps stay correct when a table changes:
//
//   <text 45101>              the text with this id, in the player's language
//   <text 55714 3>            the same with 3 as its first argument; a missing argument matches anything
//   <character 101>           the name in that row of the table "character"
//   <shop 301 price>          another column
//   <eventBox 3 needItemValue 2>      the second value of the list in that column
//   <lastStage 1>             the number of world 1's last stage; <lastStage 1 before> is the one before it
void AddRowsToSteps();
