/*
 * Turns a raw table row into the data that describes a unit kind. fields ties the row's members to
 * their column keys, then set_base_info copies the identity and set_base_stat the stats. The
 * bullet column is only a reference, which set_bullet_info resolves through bullet_mgr.
 */
#include "game/battle/units/unit_local_data.h"

#include "engine/base/archive.h"
#include "game/battle/flow/bullets/bullet_data.h"
#include "game/battle/flow/bullets/bullet_mgr.h"
#include "game/device/lang/lang_mgr.h"

namespace ns_unit {

void unit_json_data::fields(archive& a) {
    a("i", i);
    a("n", n);
    a("n_s_t", n_s_t);
    a("f", f);
    a("st_a", st_a);
    a("st_h", st_h);
    a("st_a_s", st_a_s);
    a("sk_i", sk_i);
    a("sk_r", sk_r);
    a("sk_p", sk_p);
    a("sk_d", sk_d);
    a("sk_c", sk_c);
    a("sk_t_t", sk_t_t);
    a("bu_t", bu_t);
}

bool unit_base_stat::push_bullet_info(ns_bullet::bullet_enum::index in_index) {
    if (in_index == ns_bullet::bullet_enum::index::NONE) return false;
    bullet_info_list.push_back({in_index});
    return true;
}

std::string unit_local_data::name() const { return lang_mgr::instance().get_text(name_lang); }

void unit_local_data::set_base_info(const unit_json_data& in_row) {
    index = in_row.i;
    filename = in_row.f;
    name_lang = in_row.n;
    name_sub_type = in_row.n_s_t;
}

void unit_local_data::set_base_stat(const unit_json_data& in_row) {
    base_stat.attack = in_row.st_a;
    // A row without HP keeps the default of -1, which becomes 1 here, so base HP is at least 1.
    base_stat.hp = std::max(in_row.st_h, 1);
    base_stat.attack_speed = in_row.st_a_s;
    set_bullet_info(in_row.bu_t);
}

bool unit_local_data::set_bullet_info(int in_bullet_unit_index) {
    if (in_bullet_unit_index < 0) return false;
    const auto* row = ns_bullet::bullet_mgr::get_bullet_unit_data(in_bullet_unit_index);
    if (!row || row->bullet_info_list.empty()) return false;
    // Kinds are appended to those already there, so filling the same object twice would list them
    // twice. push_bullet_info drops NONE entries.
    for (auto bullet : row->bullet_info_list) base_stat.push_bullet_info(bullet);
    return true;
}

}  // namespace ns_unit
