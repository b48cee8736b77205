/*
 * Asks HarfBuzz for a character's Unicode category and counts marks and format characters as
 * continuing.
 */
#include "engine/text/letter_kinds.h"

#include <hb.h>

bool continues_letter(char32_t in_letter) {
    // Everything below U+0300 is answered without a lookup, even the soft hyphen, a format
    // character.
    if (in_letter < 0x300 || is_white_space(in_letter)) return false;
    switch (hb_unicode_general_category(hb_unicode_funcs_get_default(), in_letter)) {
        case HB_UNICODE_GENERAL_CATEGORY_NON_SPACING_MARK:
        case HB_UNICODE_GENERAL_CATEGORY_ENCLOSING_MARK:
        case HB_UNICODE_GENERAL_CATEGORY_SPACING_MARK:
        case HB_UNICODE_GENERAL_CATEGORY_FORMAT: return true;
        default: return false;
    }
}
