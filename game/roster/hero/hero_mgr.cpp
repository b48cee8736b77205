/*
 * Turns hero indices, stats and skins into texts and file paths, and announces stat resets in
 * battle. An index without a row ends in an empty text, and the path methods pass that emptiness
 * on. The reset event is raised by a timer one frame after the request, in two rounds.
 */
#include "game/roster/hero/hero_mgr.h"

#include "engine/base/format_text.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/collections/cosmetics/skin_mgr.h"

CREATE_MANAGER(ns_unit::hero::hero_mgr)

namespace ns_unit::hero {

bool hero_mgr::dispatch_stat_reset_ingame(team_type in_team) {
    // Without listeners no timer is started, so false can also mean that nobody is listening.
    if (in_team == team_type::NONE || !event_stat_reset_ingame.has_listeners() ||
        !unit_mgr::is_hero_exist(in_team))
        return false;
    return ns_delay_timer::delay_timer_helper::instance().start_using_frame(
        "hero_stat_reset_ingame", 1, *this, [=, this] {
            // The hero may have left the battle during the frame of waiting, so it is looked up
            // again.
            if (!unit_mgr::is_hero_exist(in_team)) return;
            // The unit's round must come first, or the views would read stats that are not reset
            // yet.
            event_stat_reset_ingame.raise(in_team, true);
            event_stat_reset_ingame.raise(in_team, false);
        });
}

std::string hero_mgr::str_name(int in_index) const {
    auto* row = get_data(in_index);
    return row ? row->name() : std::string();
}

std::string hero_mgr::str_name_with_job(int in_index) const {
    auto* row = get_data(in_index);
    return row ? format_text(lang_mgr::instance().get_text("NAME_WITH_JOB"), row->job(), row->name())
               : std::string();
}

std::string hero_mgr::str_stat_title(hero_enum::stat_index in_stat) {
    switch (in_stat) {
        case hero_enum::stat_index::ATK: return lang_mgr::instance().get_text("HERO_STAT_ATK");
        case hero_enum::stat_index::HP: return lang_mgr::instance().get_text("HERO_STAT_HP");
        case hero_enum::stat_index::SHIELD: return lang_mgr::instance().get_text("HERO_STAT_SHIELD");
        // NONE and END have no title and give the empty text.
        default: return {};
    }
}

std::string hero_mgr::str_stat_desc(hero_enum::stat_index in_stat) {
    switch (in_stat) {
        case hero_enum::stat_index::HP: return lang_mgr::instance().get_text("HERO_STAT_HP_DESC");
        case hero_enum::stat_index::SHIELD: return lang_mgr::instance().get_text("HERO_STAT_SHIELD_DESC");
        // ATK has no description and lands here with NONE and END.
        default: return {};
    }
}

std::string hero_mgr::get_filename(const hero_data& in_row, int in_skin_index,
                                   unit_enum::model_type in_type) {
    const std::string skin = ns_skin::skin_mgr::instance().get_filename(in_skin_index);
    return get_model_path(skin.empty() ? in_row.filename : skin, in_type);
}

std::string hero_mgr::get_model_path(std::string_view in_filename, unit_enum::model_type in_type) {
    // An empty name must stay empty and not become "_fish", because callers take the empty text
    // for no file. For FISHING "a" gives "a_fish", for other types "a".
    const bool is_fishing = !in_filename.empty() && in_type == unit_enum::model_type::FISHING;
    return format_text(is_fishing ? "{0}_fish" : "{0}", in_filename);
}

std::string hero_mgr::get_ui_path(int in_skin_index, unit_enum::model_type in_type) const {
    // The row is the main hero's whatever the skin; it supplies the file name when the skin has
    // none.
    auto* row = get_data(hero_enum::INDEX_MAIN);
    const std::string filename = row ? get_filename(*row, in_skin_index, in_type) : std::string();
    if (filename.empty()) return {};
    switch (in_type) {
        case unit_enum::model_type::NORMAL: return "unit/hero/ui/" + filename;
        case unit_enum::model_type::MID: return "unit/hero/ui_mid/" + filename;
        // Other types, FISHING among them, have no UI folder here and give the empty text.
        default: return {};
    }
}

}  // namespace ns_unit::hero
