/*
 * Binds the columns of an ability row to their short table keys and builds the row's description
 * from its language key.
 */
#include "game/battle/abilities/ability_data.h"

#include "engine/base/archive.h"
#include "game/battle/abilities/table_flag.h"
#include "game/battle/abilities/texts/util_str.h"
#include "game/device/lang/lang_mgr.h"

namespace ns_ability {

std::string ability_data::desc() const {
    // The text is looked up on each call and not kept in the row, so it follows a change of
    // language.
    return util_str_base::refresh_base(index, lang_mgr::instance().get_text(desc_lang));
}

void ability_data::fields(archive& a) {
    a("i", index);
    a("d", desc_lang);
    a("t", type);
    a("s_t", sub_type);
    a("b_i", base_index);
    table_flag(a, "i_g_w_b", is_global_buff_without_base_index);
    a("e_t", effect_type);
    table_flag(a, "i_p", is_percent_ratio);
    table_flag(a, "i_s", is_sub_type);
    a("b_a", buff_atk_type);
    a("bs_i", buff_stat_index);
    a("bs_t", buff_stat_type);
    a("bs_sc", buff_stat_scene);
    a("op_pt", operation_type_part);
    a("op_rl", operation_type_real);
}

}  // namespace ns_ability
