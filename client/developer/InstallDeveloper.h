#pragma once

// Registers the developer tools' components for use in templates.
void InstallDeveloper();
