/*
 * Checks changes to the player's lineups and holds what the lineup screen has in progress. A
 * single equip goes straight to the saved lineup in party_info_mgr, while edit mode works on
 * party_info_temp_, which is copied from a saved preset and written back whole by party_save().
 * Drag previews are computed on a further copy of party_info_temp_, so they give nothing until
 * that is filled. Events tell screens when to read the state again.
 */
#include "game/meta/soldiers/party/party_mgr.h"

#include <algorithm>

#include "game/app/game_event_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_party::party_mgr)

namespace ns_party {

using ns_unit::soldier::soldier_info_mgr_my;
using ns_unit::soldier::soldier_mgr;

namespace {

// A missing lineup counts as 0. Empty slots are skipped before in_test runs, so a test may look
// the soldier up without handling -1.
template <class Test>
int count_soldiers(const party_info* in_lineup, Test in_test) {
    if (!in_lineup) return 0;
    return static_cast<int>(std::ranges::count_if(
        in_lineup->items(), [&](auto& in_entry) { return in_entry.item != -1 && in_test(in_entry.item); }));
}

const party_info* battle_lineup(party_mgr::team_type in_team) {
    return party_info_mgr::get_item(in_team,
                                    ns_scene::scene_mgr::instance().get_current_battle_scene_index());
}

void count_assigned_for_quest(int in_count) {
    // A save that brings in nobody new adds no quest progress.
    if (in_count > 0)
        ns_quest::quest_info_mgr::instance().add_count(ns_quest::quest_enum::condition::PARTY_ASSIGN,
                                                       in_count);
}

}  // namespace

void party_mgr::init() {
    // A new login leaves edit mode without event_party_set_mode_refresh, but reset_deploy() still
    // raises event_deploy_select.
    on(game_event_mgr::instance().event_relogin, [this] { reset_party_set_mode(false); });
}

int party_mgr::get_party_count(team_type in_team) const {
    const party_info* lineup = battle_lineup(in_team);
    return lineup ? lineup->party_count() : 0;
}

int party_mgr::get_party_count(team_type in_team, ns_unit::unit_enum::faction in_faction) const {
    // NONE is no group to count, so soldiers without a faction are not added up under it.
    if (in_faction == ns_unit::unit_enum::faction::NONE) return 0;
    return count_soldiers(battle_lineup(in_team), [&](int in_soldier) {
        return soldier_mgr::instance().get_faction(in_soldier) == in_faction;
    });
}

int party_mgr::get_party_count(team_type in_team, ns_unit::unit_enum::role in_role) const {
    if (in_role == ns_unit::unit_enum::role::NONE) return 0;
    return count_soldiers(battle_lineup(in_team), [&](int in_soldier) {
        return soldier_mgr::instance().get_role(in_soldier) == in_role;
    });
}

bool party_mgr::equip_set(int in_slot, int in_soldier, equip_options in_options) {
    return equip_set(party_info_mgr_my::instance().current_preset(), in_slot, in_soldier, in_options);
}

bool party_mgr::equip_set(int in_preset, int in_slot, int in_soldier, equip_options in_options) {
    auto& lineups = party_info_mgr_my::instance();
    if (in_slot < 0 || !lineups.is_exist(in_preset)) return false;
    const bool is_placing = in_soldier != -1;
    // Emptying a slot skips this check, as there is no soldier to test. When placing, a soldier
    // who stands in any slot of the preset is refused, so moving one takes two calls: empty the
    // old slot, then fill the new one.
    if (is_placing && is_equip_enable(in_preset, in_soldier, true) != party_enum::equip_result::OK) {
        if (in_options.notice) ns_notice::notice_mgr::instance().show_error_notice();
        return false;
    }
    // The store applies its own ownership test, so a soldier who passed the check above can still
    // be refused here. Quest progress and the event come after it, to report only changes that
    // were made.
    if (!lineups.equip_set(in_preset, in_slot, in_soldier)) return false;
    if (is_placing) count_assigned_for_quest(1);
    if (in_options.dispatch) event_refresh.raise(team_type::MY_TEAM, in_preset, in_slot);
    return true;
}

party_enum::equip_result party_mgr::is_equip_enable(int in_preset, int in_soldier,
                                                    bool in_check_already_equipped) const {
    using result = party_enum::equip_result;
    const bool is_held =
        soldier_mgr::instance().get_data(in_soldier) && soldier_info_mgr_my::instance().is_exist(in_soldier);
    if (in_preset < 0 || !is_held) return result::FAIL_NOT_EXIST;
    // Without the equipped check, only a negative preset is refused; whether the preset exists is
    // tested just below, for the other callers.
    if (!in_check_already_equipped) return result::OK;
    auto* lineup = party_info_mgr_my::instance().get_item(in_preset);
    if (!lineup) return result::FAIL_NOT_EXIST;
    return lineup->is_equipped(in_soldier) ? result::FAIL_ALREADY_EQUIPPED : result::OK;
}

bool party_mgr::is_equip_enable(int in_slot) const {
    auto* lineup = party_info_mgr_my::instance().get_item();
    // A slot that the lineup lacks reads as 0, not -1, so it is refused along with the filled
    // ones.
    if (in_slot < 0 || !lineup || lineup->get_soldier_index(in_slot) != -1) return false;
    return std::ranges::any_of(soldier_info_mgr_my::instance().index_list(), [&](int in_soldier) {
        return in_soldier != -1 && !lineup->is_equipped(in_soldier);
    });
}

bool party_mgr::is_equip_enable_any() const {
    for (int slot = 0; slot < party_enum::SLOT_COUNT_MAX; ++slot) {
        if (is_equip_enable(slot)) return true;
    }
    return false;
}

bool party_mgr::is_equipped(int in_preset, int in_soldier, bool in_is_party_set_mode) const {
    // The edit copy is the only lineup looked at here, so in_preset plays no part in this case.
    if (in_is_party_set_mode) return party_info_temp_ && party_info_temp_->is_equipped(in_soldier);
    return party_info_mgr_my::instance().is_equipped(in_preset, in_soldier);
}

bool party_mgr::show_lineup() {
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::PARTY_LINEUP);
}

