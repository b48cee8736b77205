/*
 * Builds a profile card from save copies by reading a few fields of each record into small local
 * structs. Each record is read on its own, so a damaged one costs its own fields and not the card.
 * The party comes from a single preset of the lineups.
 */
#include "game/save/sync/util_profile.h"

#include "game/meta/collections/cosmetics/profile_user_data.h"
#include "game/meta/soldiers/party/party_info.h"
#include "game/meta/soldiers/party/party_preset_enum.h"

namespace ns_save_data::util_profile {

namespace {

// What a card needs of the records GAME, PROFILE, PROFILE_FRAME and SKIN.
struct card_fields {
    // One struct serves four records. A key that a record lacks leaves the default, so -1 means
    // that nothing was read.
    std::string uid, nickname;
    int equip_index = -1, select_skin_index = -1;
    void fields(archive& a) {
        a("uid", uid);
        a("nickname", nickname);
        a("equip_index", equip_index);
        a("select_skin_index", select_skin_index);
    }
};

struct lineup_fields {
    data_struct<int, ns_party::party_info> items;
    void fields(archive& a) { a("items", items); }
};

template <class Fields>
Fields read_copy(const str_items& in_copies, save_data_enum::type in_type) {
    Fields read;
    // A failed read may have filled some fields already, so a fresh object is returned instead of
    // a half-read one.
    return read_json(in_copies.get_item(in_type), read) ? read : Fields{};
}

}  // namespace

std::unique_ptr<ns_profile::profile_user_data> make_profile_data(const str_items& in_copies) {
    using type = save_data_enum::type;
    if (in_copies.empty()) return nullptr;

    auto card = std::make_unique<ns_profile::profile_user_data>();
    const auto player = read_copy<card_fields>(in_copies, type::GAME);
    card->uid = player.uid;
    card->name = player.nickname;
    card->profile_image_index = read_copy<card_fields>(in_copies, type::PROFILE).equip_index;
    card->profile_frame_index = read_copy<card_fields>(in_copies, type::PROFILE_FRAME).equip_index;
    card->skin_index = read_copy<card_fields>(in_copies, type::SKIN).select_skin_index;

    const auto lineups = read_copy<lineup_fields>(in_copies, type::PARTY);
    if (const auto* lineup = lineups.items.get_item(ns_party_preset::party_preset_enum::PRESET_STAGE_MIN)) {
        for (const auto& [slot, soldier] : lineup->items()) {
            // A negative slot or a soldier of -1 is skipped: from slot 0 with 7 and slot 1 with
            // -1, the card gets just slot 0.
            if (slot >= 0 && soldier != -1) card->party_items.add(slot, soldier);
        }
    }
    return card;
}

}  // namespace ns_save_data::util_profile
