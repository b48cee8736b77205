/*
 * Keeps one soldier's growth and answers questions about it. Table facts such as name, grade and
 * faction are looked up in soldier_mgr by index at each call, and abilities are built on demand
 * from the table row and the current transcendence. Stats work differently: refresh_stat computes
 * them into stat_ and ability_container_, and the getters read that result until the next refresh.
 * The play-stat and ability backups are saved with the record, but can be read only in the game
 * scene.
 */
#include "game/roster/soldiers/soldier_info.h"

#include <climits>

#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/util_operation.h"
#include "game/roster/soldiers/battle/util_growth_mul.h"
#include "game/roster/soldiers/battle/util_stat.h"
#include "game/roster/soldiers/growth/util_awakening.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/roster/soldiers/util_skill.h"

namespace ns_unit::soldier {

namespace {

// The transcendence that unlocks a record's abilities; none while the soldier is not owned.
std::optional<int> unlocking_transcendence(const soldier_info& in_info) {
    return in_info.is_alive() ? std::optional(in_info.transcendence()) : std::nullopt;
}

bool is_run_backup_visible() { return ns_scene::scene_mgr::instance().is_current_scene_game(); }

}  // namespace

soldier_info::soldier_info(int in_soldier_index, team_type in_team) : transcendence_(0), awakening_(0) {
    set_after_load(in_soldier_index, in_team);
}

// The computed stats and the scene they belong to are not archived, so they have to be refreshed
// after a load.
void soldier_info::fields(archive& a) {
    a("soldier_index_", soldier_index_);
    a("team_", team_);
    a("lv_", lv_);
    a("transcendence_", transcendence_);
    a("awakening_", awakening_);
    a("count_", count_);
    a("play_stat_backup_", play_stat_backup_);
    a("ability_list_backup_", ability_list_backup_);
}

void soldier_info::set_after_load(int in_soldier_index, team_type in_team) {
    soldier_index_ = in_soldier_index;
    team_ = in_team;
    // An unknown soldier has no row and keeps its stat_ as it was.
    if (auto* row = soldier_data()) stat_.set_using_base_stat(row->base_stat);
}

bool soldier_info::check_exception() {
    // Transcendence starts at -1 in a default-constructed record, while do_transcendence accepts
    // only 0 and up. A second call finds nothing to repair and returns false.
    if (transcendence_ >= 0) return false;
    transcendence_ = 0;
    return true;
}

const soldier_data* soldier_info::soldier_data() const {
    return soldier_mgr::instance().get_data(soldier_index_);
}

std::string soldier_info::name() const { return soldier_mgr::instance().str_name(soldier_index_); }

soldier_enum::grade soldier_info::grade() const { return soldier_mgr::instance().get_grade(soldier_index_); }

unit_enum::faction soldier_info::faction() const {
    return soldier_mgr::instance().get_faction(soldier_index_);
}

unit_enum::role soldier_info::role() const { return soldier_mgr::instance().get_role(soldier_index_); }

bool soldier_info::is_valid() const {
    auto* row = soldier_data();
    return row && row->is_valid();
}

int soldier_info::lv() const {
    // Returns before the bonuses are applied, so that a team-wide level bonus cannot give a level
    // to a soldier that is still locked.
    if (lv_ < soldier_enum::LV_MIN) return 0;
    BBNumber raised = lv_;
    ns_ability::util_operation::calc_operation_real(ability_index::LV_ADD_SOLDIER, team_, raised);
    const int level = static_cast<int>(BBNumber::Round(raised));
    // With a maximum of 100, a level raised to 104 comes back as 100. A maximum below 1 means no
    // cap.
    return lv_max() >= 1 ? std::min(level, lv_max()) : level;
}

int soldier_info::lv_max() { return soldier_mgr::instance().lv_max(); }

int soldier_info::awakening_max() const {
    // The -1 makes is_awakening_max() true below grade S, since awakening() is at least 0.
    return grade() == soldier_enum::grade::S ? soldier_enum::AWAKENING_LV_MAX : -1;
}

int soldier_info::transcendence_and_awakening() const {
    // Saves are outside input.
    return static_cast<int>(std::min<int64_t>(int64_t{transcendence_} + awakening(), INT_MAX));
}

void soldier_info::set_lv(int in_lv) {
    if (in_lv >= soldier_enum::LV_MIN) lv_ = in_lv;
}

void soldier_info::set_transcendence(int in_transcendence) {
    if (in_transcendence >= 0) transcendence_ = in_transcendence;
}

void soldier_info::set_awakening(int in_awakening) {
    if (in_awakening >= 0) awakening_ = in_awakening;
}

void soldier_info::set_count(int in_count) {
    if (in_count >= 0) count_ = in_count;
}

std::optional<soldier_data_skill> soldier_info::soldier_data_skill() const {
    // is_valid() also guarantees that the row exists, which the dereference below needs.
    if (!is_valid()) return std::nullopt;
    return util_skill::make_data_skill(*soldier_data(), unlocking_transcendence(*this));
}

std::vector<soldier_data_ability> soldier_info::ability_list_passive() const {
    if (!is_valid()) return {};
    return util_ability_passive::make_ability_list(*soldier_data(), unlocking_transcendence(*this));
}

std::vector<soldier_data_ability> soldier_info::ability_list_have() const {
    if (!is_valid()) return {};
    return util_ability_have::make_ability_list(*soldier_data(), unlocking_transcendence(*this));
}

std::optional<ns_ability::ability_stat_data> soldier_info::ability_data_awakening() const {
    return util_awakening::make_ability_stat_data(awakening());
}

bool soldier_info::refresh_stat(bool in_is_force) {
    return refresh_stat(in_is_force, ns_scene::scene_mgr::instance().get_current_battle_scene_index());
}

bool soldier_info::refresh_stat(bool in_is_force, scene_index in_scene, int in_unit_id) {
    // Force overrides only the once-per-scene rule; without a scene nothing is computed.
    if (in_scene == scene_index::NONE || (!in_is_force && in_scene == refresh_stat_scene_index_))
        return false;
    // The scene is remembered whatever the computation returns, so a second unforced call for it
    // returns false until another scene is refreshed or reset_did_refresh_stat() is called.
    refresh_stat_scene_index_ = in_scene;
    return util_stat::refresh_stat(*this, in_scene, in_unit_id, stat_, ability_container_);
}

BBNumber soldier_info::power() const { return util_power::calc_power(*this); }

const unit_play_stat* soldier_info::play_stat_backup() const {
    return play_stat_backup_ && is_run_backup_visible() ? &*play_stat_backup_ : nullptr;
}

std::span<const ns_ability::ability_stat_data> soldier_info::ability_list_backup() const {
    if (!ability_list_backup_ || !is_run_backup_visible()) return {};
    return *ability_list_backup_;
}

void soldier_info::make_play_stat_backup(const unit_play_stat& in_play_stat) {
    // emplace() discards an earlier backup, so the copy goes into a fresh unit_play_stat.
    play_stat_backup_.emplace().clone(in_play_stat);
}

bool soldier_info::add_ability_backup(const ns_ability::ability_stat_data& in_ability) {
    if (!in_ability.is_valid()) return false;
    // The list is created with the first ability; later ones are appended, duplicates included.
    if (!ability_list_backup_) ability_list_backup_.emplace();
    ability_list_backup_->push_back(in_ability);
    return true;
}

void soldier_info::reset_backup() {
    play_stat_backup_.reset();
    ability_list_backup_.reset();
}

}  // namespace ns_unit::soldier
