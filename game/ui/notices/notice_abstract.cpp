#include "game/ui/notices/notice_abstract.h"

#include "engine/render/shape.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/util_popup_info.h"

namespace ns_notice {

void notice_abstract::bind(binder& b) {
    popup::bind(b);
    b.optional_part("block", block_);
    b.optional_part("bg", bg_);
    b.part("text", txt_);
}

bool notice_abstract::set_text(std::string_view in_text) { return ::set_text(txt_, in_text); }

bool notice_abstract::set_text(std::string_view in_text, color in_color) {
    return ::set_text(txt_, in_text) && set_text_color(txt_, in_color);
}

void notice_abstract::set_visible_bg(bool in_is) {
    if (bg_) bg_->set_enabled(in_is);
}

void notice_abstract::set_visible_block(bool in_is) { set_visible_obj(block_, in_is); }

bool notice_abstract::set_duration(float in_seconds) {
    if (in_seconds < 0.1f) return false;
    stop(ending_);
    ending_ = start(end_after(in_seconds));
    return true;
}

routine notice_abstract::end_after(float in_seconds) {
    co_await real_seconds(in_seconds);
    hide();
}

void notice_abstract::end_with_screen() {
    stop(watching_);
    watching_ = start(watch_screen());
}

routine notice_abstract::watch_screen() {
    // A popup that opens or closes along with the message isn't a new screen.
    constexpr float SAME_ACTION_SEC = 0.5f;
    const auto find_screen = [] {
        auto open = ns_popup::popup_mgr::instance().index_list();
        std::erase_if(open, [](auto each) { return !ns_popup::util_popup_info::is_real_popup(each); });
        return open;
    };
    co_await real_seconds(SAME_ACTION_SEC);
    const auto screen = find_screen();
    while (find_screen() == screen) co_await next_frame();
    hide();
}

}  // namespace ns_notice
