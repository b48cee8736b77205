/*
 * Gives the pilots eyes and hands. The static look-ups find nodes of the running scene by path,
 * and the other methods act through the host and its fingers. Something that is not found gives
 * false, 0 or an empty text instead of an error, so pilots can ask at any moment.
 */
#include "tests/bot/player.h"

#include "engine/base/rng.h"
#include "engine/host/game_host.h"
#include "engine/host/live_path.h"
#include "engine/host/play/play_condition.h"
#include "engine/input/input.h"
#include "server/service.h"

namespace bot {

bool contains_any(std::string_view in_text, std::initializer_list<std::string_view> in_words) {
    return std::ranges::any_of(in_words,
                               [&](std::string_view each) { return in_text.find(each) != each.npos; });
}

player::player(game_host& in_host)
    : host_(in_host),
      finger_(in_host, 0),
      second_finger_(in_host, 1),
      random_(cosmetic_rng::random_int(0, 1 << 30)) {}

bool player::sees(std::string_view in_path) { return live_path::first(in_path); }

bool player::can_tap(std::string_view in_path) { return live_path::first_touchable(in_path); }

std::string player::text(std::string_view in_path) {
    const node* found = live_path::first(in_path);
    return found ? live_path::readable_text(*found) : "";
}

// A semicolon follows each text, the last one too: "a;b;".
std::string player::texts(std::string_view in_path) {
    std::string joined;
    for (const node* each : live_path::all(in_path)) joined += live_path::readable_text(*each) + ";";
    return joined;
}

// A missing node and a text without a number both give 0.
int player::number(std::string_view in_path) {
    return static_cast<int>(play_condition::number_in(text(in_path)).value_or(0));
}

// True means that a target was found and tapped, not that the game reacted to it.
bool player::tap(std::string_view in_path) {
    const node* target = live_path::first_touchable(in_path);
    if (target) finger_.tap(live_path::on_screen(*target));
    return target;
}

void player::press_back_key() {
    input::key_down("escape");
    input::key_up("escape");
    // One frame runs so that the game can take in the key before the caller looks again.
    host_.frame();
}

void player::wait(double in_seconds) { host_.seconds(in_seconds); }

bool player::restart_game() {
    if (!host_.restart()) return false;
    if (auto* embedded = dynamic_cast<server::service*>(http::backend())) embedded->close_file();
    return true;
}

// Counts frames, so moving the clock's ticks ahead does not change it.
double player::now() const { return static_cast<double>(host_.frame_count()) * game_host::FRAME_SEC; }

// The count must be above 0; the result runs from 0 to one less than it.
int player::pick(int in_count) { return static_cast<int>(random_() % static_cast<unsigned>(in_count)); }

bool player::chance(double in_probability) { return random_() < in_probability * std::mt19937::max(); }

}  // namespace bot
