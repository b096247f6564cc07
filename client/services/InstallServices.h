#pragma once

// Registers the services' components for use in templates, and sets the functions that lower layers call.
void InstallServices();
