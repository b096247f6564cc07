#pragma once

// Registers the table classes with TableManager. Called once at startup, before anything is loaded.
void RegisterTables();
