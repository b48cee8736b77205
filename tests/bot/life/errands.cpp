/*
 * Builds the errands that a pilot runs from the lobby. An errand pairs a test for being due with a
 * function that looks at the screen and returns the next tap, or an empty move when nothing is
 * left to do. Most of these functions read everything from the screen and the player's goods.
 * taps, soldier_grower and smith also remember what they have tried, which keeps them from
 * repeating a tap that changes nothing. That memory lives as long as the errand, and building a
 * list anew starts it afresh.
 */
#include "tests/bot/life/errands.h"

#include <memory>
#include <set>

#include "engine/base/format_text.h"
#include "engine/host/live_path.h"
#include "engine/render/renderer.h"
#include "game/economy/goods/goods_type.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/roster/soldiers/growth/util_awakening.h"
#include "game/roster/soldiers/growth/util_transcendence.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "tests/bot/common_moves.h"
#include "tests/bot/life/shopping.h"

namespace bot {

namespace {

using goods = ns_goods::goods_enum::goods_type;
using ns_party::party_enum;

constexpr int STAGE_PRESET = 0;
// The rows become part of node names, such as row_203/btn_buy.
constexpr int JEWEL_KEY_ROW = 203, CRYSTAL_ROW = 304, ROW_PRICE = 40;
// A ten-draw costs as much as ten single draws, 10 * 300 = 3000 rubies.
constexpr int TEN_DRAW_KEYS = 10, TEN_DRAW_RUBIES = 3000, DRAW_RUBIES = 300;

// A player knows what they own without looking it up each time.
int64_t owned(goods in_goods) { return ns_user::user_info_mgr::instance().get_goods(in_goods); }

int owned_soldier_count() {
    int count = 0;
    for (const auto& entry : ns_unit::soldier::soldier_info_mgr_my::instance().items())
        count += entry.item->is_alive();
    return count;
}

bool is_unlocked(std::string_view in_button) {
    // A button that is not on the screen counts as locked.
    return player::sees(in_button) && !player::sees(format_text("{}/lock", in_button));
}

// The result keeps a view of the path, so the text has to outlive the errand. The callers here
// pass literals.
auto dot(std::string_view in_path) {
    return [in_path] { return player::sees(in_path); };
}

// Taps these in order, each once. One that is not there is passed over if a later one is.
std::function<move(player&)> taps(std::vector<std::string> in_paths) {
    // The count is shared because copying a std::function copies the lambda. With a plain number,
    // each copy would count its own taps.
    return [paths = std::move(in_paths), done = std::make_shared<size_t>()](player& inout_player) -> move {
        // Starts after the last path that was tapped and takes the first one that can be tapped
        // now. If the count is 1 and just the fourth path is there, the count becomes 4 and the
        // two between are not tried again.
        for (size_t i = *done; i < paths.size(); ++i) {
            if (move step = tap_move(inout_player, {paths[i]})) {
                // The count moves when the move is played, so a move that is merely proposed and
                // dropped does not use up its path.
                step.play = [tap = step.play, done, i] { tap(), *done = i + 1; };
                return step;
            }
        }
        return {};
    };
}

// Taps a button for as long as its red dot shows.
move dotted_move(player& inout_player, std::string_view in_button, std::string_view in_dot = "alarm/normal") {
    return player::sees(format_text("{}/{}", in_button, in_dot)) ? tap_move(inout_player, {in_button})
                                                                 : move{};
}

move mail_move(player& inout_player) {
    return player::sees("Mail/alarm/reward") ? tap_move(inout_player, {"btn_take_all"}) : move{};
}

move mission_move(player& inout_player) {
    if (move take = tap_move(inout_player, {"btn_take"})) return take;
    // A tab with a reward is opened first, and its rewards are taken once its part shows. The
    // daily tab goes before the achievements.
    for (const auto& [tab, part] :
         {std::pair{"tabDaily", "partDaily"}, {"tabAchievement", "partAchievement"}}) {
        if (player::sees(format_text("{}/reward", tab)))
            return tap_move(inout_player, {player::sees(part) ? "btn_take_all" : tab});
    }
    return {};
}

// Keys are spent at once. Rubies are saved for a ten-draw, unless the quest asks for a summon.
bool wants_soldier_draw() {
    return owned(goods::PICK_KEY_SOLDIER) > 0 || owned(goods::RUBY) >= TEN_DRAW_RUBIES;
}

bool wants_jewel_draw() {
    using content_gate = ns_contents_unlock::contents_unlock_mgr;
    return owned(goods::PICK_KEY_JEWEL) > 0 &&
           content_gate::instance().check_use_enable(content_gate::index::PICK_JEWEL, false);
}

move draw_move(player& inout_player, std::string_view in_page, bool in_is_ten) {
    const std::string page(in_page);
    // The page's name also gives its button: SoldierNormal is opened by btnSoldierNormal.
    if (!player::sees(page)) return tap_move(inout_player, {"btn" + page});
    return tap_move(inout_player, {page + (in_is_ten ? "/btn_pick_2" : "/btn_pick_1")});
}

move summon_move(player& inout_player) {
    const int64_t keys = owned(goods::PICK_KEY_SOLDIER), jewel_keys = owned(goods::PICK_KEY_JEWEL);
    // Ten at once needs 10 keys, or no keys and 3000 rubies. With 4 keys it draws singly, even
    // with 3000 rubies at hand, so the keys go first. With no keys and 300 rubies, a summon quest
    // gets a single draw.
    if (wants_soldier_draw() || (is_quest_for("Summon") && owned(goods::RUBY) >= DRAW_RUBIES))
        return draw_move(inout_player, "SoldierNormal",
                         keys >= TEN_DRAW_KEYS || (keys == 0 && wants_soldier_draw()));
    if (wants_jewel_draw()) return draw_move(inout_player, "JewelNormal", jewel_keys >= TEN_DRAW_KEYS);
    return {};
}

bool wants_summon() {
    // Has to ask for the same things as summon_move. If it asked for less, the errand would open
    // the shop and find no move there.
    return is_unlocked("btnShop") && (wants_soldier_draw() || wants_jewel_draw() ||
                                      (is_quest_for("Summon") && owned(goods::RUBY) >= DRAW_RUBIES));
}

bool is_lineup_short() {
    // Someone who owns fewer soldiers than there are slots is not short once all of them are
    // placed.
    return std::ssize(stage_lineup()) < std::min(owned_soldier_count(), party_enum::SLOT_COUNT_MAX);
}

// Levels go to the lowest soldier of the lineup. Then each of the others with a red dot is looked at once,
// and after the story also the soldiers who stay at home.
class soldier_grower {
  public:
    explicit soldier_grower(bool in_grows_all = false) : grows_all_(in_grows_all) {}

