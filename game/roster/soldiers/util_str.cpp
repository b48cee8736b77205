/*
 * Builds the display texts for soldiers from translated texts and numbers. Functions that take a
 * soldier's index look up its row first and give an empty text if there is none. The story
 * functions rest on make_story_line_list(), so they agree on which lines exist.
 */
#include "game/roster/soldiers/util_str.h"

#include "engine/base/format_text.h"
#include "game/app/game_enum.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_unit::soldier::util_str {

namespace {

constexpr std::string_view COLOR_STAT_LOSS = game_enum::STR_COLOR_STAT_DOWN;

const std::string& text(std::string_view in_key) { return lang_mgr::instance().get_text(in_key); }

std::string str_labelled_count(std::string_view in_key, int in_count) {
    return in_count < 0 ? std::string() : text(in_key) + " " + str_num(in_count);
}

}  // namespace

std::string str_name_piece(int in_index) {
    auto* row = soldier_mgr::instance().get_data(in_index);
    return row ? format_text("{0}({1})", text("SOLDIER_PIECE_STAGE"), row->name()) : std::string();
}

std::string str_name_with_job(int in_index) {
    auto* row = soldier_mgr::instance().get_data(in_index);
    // The translated text is itself the pattern, so a language can set its own order of job and
    // name.
    return row ? format_text(text("NAME_WITH_JOB"), row->job(), row->name()) : std::string();
}

std::string str_name_with_lv(int in_index, int in_lv) {
    auto* row = soldier_mgr::instance().get_data(in_index);
    if (!row) return {};
    return in_lv < 1 ? row->name() : row->name() + " " + unit_mgr::str_lv(in_lv);
}

std::string str_grade(soldier_enum::grade in_grade) {
    switch (in_grade) {
        case soldier_enum::grade::B: return "B";
        case soldier_enum::grade::A: return "A";
        case soldier_enum::grade::S: return "S";
        default: return {};
    }
}

std::string str_ability_type(int in_lv) {
    if (in_lv < 0) return {};
    return in_lv == 0 ? text("DEFAULT") : format_text("{0}-{1}", text("STAR_ADD"), str_num(in_lv));
}

std::string str_ability_effect_type(soldier_enum::ability_effect_type in_type) {
    return text(in_type == soldier_enum::ability_effect_type::HAVE ? "HAVE_ABILITY" : "PARTY_ABILITY");
}

std::string str_awakening(int in_lv) { return unit_mgr::str_awakening(in_lv); }

std::string str_count_stage(int in_count) { return str_labelled_count("SOLDIER_PIECE_STAGE", in_count); }

std::string str_count_dungeon(int in_count) { return str_labelled_count("SOLDIER_PIECE_DUNGEON", in_count); }

std::string str_lv(int in_lv, int in_transcendence, int in_awakening) {
    if (in_lv < 1) return text("HAVE_NOT");
    std::string level = unit_mgr::str_lv(in_lv);
    // Only the plus tells the brackets apart when one is missing: transcendence 2 adds "(+2)",
    // awakening 2 adds "(2)".
    if (in_transcendence > 0) level += format_text("(+{0})", in_transcendence);
    if (in_awakening > 0) level += format_text("({0})", in_awakening);
    return level;
}

std::string str_stat(BBNumber in_base, BBNumber in_value) {
    const BBNumber current = BBNumber::Round(in_value);
    // Both sides are rounded before the subtraction, so the change fits the numbers on screen, and
    // one that rounding removes is not shown.
    const BBNumber change = current - BBNumber::Round(in_base);
    const std::string value = str_emphasis(current.ToString());
    if (change.IsZero()) return value;
    // The sign is written by hand below, so a drop from 150 to 120 gives "(-30)" and not a doubled
    // minus.
    const std::string amount = BBNumber::Abs(change).ToString();
    return value +
           (change < 0 ? str_color("(-" + amount + ")", COLOR_STAT_LOSS) : str_emphasis("(+" + amount + ")"));
}

std::string str_transcendence_lock(int in_transcendence_need) {
    // In the unlock tables, need 0 is met by any owned soldier, so what is missing is the soldier
    // and not a transcendence.
    if (in_transcendence_need < 1) return text("HAVE_NOT");
    return format_text(text("TRANSCENDENCE_ABILITY_OPEN_HELP"), str_emphasis(in_transcendence_need));
}

std::vector<std::string> make_story_line_list(const soldier_data& in_row) {
    std::vector<std::string> lines;
    if (in_row.story_lang.empty()) return lines;
    for (int number = 1; number <= soldier_enum::STORY_LINE_MAX; ++number) {
        const std::string& line = text(format_text("{0}_{1}", in_row.story_lang, number));
        // The first empty text ends the story: with texts for _1, _2 and _4, only two lines are
        // kept.
        if (line.empty()) break;
        lines.push_back(line);
    }
    return lines;
}

std::string str_story(const soldier_data& in_row) {
    std::string story;
    // The list holds no empty line, so the story is empty only before the first one, and line
    // breaks fall only between lines.
    for (auto& line : make_story_line_list(in_row)) story += (story.empty() ? "" : "\n") + line;
    return story;
}

bool has_story(const soldier_data& in_row) { return !make_story_line_list(in_row).empty(); }

}  // namespace ns_unit::soldier::util_str
