#pragma once

// Registers the callback through which lower rooms announce a new team level.
void InstallBattle();
