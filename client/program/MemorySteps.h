#pragma once

// "note memory" notes how much is allocated, beside the caches of art and letters and the phone's last calls. "expect
// memory 200 64" prints the figures, and fails when more than 200 MB are resident or 64 KB more are allocated than were
// noted. Under sanitizers, most of what is resident is theirs: there the first limit goes for what is allocated.
void AddMemorySteps();
