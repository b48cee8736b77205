/*
 * Registers the two projectile tables and binds their short keys to the fields of a row.
 */
#include "game/battle/flow/bullets/bullet_data.h"

REGISTER_TABLE(ns_bullet::local_data);
REGISTER_TABLE(ns_bullet::local_bullet_unit_data);

namespace ns_bullet {

void bullet_data::fields(archive& a) {
    a("i", index);
    a("s_o", speed_offset);
    a("m_t", move_type);
    a("s", shape);
}

void bullet_unit_data::fields(archive& a) {
    // Both slots must exist before they can be bound. Erasing NONE afterwards turns {NONE,
    // ARROW_MY} into a list of one.
    bullet_info_list.resize(2, bullet_enum::index::NONE);
    a("i", index);
    a("bu1_i", bullet_info_list[0]);
    a("bu2_i", bullet_info_list[1]);
    std::erase(bullet_info_list, bullet_enum::index::NONE);
}

}  // namespace ns_bullet
