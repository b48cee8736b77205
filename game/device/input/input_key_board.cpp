/*
 * Runs a template action depending on the state of one key. bind() reads the key, the condition
 * and the action from the template; update() then polls the key and calls the action with the
 * component's body.
 */
#include "game/device/input/input_key_board.h"

#include "engine/input/input.h"
#include "engine/scene/binder.h"

REGISTER_COMPONENT(input_key_board);

namespace {
constexpr member_name<input_key_board::press_type> PRESS_NAMES[] = {
    {input_key_board::press_type::HELD, "held"},
    {input_key_board::press_type::PRESSED, "pressed"},
    {input_key_board::press_type::RELEASED, "released"},
};
}  // namespace
constexpr auto names_of(input_key_board::press_type) { return std::span(PRESS_NAMES); }

void input_key_board::bind(binder& b) {
    b.value("key", key_);
    b.value("when", when_);
    act_.bind(b, "act");
}

void input_key_board::update() {
    // HELD can fire on every update while the key stays down. Whatever is neither HELD nor PRESSED
    // ends in the release test.
    bool is_meant = when_ == press_type::HELD      ? input::is_held(key_)
                    : when_ == press_type::PRESSED ? input::is_pressed(key_)
                                                   : input::is_released(key_);
    if (is_meant) act_.call(body());
}
