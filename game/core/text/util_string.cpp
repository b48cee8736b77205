/*
 * Small rules for saved, received and displayed text: packing with a size limit, trimming,
 * grouping, filtering and wrapping. The trimming functions only narrow the caller's view, so a
 * result is valid no longer than the text behind it. Those with a fixed set of marks apply the
 * single-piece functions once per mark, which makes the order of the marks part of the rule.
 */
#include "game/core/text/util_string.h"

#include "engine/base/format_text.h"
#include "engine/base/packing.h"
#include "engine/base/utf8.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/text/number_texts.h"

namespace util_string {

namespace {
constexpr size_t MAX_UNPACKED_BYTES = 8 << 20;  // many times the largest real record
}  // namespace

std::string compress(std::string_view in_text) { return pack_text(in_text); }

std::optional<std::string> decompress(std::string_view in_packed) {
    return unpack_text(in_packed, MAX_UNPACKED_BYTES);
}

std::string_view check_exception_string_first(std::string_view in_text, std::string_view in_piece) {
    if (in_text.starts_with(in_piece)) in_text.remove_prefix(in_piece.size());
    return in_text;
}
std::string_view check_exception_string_end(std::string_view in_text, std::string_view in_piece) {
    if (in_text.ends_with(in_piece)) in_text.remove_suffix(in_piece.size());
    return in_text;
}

std::string_view check_exception_string(std::string_view in_text) {
    // Both runs work from the outside in: "ok|\r\n" loses "\n", then "\r", then "|".
    for (auto* piece : {"\r", "\n", "\n"}) in_text = check_exception_string_first(in_text, piece);
    for (auto* piece : {"\n", "\r", "|"}) in_text = check_exception_string_end(in_text, piece);
    return in_text;
}
std::string_view check_exception_packet_item(std::string_view in_text) {
    // "7|/," loses all three, because each removal exposes the next mark.
    for (auto* piece : {",", "/", "|"}) in_text = check_exception_string_end(in_text, piece);
    return in_text;
}

std::string str_uid_seperate(std::string_view in_uid) {
    std::string groups;
    for (size_t i = 0; i < in_uid.size(); ++i) {
        // No dash comes before the first group, and the last may be short: "12345" gives "1234-5".
        if (i > 0 && i % 4 == 0) groups += '-';
        groups += in_uid[i];
    }
    return groups;
}

bool add_str(std::string_view in_text, std::string& inout_lines) {
    if (in_text.empty()) return false;
    if (!inout_lines.empty()) inout_lines += '\n';
    inout_lines += in_text;
    return true;
}

std::string convert_input_str(std::string_view in_text) {
    constexpr std::string_view REFUSED = "<>#&$*+=,.";
    std::string text(in_text);
    // Every refused character is ASCII, so erasing single bytes can't split a UTF-8 sequence.
    std::erase_if(text, [=](char each) { return REFUSED.find(each) != REFUSED.npos; });
    return text;
}

std::string wrap_auto(std::string_view in_text, int in_size_per_line) {
    std::string text;
    if (in_size_per_line < 1) return text;
    for (int in_line = 0; !in_text.empty();) {
        // A "<" without a later ">" counts as an ordinary character.
        size_t tag_end = in_text[0] == '<' ? in_text.find('>') : std::string_view::npos;
        if (tag_end != std::string_view::npos) {
            text += in_text.substr(0, tag_end + 1);
            in_text.remove_prefix(tag_end + 1);
            continue;
        }
        // in_line counts the characters since the last inserted break. It restarts at 1 because
        // the next character already belongs to the new line: "abcde" at 2 gives "ab", "cd" and
        // "e".
        if (in_line++ >= in_size_per_line) text += '\n', in_line = 1;
        append_code_point(text, take_code_point(in_text));
    }
    return text;
}

std::string str_lv_max(std::string_view in_name, int in_lv, int in_lv_max) {
    std::string lv = ns_unit::unit_mgr::instance().str_lv(in_lv);
    if (in_lv_max < 1) return format_text("{}({})", in_name, lv);
    return format_text("{}({}/{})", in_name, lv, str_num(in_lv_max));
}

}  // namespace util_string
