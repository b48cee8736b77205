#include "game/ui/notices/notice.h"

#include "engine/scene/component_kind.h"
#include "game/core/containers/args.h"

namespace ns_notice {

REGISTER_COMPONENT(ns_notice::notice);

bool notice::set_info(const args& in_args) {
    if (in_args.count() < 5) return false;
    set_text(convert_to_type<std::string>(in_args, 0), convert_to_type<color>(in_args, 1));
    set_duration(convert_to_type<float>(in_args, 2));
    set_visible_bg(convert_to_type<bool>(in_args, 3));
    set_visible_block(convert_to_type<bool>(in_args, 4));
    return true;
}

}  // namespace ns_notice