void party_mgr::start_party_set_mode(int in_preset) {
    is_party_set_mode_ = true;
    // The flag and the copy are both set before the event, because make_party_info_edit() needs
    // the two of them to answer a listener.
    init_party_temp(in_preset);
    event_party_set_mode_refresh.raise();
}

void party_mgr::reset_party_set_mode(bool in_is_dispatch) {
    // Cleared before reset_deploy() raises its event, so that a listener finds edit mode already
    // off.
    is_party_set_mode_ = false;
    reset_deploy();
    if (in_is_dispatch) event_party_set_mode_refresh.raise();
}

bool party_mgr::init_party_temp(int in_preset) {
    auto* saved = party_info_mgr_my::instance().get_item(in_preset);
    if (!saved) return false;
    // clone() copies only the soldiers, so the preset number is handed to the constructor. When
    // the preset is missing, the function has returned by now and an earlier copy stays as it was.
    party_info_temp_.emplace(saved->preset()).clone(*saved);
    return true;
}

// in_preset is the destination and may differ from the preset that the copy was taken from. Saving
// keeps both the copy and edit mode, so the screen can go on editing.
bool party_mgr::party_save(int in_preset, bool in_need_notice) {
    auto& lineups = party_info_mgr_my::instance();
    auto& notices = ns_notice::notice_mgr::instance();
    auto* saved = lineups.get_item(in_preset);
    if (!party_info_temp_ || !saved) return false;

    // Has to be counted before set_lineup(): saved points at the stored lineup, which afterwards
    // holds the same soldiers and would make this 0. With 3 and 5 saved and 5, 8 and 9 in the
    // copy, the count is 2.
    const int newcomers =
        count_soldiers(party_info_temp(), [&](int in_soldier) { return !saved->is_equipped(in_soldier); });
    if (!lineups.set_lineup(in_preset, *party_info_temp_)) {
        if (in_need_notice) notices.show_error_notice();
        return false;
    }
    count_assigned_for_quest(newcomers);
    event_refresh.raise(team_type::MY_TEAM, in_preset, -1);
    event_save_succ.raise(in_preset);
    if (in_need_notice) notices.show_notice(lang_mgr::instance().get_text("SAVE_SUCC"));
    return true;
}

