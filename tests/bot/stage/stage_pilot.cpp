/*
 * Plays one run by keeping a record of the screen and choosing moves from it. watch() has to come
 * before next_move(), because it sets the floor, the map and whether a run is on, and the choice
 * relies on these. Moves are closures that act later, so last_move_, has_shopped_ and
 * is_rest_used_up_ change when a move is played, not when it is chosen. After the run the lobby
 * yields the result, and report() sums up the fights.
 */
#include "tests/bot/stage/stage_pilot.h"

#include <numeric>

#include "engine/base/format_text.h"
#include "engine/host/live_path.h"
#include "engine/host/play/play_condition.h"
#include "engine/render/picture.h"
#include "engine/scene/scenes.h"
#include "game/battle/scene_objects/monsters/monster_obj.h"
#include "game/battle/units/unit.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "tests/bot/common_moves.h"
#include "tests/bot/stage/event_choices.h"

namespace bot {

namespace {

// Compared with party_health(), so 0.4 stands for 240 of 600 health.
constexpr double REST_BELOW_HEALTH = 0.4, REST_FOR_BOSS_BELOW_HEALTH = 0.9, EXPLORE_ABOVE_HEALTH = 0.5;
constexpr std::string_view ACTION_BUTTON = "hud/btn_action";  // popups have buttons of that name too
constexpr int FOOD_RESERVE = 8;                               // the price of a rest

// The share of their health that the soldiers' cards show, from texts such as "120/600".
double party_health() {
    double health = 0, maximum = 0;
    for (const node* each : live_path::all("cards/txt_hp")) {
        const std::string text = live_path::readable_text(*each);
        health += play_condition::number_in(text).value_or(0);
        // Takes what follows the last slash, 600 in "120/600". Without a slash rfind() gives npos,
        // and npos + 1 wraps to 0, so the whole text is read and counts as both health and
        // maximum.
        maximum += play_condition::number_in(text.substr(text.rfind('/') + 1)).value_or(0);
    }
    // With no readable cards the party counts as healthy, which also avoids a division by zero.
    return maximum > 0 ? health / maximum : 1;
}

// Each picture has the number of its first sight. It keeps its address across restarts.
std::string relics_view() {
    static std::vector<const sprite*> seen;
    std::string numbers;
    for (const node* each : live_path::all("relic_slot_list/img_pic")) {
        const sprite* shown = each->get<picture>()->shown();
        const auto at = std::ranges::find(seen, shown) - seen.begin();
        // A new picture gets the list's size as its number and is then stored at that very index.
        // Two equal pictures around another one read "0;1;0;" at first sight.
        if (at == std::ssize(seen)) seen.push_back(shown);
        numbers += std::to_string(at) + ";";
    }
    return numbers;
}

// Who stands where; a tap on a monster shows the same name.
std::string enemies_view() {
    std::vector<std::string> enemies;
    for (const auto* each : scenes::root().all_below<ns_unit_obj::monster_obj::monster_obj>()) {
        if (each->body().is_active() && each->unit())
            enemies.push_back(format_text("{} at {};", each->unit()->unit_name(),
                                          std::lround(each->body().world_position().x)));
    }
    // Sorted so that the same enemies give the same text whatever their order in the scene.
    std::ranges::sort(enemies);
    return std::accumulate(enemies.begin(), enemies.end(), std::string());
}

}  // namespace

stage_pilot::stage_pilot(player& inout_player, policy in_policy)
    : player_(inout_player), policy_(in_policy), shopper_(inout_player, in_policy) {}

bool stage_pilot::is_saved_in(std::string_view in_file) const {
    return contains_any(in_file, {"stage", "equipment", "party", "soldier"});
}

// ---- watching

void stage_pilot::watch() {
    is_in_run_ = player::sees("maze_objects");
    // Goes on after the run has closed while the log still has a fight open, so that the log can
    // see it end. It runs before watch_run(), so progress_ gets the new fight count, while the
    // boss check still uses the floor and map of the previous watch.
    if (is_in_run_ || fights_.is_fighting()) watch_fight();
    if (is_in_run_) return watch_run();
    if (floor_ > 0 && player::sees("agree_all")) is_account_new_ = true;

    // A kill can swallow the result popup, so the lobby's next stage tells how the run ended.
    if (!player::can_tap("btn_adventure")) return;
    const std::string next_stage = player::text("chapter/txt_stage");
    // Before the first floor the lobby names the stage about to be played. Afterwards a new
    // account outranks the other results, since its lobby says nothing about this run. While
    // something covers the lobby, the verdict waits.
    if (floor_ == 0)
        stage_ = next_stage;
    else if (is_account_new_)
        result_ = "signed_out";
    else if (!player::sees("covers/*"))
        result_ = has_seen_clear_ || next_stage != stage_ ? "clear" : "defeat";
}

void stage_pilot::watch_run() {
    const auto& run = ns_stage::stage_info_mgr::instance();
    // The map outlives a hidden minimap, so it must be dropped here, or routes on the new floor
    // would follow the old one's rooms.
    if (const int floor = run.current_floor(); floor > floor_) {
        floor_ = floor;
        map_.reset();
        has_shopped_ = false;
    }
    if (stage_.empty())  // a lesson led past the lobby
        stage_ = ns_stage::stage_mgr::instance().str_chapter_stage_brief(run.current_stage());
    // A hidden minimap gives no reading, and the last one then stays.
    if (auto map = floor_map::read()) map_ = std::move(map);
    if (player::sees("stage_result")) has_seen_clear_ = true;
    // Changes as soon as one of its parts does. Cells count from 0, so -1 can stand for a map not
    // read yet.
    progress_ = format_text("{} {} {} {} {} {} {}", floor_, map_ ? map_->position() : -1, fights_.count(),
                            player::texts("cards/txt_hp"), enemy_health(), player::text("coins"),
                            player::texts("packed/*"));
}

void stage_pilot::watch_fight() {
    fights_.watch(player_.now());
    if (!fights_.is_fighting()) return;
    // Needs an open fight, hence the return above. Without boss bars the kind is left as it is.
    if (player::sees("boss_bars/*")) fights_.set_kind(is_boss_floor() ? "boss" : "elite");
    // Overwritten at each watch of the fight, so the last reading remains for report(), where 0.25
    // becomes 25.
    if (is_boss_floor()) boss_health_ = party_health();
}

// A map one room wide marks the boss floor, except on floor 1. False as long as no map has been
// read.
bool stage_pilot::is_boss_floor() const { return floor_ > 1 && map_ && map_->is_corridor(); }

std::string stage_pilot::report() const {
    return format_text("stage {} floors {} fights {} health {} normal {} elite {} boss {}", stage_, floor_,
                       fights_.count(), std::lround(boss_health_ * 100), fights_.seconds(),
                       fights_.seconds("elite"), fights_.seconds("boss"));
}

std::string stage_pilot::room_view() const {
    return format_text("floor {} food {} coins {} health {} relics {} traps {}", floor_,
                       player::text("top_bar/food"), player::text("top_bar/coins"),
                       player::texts("cards/txt_hp"), relics_view(), player::texts("txt_turn"));
}

// ---- deciding

move stage_pilot::next_move() {
    move chosen = choose_move();
    if (!chosen) return {};
    // Wrapped so that the name is noted after the move has really been played; question_move()
    // needs it to recognise the popup that follows a rest. An empty move is returned before this,
    // so it does not gain a play function.
    chosen.play = [this, name = chosen.name, play = chosen.play] {
        play();
        last_move_ = name;
    };
    return chosen;
}

move stage_pilot::choose_move() {
    if (!is_in_run_) return lobby_move();
    // The order matters: questions come first, then the shop, events and rewards, and walking is
    // tried last. An empty move from one of the early steps lets the search go on, but an open
    // shop ends it even without a move.
    if (move question = question_move()) return question;
    if (shopper::is_open()) {
        move shop = shopper_.next_move();
        if (shop) shop.play = [this, play = shop.play] { play(), has_shopped_ = shopper_.is_done(); };
        return shop;
    }
    if (move event = maze_event_move(player_)) return event;
    if (player::sees("choices") || player::sees("rewards")) return tap_move(player_, {"btn_home"});
    if (move action = action_move()) return action;
    return maze_move();
}

move stage_pilot::lobby_move() {
    // Once a floor has been seen the lobby gets no more moves, so a second run is not started.
    return floor_ == 0 ? tap_move(player_, {"btn_start", "btn_adventure"}) : move{};
}

move stage_pilot::question_move() {
    if (player::can_tap("btn_home")) return tap_move(player_, {"btn_home"});
    if (last_move_ == "btn_rest" && (player::can_tap("btn_action_free") || player::can_tap("close"))) {
        return {"rest", [this] {
                    is_rest_used_up_ = true;  // further rests cost an ad
                    // The second tap happens only if the first one returns false.
                    player_.tap("btn_action_free") || player_.tap("close");
                }};
    }
    // The stairs and the shop ask whether the player is sure.
    return player::sees("exit_confirm") ? move{} : tap_move(player_, {"yes"});
}

// The action button: the shop, a chest, a shrine or a fight. The stairs are maze_move's.
move stage_pilot::action_move() {
    if (!player::can_tap(ACTION_BUTTON) || player::sees("text_next_floor")) return {};
    if (player::sees("text_inven_shop_open")) {
        // Walks on from a finished shop instead of opening it again.
        if (has_shopped_ && player::sees("move_arrows")) return {};
        return {"open shop", [this] { player_.tap(ACTION_BUTTON), shopper_.begin_visit(); }};
    }
    if (!player::sees("text_battle")) return {"open", [this] { player_.tap(ACTION_BUTTON); }};
    return {"fight", [this] { player_.tap(ACTION_BUTTON); },
            [this] {
                return format_text("floor {} enemies {} health {}", floor_, enemies_view(),
                                   player::texts("cards/txt_hp"));
            }};
}

bool stage_pilot::wants_rest() const {
    if (policy_ != policy::CAREFUL || is_rest_used_up_ || !player::can_tap("btn_rest")) return false;
    // is_boss_floor() is true only with a map, so the map can be used after it. The room just
    // below the top row is the last chance to rest: at 300 of 600 health a careful party rests
    // there, below 0.9, but not elsewhere, where the limit is 0.4.
    const bool is_boss_next = is_boss_floor() && map_->is_below_top();
    return party_health() < (is_boss_next ? REST_FOR_BOSS_BELOW_HEALTH : REST_BELOW_HEALTH);
}

move stage_pilot::maze_move() {
    // map_ may be older than the screen, so the minimap itself must be visible too.
    if (!map_ || !player::sees("minimap") || !player::sees("move_arrows")) return {};
    const auto unvisited = map_->route_to_unvisited(), stairs = map_->route_to_stairs();
    const bool can_climb = player::can_tap("btn_next_floor") || player::sees("text_next_floor");
    // Keeps the price of a rest in hand after the walk: a room 3 steps away needs at least 12
    // food.
    const bool is_worth_exploring = unvisited && party_health() > EXPLORE_ABOVE_HEALTH &&
                                    player::number("top_bar/food") > FOOD_RESERVE + unvisited->steps;

    // Resting comes first, then the stairs if the party stands at them and exploring does not pay.
    // Away from the stairs an unvisited room is preferred even when food or health is low, and the
    // known stairs are the last resort.
    move chosen;
    if (wants_rest())
        chosen = tap_move(player_, {"btn_rest"});
    else if (can_climb && !is_worth_exploring)
        chosen = tap_move(player_, {"btn_next_floor", ACTION_BUTTON});
    else if (const auto way = unvisited ? unvisited : stairs)
        chosen = tap_move(player_, {way->first_arrow});
    chosen.view = [this] { return format_text("cell {} {}", map_->position(), room_view()); };
    return chosen;
}

}  // namespace bot