    // Looks at the screen from the top down: an open step popup first, then the two rises of the
    // soldier on show, then levels, then other cards. The moves hold a pointer to this object, so
    // they must be played while the errand stays where it is.
    move operator()(player& inout_player) {
        if (player::sees("btn_step")) return step_move(inout_player);
        if (!player::can_tap("btn_lineup")) return {};
        for (const std::string_view button : {"btn_transcendence", "btn_awakening"}) {
            if (move step = dotted_move(inout_player, button)) {
                // A newly opened popup is owed one step, so the flag is cleared along with the tap
                // that opens it.
                step.play = [this, tap = step.play] { tap(), has_stepped_ = false; };
                return step;
            }
        }

        auto lineup = stage_lineup();
        // Equal levels are ordered by index, so the lowest soldier stays the same from one call to
        // the next until a level changes.
        std::ranges::sort(lineup, {},
                          [](const auto* each) { return std::pair(each->lv_base(), each->soldier_index()); });
        for (const auto* each : lineup) {
            const bool is_lowest = each == lineup.front();
            const std::string card = format_text("soldier_{}", each->soldier_index());
            if (!player::sees(card + "/alarm/normal")) continue;
            // A soldier on show who is not the lowest gets no level. The loop goes on to the next
            // card, since the rises were already tried above.
            if (player::text("overview/txt_name") == each->name()) {
                if (move level = dotted_move(inout_player, "btn_levelup"); level && is_lowest) return level;
            } else if (is_lowest || can_rise(each->soldier_index())) {
                return look_move(inout_player, each->soldier_index());
            }
        }
        return grows_all_ ? bench_move(inout_player) : move{};
    }

