#pragma once

// Sets the functions through which lower layers use the connection. Called at startup.
void InstallConnection();
