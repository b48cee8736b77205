/*
 * Checks a nickname and returns the first rule it breaks, or SUCC. The rules run from the length
 * through spaces and characters to the forbidden words. The out parameter is cleared at the start,
 * so it holds a word only after ERROR_FORBIDDEN.
 */
#include "game/device/nickname_mgr.h"

#include "engine/base/letters.h"
#include "engine/base/utf8.h"
#include "game/device/lang_forbidden_mgr.h"

namespace ns_nickname {

namespace {
// Letters and numbers of any script, with the marks that Thai and accents are written by.
bool nickname_may_hold(char32_t in_letter) {
    return is_letter(in_letter) || is_number(in_letter) || (in_letter >= 0x0E00 && in_letter <= 0x0E7F) ||
           (in_letter >= 0x0300 && in_letter <= 0x036F);
}
}  // namespace

nickname_enum::CHECK_RESULT nickname_mgr::check_exception(std::string_view in_name,
                                                          std::string& out_forbidden) {
    using result = nickname_enum::CHECK_RESULT;
    out_forbidden.clear();
    int length = utf16_length(in_name);
    // An empty name would also fail the range test below, which would report ERROR_LENGTH.
    if (length == 0) return result::ERROR_EMPTY;
    if (length < nickname_enum::LENGTH_MIN || length > nickname_enum::LENGTH_MAX) return result::ERROR_LENGTH;
    if (in_name.find(' ') != in_name.npos) return result::ERROR_SPACE;
    auto letters = code_points(in_name);
    if (!std::all_of(letters.begin(), letters.end(), nickname_may_hold))
        return result::ERROR_SPECIAL_CHARACTER;
    out_forbidden = ns_lang_forbidden::lang_forbidden_mgr::instance().find_str(in_name);
    return out_forbidden.empty() ? result::SUCC : result::ERROR_FORBIDDEN;
}

}  // namespace ns_nickname
