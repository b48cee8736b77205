#include "game/meta/hero_gear/equipment_hero_info_mgr.h"
#include "game/meta/hero_gear/equipment_hero_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_data.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/meta/hero_gear/sockets/jewel_equip_mgr.h"
#include "tests/given/given.h"

// gear PART|all LEVEL: that part, as in `gear weapon 10`, or all six are at that total level
GIVEN(gear) {
    using namespace ns_equipment_hero;
    auto& store = equipment_hero_info_mgr_my::instance();
    const std::string name = in_words.text(0);
    const int lv_total = in_words.integer(1);
    bool is_known = false;
    for (gear_part part : equipment_hero_enum::PARTS) {
        if (name != "all" && name != name_of(part)) continue;
        store.get_item(part)->set_lv_total(lv_total);
        equipment_hero_mgr::instance().event_levelup_succ.raise(part);
        is_known = true;
    }
    store.save();
    return is_known;
}

// jewel ID PART TIER [count N] [socketed]: adds jewels, as in `jewel A1 glove 2 count 5`, with tiers from 1.
// `socketed` puts the last one into the part's first free socket of the current preset.
GIVEN(jewel) {
    using namespace ns_jewel;
    auto part = gear_part::NONE;
    if (!read_name(in_words.text(1), part)) return false;
    const auto tier = static_cast<jewel_tier>(in_words.integer(2) - 1);
    auto& store = jewel_info_mgr_my::instance();
    if (!store.add_item(jewel_data::convert_id(in_words.text(0)), part, tier, in_words.integer("count", 1)))
        return false;
    if (!in_words.has("socketed")) return true;

    const jewel_info newest = *store.get_item(store.items().index_list().back());
    const int slot = ns_jewel_equip::jewel_equip_info_mgr_my::instance().get_slot_empty(part);
    return ns_jewel_equip::jewel_equip_mgr::instance().equip_set(newest, slot);
}
