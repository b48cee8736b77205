/*
 * Binds the parts of a notice and runs its timeout: set_duration starts end_after as a routine and
 * keeps its handle to stop it later.
 */
#include "game/ui/notices/notice_abstract.h"

#include "engine/render/shape.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"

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

std::string notice_abstract::text() const { return txt_->readable_text(); }

void notice_abstract::set_visible_bg(bool in_is) {
    if (bg_) bg_->set_enabled(in_is);
}

void notice_abstract::set_visible_block(bool in_is) { set_visible_obj(block_, in_is); }

bool notice_abstract::set_duration(float in_seconds) {
    if (in_seconds < 0.1f) return false;
    // Without this the earlier timeout would still hide the notice: set to 3 seconds and again 2
    // seconds later, it would close after 1 more second instead of 3.
    stop(ending_);
    ending_ = start(end_after(in_seconds));
    return true;
}

routine notice_abstract::end_after(float in_seconds) {
    co_await real_seconds(in_seconds);
    hide();
}

}  // namespace ns_notice
