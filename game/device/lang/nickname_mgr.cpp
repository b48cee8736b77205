/*
 * Tests a nickname against one rule after another and stops at the first that fails.
 * check_exception only reports the result, while check_enable runs it and turns a failure into an
 * error notice, so its caller needs just the bool. Neither keeps any state: the forbidden word
 * passes from the first to the second through the out parameter.
 */
#include "game/device/lang/nickname_mgr.h"

#include "engine/base/letters.h"
#include "engine/base/utf8.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_forbidden_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/ui/notices/notice_mgr.h"

namespace ns_nickname {

namespace {
// Letters and digits of any script, and combining marks.
bool nickname_may_hold(char32_t in_letter) {
    // Thai vowel signs and tone marks, like the combining accents at U+0300 to U+036F, are marks
    // and not letters in Unicode, so both blocks are admitted by range.
    return is_letter(in_letter) || is_number(in_letter) || (in_letter >= 0x0E00 && in_letter <= 0x0E7F) ||
           (in_letter >= 0x0300 && in_letter <= 0x036F);
}
}  // namespace

nickname_enum::CHECK_RESULT nickname_mgr::check_exception(std::string_view in_name,
                                                          std::string& out_forbidden) {
    using result = nickname_enum::CHECK_RESULT;
    out_forbidden.clear();
    int length = utf16_length(in_name);
    // Zero is also below LENGTH_MIN, so this test must come first for an empty name to get its own
    // result.
    if (length == 0) return result::ERROR_EMPTY;
    if (length < nickname_enum::LENGTH_MIN || length > nickname_enum::LENGTH_MAX) return result::ERROR_LENGTH;
    // A space is no letter either, so after the character test it would be reported as a special
    // character.
    if (in_name.find(' ') != in_name.npos) return result::ERROR_SPACE;
    auto letters = code_points(in_name);
    if (!std::all_of(letters.begin(), letters.end(), nickname_may_hold))
        return result::ERROR_SPECIAL_CHARACTER;
    out_forbidden = ns_lang_forbidden::lang_forbidden_mgr::instance().find_str(in_name);
    return out_forbidden.empty() ? result::SUCC : result::ERROR_FORBIDDEN;
}

bool nickname_mgr::check_enable(std::string_view in_name) {
    using result = nickname_enum::CHECK_RESULT;
    auto& texts = lang_mgr::instance();
    auto& notices = ns_notice::notice_mgr::instance();
    std::string forbidden;
    switch (check_exception(in_name, forbidden)) {
        case result::SUCC: return true;
        case result::ERROR_EMPTY: notices.show_error_notice("NICKNAME_CHANGE_HELP"); break;
        case result::ERROR_SPACE: notices.show_error_notice("NICKNAME_ERROR_SPACE"); break;
        case result::ERROR_SPECIAL_CHARACTER: notices.show_error_notice("NICKNAME_ERROR_SPECIAL"); break;
        case result::ERROR_LENGTH:
            // This message and the next carry values, so they are formatted here and passed as
            // finished text instead of a key.
            notices.show_error_notice_using_str(format_text(texts.get_text("NICKNAME_ERROR_LENGTH"),
                                                            nickname_enum::LENGTH_MIN,
                                                            nickname_enum::LENGTH_MAX));
            break;
        case result::ERROR_FORBIDDEN:
            notices.show_error_notice_using_str(
                format_text(texts.get_text("NICKNAME_ERROR_FORBIDDEN"), str_emphasis(forbidden)));
            break;
    }
    return false;
}

}  // namespace ns_nickname
