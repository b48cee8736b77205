// The table rows, texts, pictures and asset paths of unit kinds.
#include "engine/base/format_text.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/text/number_texts.h"
#include "game/device/assets/atlas_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/roster/hero/hero_mgr.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/roster/soldiers/util_str.h"

namespace ns_unit {

namespace {

// Hands out a reference; the str_ methods return std::string by value, so their callers get a copy
// of their own.
const std::string& unit_text(std::string_view in_key) { return lang_mgr::instance().get_text(in_key); }

// Empty below the minimum.
std::string unit_number_text(std::string_view in_pattern, int64_t in_value, int64_t in_min) {
    // The minimum itself is still shown: with a minimum of 1, the value 1 gives a text and 0 gives
    // an empty string. The number goes in as text, so the pattern needs a {0} where it should
    // appear.
    return in_value < in_min ? std::string() : format_text(in_pattern, str_num(in_value));
}

const sprite* common_sprite(std::string_view in_name) {
    return ns_atlas::atlas_mgr::instance().get_sprite(ns_atlas::atlas_enum::type::COMMON, in_name);
}

}  // namespace

// The single place that maps a unit kind to its table. Names, file paths and instance names build
// on it, so a new kind with a table needs a case here. Kinds without one, such as TEAM, give null.
const unit_local_data* unit_mgr::get_unit_local_data(unit_type in_type, int in_unit_index) {
    switch (in_type) {
        case unit_type::HERO: return hero::hero_mgr::instance().get_data(in_unit_index);
        case unit_type::SOLDIER: return soldier::soldier_mgr::instance().get_data(in_unit_index);
        case unit_type::MONSTER: return monster::monster_mgr::instance().get_data(in_unit_index);
        default: return nullptr;
    }
}

int unit_mgr::get_name_sub_type(unit_type in_type, int in_unit_index) {
    // Other kinds get -1, the same value that an unset sub-type has in unit_local_data.
    return in_type == unit_type::MONSTER ? monster::monster_mgr::instance().get_name_sub_type(in_unit_index)
                                         : -1;
}

// ---- texts

std::string unit_mgr::str_unit_name(unit_type in_type, int in_unit_index) {
    const auto* row = get_unit_local_data(in_type, in_unit_index);
    // An unknown index and a kind without a table both end in an empty name, so callers cannot
    // tell them apart.
    return row ? row->name() : std::string();
}

std::string unit_mgr::str_unit_name_with_job(unit_type in_type, int in_unit_index) {
    switch (in_type) {
        case unit_type::HERO: return hero::hero_mgr::instance().str_name_with_job(in_unit_index);
        case unit_type::SOLDIER: return soldier::util_str::str_name_with_job(in_unit_index);
        // Monsters end up here and get an empty string, not their plain name; str_unit_name is the
        // one that covers them.
        default: return {};
    }
}

std::string unit_mgr::str_unit_type(unit_type in_type) {
    switch (in_type) {
        case unit_type::HERO: return unit_text("HERO");
        case unit_type::SOLDIER: return unit_text("SOLDIER");
        case unit_type::MONSTER: return unit_text("MONSTER");
        default: return {};
    }
}

std::string unit_mgr::str_lv(int64_t in_lv) { return unit_number_text(unit_text("LV"), in_lv, 1); }

// With a minimum of 0, level 0 still appears, while the unset level of -1 stays empty.
std::string unit_mgr::str_lv2(int64_t in_lv) { return unit_number_text(unit_text("LV3"), in_lv, 0); }

std::string unit_mgr::str_value_max(int64_t in_lv) {
    return unit_number_text(unit_text("MAX_LV_VALUE"), in_lv, 1);
}

std::string unit_mgr::str_lv_max(int64_t in_lv) {
    return unit_number_text(unit_text("MAX_LV_VALUE2"), in_lv, 1);
}

// Awakening shares the plus form: 3 gives "+3" and 0 gives an empty string.
std::string unit_mgr::str_awakening(int in_lv) { return str_reinforcement(in_lv); }

// This pattern is fixed in the code and does not pass through lang_mgr, so it is the same in every
// language.
std::string unit_mgr::str_reinforcement(int64_t in_lv) { return unit_number_text("+{0}", in_lv, 1); }

std::string unit_mgr::str_reinforcement_long(int64_t in_lv) {
    // Unlike the short form, this one starts at 0, so an unreinforced unit still gets a text.
    return unit_number_text(unit_text("REINFORCEMENT_LONG"), in_lv, 0);
}

std::string unit_mgr::str_count(int in_count) {
    // Negative counts are raised to 0, which the minimum lets through: -5 reads as 0, and the
    // empty case of unit_number_text cannot arise.
    return unit_number_text(unit_text("COUNT_HUMAN"), std::max(in_count, 0), 0);
}

std::string unit_mgr::str_formation_type(unit_enum::formation_type in_type) {
    switch (in_type) {
        case unit_enum::formation_type::FRONT: return unit_text("FORMATION_FRONT");
        case unit_enum::formation_type::BACK: return unit_text("FORMATION_BACK");
        default: return {};
    }
}

std::string unit_mgr::str_faction(unit_enum::faction in_faction) {
    switch (in_faction) {
        case unit_enum::faction::ORDER: return unit_text("FACTION_ORDER");
        case unit_enum::faction::NEUTRAL: return unit_text("FACTION_NEUTRAL");
        case unit_enum::faction::CHAOS: return unit_text("FACTION_CHAOS");
        default: return {};
    }
}

// The views point to string literals, so they stay valid for the whole run. The words bypass
// lang_mgr, which keeps logs the same in every language.
std::string_view unit_mgr::str_team_type_for_log(team_type in_team) {
    switch (in_team) {
        case team_type::MY_TEAM: return "my team";
        case team_type::ENEMY_TEAM: return "enemy team";
        default: return {};
    }
}

std::string_view unit_mgr::str_unit_type_for_log(unit_type in_type) {
    switch (in_type) {
        case unit_type::HERO: return "영웅";
        case unit_type::SOLDIER: return "용병";
        case unit_type::MONSTER: return "몬스터";
        // TEAM has a name for logs only; str_unit_type gives an empty string for it.
        case unit_type::TEAM: return "team";
        default: return {};
    }
}

// ---- asset paths and pictures

std::string unit_mgr::get_file_path(unit_type in_type, int in_unit_index) {
    const auto* row = get_unit_local_data(in_type, in_unit_index);
    if (!row) return {};
    // Monsters take their folder from their own table, row by row, while heroes and soldiers share
    // the normal one.
    const std::string_view folder = in_type == unit_type::MONSTER
                                        ? monster::monster_mgr::instance().get_file_str_type(in_unit_index)
                                        : unit_enum::STR_TYPE_NORMAL;
    return get_file_path(in_type, row->filename, folder);
}

std::string unit_mgr::get_file_path(unit_type in_type, std::string_view in_filename,
                                    std::string_view in_str_type) {
    // An empty part would leave a gap in the path, such as "unit/hero//knight", so the result is
    // empty instead.
    if (in_filename.empty() || in_str_type.empty()) return {};
    auto path = [&](std::string_view in_kind) {
        // The folder comes before the file name: kind "monster", folder "big" and file "wolf" give
        // "unit/monster/big/wolf".
        return format_text("unit/{0}/{1}/{2}", in_kind, in_str_type, in_filename);
    };
    switch (in_type) {
        case unit_type::HERO: return path("hero");
        case unit_type::SOLDIER: return path("soldier");
        case unit_type::MONSTER: return path("monster");
        default: return {};
    }
}

// Only soldiers have portraits.
const sprite* unit_mgr::get_pic(unit_type in_type, int in_unit_index) {
    return in_type == unit_type::SOLDIER ? soldier::soldier_mgr::instance().get_pic(in_unit_index) : nullptr;
}

const sprite* unit_mgr::get_pic_talk(unit_type in_type, int in_unit_index) {
    // Every hero shares one fixed picture, whatever the index. The rest goes through get_pic, so
    // soldiers show their portrait and monsters get null.
    return in_type == unit_type::HERO ? common_sprite("profile_gorsk") : get_pic(in_type, in_unit_index);
}

const sprite* unit_mgr::get_pic_faction(unit_enum::faction in_faction) {
    switch (in_faction) {
        case unit_enum::faction::ORDER: return common_sprite("type_order");
        case unit_enum::faction::NEUTRAL: return common_sprite("type_neutral");
        case unit_enum::faction::CHAOS: return common_sprite("type_chaos");
        // A faction outside these three has no picture, so callers must be ready for null.
        default: return nullptr;
    }
}

}  // namespace ns_unit
