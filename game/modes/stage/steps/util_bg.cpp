/*
 * Maps a chapter, or that of the current run when none is given, to its background.
 */
#include "game/modes/stage/steps/util_bg.h"

#include "game/modes/stage/stage_info_mgr.h"

namespace ns_stage::util_bg {

ns_bg::bg_enum::index find_bg_index(int in_chapter) {
    using enum ns_bg::bg_enum::index;
    switch (in_chapter >= 1 ? in_chapter : stage_info_mgr::instance().current_chapter()) {
        case 2: return STAGE_CH_2;
        case 3: return STAGE_CH_3;
        case 4: return STAGE_CH_4;
        // Chapter 1 and chapters without a background of their own, such as 5, share this one.
        default: return STAGE_CH_1;
    }
}

}  // namespace ns_stage::util_bg
