#include "game/battle/units/unit_mgr.h"

#include "game/core/number_texts.h"
#include "game/device/lang_keys.h"
#include "game/device/lang_mgr.h"

namespace ns_unit {

std::string unit_mgr::str_lv(int64_t in_lv) const {
    return in_lv < 1 ? std::string() : fill(lang_mgr::instance().get_text(lang_enum::LV), str_num(in_lv));
}

}  // namespace ns_unit
