/*
 * Builds the bench from the living soldiers that the edit copy doesn't hold, and handles taps on
 * their cards. A tap in edit mode stores the chosen soldier in party_mgr, whose
 * event_deploy_select brings refresh_select back to mark the card; equip_list reads the same
 * choice when a slot is tapped. Drags are only passed on to the editor.
 */
#include "game/meta/soldiers/party/screens/entry_list.h"

#include <algorithm>

#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/ui/pointers.h"
#include "game/core/node_helpers.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/meta/soldiers/party/screens/entry_item.h"
#include "game/meta/soldiers/party/screens/lineup_tutorial.h"
#include "game/meta/soldiers/party/util_party_auto.h"
#include "game/meta/soldiers/widgets/item_ally.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"

namespace ns_party::lineup {

using namespace ns_unit::soldier;

REGISTER_COMPONENT(ns_party::lineup::entry_list);

void entry_list::bind(binder& b) { b.rows("entry", item_template_); }

void entry_list::listen() {
    on(party_mgr::instance().event_deploy_select, &entry_list::refresh_select);
    lineup_tutorial::on_state(*this, lineup_tutorial::state::FIND_PARTY_SLOT_ENTRY,
                              [this] { start(point_tutorial_at_first_card()); });
}

bool entry_list::make_items() {
    // Each call replaces all the cards, so a caller must not hold on to one across it.
    dispose_game_obj_list(items_);
    for (const soldier_info* info : make_soldier_list()) {
        auto* item = item_template_.make<entry_item>();
        if (!item) break;
        // The callbacks keep the index and not the info pointer, so they don't depend on how long
        // that object lives.
        const int soldier = info->soldier_index();
        item->set_info(*info);
        item->body().set_name("entry_" + std::to_string(soldier));
        on(item->event_click, [this, soldier] { onItemClick(soldier); });
        // Needed in edit mode only, where a tap chooses the soldier; outside it a tap already
        // opens the info.
        on(item->event_long_press, [soldier] {
            if (party_mgr::instance().is_party_set_mode())
                soldier_mgr::instance().show_mini_info(soldier, party_mgr::team_type::MY_TEAM);
        });
        on(item->event_drag, [this](lineup_card& in_card, drag_phase in_phase, const pointer& in_finger) {
            event_drag.raise(in_card, in_phase, in_finger);
        });
        items_.emplace_back(item);
    }
    // The new cards know nothing of a choice made before the rebuild, so the mark is set again.
    refresh_select();
    return !items_.empty();
}

std::vector<const soldier_info*> entry_list::make_soldier_list() {
    const party_info* copy = party_mgr::instance().party_info_temp();
    // Without an edit copy there is nothing to compare with, and the bench stays empty.
    if (!copy) return {};
    std::vector<const soldier_info*> list;
    for (const soldier_info* info : soldier_info_mgr_my::instance().alive_list()) {
        if (!copy->is_equipped(info->soldier_index())) list.push_back(info);
    }
    // Within a grade the front line comes first: the lineup lesson puts the first card into the front row.
    std::ranges::sort(list, std::greater(), [](const soldier_info* in_info) {
        // Compared from left to right in descending order, so true comes before false: bonus
        // faction, able to fight, higher grade, front line. A rested soldier of grade 3 therefore
        // precedes a tired one of grade 5 if neither has the bonus. The index is negated to put
        // the lower one first: of 3 and 9, -3 is greater than -9.
        return std::tuple(lineup_card::is_advantage(*in_info),
                          !entry_item::is_recover_need(in_info->soldier_index()), in_info->grade(),
                          util_party_auto::is_front_line(*in_info), -in_info->soldier_index());
    });
    return list;
}

void entry_list::set_soldier_drag(int in_soldier_index) {
    for (auto& item : items_) {
        if (item) item->set_visible_normal(item->soldier_index() != in_soldier_index);
    }
}

bool entry_list::is_point_inside(const pointer& in_finger) const {
    // A hidden bench takes no drops, even when its rectangle lies under the finger.
    return body().is_active() && body().rect()->contains(in_finger.place);
}

bool entry_list::is_deploy_enable(int in_soldier_index) {
    // Turned down without a notice, unlike a soldier who must rest.
    if (!soldier_info_mgr_my::instance().is_alive(in_soldier_index)) return false;
    return !entry_item::is_recover_need(in_soldier_index) || ns_notice::refuse("DUNGEON_VELL_NEED_RECOVER");
}

void entry_list::onItemClick(int in_soldier_index) {
    auto& party = party_mgr::instance();
    if (!party.is_party_set_mode()) {
        soldier_mgr::instance().show_mini_info(in_soldier_index, party_mgr::team_type::MY_TEAM);
    } else if (!is_deploy_enable(in_soldier_index) || !party.party_info_temp()) {
        return;
    } else if (party.party_info_temp()->is_equipped(in_soldier_index)) {
        // Reached when the copy took the soldier after this card was made.
        ns_notice::notice_mgr::instance().show_error_notice("PARTY_ALREADY");
    } else {
        pointers::screen_changed();  // a double tap doesn't take the choice back
        // A later tap on the chosen card takes the choice back, and the lesson doesn't advance for
        // that.
        if (party.deploy_soldier_index() == in_soldier_index) return party.reset_deploy();
        party.set_info_deploy_unit(in_soldier_index);
        lineup_tutorial::advance();
    }
}

void entry_list::refresh_select() {
    const int chosen = party_mgr::instance().deploy_soldier_index();
    // With no soldier chosen the index is -1, which matches no card, so all marks go out.
    for (auto& item : items_) item->face().set_visible_select(item->soldier_index() == chosen);
}

routine entry_list::point_tutorial_at_first_card() {
    constexpr float SLIDE_IN_SEC = 0.3f;
    co_await seconds(SLIDE_IN_SEC);
    // The first card is looked up after the wait, because the bench may have been rebuilt in the
    // meantime.
    lineup_tutorial::point_at(items_.empty() ? nullptr : &items_.front()->body());
}

}  // namespace ns_party::lineup
