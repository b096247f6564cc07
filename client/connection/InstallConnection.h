#pragma once

// Once at the start of the program: what the rooms below ask of the connection is answered from now on.
void InstallConnection();
