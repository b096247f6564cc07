#pragma once

// Names the tables' classes for their files. Called once at the start, before anything is loaded.
void RegisterTables();
