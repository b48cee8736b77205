/*
 * Captures the screen to a PNG, at another resolution if asked. The routine switches the
 * renderer's screen size, waits for a frame at that size, saves, and puts the old size and safe
 * area back.
 */
#include "game/device/screen/screenshot_controller.h"

#include <ctime>
#include <filesystem>

#include "engine/base/clocks.h"
#include "engine/render/renderer.h"
#include "engine/storage/storage.h"
#include "game/app/game_info_mgr.h"

CREATE_MANAGER(lib_screenshot::screenshot_controller)

namespace lib_screenshot {

bool screenshot_controller::take_screenshot(int in_width, int in_height) {
    // A second capture during the first would take the temporary size for the real one and restore
    // that.
    if (in_width < 1 || in_height < 1 || capture_.is_running()) return false;
    capture_ = start(co_take_screenshot(in_width, in_height));
    return true;
}

routine screenshot_controller::co_take_screenshot(int in_width, int in_height) {
    vec2 screen = renderer::screen(), wanted{static_cast<float>(in_width), static_cast<float>(in_height)};
    area clear = renderer::safe_area();
    if (wanted != screen) {
        renderer::set_screen(wanted);
        // Gives components such as screen_fitter a frame to lay out for the new size.
        co_await next_frame();
    }
    co_await frame_end();

    char moment[16] = "";
    std::time_t local = (clocks::local_ticks() - clocks::TICKS_TO_1970) / clocks::TICKS_A_SECOND;
    // The ticks are already local time, so gmtime is used to avoid shifting them by the time zone
    // again. The text takes 15 characters and the terminator, exactly the buffer's size.
    std::strftime(moment, sizeof moment, "%Y%m%d_%H%M%S", std::gmtime(&local));
    // The data folder is writable on every device.
    auto folder = std::filesystem::path(storage::path_of("screenshot")).parent_path();
    std::string file =
        folder / format_text("screenshot_{}_{}_{}_{}.png", moment,
                             name_of(game_info_mgr::instance().lang_type()), in_width, in_height);
    if (renderer::save_png(file)) log_info("screenshot", "Screenshot saved to: {}", file);
    if (wanted != screen) {
        renderer::set_screen(screen);
        renderer::set_safe_area(clear);
    }
}

}  // namespace lib_screenshot
