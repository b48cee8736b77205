#pragma once
#include <string>
#include <vector>

#include "game/battle/flow/bullets/bullet_enum.h"

class archive;

namespace ns_unit {

// The columns that the hero, soldier and monster tables have in common.
struct unit_json_data {
    int i = -1;        // table index
    std::string n;     // language key of the name
    int n_s_t = -1;    // name sub-type
    std::string f;     // file name of the model
    int st_a = -1;     // base attack
    int st_h = -1;     // base HP
    float st_a_s = 0;  // attack interval in seconds
    int sk_i = -1;     // skill: index, ratio, probability, duration, cooltime, target type
    float sk_r = -1;
    float sk_p = -1;
    float sk_d = -1;
    float sk_c = -1;
    int sk_t_t = -1;
    int bu_t = -1;  // row position in the table bullet_unit

    void fields(archive& a);
};

// One kind of bullet that a unit's normal attack fires.
struct unit_bullet_info {
    ns_bullet::bullet_enum::index bullet_index = ns_bullet::bullet_enum::index::NONE;
};

// A unit kind's stats before level, growth and buffs.
struct unit_base_stat {
    int attack = 0;
    int hp = 0;
    int critical = 0;  // these four are ratings, see util_stat_formula
    int hit = 0;
    int defense = 0;
    int dodge = 0;
    float attack_speed = 0;  // attack interval in seconds
    std::vector<unit_bullet_info> bullet_info_list;

    bool push_bullet_info(ns_bullet::bullet_enum::index in_index);  // false for NONE
};

// The base of hero_data, soldier_data and monster_data: what every unit table says about a unit kind.
struct unit_local_data {
    int index = -1;
    std::string name_lang;  // language key of the name
    int name_sub_type = -1;
    std::string filename;  // of its model, portrait and voice
    unit_base_stat base_stat;

    std::string name() const;  // in the current language

    void set_base_info(const unit_json_data& in_row);
    void set_base_stat(const unit_json_data& in_row);  // the table bullet_unit must be loaded already
    // Appends the bullet kinds of a row of the table bullet_unit; false when it has none.
    bool set_bullet_info(int in_bullet_unit_index);
};

}  // namespace ns_unit
