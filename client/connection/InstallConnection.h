#pragma once

// Sets the functions through which the code in frame/ and player/ uses the connection. Called at startup.
void InstallConnection();