  private:
    move bench_move(player& inout_player) {
        for (const auto& entry : ns_unit::soldier::soldier_info_mgr_my::instance().items()) {
            if (!can_rise(entry.item->soldier_index())) continue;
            // A card that can neither be tapped nor scrolled to is passed over for the next
            // soldier.
            if (move look = look_move(inout_player, entry.item->soldier_index())) return look;
        }
        return {};
    }

    // Taps a soldier's card, or scrolls towards it.
    move look_move(player& inout_player, int in_soldier) {
        constexpr int SCROLLS_MAX = 20;
        const std::string card = format_text("soldier_{}", in_soldier);
        if (move look = tap_move(inout_player, {card})) return look;
        const node* hidden = live_path::first(card);
        // The limit counts all scrolls of this grower together, not those for one card, so a card
        // that never comes into reach cannot hold up the errand.
        if (!hidden || scrolls_ >= SCROLLS_MAX) return {};
        const vec2 screen = renderer::screen();
        // Heights grow upwards. On a screen 1000 high, a card at 150 is below the mark of 250, so
        // the finger drags from 200 up to 300 and pulls the list up. A card at 900 gets the
        // opposite drag.
        const bool is_below = live_path::on_screen(*hidden).y < screen.y * 0.25f;
        return {"scroll", [=, this, &inout_player] {
                    const vec2 low = {screen.x / 2, screen.y * 0.2f}, high = {screen.x / 2, screen.y * 0.3f};
                    inout_player.finger().drag(is_below ? low : high, is_below ? high : low);
                    ++scrolls_;
                }};
    }

    static bool can_rise(int in_soldier) {
        using namespace ns_unit::soldier;
        return util_transcendence::is_enable_transcendence(in_soldier) ||
               util_awakening::is_awakening_enable(in_soldier);
    }

    move step_move(player& inout_player) {
        // The flag takes the result of the tap, so a tap that failed is tried again. After one
        // that worked, the popup is closed.
        if (!has_stepped_)
            return {"transcend", [this, &inout_player] { has_stepped_ = inout_player.tap("btn_step"); }};
        return {"close step", [&inout_player] { inout_player.press_back_key(); }};
    }

    bool grows_all_, has_stepped_ = false;
    int scrolls_ = 0;
};

// Levels and tiers, composing, and then one look at each jewel in the list.
class smith {
  public:
    // Popups come first, because the workshop lies beneath them. In the workshop itself the order
    // is levels, tiers, composing and jewels, and a later step waits until the earlier ones offer
    // no move.
    move operator()(player& inout_player) {
        if (player::sees("equipment_hero_manage")) return tap_move(inout_player, {"btn_upgrade"});
        if (player::sees("jewel_overview")) {
            // With no move left, the pilot closes the overview. Without the flag, a jewel that
            // does not fit would be equipped over and over.
            if (has_tried_equipping_) return {};
            return {"equip",
                    [this, &inout_player] { has_tried_equipping_ = true, inout_player.tap("btn_equip"); }};
        }
        // No jewel is open here, so the next one to be opened gets its own try.
        has_tried_equipping_ = false;
        if (move compose = tap_move(inout_player, {"btn_compose_all"})) return compose;
        if (!player::can_tap("btn_levelup_all")) return {};
        // Set once the tap has worked, and not cleared again, so this smith levels the gear one
        // time.
        if (!has_levelled_)
            return {"level gear",
                    [this, &inout_player] { has_levelled_ = inout_player.tap("btn_levelup_all"); }};
        for (const std::string_view part : {"weapon", "glove", "ring", "helmet", "armor", "necklace"}) {
            const std::string gear = format_text("gear_{}", part);
            // Level 20 leaves 0 and is at a cap. Level 27 leaves 7 and is passed over, even if it
            // has a dot.
            const bool is_at_cap = player::number(gear + "/txt_lv") % LEVELS_PER_TIER == 0;
            if (is_at_cap && player::sees(gear + "/alarm/normal") && !tried_.contains(gear))
                return try_once(inout_player, gear, gear);
        }
        if (move compose = dotted_move(inout_player, "btn_compose")) return compose;
        // Jewels are of interest while fewer nodes are socketed than there are socket dots.
        if (live_path::all("socketed").size() >= live_path::all("socket_dot").size()) return {};
        for (int i = 0; i < JEWELS_TRIED; ++i) {
            const std::string jewel = format_text("workshop_manage/jewel#{}", i);
            // The number of filled sockets is part of the key. The first jewel is tried as "0 2",
            // and again as "0 3" once a socket has been filled, but not twice in the same state.
            const std::string attempt = format_text("{} {}", i, live_path::all("socketed").size());
            if (player::can_tap(jewel) && !tried_.contains(attempt))
                return try_once(inout_player, jewel, attempt);
        }
        return {};
    }

