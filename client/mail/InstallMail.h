#pragma once

// Sets the mailbox's functions that lower layers call. Called once at startup.
void InstallMail();
