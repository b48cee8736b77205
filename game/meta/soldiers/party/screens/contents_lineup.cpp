#include "game/meta/soldiers/party/screens/contents_lineup.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_party::lineup {

REGISTER_COMPONENT(ns_party::lineup::contents_lineup);

void contents_lineup::bind(binder& b) { b.rows("slot", slot_row_); }

bool contents_lineup::refresh() {
    const auto& lineups = party_info_mgr_my::instance();
    const auto& soldiers = ns_unit::soldier::soldier_mgr::instance();
    if (!lineups.get_item()) return false;

    dispose_game_obj_list(slots_);
    for (int position = 0; position < party_enum::SLOT_COUNT_MAX; ++position) {
        node* slot = slot_row_.make();
        if (!slot) return false;
        const int soldier = lineups.get_soldier_index(position);
        const bool is_front =
            soldiers.get_formation_type(position) == ns_unit::unit_enum::formation_type::FRONT;
        set_img(slot->child("portrait")->get<picture>(), soldiers.get_pic(soldier));
        set_text(slot->child("name")->get<label>(), soldiers.str_name(soldier));
        set_text(slot->child("row")->get<label>(), is_front ? "@FORMATION_FRONT" : "@FORMATION_BACK");
        slots_.emplace_back(slot);
    }
    return true;
}

int contents_lineup::preset() const { return party_info_mgr_my::instance().current_preset(); }

}  // namespace ns_party::lineup
