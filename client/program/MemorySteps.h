#pragma once

// "note memory" notes how much memory is allocated, without the caches for art and glyphs and the record of the phone's
// last calls. "expect memory 200 64" prints the figures. It fails if more than 200 MB are resident, or if the allocated
// memory has grown by more than 64 KB since it was noted. With sanitizers, most of the resident memory is their own, so
// the first limit then applies to the allocated memory.
void AddMemorySteps();