  private:
    static constexpr int LEVELS_PER_TIER = 10, JEWELS_TRIED = 3;

    move try_once(player& inout_player, std::string in_path, std::string in_attempt) {
        // The attempt is noted whether or not the tap worked, so a part that does not respond
        // cannot stall the errand. Both texts are captured by copy because the move is played
        // after this call has returned.
        return {in_path, [=, this, &inout_player] { inout_player.tap(in_path), tried_.insert(in_attempt); }};
    }

    bool has_levelled_ = false, has_tried_equipping_ = false;
    std::set<std::string> tried_;
};

move collection_move(player& inout_player) {
    for (const auto& [tab, part] :
         {std::pair{"btnAbility", "partAbilityCard"}, {"btnBackpack", "partBackpackCard"}}) {
        // As with the missions, a tab with a dot is opened first, and its button is tapped once
        // its part shows.
        if (player::sees(format_text("{}/alarm/normal", tab)))
            return tap_move(inout_player, {player::sees(part) ? "btn_pick" : tab});
    }
    return {};
}

// Buys one piece of a row.
errand shop_errand(std::string in_tab, int in_row, goods in_currency) {
    // Due with 40 or more of the currency. The taps are spent after one pass, so one errand buys
    // one piece.
    return {"btnShop", "shop_page", [=] { return owned(in_currency) >= ROW_PRICE; },
            taps({"btnShopAll", in_tab, format_text("row_{}/btn_buy", in_row), "shop_select_buy/btn_buy",
                  "yes"})};
}

errand arena_shop_errand() { return shop_errand("tabPvpShop", JEWEL_KEY_ROW, goods::COIN_PVP); }

errand mail_errand() { return {"btn_mail", "mail_box", dot("btn_mail/reward"), mail_move}; }

errand lineup_errand() {
    return {"btnAllys", "party_lineup", [] { return is_unlocked("btnAllys") && is_lineup_short(); },
            taps({"btn_lineup", "btn_edit", "btn_auto", "yes", "btn_save"})};
}

errand idle_errand() {
    return {"btn_idle", "offline_mode_manage", [] { return is_unlocked("btn_idle"); },
            taps({"offline_mode_manage/btn_take"})};
}

errand wheel_errand() {
    // Keeps no count: it spins for as long as the button can be tapped.
    return {"btn_roulette", "roulette", dot("btn_roulette/alarm/reward"),
            [](player& inout_player) { return tap_move(inout_player, {"btn_spin"}); }};
}

// The grade S soldier who is nearest to an awakening. Before the first one, whoever the popup suggests.
const ns_unit::soldier::soldier_info* soldier_of_choice() {
    const ns_unit::soldier::soldier_info* best = nullptr;
    // Transcendence decides and the count breaks ties, so (2, 5) ranks above (1, 90). Between
    // equals the first one found stays. The result is null if no living soldier has grade S.
    const auto rank = [](const auto& each) { return std::pair(each.transcendence(), each.count()); };
    for (const auto& entry : ns_unit::soldier::soldier_info_mgr_my::instance().items()) {
        const auto& each = *entry.item;
        if (each.is_alive() && each.grade() == ns_unit::soldier::soldier_enum::grade::S &&
            (!best || rank(each) > rank(*best)))
            best = &each;
    }
    return best;
}

// Reads the steps backwards, from the last popup to the first. The confirmation lies on top, so it
// has to be answered before anything beneath it.
move ticket_move(player& inout_player) {
    if (move confirm = tap_move(inout_player, {"yes"})) return confirm;
    if (!player::sees("btn_use")) return tap_move(inout_player, {"btn_select_ticket"});
    const auto* choice = soldier_of_choice();
    // The ticket is used when the popup already names the soldier of choice. Otherwise that
    // soldier's piece is tapped first, and the next call finds the name in place.
    if (!choice || player::text("brief/txt_name") == choice->name())
        return tap_move(inout_player, {"btn_use"});
    return tap_move(inout_player, {format_text("piece_{}", choice->soldier_index())});
}

// The same errand, but only while the guide quest asks for it.
errand for_quest(std::string_view in_words, errand in_errand) {
    // The old condition is copied into the lambda before the new one replaces it, so the call
    // inside does not reach itself. The words are kept as a view and have to outlive the errand.
    in_errand.is_due = [in_words, is_due = in_errand.is_due] { return is_quest_for(in_words) && is_due(); };
    return in_errand;
}

}  // namespace

// The order is that of the soldier list, not of the slots. The pointers lead to soldiers that the
// manager holds, so they are meant for use at once, not for keeping.
std::vector<const ns_unit::soldier::soldier_info*> stage_lineup() {
    std::vector<const ns_unit::soldier::soldier_info*> lineup;
    const auto& lineups = *ns_party::party_info_mgr::get_info_mgr(ns_team::team_enum::team_type::MY_TEAM);
    for (const auto& entry : ns_unit::soldier::soldier_info_mgr_my::instance().items()) {
        if (lineups.is_equipped(STAGE_PRESET, entry.item->soldier_index())) lineup.push_back(&*entry.item);
    }
    return lineup;
}

bool is_quest_for(std::string_view in_words) {
    // A goal that is met no longer counts, so an errand for the quest stops being due while the
    // reward waits.
    return !is_quest_done() && contains_any(player::text("txt_goal"), {in_words});
}

// Goes by the words on the screen, so a change of this text or of the language leaves it false.
bool is_quest_done() { return player::text("quest_brief/txt_state") == "Tap to collect"; }

bool did_clear_story() {
    using ns_stage::stage_mgr;
    return stage_mgr::instance().did_clear_chapter(stage_mgr::CHAPTER_MAX_BETA);
}

std::vector<errand> collecting_errands() {
    return {idle_errand(), wheel_errand(), shop_errand("tabVellShop", CRYSTAL_ROW, goods::ESSENCE_VELL)};
}

// The pilot asks about the tickets after the shopping visit, so tickets gained there are used in
// the same round.
std::vector<errand> later_errands() {
    return {
        {"btnShop", "shop_page", [] { return is_unlocked("btnShop"); }, shopping()},
        {"btnShop", "shop_page", [] { return owned(goods::PICK_KEY_SOLDIER_S_SELECT) > 0; }, ticket_move}};
}

// The list is in the order of the visits. The lineup is filled before soldier_grower runs, because
// the levels go to whoever is in it. did_clear_story is asked while the list is built, so a story
// cleared later does not change this list.
std::vector<errand> growing_errands() {
    return {
        mail_errand(),
        {"btn_mission", "mission_manage", dot("btn_mission/dot/reward"), mission_move},
        for_quest("idle loot", idle_errand()),
        for_quest("wheel", wheel_errand()),
        for_quest("arena shop", arena_shop_errand()),
        {"btnShop", "shop_page", wants_summon, summon_move},
        // The quest to add a soldier needs a free place.
        {"btnAllys", "party_lineup", [] { return is_quest_for("to the party") && !is_lineup_short(); },
         taps({"btn_lineup", "btn_edit", "slot_3", "btn_save"})},
        lineup_errand(),
        {"btnAllys", "soldier_manage", dot("btnAllys/alarm/normal"), soldier_grower(did_clear_story())},
        {"btnEquips", "workshop_manage",
         [] { return player::sees("btnEquips/alarm/normal") || is_quest_for("socket"); }, smith()},
        {"btnGrowth", "collection_page", dot("btnGrowth/alarm/normal"), collection_move},
    };
}

std::vector<errand> recruiting_errands() { return {mail_errand(), lineup_errand()}; }

errand sweep_errand() {
    return {"btn_dungeon", "btn_help", [] { return owned(goods::KEY_DUNGEON_MIMIC) > 0; },
            taps({"mode_mimic", "btn_sweep", "btn_use"})};
}

}  // namespace bot
