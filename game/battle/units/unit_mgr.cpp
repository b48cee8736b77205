#include "game/battle/units/unit_mgr.h"

#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_keys.h"
#include "game/device/lang/lang_mgr.h"

namespace ns_unit {

std::string unit_mgr::str_lv(int64_t in_lv) {
    return in_lv < 1 ? std::string()
                     : format_text(lang_mgr::instance().get_text(lang_enum::LV), str_num(in_lv));
}

}  // namespace ns_unit
