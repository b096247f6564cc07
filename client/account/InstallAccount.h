#pragma once

// Sets the functions with which the connection opens the account's windows. Called once at startup.
void InstallAccount();
