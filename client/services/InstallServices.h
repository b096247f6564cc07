#pragma once

// Once at the start of the program: the services learn who logs in.
void InstallServices();
