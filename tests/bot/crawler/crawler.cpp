#include "tests/bot/crawler/crawler.h"

#include <sys/wait.h>
#include <unistd.h>

#include "engine/base/log.h"
#include "engine/base/texts.h"
#include "engine/host/frame_loop.h"
#include "engine/host/game_host.h"
#include "engine/host/live_path.h"
#include "engine/host/play/text_check.h"
#include "engine/net/http.h"
#include "engine/render/canvas.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/tabs.h"
#include "engine/ui/toggle.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/missing_texts.h"
#include "game/ui/popups/popup.h"
#include "server/service.h"
#include "tests/bot/crawler/effect_watch.h"
#include "tests/bot/crawler/watchdog.h"
#include "tests/bot/crawler/way_home.h"

namespace bot {

namespace {

constexpr int STEP_CPU_LIMIT_SEC = 120;
constexpr double SETTLE_INTERVAL_SEC = 0.3;
constexpr int MAX_SETTLE_ROUNDS = 30;
constexpr float SCROLL_SHARE = 0.7f;  // of the list's length
constexpr int MAX_LOOKS = 3;          // of the controls in one place, such as the offers of a shop
constexpr int MAX_BACK_KEYS = 4;      // on the way to one control

// The general-purpose dialogs are a different screen for each question.
std::string screen_key() {
    const node* popup = screen::top_popup();
    const bool is_general =
        popup && (popup->name().starts_with("common_") || popup->name() == "exit_confirm");
    return is_general ? format_text("{}.{}", popup->name(), screen::look_of(*popup) % 10000) : screen::top();
}

// "row/btn_take"
std::string short_path(const node& in_node) {
    const node* above = in_node.parent();
    while (above->name().empty() && above->parent()) above = above->parent();
    return above->name() + "/" + in_node.name();
}

// Only buttons must have an effect, and not while they are switched off or are the current tab.
bool must_have_effect(const node& in_control) {
    const auto* pressed = in_control.get<button>();
    const auto* choice = in_control.get<toggle>();
    return pressed && pressed->is_usable() && pressed->now() != button::state::SELECTED &&
           !(choice && choice->is_on() && in_control.find_above<tabs>());
}

// How far a list can still be dragged on, in canvas units.
vec2 rest_of(const scroll_view& in_list) {
    const vec2 hidden = in_list.content()->local_area().size() - in_list.viewport()->local_area().size();
    return in_list.is_horizontal() ? vec2{-std::max(0.0f, hidden.x) * (1 - in_list.position().x), 0}
                                   : vec2{0, std::max(0.0f, hidden.y) * in_list.position().y};
}

// What leads away from a screen is tapped last.
enum class tap_order { BUTTON, LIST, TOGGLE, CLOSE_BUTTON, BACKDROP };

tap_order tap_order_of(const node& in_control) {
    constexpr std::string_view CLOSERS[] = {"yes", "no", "close", "btn_close", "btn_back", "btn_exit"};
    if (in_control.get<ns_popup::popup>()) return tap_order::BACKDROP;
    if (std::ranges::count(CLOSERS, in_control.name()) > 0) return tap_order::CLOSE_BUTTON;
    if (in_control.get<toggle>()) return tap_order::TOGGLE;
    return in_control.get<scroll_view>() ? tap_order::LIST : tap_order::BUTTON;
}

void collect_empty_labels(const node& in_top, std::vector<const node*>& out) {
    for (const node* each : in_top.children()) {
        if (!each->is_active()) continue;
        const auto* text = each->get<label>();
        // A button has a label of its own even if it shows a picture, and a player's own text may be empty.
        const bool may_be_empty =
            !text || text->style().is_plain || (each->get<button>() && !each->children().empty());
        if (!may_be_empty && text->characters() == 0) out.push_back(each);
        collect_empty_labels(*each, out);
    }
}

}  // namespace

// A forked copy has no thread that writes to the disk, and must not use an open database.
crawler::crawler(game_host& in_host) : player_(in_host) {
    in_host.leave_disk();
    if (auto* embedded = dynamic_cast<server::service*>(http::backend())) embedded->leave_disk();
}

void crawler::crawl() {
    start_scene_ = scenes::current();
    size_t done;
    do {
        done = notes_.all(journal::TAPPED).size() + notes_.all(journal::VANISHED).size();
        in_copy([this] { explore(); });
    } while (!next_elsewhere().empty() &&
             notes_.all(journal::TAPPED).size() + notes_.all(journal::VANISHED).size() > done);
}

// A button may have nothing to do at times, as the tab that is already chosen. It is dead if it never had an
// effect.
journal::notes crawler::findings() const {
    journal::notes found = notes_.all(journal::FINDING);
    for (const auto& [place, route] : notes_.all(journal::IDLE)) {
        if (!notes_.has(journal::WORKS, place)) found.emplace("does nothing: " + place, route);
    }
    return found;
}

void crawler::crawl_if_new() {
    bool is_new = false;
    for (const control& each : list_controls()) {
        // Items, cards and buffs come and go all the time; one of each row will do.
        const std::string kind =
            each.body->name().starts_with("btn_") ? each.place : each.place.substr(0, each.place.find('/'));
        if (count_looks(each.place) == 0 && !passed_kinds_.contains(kind) && screen::touch_point(*each.body))
            is_new = passed_kinds_.insert(kind).second;
    }
    if (is_new) crawl();
}

int crawler::count_looks(const std::string& in_place) const {
    const journal::notes& seen = notes_.all(journal::SEEN);
    return static_cast<int>(
        std::distance(seen.lower_bound(in_place + " "), seen.lower_bound(in_place + "!")));
}

// A control is new if none in its place has looked like it, apart from numbers. A list is a new control for
// each page.
std::vector<crawler::control> crawler::list_controls() {
    const std::string here = screen_key();
    std::map<std::string, int> count_by_name;
    std::vector<control> found;
    for (node* each : screen::uncovered_controls()) {
        size_t look = 0;
        if (const auto* list = each->get<scroll_view>()) {
            if (!list->content() || rest_of(*list).length() < 1) continue;
            look = static_cast<size_t>(rest_of(*list).length() / 100);
        } else if (!each->get<ns_popup::popup>()) {
            const auto* pressed = each->get<button>();
            look = screen::look_of(*each) + (pressed && pressed->now() == button::state::DISABLED);
        }
        std::string place = format_text("{} {}", here, short_path(*each));
        place += format_text("#{}", count_by_name[place]++);
        found.push_back({each, place, format_text("{} {}", place, look)});
    }
    std::ranges::sort(found, {},
                      [](const control& each) { return std::pair(tap_order_of(*each.body), each.place); });
    return found;
}

void crawler::in_copy(const std::function<void()>& in_work) {
    std::fflush(stdout);
    const pid_t copy = fork();
    if (copy == 0) {
        set_watchdog(STEP_CPU_LIMIT_SEC);
        in_work();
        std::fflush(stdout);
        _exit(0);
    }
    // A signal ends the wait early. Then the copy still writes its notes, so this process must not go on.
    int status = -1;
    if (copy < 0 || waitpid(copy, &status, 0) < 0) log_fatal("crawler", "interrupted");
    notes_.catch_up();
    if (status == 0) return;
    const std::string& key = notes_.newest(journal::TAPPED);
    const bool is_hang = WIFSIGNALED(status) && WTERMSIG(status) == SIGPROF;
    notes_.add(journal::FINDING, format_text("{}: {}", is_hang ? "hang" : "crash", key),
               notes_.has(journal::SEEN, key) ? notes_.all(journal::SEEN).at(key) : "");
}

void crawler::explore() {
    player_.host().after_frame = {};
    frame_loop::set_drawing(false);
    logger::set_reader([this](log_level in_level, std::string_view in_line) {
        if (in_level == log_level::ERROR) report(format_text("logged error: {}", in_line));
    });
    missing_texts::listener = [this](std::string_view in_key) {
        report(format_text("no text for {}", in_key));
    };

    settle();
    while (look_around()) {
        set_watchdog(STEP_CPU_LIMIT_SEC);
        while (!next_on_screen()) {
            const std::string goal = next_elsewhere();
            if (goal.empty() || !player_.host().is_running() || has_left_game()) return;
            const bool is_fresh = is_at_start_;
            if (go_to(goal)) continue;
            blocked_routes_.insert(route_);
            for (const auto& [key, route] : notes_.all(journal::SEEN)) {
                if (is_fresh && route == route_ && !notes_.has(journal::TAPPED, key))
                    notes_.add(journal::VANISHED, key);
            }
        }
        test(*next_on_screen());
    }
}

// The title screen leads to another account or another language, where every control would be new.
bool crawler::has_left_game() const {
    return (scenes::current() == "login") != (start_scene_ == "login") ||
           lang_mgr::instance().current_lang_type() != lang_mgr::lang_type::ENG;
}

// False if this copy has to end here.
bool crawler::look_around() {
    if (!player_.host().is_running()) return false;
    read_texts();
    // A cross is tested as a button, which saves a fork.
    const node* popup = screen::top_popup();
    const std::string here = scenes::current() + " " + screen_key();
    if (!notes_.has(journal::WAY_OUT, here) && !screen::is_home()) {
        notes_.add(journal::WAY_OUT, here);
        if (!popup || !player::can_tap(popup->name() + "/close")) {
            in_copy([this] {
                if (!find_way_home(player_)) report("can't be left: " + screen::top());
            });
        }
    }
    if (has_left_game()) return false;
    for (const control& each : list_controls()) {
        const bool has_room = count_looks(each.place) < MAX_LOOKS || each.body->get<scroll_view>();
        if (has_room && !notes_.has(journal::SEEN, each.key) && screen::touch_point(*each.body))
            notes_.add(journal::SEEN, each.key, route_);
    }
    return true;
}

void crawler::read_texts() {
    for (const std::string& each : screen::open()) notes_.add(journal::SCREEN, each);
    for (const std::string& each : text_check::box_problems()) report(each);
    std::vector<const node*> empty;
    collect_empty_labels(scenes::root(), empty);
    collect_empty_labels(scenes::forever(), empty);
    for (const node* each : empty) {
        const auto* owner = each->find_above<ns_popup::popup>();
        report(format_text("empty label: {} {}", owner ? owner->body().name() : scenes::current(),
                           short_path(*each)));
    }
}

std::optional<crawler::control> crawler::next_on_screen() const {
    for (const control& each : list_controls()) {
        const bool is_due = notes_.has(journal::SEEN, each.key) && !notes_.has(journal::TAPPED, each.key);
        if (is_due && screen::touch_point(*each.body)) return each;
    }
    return {};
}

// The untapped control whose route has most in common with the present one; empty for none.
std::string crawler::next_elsewhere() const {
    std::string nearest;
    ptrdiff_t most_common = -1;
    for (const auto& [key, route] : notes_.all(journal::SEEN)) {
        if (notes_.has(journal::TAPPED, key) || notes_.has(journal::VANISHED, key) ||
            blocked_routes_.contains(route))
            continue;
        const ptrdiff_t common = std::ranges::mismatch(route, route_).in1 - route.begin();
        if (common <= most_common) continue;
        most_common = common;
        nearest = key;
    }
    return nearest;
}

// Joins the control's route as late as it can, going back until it can. Any other control that is due ends it
// too.
bool crawler::go_to(const std::string& in_key) {
    route_ = notes_.all(journal::SEEN).at(in_key);
    const auto steps = split(route_, "\n");
    size_t first_step = 0;
    for (int back_keys = 0; !next_on_screen(); settle()) {
        if (!player_.host().is_running()) return false;
        const auto controls = list_controls();
        const control* way = nullptr;
        size_t way_step = 0;
        for (size_t step = first_step; step < steps.size(); ++step) {
            const auto found = std::ranges::find(controls, steps[step], &control::place);
            if (found == controls.end() || !screen::touch_point(*found->body)) continue;
            const bool is_next = step == first_step && (first_step > 0 || is_at_start_);
            way = &*found;
            way_step = step;
            if (is_next) break;
        }
        is_at_start_ = false;
        if (way) {
            first_step = way_step + 1;
            use(*way);
        } else if (screen::top_popup() && ++back_keys <= MAX_BACK_KEYS) {
            first_step = 0;
            player_.press_back_key();
        } else {
            return false;
        }
    }
    return true;
}

void crawler::test(const control& in_control) {
    std::optional<effect_watch> watch;
    if (must_have_effect(*in_control.body) && !notes_.has(journal::WORKS, in_control.place))
        watch.emplace(player_);
    if (!in_control.can_be_touched()) {
        // It went away by itself. Once is enough, or one that keeps coming back would hold the crawler up.
        if (!notes_.add(journal::VANISHED, in_control.key)) notes_.add(journal::TAPPED, in_control.key);
        return settle();
    }
    if (traces) std::puts(in_control.key.c_str());
    const node* popup = screen::top_popup();
    const bool is_cross = popup && in_control.body->name() == "close" && in_control.body->is_below(*popup);
    const std::string here = screen_key();
    notes_.add(journal::TAPPED, in_control.key);
    route_ = notes_.all(journal::SEEN).at(in_control.key) + in_control.place + "\n";
    is_at_start_ = false;
    use(in_control);
    if (watch)
        notes_.add(watch->sees_effect() || works_later(in_control) ? journal::WORKS : journal::IDLE,
                   in_control.place, route_);
    settle();
    if (is_cross && screen_key() == here) report("can't be left by its cross: " + screen::top());
}

// A screen may ignore taps while something plays, such as the wheel.
bool crawler::works_later(const control& in_control) {
    constexpr double RETRY_DELAY_SEC = 5;
    screen::wait(player_.host(), RETRY_DELAY_SEC);
    effect_watch watch(player_);
    if (!in_control.can_be_touched()) return true;  // the screen has changed, so the button can't be judged
    use(in_control);
    return watch.sees_effect();
}

bool crawler::control::can_be_touched() const {
    return body && body->is_active() && screen::touch_point(*body);
}

// Taps it, or drags a list on by a page.
void crawler::use(const control& in_control) {
    const vec2 point = *screen::touch_point(*in_control.body);
    const auto* list = in_control.body->get<scroll_view>();
    if (!list) return player_.finger().tap(point);
    const vec2 size = list->viewport()->local_area().size();
    const vec2 page = list->is_horizontal() ? vec2{-size.x, 0} : vec2{0, size.y};
    player_.finger().press(point);
    player_.finger().move_to(point + page * (SCROLL_SHARE * canvas::pixels_per_unit()));
    screen::wait(player_.host(), SETTLE_INTERVAL_SEC);  // a resting finger leaves it no momentum
    player_.finger().release();
}

// Waits until the controls have stayed the same for a moment, and passing messages are read and gone.
void crawler::settle() {
    constexpr std::string_view MESSAGES[] = {"notice", "notice_reward", "toast_msg", "tooltip"};
    std::vector<node*> before;
    bool has_read_message = false;
    for (int round = 0; round < MAX_SETTLE_ROUNDS && screen::wait(player_.host(), SETTLE_INTERVAL_SEC);
         ++round) {
        const auto open = screen::open();
        const bool shows_message = std::ranges::find_first_of(open, MESSAGES) != open.end();
        if (shows_message && !std::exchange(has_read_message, true)) read_texts();
        if (std::ranges::count(open, "tooltip") > 0) player_.tap("tooltip");
        std::vector<node*> now =
            shows_message || screen::is_changing() ? std::vector<node*>{} : screen::uncovered_controls();
        const auto is_touchable = [](const node* each) { return screen::touch_point(*each).has_value(); };
        if (now == before && std::any_of(now.rbegin(), now.rend(), is_touchable)) return;
        before = std::move(now);
    }
}

void crawler::report(const std::string& in_problem) { notes_.add(journal::FINDING, in_problem, route_); }

}  // namespace bot
