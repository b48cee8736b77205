#pragma once
#include "engine/base/letters.h"

// Marks, joiners and the like, which make one character with the letter before them.
bool continues_letter(char32_t in_letter);
