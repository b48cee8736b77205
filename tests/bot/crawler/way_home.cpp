/*
 * Leads a lost player back to the lobby by trying one move, letting time pass and looking again.
 * Signing in and the tutorial have known moves, which go first; otherwise a finder picks the
 * cheapest control on the screen. The finder counts its tries for the length of one search, so a
 * way that leads nowhere grows dearer and others get their turn.
 */
#include "tests/bot/crawler/way_home.h"

#include <cstdio>
#include <map>

#include "engine/host/game_host.h"
#include "engine/host/live_path.h"
#include "engine/scene/node.h"
#include "tests/bot/common_moves.h"
#include "tests/bot/crawler/screen.h"
#include "tests/bot/tutorial_moves.h"

namespace bot {

namespace {

// With a pause of 0.4 seconds after each, 300 tries come to about two minutes of game time.
constexpr int MAX_TRIES = 300;  // enough for a fight that can't be left to end by itself
constexpr double WAY_HOME_PAUSE_SEC = 0.4;

constexpr std::string_view BACK_KEY = "back key";
// Best first.
constexpr std::string_view WAYS_OUT[] = {
    "btn_give_up", "btn_give_up_battle", "yes",   "btn_next",  "btn_back",   BACK_KEY,
    "btn_exit",    "btn_home",           "close", "btn_close", "btn_confirm"};

class way_finder {
  public:
    explicit way_finder(player& inout_player) : player_(inout_player) {}

    // Takes the way that was tried least on this screen, and returns its name.
    std::string try_one() {
        const std::string here = screen::top();
        // The best way is chosen afresh for each call, while tries_ is kept from call to call.
        best_ = {};
        // On these the back key only offers to quit.
        if (here != "lobby" && here != "login") consider(here, BACK_KEY, {});
        for (const node* each : screen::controls()) {
            if (quits(*each)) continue;
            if (const auto point = screen::touch_point(*each))
                consider(here + live_path::path_of(*each) +
                             (each->name().empty() ? live_path::readable_text(*each) : ""),
                         each->name(), point);
        }
        if (!best_) return {};
        ++tries_[best_->key];
        best_->point ? player_.finger().tap(*best_->point) : player_.press_back_key();
        return best_->key;
    }

  private:
    struct way {
        std::string key;
        std::optional<vec2> point;  // none: the back key
        std::pair<int, ptrdiff_t> cost;
    };

    // Pressing one of these would end the game, which the caller counts as failure unless a fatal
    // message was up.
    static bool quits(const node& in_control) {
        if (in_control.name() == "btn_quit") return true;
        const std::string scene = screen::open().front();
        return live_path::path_of(in_control).ends_with("exit_confirm/contents/yes") &&
               (scene == "lobby" || scene == "login");
    }

    void consider(const std::string& in_key, std::string_view in_name, std::optional<vec2> in_point) {
        constexpr int HEAD_START = 2;  // a usual way may have to wait for an animation
        const ptrdiff_t rank = std::ranges::find(WAYS_OUT, in_name) - std::begin(WAYS_OUT);
        // Tries are compared first, then rank. Untried, "btn_close" costs (0, 9) and an unlisted
        // control (2, 11). After two tries "btn_close" is at (2, 9) and still wins; after three,
        // at (3, 9), it loses.
        const std::pair cost{tries_[in_key] + (rank == std::ssize(WAYS_OUT) ? HEAD_START : 0), rank};
        if (!best_ || cost < best_->cost) best_ = {in_key, in_point, cost};
    }

    player& player_;
    std::map<std::string, int> tries_;
    std::optional<way> best_;
};

bool shows_fatal_message() { return player::sees("disconnect") || player::sees("server_exception"); }

}  // namespace

bool find_way_home(player& inout_player, bool in_traces) {
    way_finder ways(inout_player);
    // The lesson at the start is remembered, so that any later change of it shows that the
    // tutorial goes on.
    const bool is_in_tutorial = player::sees("tutorial");
    const std::string lesson = player::text("tutorial/txt_desc");
    for (int tries = 0; tries < MAX_TRIES; ++tries) {
        if (screen::is_home() || player::sees("popup_layers/update")) return true;
        if (player::text("tutorial/txt_desc") != lesson || is_in_tutorial != player::sees("tutorial"))
            return true;

        // Must be read before the move, since the move may quit the game and take the message with
        // it.
        const bool may_quit = shows_fatal_message();
        move known = screen::top() == "login" ? sign_in_move(inout_player, true) : move{};
        // Every other try, since a question may lie over the lesson.
        if (!known && is_in_tutorial && tries % 2 == 0) known = tutorial_move(inout_player);
        if (known) known.play();
        const std::string taken = known ? known.name : ways.try_one();
        if (in_traces) std::printf("way home: %s\n", taken.c_str());
        screen::wait(inout_player.host(), WAY_HOME_PAUSE_SEC);
        if (!inout_player.host().is_running()) return may_quit;
    }
    return false;
}

}  // namespace bot
