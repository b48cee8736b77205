#include "tests/bot/crawler/crawler.h"

#include <sys/wait.h>
#include <unistd.h>

#include <cstring>
#include <map>

#include "engine/base/log.h"
#include "engine/base/texts.h"
#include "engine/device/device.h"
#include "engine/host/frame_loop.h"
#include "engine/host/game_host.h"
#include "engine/host/live_path.h"
#include "engine/host/play/text_check.h"
#include "engine/input/input.h"
#include "engine/render/canvas.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/toggle.h"
#include "game/device/lang/missing_texts.h"
#include "game/ui/popups/popup.h"
#include "tests/bot/crawler/screen.h"
#include "tests/bot/crawler/watchdog.h"
#include "tests/bot/crawler/way_home.h"

namespace bot {

namespace {

constexpr int COPY_CPU_LIMIT_SEC = 120;
constexpr int EFFECT_SAMPLES = 4;
constexpr double SAMPLE_INTERVAL_SEC = 0.1;
constexpr double TAP_SEC = 3 * game_host::FRAME_SEC;
constexpr double SETTLE_LIMIT_SEC = 8;
constexpr int MAX_SCROLLS = 16;       // of one visit
constexpr float SCROLL_SHARE = 0.7f;  // of the list's length

// The general-purpose dialogs are a different screen for each question.
std::string screen_key() {
    const node* popup = screen::top_popup();
    const bool is_general =
        popup && (popup->name().starts_with("common_") || popup->name() == "exit_confirm");
    return is_general ? format_text("{} {}", popup->name(), screen::hash_of(*popup, screen::digits::IGNORE))
                      : screen::top();
}

// "lobby: bottom/btn_adventure 'Adventure'"
std::string name_of(const node& in_control) {
    const node* above = in_control.parent();
    while (above->name().empty() && above->parent()) above = above->parent();
    const std::string text = in_control.get<ns_popup::popup>() ? "" : live_path::readable_text(in_control);
    return format_text("{}: {}/{}{}", screen::top(), above->name(), in_control.name(),
                       text.empty() ? "" : " '" + replaced(text, "\n", " ") + "'");
}

// Only buttons promise an effect, and not while they are switched off or are the current choice.
bool must_have_effect(const node& in_control) {
    const auto* pressed = in_control.get<button>();
    const auto* choice = in_control.get<toggle>();
    return pressed && pressed->is_usable() && pressed->now() != button::state::SELECTED &&
           !(choice && choice->is_on() && !choice->body().child("knob"));
}

bool is_list(const node& in_control) { return in_control.get<scroll_view>(); }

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

void crawler::crawl() {
    trail_ = screen::top();
    in_copy([this] {
        player_.host().after_frame = {};
        frame_loop::set_drawing(false);
        logger::set_reader([this](log_level in_level, std::string_view in_line) {
            if (in_level == log_level::ERROR) find(format_text("logged error: {}", in_line));
        });
        missing_texts::listener = [this](std::string_view in_key) {
            find(format_text("no text for {}", in_key));
        };
        visit();
    });
}

bool crawler::sees_new_control() {
    bool has_found = false;
    for_each_new_control([&](const std::string&, const target&) { return !(has_found = true); });
    return has_found;
}

void crawler::in_copy(const std::function<void()>& in_work) {
    std::fflush(stdout);
    const pid_t copy = fork();
    if (copy == 0) {
        set_watchdog(COPY_CPU_LIMIT_SEC);
        in_work();
        std::fflush(stdout);
        _exit(0);
    }
    int status = -1;
    if (copy > 0) waitpid(copy, &status, 0);
    notes_.catch_up();
    if (WIFSIGNALED(status) && WTERMSIG(status) == SIGPROF)
        find("hang after " + trail_);
    else if (status != 0)
        find("crash after " + trail_);
}

void crawler::visit() {
    settle();
    if (!player_.host().is_running()) return;
    for (const std::string& each : screen::open()) notes_.add(journal::SCREEN, each);
    const std::string here = screen::top();
    const bool is_new_screen =
        notes_.add(journal::CLAIMED, format_text("{} in {}", screen_key(), scenes::current()));

    int scrolls = 0;
    do {
        read_texts();
        // All are claimed first, so that they are tapped from here and not from further down.
        std::vector<target> targets;
        for_each_new_control([&](const std::string& in_key, target in_target) {
            notes_.add(journal::CLAIMED, in_key);
            targets.push_back(std::move(in_target));
            return true;
        });
        if (targets.empty() && !is_new_screen) break;

        std::map<std::string, std::string> effects_due;  // by trail
        const std::string trail = trail_;
        for (const target& each : targets) {
            trail_ = format_text("{} > {}", trail, each.name);
            if (must_have_effect(*each.body))
                effects_due[format_text("{} {}", trail_, each.point.x + each.point.y)] = each.name;
            in_copy([&] { tap(each); });
        }
        trail_ = trail;

        // This process plays the same frames without a tap. A copy that saw the same had tapped in vain.
        player_.wait(TAP_SEC);
        const size_t untouched = watch_effect();
        for (const auto& [tap, name] : effects_due) {
            if (notes_.all(journal::TAPPED).contains(format_text("{} {}", tap, untouched)))
                find("does nothing: " + name);
        }
    } while (++scrolls < MAX_SCROLLS && screen::top() == here && scroll_a_list());

    if (is_new_screen && !find_way_home(player_)) find(format_text("can't be left: {}", screen::top()));
}

// Until the controls have stayed the same for a moment.
void crawler::settle() {
    std::vector<node*> before;
    for (const double start = player_.now(); player_.now() - start < SETTLE_LIMIT_SEC;) {
        std::vector<node*> now = screen::is_changing() ? std::vector<node*>{} : screen::controls();
        if (!now.empty() && now == before) return;
        before = std::move(now);
        player_.wait(2 * SAMPLE_INTERVAL_SEC);
        if (!player_.host().is_running()) return;
    }
}

void crawler::read_texts() {
    for (const std::string& each : text_check::box_problems()) find(each);
    std::vector<const node*> empty;
    collect_empty_labels(scenes::root(), empty);
    collect_empty_labels(scenes::forever(), empty);
    for (const node* each : empty) find("empty label: " + live_path::path_of(*each));
}

// A control is new if none in the same place of the same screen has looked like it, apart from numbers.
void crawler::for_each_new_control(const std::function<bool(const std::string&, target)>& in_visit) {
    const std::string here = screen_key();
    std::map<std::string, int> namesakes;
    for (node* each : screen::controls()) {
        if (is_list(*each)) continue;
        const std::string path = live_path::path_of(*each);
        const auto* pressed = each->get<button>();
        const size_t look = each->get<ns_popup::popup>() ? 0 : screen::hash_of(*each, screen::digits::IGNORE);
        const std::string key = format_text("{} {}#{} {} {}", here, path, namesakes[path]++, look,
                                            pressed && pressed->now() == button::state::DISABLED);
        if (notes_.all(journal::CLAIMED).contains(key)) continue;
        const auto point = screen::touch_point(*each);
        if (point && !in_visit(key, {each, name_of(*each), *point})) return;
    }
}

void crawler::tap(const target& in_target) {
    if (traces) std::puts(trail_.c_str());
    player_.finger().tap(in_target.point);
    notes_.add(journal::TAPPED,
               format_text("{} {} {}", trail_, in_target.point.x + in_target.point.y, watch_effect()));
    visit();
}

// A hash of all that a player could notice in the next moments.
size_t crawler::watch_effect() {
    std::string seen;
    for (int i = 0; i < EFFECT_SAMPLES && player_.host().seconds(SAMPLE_INTERVAL_SEC); ++i)
        seen += format_text("{} ", screen::hash());
    return std::hash<std::string>{}(
        format_text("{} {} {} {}", seen, device::opened(), device::copied(), input::text_place() != nullptr));
}

// Drags the first list that has more to show.
bool crawler::scroll_a_list() {
    for (const node* each : screen::controls()) {
        const ref<scroll_view> list = each->get<scroll_view>();
        const auto from = list ? screen::touch_point(*each) : std::nullopt;
        if (!from || !list->content()) continue;
        const vec2 before = list->position();
        const vec2 size = each->rect()->local_area().size();
        const vec2 hidden = list->content()->local_area().size() - size;
        const bool has_more =
            list->is_horizontal() ? hidden.x > 1 && before.x < 0.99f : hidden.y > 1 && before.y > 0.01f;
        if (!has_more) continue;

        const vec2 way = list->is_horizontal() ? vec2{-size.x, 0} : vec2{0, size.y};
        player_.finger().press(*from);
        player_.finger().move_to(*from + way * (SCROLL_SHARE * canvas::pixels_per_unit()));
        player_.wait(2 * SAMPLE_INTERVAL_SEC);  // a resting finger leaves it no momentum
        player_.finger().release();
        player_.wait(EFFECT_SAMPLES * SAMPLE_INTERVAL_SEC);
        return list && list->position() != before;
    }
    return false;
}

void crawler::find(const std::string& in_problem) {
    if (notes_.add(journal::FINDING, in_problem))
        notes_.add(journal::REPORT, in_problem + "\n    after " + trail_);
}

}  // namespace bot
