/*
 * Wraps text in label markup or brackets and returns it as a new string. The colour helpers all
 * end in str_color, which adds no tags if the text or the colour is empty. Text is inserted as it
 * is, so the helpers can be nested.
 */
#include "game/core/text/markup.h"

#include "engine/base/format_text.h"
#include "game/app/game_enum.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/util_lang.h"

std::string str_color(std::string_view in_text, std::string_view in_color) {
    if (in_text.empty() || in_color.empty()) return std::string(in_text);
    return format_text("<color={}>{}</color>", in_color, in_text);
}

std::string str_emphasis(std::string_view in_text) {
    return str_color(in_text, game_enum::STR_COLOR_STAT_EMPHASIS);
}
// Goes through str_num, so a large value is grouped before it is coloured.
std::string str_emphasis(int in_value) { return str_emphasis(str_num(in_value)); }
std::string str_alert(std::string_view in_text) { return str_color(in_text, game_enum::STR_COLOR_STAT_RED); }

std::string str_size(std::string_view in_text, int in_size) {
    return in_size < 1 ? std::string(in_text) : format_text("<size={}>{}</size>", in_size, in_text);
}

std::string str_bold(std::string_view in_text) {
    return in_text.empty() ? std::string() : format_text("<b>{}</b>", in_text);
}

std::string str_label(std::string_view in_label, std::string_view in_value) {
    // The pattern comes from the language texts, so each language can set its own separator. It
    // receives the label first, then the value.
    return format_text(lang_mgr::instance().get_text("LABEL_VALUE"), in_label, in_value);
}

std::string str_apostrophe(std::string_view in_text) {
    // The whole text is converted, not just the two quotes added here.
    return util_lang::convert_lang(format_text("'{}'", in_text));
}

std::string str_line(std::string_view in_text) { return format_text("- {}", in_text); }
std::string str_bracket(std::string_view in_text) { return format_text("({})", in_text); }
std::string str_bracket_hard(std::string_view in_text) { return format_text("<{}>", in_text); }
std::string str_bracket_line(std::string_view in_text) { return format_text("- {} -", in_text); }