bool party_mgr::set_info_deploy_slot(int in_slot) {
    if (in_slot < 0) return false;
    set_deploy(in_slot, -1);
    return true;
}

bool party_mgr::set_info_deploy_unit(int in_soldier) {
    if (in_soldier == -1) return false;
    set_deploy(-1, in_soldier);
    return true;
}

// Callers pass -1 for the half that they don't choose, so picking a slot drops a chosen soldier
// and the other way round.
void party_mgr::set_deploy(int in_slot, int in_soldier) {
    deploy_slot_ = in_slot;
    deploy_soldier_index_ = in_soldier;
    event_deploy_select.raise();
}

bool party_mgr::start_drag_power_preview(int in_soldier, int in_slot_src) {
    if (in_soldier == -1) return false;
    // The target starts at -1 without a drop-out, so a new drag previews no change until a target
    // is set. A negative source stands for a soldier from outside the lineup.
    drag_ = drag_preview{in_soldier, in_slot_src};
    event_drag_power_preview_refresh.raise();
    return true;
}

bool party_mgr::set_drag_power_preview_target(int in_slot_target, bool in_is_drop_out) {
    // Dropping out only makes sense outside the slots, so target 2 with the flag set is stored as
    // target 2 without it. Comparing after this step keeps repeated calls over the same slot from
    // raising the event again.
    const bool is_drop_out = in_is_drop_out && in_slot_target < 0;
    if (!drag_ || (drag_->slot_target == in_slot_target && drag_->is_drop_out == is_drop_out)) return false;
    drag_->slot_target = in_slot_target;
    drag_->is_drop_out = is_drop_out;
    event_drag_power_preview_refresh.raise();
    return true;
}

bool party_mgr::reset_drag_power_preview() {
    if (!drag_) return false;
    drag_.reset();
    event_drag_power_preview_refresh.raise();
    return true;
}

std::optional<party_info> party_mgr::make_party_info_drag_preview() const {
    if (!drag_ || !party_info_temp_) return std::nullopt;
    // Binds by position, so these names must follow the field order of drag_preview.
    const auto [soldier, source, target, is_drop_out] = *drag_;
    party_info preview = *party_info_temp_;
    if (target < 0) {
        // Outside the slots, only a drop-out from a slot that equip_set() accepts changes the
        // lineup.
        if (!is_drop_out || !preview.equip_set(source, -1)) return std::nullopt;
        return preview;
    }
    // Nothing changes when a soldier from outside is already in the lineup, or when one is dropped
    // on the slot it came from.
    if (source < 0 ? preview.is_equipped(soldier) : source == target) return std::nullopt;
    // The target's soldier moves to the source before being overwritten, which makes a swap. In 4,
    // 6, -1, 9, dragging 4 from slot 0 to slot 1 gives 6, 4, -1, 9, and to the empty slot 2 gives
    // -1, 6, 4, 9. A soldier from outside just replaces the one in the target.
    if (source >= 0) preview.equip_set(source, preview.get_soldier_index(target));
    preview.equip_set(target, soldier);
    return preview;
}

std::optional<party_info> party_mgr::make_party_info_edit() const {
    if (!is_party_set_mode_) return std::nullopt;
    const auto dropped = make_party_info_drag_preview();
    return dropped ? dropped : party_info_temp_;
}

}  // namespace ns_party
