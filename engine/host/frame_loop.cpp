/*
 * Runs one frame as a fixed sequence: clock and input first, then the managers and the scene, then
 * sound, drawing and the frame-end work. The managers' callback and the drawing switch are
 * process-wide state and hold until they are set again. Moving a call in step() changes which work
 * sees this frame's results.
 */
#include "engine/host/frame_loop.h"

#include "engine/audio/sound.h"
#include "engine/base/clocks.h"
#include "engine/base/routine.h"
#include "engine/device/device.h"
#include "engine/host/window.h"
#include "engine/input/input.h"
#include "engine/motion/motion.h"
#include "engine/net/http.h"
#include "engine/render/renderer.h"
#include "engine/scene/scenes.h"
#include "engine/ui/layouts.h"
#include "engine/ui/pointers.h"

namespace {
// Starts as a callback that does nothing, so step() needs no null check.
void (*update_managers)() = [] {};
bool is_drawing = true;
}  // namespace

void frame_loop::set_managers(void (*in_update)()) { update_managers = in_update; }

void frame_loop::set_drawing(bool in_is_drawing) { is_drawing = in_is_drawing; }

void frame_loop::step() {
    clocks::begin_frame();
    input::begin_frame();
    pointers::update();
    device::update();
    update_managers();
    http::deliver();

    scenes::update();
    routines::advance();
    motion::update();
    layouts::update();
    scenes::late_update();
    layouts::settle();

    sound::update();
    // The switch skips the painting alone; the frame-end work below still runs.
    if (is_drawing && window::is_visible()) renderer::draw();

    routines::advance_frame_end();
    scenes::end_frame();
}
