#pragma once
#include <string>

// Rasterizes a folder of SVG drawings into one file with random access to each drawing:
//
//     drawing NAME WORDS COLUMNS ROWS  WIDTH HEIGHT  LEFT TOP FULL_COLUMNS FULL_ROWS  COVER  BORDER
//
// then an empty line, and each drawing's pixels as WORDS 32-bit words, run-length encoded: 2n followed by n
// pixels, or 2n + 1 followed by one pixel that repeats n times. Only WIDTH, HEIGHT and BORDER
// are canvas units, the others pixels; LEFT and TOP were empty and left out. COVER is 1 if no pixel is
// translucent, 2 if the middle between the borders is empty, and otherwise 0.
//
// A drawing is as large as its viewBox. data-border="left top right bottom" on its root says what a stretched
// picture keeps at its sides. The same drawings always make the same file.
bool write_atlas(const std::string& in_folder, const std::string& in_file, float in_pixels_a_unit);
