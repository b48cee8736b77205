#pragma once
#include "engine/base/letters.h"

// Combining marks and joiners, which extend the previous grapheme cluster.
bool continues_letter(char32_t in_letter);
