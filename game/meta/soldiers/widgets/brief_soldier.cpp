/*
 * Fills a soldier header from one of three sources: an index, the player's record or a table row.
 * The index version looks for a record first and falls back to the row. The record version first
 * runs the row version for the shared fields, then adds what only the record knows.
 */
#include "game/meta/soldiers/widgets/brief_soldier.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/backpack/model/items/util_str.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/node_helpers.h"
#include "game/meta/soldiers/widgets/item_ally.h"
#include "game/meta/soldiers/widgets/obj_grade.h"
#include "game/meta/soldiers/widgets/obj_piece.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_soldier_ui {

using namespace ns_unit::soldier;

REGISTER_COMPONENT(ns_soldier_ui::brief_soldier);

void brief_soldier::bind(binder& b) {
    b.part("card", item_ally_);
    b.part("txt_name", txt_name_);
    b.part("txt_job", txt_job_);
    b.part("txt_faction", txt_faction_);
    b.part("txt_weapon", txt_weapon_);
    b.part("grade", obj_grade_);
    b.part("pieces", obj_piece_);
}

bool brief_soldier::set_info(int in_soldier_index) {
    if (const auto* info = soldier_info_mgr_my::instance().get_item(in_soldier_index)) return set_info(*info);
    const auto* row = soldier_mgr::instance().get_data(in_soldier_index);
    if (row) set_info(*row);
    // The pointer turns into the result: false when the table has no such soldier, in which case
    // the header is left unchanged.
    return row;
}

bool brief_soldier::set_info(const soldier_info& in_info) {
    if (!in_info.soldier_data()) return false;
    // This must come first. It draws the card without levels and hides the pieces, so running it
    // later would undo the two lines below.
    set_info(*in_info.soldier_data());
    item_ally_->set_info(in_info);
    set_visible_obj(obj_piece_, obj_piece_->set_info(in_info.soldier_index(), in_info.count()));
    return true;
}

void brief_soldier::set_info(const soldier_data& in_row) {
    item_ally_->set_info(in_row, true);
    set_text(txt_name_, soldier_mgr::instance().str_name(in_row.index));
    set_text(txt_job_, in_row.job());
    set_text(txt_faction_, ns_unit::unit_mgr::str_faction(in_row.faction));
    set_text(txt_weapon_, ns_equipment::util_str::str_type(in_row.equipment_type));
    obj_grade_->set_info(in_row.grade);
    // A table row knows no piece count; the record version shows the pieces again afterwards.
    set_visible_obj(obj_piece_, false);
}

}  // namespace ns_soldier_ui
