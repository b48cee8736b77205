/*
 * Keeps the cards of one team and hands each unit of that team to the right card. init collects
 * the cards below this node once and numbers them; each announcement of the team's units then
 * empties all cards and binds them anew through make_items. Later, the list passes the skill event
 * of the cut-in on to the card that shows the soldier.
 */
#include "game/battle/scene_objects/soldiers/soldier_obj_list.h"

#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/scene_objects/soldiers/soldier_obj.h"
#include "game/battle/units/unit.h"
#include "game/core/node_helpers.h"
#include "game/device/sound/sound_helper.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/tutorial/tutorial_mgr.h"

REGISTER_COMPONENT(ns_unit_obj::soldier_obj::soldier_obj_list);

using ns_team::team_enum;
using ns_tutorial::tutorial_enum;

namespace ns_unit_obj::soldier_obj {

void soldier_obj_list::bind(binder& b) {
    b.value("is_enemy", is_enemy_);
    b.optional_part("vacant", game_obj_vacant_);
}

void soldier_obj_list::init() {
    for (auto* card : body().all_below<soldier_obj>()) {
        // The slot is the index the card is about to get in items_, so get_item(n) returns the
        // card whose slot() is n.
        card->set_slot(static_cast<int>(items_.size()));
        items_.push_back(card);
    }
    reset_items();
}

void soldier_obj_list::listen() {
    // The tutorial event below can switch this node off and must still be heard to switch it on
    // again.
    listen_while_inactive();
    auto& soldiers = ns_unit::soldier::soldier_mgr::instance();
    on(soldiers.event_obj_make, &soldier_obj_list::onObjMake);
    on(soldiers.event_skill_use, [this](int in_soldier_index) {
        // The event names a soldier but no team, so the other team's list may find a card as well;
        // use_skill ignores the call unless that card is waiting.
        if (auto* card = get_item_using_soldier_index(in_soldier_index); card && is_awake())
            card->use_skill();
    });
    on(ns_tutorial::tutorial_mgr::instance().event_state_change,
       [this](tutorial_enum::state in_state, const args& in_args) {
           if (in_state == tutorial_enum::state::SOLDIER_LIST_VISIBLE)
               body().set_active(convert_to_type(in_args, 0, false));
       });
}

team_enum::team_type soldier_obj_list::team() const {
    return is_enemy_ ? team_enum::team_type::ENEMY_TEAM : team_enum::team_type::MY_TEAM;
}

void soldier_obj_list::onObjMake(team_enum::team_type in_team) {
    if (in_team != team()) return;
    make_items();
    if (!is_enemy_) ns_sound::sound_helper::instance().preload_voice_ingame();
}

bool soldier_obj_list::make_items() {
    // Done before the team is checked, so that a missing or empty team leaves no old cards behind.
    reset_items();
    const auto* members = ns_battle::battle_mgr::instance().get_util_team(team());
    if (!members || members->unit_count() == 0) return false;

    const auto& scene = ns_scene::scene_mgr::instance();
    const auto* lineup = ns_party::party_info_mgr::get_item(team(), scene.get_current_battle_scene_index());
    int position = 0;
    set_visible_obj(game_obj_vacant_, true);
    // Dead units are included and keep their place; set_info turns their cards grey.
    for (ns_unit::unit* each : members->get_unit_list({.include_dead = true})) {
        const int lineup_slot = lineup ? lineup->get_slot(each->unit_index()) : -1;
        // The intro fills the cards in list order, 0, 1, 2 and so on. Elsewhere the lineup
        // decides, and a unit without a lineup gets -1, for which get_item finds no card.
        auto* card = get_item(scene.is_current_scene_intro_all() ? position++ : lineup_slot);
        if (!card) continue;
        card->show();
        // A unit that is not a soldier is refused, and its place looks empty again.
        if (!card->set_info(*each)) card->hide();
    }
    return true;
}

void soldier_obj_list::reset_items() {
    set_visible_obj(game_obj_vacant_, false);
    for (auto& card : items_) {
        if (!card) continue;
        card->reset();
        card->hide();
    }
}

soldier_obj* soldier_obj_list::get_item_using_soldier_index(int in_soldier_index) const {
    for (const auto& card : items_) {
        // An empty card reports index -1, so the unit check keeps a search for -1 from finding it.
        if (card && card->unit() && card->soldier_index() == in_soldier_index) return card.get();
    }
    return nullptr;
}

soldier_obj* soldier_obj_list::get_item(int in_slot) const {
    return in_slot >= 0 && in_slot < std::ssize(items_) ? items_[in_slot].get() : nullptr;
}

}  // namespace ns_unit_obj::soldier_obj
