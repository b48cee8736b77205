/*
 * Turns seconds into text for one label. Values of 0 and below clear it, and both setters pass on
 * the result of the label helper.
 */
#include "game/ui/cooltime_obj.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/time/time_mgr.h"

REGISTER_COMPONENT(cooltime_obj);

void cooltime_obj::bind(binder& b) { b.part("text", txt_); }

bool cooltime_obj::set_info(int in_remain_sec) {
    return set_text(
        in_remain_sec < 1 ? "" : ns_time::time_mgr::str_time(ns_time::time_enum::type::NUM, in_remain_sec));
}

bool cooltime_obj::set_text(std::string_view in_text) { return ::set_text(txt_, in_text); }
