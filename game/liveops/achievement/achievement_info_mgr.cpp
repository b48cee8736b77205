/*
 * Keeps one progress record per achievement and raises it as features report their measures. A
 * report goes through add_value or set_value to each achievement with that condition, and
 * raise_value decides whether it counts; store then writes the record, saves and raises
 * achievement_mgr's event_refresh. The level moves separately, through level_up, when a reward is
 * paid. Loading must come before sync_progress, which also saves what the load migrated.
 */
#include "game/liveops/achievement/achievement_info_mgr.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/liveops/achievement/achievement_data.h"
#include "game/liveops/achievement/achievement_mgr.h"
#include "game/meta/collections/backpack_cards/backpack_card_info_mgr.h"
#include "game/meta/collections/talents/talent_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/save/saved_counts.h"
#include "game/ui/notices/notice_mgr.h"

CREATE_MANAGER(ns_achievement::achievement_info_mgr)

namespace ns_achievement {

// Keys of the old items against ids of the table. Old records under other numbers are dropped at
// load.
constexpr std::pair<int, const char*> LEGACY_ID_MAP[] = {{2, "A03"}, {3, "A04"}, {4, "A05"}, {5, "A06"}};

void achievement_info::fields(archive& a) {
    a("id_", id);
    a("level_e_", level);
    a("progress_value_e_", progress_value);
}

const achievement_detail_data* achievement_info::detail_data() const {
    const achievement_data* data = local_data::instance().get_data(id);
    return data ? data->get_detail_data(level) : nullptr;
}

// A finished achievement sits one past its last level: with levels 1 to 5, level 6 is complete. An
// unknown id is not complete.
bool achievement_info::did_complete() const {
    const achievement_data* data = local_data::instance().get_data(id);
    return data && level > data->last_detail_data().level;
}

bool achievement_info::is_take_enable() const {
    const achievement_detail_data* detail = detail_data();
    return detail && progress_value >= detail->complete_value;
}

void achievement_info_mgr::saved_data::fields(archive& a) {
    a("items", items);
    a("items_v2", items_v2);
}

bool achievement_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    for (auto& [key, each] : data_.items_v2) ns_save_data::limit_counts(each.level, each.progress_value);
    // Emptied even when items_v2 already has records, which take precedence, so the next save no
    // longer carries the old form.
    const auto legacy = std::exchange(data_.items, {});
    if (!data_.items_v2.empty()) return true;
    for (const auto& [number, id] : LEGACY_ID_MAP) {
        // An old level below 1 or a negative progress is lifted to what a new record starts with.
        if (const achievement_info* old = legacy.get_item(number))
            did_migrate_ =
                data_.items_v2.add(id, {id, std::max(old->level, 1), std::max(old->progress_value, 0)});
    }
    return true;
}

bool achievement_info_mgr::add_value(condition in_condition, int in_value) {
    bool did_change = false;
    for (const achievement_data& each : local_data::instance().achievements()) {
        // Each achievement counts on from its own record: at 4, a report of 1 gives 5. Zero or
        // less changes nothing, as raise_value accepts only a higher value.
        if (each.condition == in_condition)
            did_change |= raise_value(each.id, get_item(each.id).progress_value + in_value, true);
    }
    return did_change;
}

bool achievement_info_mgr::set_value(condition in_condition, int in_value, bool in_need_noti) {
    bool did_change = false;
    for (const achievement_data& each : local_data::instance().achievements()) {
        if (each.condition == in_condition) did_change |= raise_value(each.id, in_value, in_need_noti);
    }
    return did_change;
}

void achievement_info_mgr::sync_progress() {
    set_value(condition::STAGE_REACHED_MAX, ns_stage::stage_info_mgr::instance().last_stage(), false);
    set_value(condition::BACKPACK_STAR_TOTAL,
              ns_backpack_card::backpack_card_info_mgr::instance().get_star_total_all(), false);
    set_value(condition::TALENT_STAR_TOTAL, ns_talent::talent_info_mgr_my::instance().get_star_total(),
              false);
    set_value(condition::DUSKMIRE_FLOOR_MAX, ns_dungeon_vell::dungeon_vell_info_mgr::instance().floor(),
              false);
    // Saves a migration even if no measure above rose.
    if (std::exchange(did_migrate_, false)) save();
}

achievement_info achievement_info_mgr::get_item(std::string_view in_id) const {
    const achievement_info* found = data_.items_v2.get_item(in_id);
    return found ? *found : achievement_info{std::string(in_id)};
}

// Progress is kept, because targets are absolute: with targets 10 and 20 and progress 25, level 2
// can be taken right after level 1.
void achievement_info_mgr::level_up(std::string_view in_id) {
    achievement_info info = get_item(in_id);
    ++info.level;
    store(info);
}

int achievement_info_mgr::take_enable_count() const {
    return std::ranges::count_if(data_.items_v2, [](const auto& each) { return each.item.is_take_enable(); });
}

bool achievement_info_mgr::raise_value(const std::string& in_id, int in_value, bool in_need_noti) {
    achievement_info info = get_item(in_id);
    // During a story scene a report is refused, not held for later.
    if (in_value <= info.progress_value || ns_scene::scene_mgr::instance().is_current_scene_story())
        return false;

    // Read before the change, so that the notice comes only on crossing the target: with a target
    // of 10, going from 9 to 10 shows it and from 10 to 11 does not.
    const bool was_take_enable = info.is_take_enable();
    info.progress_value = in_value;
    store(info);

    if (in_need_noti && !was_take_enable && info.is_take_enable()) {
        // Not null here, as is_take_enable has just found the level.
        const achievement_detail_data& reached = *info.detail_data();
        ns_notice::notice_mgr::instance().show_notice_reward(lang_mgr::instance().get_text("ACHIEVEMENT"),
                                                             reached.str_desc(), reached.reward_data, false);
    }
    return true;
}

void achievement_info_mgr::store(const achievement_info& in_info) {
    data_.items_v2.add(in_info.id, in_info);
    save();
    achievement_mgr::instance().event_refresh.raise(in_info.id);
}

}  // namespace ns_achievement
