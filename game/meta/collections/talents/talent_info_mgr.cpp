/*
 * Records how many copies of each talent a team owns, in one store for the player and one for the
 * enemy, and derives stars from those counts on each call instead of saving them. New copies enter
 * through add_count, which saves and then raises the refresh event of talent_mgr. Loading replaces
 * the whole record and passes its counts through limit_counts.
 */
#include "game/meta/collections/talents/talent_info_mgr.h"

#include <algorithm>

#include "game/meta/collections/talents/talent_mgr.h"
#include "game/save/saved_counts.h"

CREATE_MANAGER(ns_talent::talent_info_mgr_my)
CREATE_MANAGER(ns_talent::talent_info_mgr_enemy)

namespace ns_talent {

void talent_info::fields(archive& a) { a("id_", id), a("count_", count); }

int talent_info::star() const {
    const int stars = util_star::calc_star(count);
    // The row can cap lower than the copies reach: 15 copies make five stars, but a row with
    // amounts for three gives 3. Without a valid row the uncapped figure stands.
    return data() ? std::min(stars, star_max()) : stars;
}

int talent_info::star_max() const {
    const talent_data* row = data();
    return row ? row->star_max() : 0;
}

bool talent_info::is_star_max() const { return star() >= star_max(); }

std::optional<ns_ability::ability_stat_data> talent_info::ability_stat_data() const {
    const talent_data* row = data();
    return row ? row->get_ability_stat_data(star()) : std::nullopt;
}

void talent_info_mgr::saved_data::fields(archive& a) { a("items", items), a("pick_count", pick_count); }

bool talent_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    ns_save_data::limit_counts(data_.pick_count);
    for (auto& [key, each] : data_.items) ns_save_data::limit_counts(each.count);
    return true;
}

talent_info_mgr* talent_info_mgr::get_info_mgr(team_type in_team) {
    if (in_team == team_type::MY_TEAM) return &talent_info_mgr_my::instance();
    if (in_team == team_type::ENEMY_TEAM) return &talent_info_mgr_enemy::instance();
    return nullptr;
}

int talent_info_mgr::get_count(int in_id) const {
    const talent_info* item = get_item(in_id);
    return item ? item->count : 0;
}

int talent_info_mgr::get_star(int in_id) const {
    const talent_info* item = get_item(in_id);
    return item ? item->star() : 0;
}

bool talent_info_mgr::is_star_max(int in_id) const {
    const talent_info* item = get_item(in_id);
    return item && item->is_star_max();
}

int talent_info_mgr::get_star_total() const {
    int total = 0;
    for (const auto& [id, item] : data_.items) total += item.star();
    return total;
}

bool talent_info_mgr::add_count(int in_id, int in_count) {
    if (in_id < 0 || in_count <= 0) return false;
    // The entry must exist before the steps below. is_star_max answers false for an absent id, and
    // the copies are added through the pointer that get_item returns.
    if (!get_item(in_id)) {
        data_.items.add(in_id, {.id = in_id, .count = 0});
        save();
    }
    // Only the count before the addition is tested, so a grant may overshoot: 14 copies plus 5 are
    // stored as 19, and star() still stops at the maximum.
    if (is_star_max(in_id)) return false;

    data_.items.get_item(in_id)->count += in_count;
    save();
    talent_mgr::instance().event_refresh.raise();
    return true;
}

void talent_info_mgr::set_pick_count(int in_count) {
    data_.pick_count = std::max(0, in_count);
    save();
}

}  // namespace ns_talent
