/*
 * Turns a soldier index into table values, atlas pictures and template paths, opens the soldier
 * popups and raises the soldier events. Lookups go through the table row and give a neutral value
 * when there is none, so a caller can pass an unknown index and test the result. No soldier
 * records are kept here: the run backup walks the player's record store, changes the records in
 * place and then saves the store once.
 */
#include "game/roster/soldiers/soldier_mgr.h"

#include "engine/base/format_text.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/units/unit.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/device/assets/atlas_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/roster/soldiers/battle/util_global_buff.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/tables/soldier_cost_tables.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_unit::soldier::soldier_mgr)

namespace ns_unit::soldier {

namespace {

using atlas_type = ns_atlas::atlas_enum::type;
using popup_index = ns_popup::popup_enum::index;

const sprite* atlas_picture(atlas_type in_atlas, std::string_view in_name) {
    return ns_atlas::atlas_mgr::instance().get_sprite(in_atlas, in_name);
}

// The common atlas numbers its grade pictures in the order B, A, S.
const sprite* grade_picture(std::string_view in_pattern, int in_first_number, soldier_enum::grade in_grade) {
    // Grades outside B to S have no picture. The number is the first number plus the enum value,
    // so B, A and S must keep consecutive values in that order.
    if (in_grade < soldier_enum::grade::B || in_grade > soldier_enum::grade::S) return nullptr;
    return atlas_picture(atlas_type::COMMON,
                         format_text(in_pattern, in_first_number + static_cast<int>(in_grade)));
}

// The popup receives its arguments by position, so the order in each braced list below is part of
// the contract with that popup.
bool open_popup(popup_index in_popup, args in_args = {}) {
    return ns_popup::popup_mgr::instance().show(in_popup, std::move(in_args));
}

}  // namespace

soldier_mgr::soldier_mgr() : util_global_buff_(std::make_unique<ns_unit::soldier::util_global_buff>()) {}

// The header only forward-declares util_buff_abstract, and destroying the unique_ptr needs the
// complete type, so the destructor has to be defined here, where util_global_buff.h is included.
soldier_mgr::~soldier_mgr() = default;

// Without a team, a listener or a matching unit, nothing is scheduled and the result is false.
// Index -1 skips the unit check, as it stands for every soldier.
bool soldier_mgr::dispatch_stat_reset_ingame(team_type in_team, int in_index) {
    auto is_in_battle = [=] { return in_index == -1 || unit_mgr::get_soldier(in_team, in_index); };
    if (in_team == team_type::NONE || !event_stat_reset_ingame.has_listeners() || !is_in_battle())
        return false;
    return ns_delay_timer::delay_timer_helper::instance().start_using_frame(
        "soldier_stat_reset_ingame", 1, *this, [=, this] {
            // The unit can disappear while the frame passes, so the same check runs again. The
            // callback holds copies of the team and the index, because the call that scheduled it
            // has ended by then.
            if (!is_in_battle()) return;
            // Units react to true and views to false. In the opposite order the views would show
            // numbers from before the reset.
            event_stat_reset_ingame.raise(in_team, in_index, true);
            event_stat_reset_ingame.raise(in_team, in_index, false);
        });
}

soldier_mgr::grade soldier_mgr::get_grade(int in_index) const {
    auto* row = get_data(in_index);
    return row ? row->grade : grade::NONE;
}

unit_enum::faction soldier_mgr::get_faction(int in_index) const {
    auto* row = get_data(in_index);
    return row ? row->faction : unit_enum::faction::NONE;
}

unit_enum::role soldier_mgr::get_role(int in_index) const {
    auto* row = get_data(in_index);
    return row ? row->role : unit_enum::role::NONE;
}

std::string soldier_mgr::get_filename(int in_index) const {
    auto* row = get_data(in_index);
    return row ? row->filename : std::string();
}

std::string soldier_mgr::str_name(int in_index) const {
    auto* row = get_data(in_index);
    return row ? row->name() : std::string();
}

int soldier_mgr::lv_max() const { return local_data_lv::instance().lv_max(); }

// For an unknown soldier the int overload passes grade NONE to this one. The soul table refuses
// rows without a grade, so the result is -1, which a caller must test before calculating with it.
int soldier_mgr::get_soul_stone_count(grade in_grade) const {
    auto* row = local_data_soul::instance().get_data(in_grade);
    return row ? row->stone_count : -1;
}

int soldier_mgr::get_soul_powder_count(grade in_grade) const {
    auto* row = local_data_soul::instance().get_data(in_grade);
    return row ? row->powder_count : -1;
}

std::string_view soldier_mgr::get_grade_color(grade in_grade) {
    switch (in_grade) {
        case grade::B: return soldier_enum::GRADE_COLOR_RARE;
        case grade::A: return soldier_enum::GRADE_COLOR_EPIC;
        case grade::S: return soldier_enum::GRADE_COLOR_LEGEND;
        case grade::PICKUP: return soldier_enum::GRADE_COLOR_NORMAL;
        default: return {};
    }
}

// Slots 2 and 3 form the back row, and any other number counts as front: slot 1 gives FRONT, slot
// 2 BACK, slot 4 FRONT again. An invalid slot is therefore not reported.
unit_enum::formation_type soldier_mgr::get_formation_type(int in_slot) {
    const bool is_back_row = in_slot == 2 || in_slot == 3;
    return is_back_row ? unit_enum::formation_type::BACK : unit_enum::formation_type::FRONT;
}

// The unit's own team picks the store, so this works for enemy soldiers too. The result is also
// null when that team has no record of the soldier.
soldier_info* soldier_mgr::get_soldier_info(const unit& in_unit) {
    return in_unit.is_soldier() ? soldier_info_mgr::get_item(in_unit.team(), in_unit.unit_index()) : nullptr;
}

const sprite* soldier_mgr::get_pic(int in_index) const {
    return in_index == -1 ? nullptr : atlas_picture(atlas_type::SOLDIER_PIC, std::to_string(in_index));
}

// Portrait and soul picture share one atlas and differ by name only: soldier 12 has "12" and
// "soul_12".
const sprite* soldier_mgr::get_pic_soul(int in_index) const {
    return in_index == -1 ? nullptr
                          : atlas_picture(atlas_type::SOLDIER_PIC, format_text("soul_{0}", in_index));
}

const sprite* soldier_mgr::get_pic_skill(std::string_view in_active_id) const {
    return in_active_id.empty() ? nullptr : atlas_picture(atlas_type::SOLDIER_SKILL, in_active_id);
}

const sprite* soldier_mgr::get_pic_grade_mark(grade in_grade) const {
    return grade_picture("ally_grade_{0}", 1, in_grade);
}

// Numbers start one higher than for the grade mark, so a grade whose mark is number 1 has slot
// picture "02". The zero is a fixed part of the pattern, which therefore suits one-digit numbers
// only.
const sprite* soldier_mgr::get_pic_equipment_slot(grade in_grade) const {
    return grade_picture("ally_class_grade0{0}", 2, in_grade);
}

std::string soldier_mgr::get_ui_path(std::string_view in_filename, unit_enum::model_type in_type) {
    // An unknown soldier has an empty filename. Stopping here keeps a bare folder path from being
    // returned as if it were a template.
    if (in_filename.empty()) return {};
    switch (in_type) {
        case unit_enum::model_type::NORMAL: return format_text("unit/soldier/ui/{0}", in_filename);
        case unit_enum::model_type::FRAME: return format_text("unit/soldier/frame/{0}", in_filename);
        case unit_enum::model_type::MID: return format_text("unit/soldier/ui_mid/{0}", in_filename);
        default: return {};
    }
}

std::string soldier_mgr::get_ui_path(int in_index, unit_enum::model_type in_type) const {
    return get_ui_path(get_filename(in_index), in_type);
}

// Needs a row in the soldier table, which is stricter than the popups below that only refuse -1.
bool soldier_mgr::show_detail(int in_index, int in_preset, bool in_is_equip_enable,
                              std::vector<int> in_soldier_list) {
    return get_data(in_index) &&
           open_popup(popup_index::SOLDIER_DETAIL,
                      {in_index, in_preset, in_is_equip_enable, std::move(in_soldier_list)});
}

bool soldier_mgr::show_mini_info(int in_index, team_type in_team) {
    if (in_index == -1 || ns_scene::scene_mgr::instance().is_current_scene_intro_all()) return false;
    return open_popup(popup_index::SOLDIER_MINI_INFO, {in_index, in_team});
}

bool soldier_mgr::show_transcendence(int in_index) {
    return in_index != -1 && open_popup(popup_index::SOLDIER_TRANSCENDENCE, {in_index});
}

bool soldier_mgr::show_awakening(int in_index) {
    return in_index != -1 && open_popup(popup_index::SOLDIER_AWAKENING, {in_index});
}

// Refuses a request that can't be filled: no grade, a negative slot or a need of less than one
// piece.
bool soldier_mgr::show_piece_select(grade in_grade, int in_slot_index, int in_count_need,
                                    std::vector<int> in_except_list) {
    if (in_grade == grade::NONE || in_slot_index < 0 || in_count_need < 1) return false;
    return open_popup(popup_index::SOLDIER_PIECE_SELECT,
                      {in_grade, in_slot_index, in_count_need, std::move(in_except_list)});
}

bool soldier_mgr::show_piece_sell() { return open_popup(popup_index::SOLDIER_PIECE_SELL); }

bool soldier_mgr::show_party_manage() { return open_popup(popup_index::SOLDIER_PARTY_MANAGE); }

bool soldier_mgr::show_manage(int in_index) { return open_popup(popup_index::SOLDIER_MANAGE, {in_index}); }

// Each soldier is raised under a key made from its own index, so that refreshes of different
// soldiers stay apart. The call for all soldiers gets the key "-1".
void soldier_mgr::refresh_soldier(int in_index) {
    event_refresh.raise_as(std::to_string(in_index), in_index);
}

void soldier_mgr::refresh_global_buff(bool in_is_direct) {
    ns_global_buff::global_buff_mgr::instance().refresh(ns_global_buff::global_buff_enum::main_type::SOLDIER,
                                                        {.is_direct = in_is_direct});
}

void soldier_mgr::set_play_stat_backup() {
    // In a scene without fighters, the loop would find no unit for the lineup, mark all of it as
    // dead and save that over the waiting run.
    if (!ns_scene::scene_mgr::instance().is_current_scene_game()) return;  // a run may wait to be resumed
    auto& store = soldier_info_mgr_my::instance();
    for (auto& [index, info] : store.items()) {
        // The lineup check has to come first. A soldier on the bench has no unit either, and would
        // otherwise be taken for a dead one. For a lineup member, a unit means that its current
        // state is copied, and a missing unit means that it has fallen.
        if (!ns_party::party_info_mgr_my::instance().is_equipped(index))
            info->reset_backup();
        else if (auto* fighter =
                     unit_mgr::find_unit(team_type::MY_TEAM, unit_enum::unit_type::SOLDIER, index))
            info->make_play_stat_backup(fighter->play_stat());
        else
            info->set_play_stat_dead();
    }
    store.save();
}

// Unlike the backup above, this has no scene check, as it reads nothing from the battle and can
// clear the records from anywhere.
void soldier_mgr::reset_backup() {
    auto& store = soldier_info_mgr_my::instance();
    for (auto& entry : store.items()) entry.item->reset_backup();
    store.save();
}

}  // namespace ns_unit::soldier
