/*
 * Drives the game as a player would, by finding nodes in the live scene, tapping them with a
 * virtual finger and letting frames pass. Entering the game comes first; after that, lobby pages
 * are visited along fixed routes, or a run is played by preferred buttons, and both fall back on
 * random taps. The random choices come from the case's mutator, so the same seed and case number
 * make the same choices. Taps are noted before they happen, which puts the one that crashes the
 * game into the report.
 */
#include "tests/fuzz/explorer.h"

#include "engine/base/texts.h"
#include "engine/host/game_host.h"
#include "engine/host/live_path.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "engine/ui/button.h"
#include "tests/fuzz/case_runner.h"
#include "tests/fuzz/mutator.h"
#include "tests/given/given.h"

namespace fuzz {

namespace {

// The taps from the lobby to each page.
constexpr std::string_view LOBBY_ROUTES[] = {
    "btnAllys btn_lineup btn_edit btn_auto yes",
    "btnAllys soldier btn_levelup",
    "btnEquips btn_levelup_all gear_weapon",
    "btnEquips jewel",
    "btnEquips btn_compose btn_compose_all",
    "btnGrowth btn_pick",
    "btnGrowth btnBackpack btn_pick left/choose",
    "btnShop btn_pick_2 btn_skip_all",
    "btnShop btnSoldierPickup btn_pick_1 btn_skip_all",
    "btnShop btnJewelNormal btn_pick_2 btn_skip_all",
    "btnShop btnShopAll tabAllySoulShop btn_buy yes",
    "btnShop btnShopAll tabPvpShop tabVellShop tabMileageShop btn_buy yes",
    "btn_mission btn_take_all",
    "btn_mission tabAchievement btn_take",
    "quest_brief",
    "btn_idle btn_take",
    "btn_roulette btn_spin",
    "btn_mail btn_take_all",
    "bottom/chat btn_block_list",
    "profile btn_picture tabFrame",
    "top_bar/options",
    "btn_adventure btn_start",
    "btn_dungeon mode_arena pvp_lobby/btn_start btn_enter",
    "btn_dungeon mode_mimic btn_sweep btn_use",
    "btn_dungeon mode_mimic btn_enter btn_start btn_action",
    "btn_dungeon mode_tower btn_enter btn_start yes btn_start",
};

// What leads on through a run, in the order of preference.
constexpr std::string_view RUN_BUTTONS[] = {"btn_continue", "offer_0/btn_buy", "btn_start",
                                            "btn_action",   "btn_next_floor",  "yes",
                                            "move_up",      "move_left",       "move_right"};

constexpr int FRAMES_AFTER_TAP = 8, TIMEOUT_FRAMES = 60;

// The scene alone is not enough: something under covers may still lie over a scene that has
// already loaded.
bool is_in_game() {
    const std::string_view scene = scenes::current();
    return scene != "login" && scene != "loading" && scene != "data_load" &&
           live_path::all("covers/*").empty();
}

}  // namespace

explorer::explorer(game_host& in_host, mutator& inout_random)
    : host_(in_host), random_(inout_random), finger_(in_host, 0) {}

void explorer::frames(int in_count) {
    while (in_count-- > 0) host_.frame();
}

bool explorer::tap(std::string_view in_path) {
    const node* found = live_path::first_touchable(in_path);
    if (!found) return false;
    case_runner::note("tap " + live_path::path_of(*found));
    finger_.tap(live_path::on_screen(*found));
    frames(FRAMES_AFTER_TAP);
    return true;
}

// Each try runs 8 frames, and 8 more if it taps something, so the game gets at most 60 * 16 = 960
// frames to get in.
bool explorer::enter_game() {
    constexpr int TRIES = 60;
    for (int i = 0; i < TRIES; ++i) {
        frames(FRAMES_AFTER_TAP);
        if (is_in_game()) return true;
        for (const char* each :
             {"\"Allow\"", "yes", "agree_all", "btn_continue", "btn_guest", "btn_start_game"}) {
            // One tap a try, since it may change the screen. When several of these are shown, the
            // earlier name wins.
            if (tap(each)) break;
        }
    }
    return false;
}

void explorer::visit_page() {
    if (scenes::current() != "lobby") {
        given("lobby_scene");
        frames(TIMEOUT_FRAMES);
    }
    given("no_popups");
    for (const std::string& path : split(LOBBY_ROUTES[random_.pick(std::size(LOBBY_ROUTES))], " ")) {
        int waited = 0;
        // A button that is not there yet is looked for again every 8 frames. The waiting ends at
        // 64 frames, the first multiple of 8 to reach the limit of 60, and the route goes on with
        // its next button.
        for (; !tap(path) && waited < TIMEOUT_FRAMES; waited += FRAMES_AFTER_TAP) frames(FRAMES_AFTER_TAP);
        if (waited >= TIMEOUT_FRAMES) case_runner::note("no " + path);
    }
    tap_buttons(3);
}

void explorer::play_run() {
    constexpr int MOVES = 14, FRAMES_A_MOVE = 30;
    for (int move = 0; move < MOVES; ++move) {
        const auto try_tap = [&](std::string_view in_path) { return !random_.one_in(4) && tap(in_path); };
        // none_of stops at the first tap that succeeds, so one move taps at most one of these.
        // Each button is passed over one time in four, which gives the less preferred ones a turn
        // and keeps a run from repeating the same move.
        if (std::ranges::none_of(RUN_BUTTONS, try_tap)) tap_buttons(1);
        frames(FRAMES_A_MOVE);
    }
}

void explorer::tap_buttons(int in_count) {
    for (; in_count > 0; --in_count) {
        // Collected anew for each tap, because the last one may have destroyed nodes. An inactive
        // node hides its whole subtree, so its children are not visited.
        std::vector<node*> buttons;
        for (std::vector<node*> open{&scenes::root()}; !open.empty();) {
            node* each = open.back();
            open.pop_back();
            if (!each->is_active()) continue;
            if (each->get<button>()) buttons.push_back(each);
            for (node* child : each->children()) open.push_back(child);
        }
        // Shuffling first and then taking the first touchable button gives all touchable ones the
        // same chance, and is_touchable need not be asked of the rest.
        for (size_t i = buttons.size(); i > 1; --i) std::swap(buttons[i - 1], buttons[random_.pick(i)]);
        const auto found =
            std::ranges::find_if(buttons, [](node* each) { return live_path::is_touchable(*each); });
        if (found != buttons.end()) {
            case_runner::note("tap " + live_path::path_of(**found));
            finger_.tap(live_path::on_screen(**found));
        }
        // Frames pass even when nothing could be tapped, so a later round may find a button that
        // has appeared since.
        frames(FRAMES_AFTER_TAP);
    }
}

}  // namespace fuzz
