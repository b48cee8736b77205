/*
 * Holds the player's goods in two lists, one of 64-bit integers and one of big numbers, and
 * changes both through the same template code. with_held() finds the held amount and settles its
 * type, a lambda then checks and books the change in place, and after() saves and announces it.
 * Loading creates an entry for each kind in HELD_GOODS, and the changes depend on that: they
 * refuse a kind without an entry, whereas the getters give zero for it. The overloaded helpers at
 * the top hide the differences between the two types of amount.
 */
#include "game/save/stores/user_info_mgr.h"

#include <array>

#include "game/app/game_info_mgr.h"
#include "game/core/numbers/amounts.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_type.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_mgr.h"
#include "game/net/session/session.h"
#include "game/save/logs/log_connect_mgr.h"
#include "game/save/saved_counts.h"

using ns_goods::goods_mgr;
using ns_log::log_connect_mgr;
using refresh_type = ns_goods::goods_enum::refresh_type;
using reward_type = ns_reward::reward_enum::type;

CREATE_MANAGER(ns_user::user_info_mgr)

namespace ns_user {

namespace {

using goods_type = user_info_mgr::goods_type;

// Loading makes entries from this list and save_to_log() reports by it, in this order. A new kind
// of goods has to be added here, or a new player has no entry for it and each change to it is
// refused.
constexpr auto HELD_GOODS = [] {
    using enum ns_goods::goods_enum::goods_type;
    return std::array{GOLD,
                      RUBY,
                      DIA,
                      MILEAGE_SUMMON,
                      SOLDIER_EXP,
                      SOLDIER_POWDER,
                      PICK_KEY_BACKPACK_CARD,
                      PICK_KEY_SOLDIER,
                      COIN_PVP,
                      SOLDIER_STONE,
                      TALENT_CRYSTAL,
                      PICK_KEY_JEWEL,
                      PICK_KEY_SOLDIER_S_SELECT,
                      MILEAGE_SUMMON_PICKUP,
                      PICK_KEY_SOLDIER_S,
                      EQUIPMENT_HERO_LEVELUP_ATK,
                      EQUIPMENT_HERO_LEVELUP_DEF,
                      EQUIPMENT_HERO_LEVELUP_HIT,
                      EQUIPMENT_HERO_LEVELUP_RANDOM,
                      KEY_PVP,
                      KEY_DUNGEON_MIMIC,
                      ESSENCE_VELL,
                      SAND_VELL,
                      JEWEL_BOX};
}();

bool is_error() { return game_info_mgr::instance().is_error(); }

// Only the server may change DIA; any other change is tampering.
bool is_dia(goods_type in_goods, std::string_view in_reason) {
    // The question has a side effect, so it may be asked only when a change is really being tried.
    if (in_goods != goods_type::DIA) return false;
    ns_network::session::instance().disconnect(in_reason);
    return true;
}

void log_goods(goods_type in_goods, refresh_type in_type, int64_t in_amount, int64_t in_now,
               std::string_view in_reason) {
    // Taking 5 from 20 is logged as -5 with 15 left, so in_now has to be the amount after the
    // change.
    log_connect_mgr::instance().goods_log(reward_type::GOODS, static_cast<int>(in_goods),
                                          in_type == refresh_type::SUB ? -in_amount : in_amount, in_now,
                                          in_reason);
}
void log_goods(goods_type in_goods, refresh_type in_type, BBNumber in_amount, BBNumber in_now,
               std::string_view in_reason) {
    // Big numbers are logged as text, so a subtraction is marked by a prefix.
    const char* sign = in_type == refresh_type::SUB ? "-" : "";
    log_connect_mgr::instance().goods_log_infinity(reward_type::GOODS, static_cast<int>(in_goods),
                                                   sign + in_amount.ToString(), in_now.ToString(), in_reason);
}

// Big numbers are held whole, and may be given a negative amount.
int64_t whole(int64_t in_amount) { return in_amount; }
BBNumber whole(BBNumber in_amount) { return BBNumber::RoundDown(in_amount); }

// Zero and negative counts are refused, so adding can't take goods away. It also means that
// booked() never negates INT64_MIN, which would overflow.
bool is_change(int64_t in_amount) { return in_amount > 0; }
bool is_change(BBNumber) { return true; }

int64_t booked(int64_t in_held, refresh_type in_type, int64_t in_amount) {
    const int64_t change = in_type == refresh_type::SUB ? -in_amount : in_amount;
    int64_t total = 0;
    // The count stops at the end of the range instead of wrapping round: 1'000'000'000'000'000'000
    // held plus 9'000'000'000'000'000'000 gives INT64_MAX. The sign of the change tells which end
    // was passed.
    if (__builtin_add_overflow(in_held, change, &total)) return change > 0 ? INT64_MAX : INT64_MIN;
    return total;
}
BBNumber booked(BBNumber in_held, refresh_type in_type, BBNumber in_amount) {
    // The amount is rounded before it is booked, so adding or taking 2.7 moves the total by 2: 10
    // becomes 12 or 8. Rounding only the result would turn 10 - 2.7 into 7.
    const BBNumber amount = whole(in_amount);
    return whole(in_type == refresh_type::SUB ? in_held - amount : in_held + amount);
}

}  // namespace

// ---- the record

void user_info_mgr::goods_item::fields(archive& a) {
    // The keys are part of the stored format and differ from the members' names, also between the
    // two item types. Members can be renamed freely, but with a changed key the values in existing
    // records would no longer be found.
    a("goods_type_", goods_type_);
    a("value_e_", value);
}
void user_info_mgr::goods_infinity_item::fields(archive& a) {
    a("goods_type_", goods_type_);
    a("value_", value);
}
void user_info_mgr::saved_data::fields(archive& a) {
    a("goods", goods);
    a("goods_infinity", goods_infinity);
    a("did_init", did_init);
}

// An empty record takes the same way as a loaded one, so that a new player gets a zero entry for
// each held kind. Only clearing data_ would leave nothing for with_held() to find.
void user_info_mgr::init() { load_from_save_data({}); }

// An older record may lack kinds of goods.
bool user_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    // Integer counts are brought to within 1'000'000'000'000'000'000 either way; big numbers are
    // left as they were read.
    for (auto& [key, each] : data_.goods.items) ns_save_data::limit_counts(each.value);
    // A missing entry is created with a zero amount, and an existing one keeps its amount. The
    // kind inside the entry is set again from the list, so it agrees with its key whatever the
    // record held.
    for (goods_type each : HELD_GOODS) {
        if (goods_mgr::is_infinity_goods(each))
            data_.goods_infinity.items[each].goods_type_ = each;
        else
            data_.goods.items[each].goods_type_ = each;
    }
    return true;
}

// Builds one line of kind numbers and amounts: kinds 1 and 4 with 500 and 20 give 1_500|4_20.
// Kinds with nothing held are left out, so the line can be empty.
std::string user_info_mgr::save_to_log() {
    std::string line;
    for (goods_type each : HELD_GOODS) {
        std::string amount = goods_mgr::is_infinity_goods(each) ? get_goods_infinity(each).ToString()
                                                                : std::to_string(get_goods(each));
        if (amount.empty() || amount == "0") continue;
        if (!line.empty()) line += '|';
        line += format_text("{}_{}", static_cast<int>(each), amount);
    }
    return line;
}

// True just once for a record: the first call sets the mark and saves it, and later calls find it
// set. The mark is set before the caller acts on the answer, so work that is broken off then isn't
// offered again.
bool user_info_mgr::check_exception() {
    if (data_.did_init) return false;
    set_did_init(true);
    return true;
}
void user_info_mgr::set_did_init(bool in_did) {
    if (std::exchange(data_.did_init, in_did) != in_did) save();
}

// ---- goods

int64_t user_info_mgr::get_goods(goods_type in_goods) const {
    auto* item = data_.goods.items.get_item(in_goods);
    return item ? item->value : 0;
}
BBNumber user_info_mgr::get_goods_infinity(goods_type in_goods) const {
    auto* item = data_.goods_infinity.items.get_item(in_goods);
    return item ? item->value : BBNumber();
}

bool user_info_mgr::has_goods(goods_type in_goods, goods_amount in_amount) const {
    if (goods_mgr::is_infinity_goods(in_goods))
        return get_goods_infinity(in_goods) >= static_cast<BBNumber>(in_amount);
    const auto amount = static_cast<int64_t>(in_amount);
    // Asking for zero of an integer kind gives false, in line with is_change(), while zero of a
    // big number counts as held when the balance is zero.
    return amount > 0 && get_goods(in_goods) >= amount;
}

void user_info_mgr::after(goods_type in_goods, refresh_type in_type) {
    // Listeners are told after save() has been called, when the record already has the new amount.
    save();
    goods_mgr::instance().event_goods_refresh.raise(in_goods, in_type);
}

// in_run is a generic lambda, compiled once for each type of amount. It gets a reference into
// data_, so what it assigns is the record itself, and its result is passed on to the caller.
template <class Run>
bool user_info_mgr::with_held(goods_type in_goods, goods_amount in_amount, Run in_run) {
    // The error check stands here because adding, subtracting, setting and syncing all pass
    // through this method.
    if (is_error()) return false;
    if (goods_mgr::is_infinity_goods(in_goods)) {
        auto* item = data_.goods_infinity.items.get_item(in_goods);
        return item && in_run(item->value, static_cast<BBNumber>(in_amount));
    }
    auto* item = data_.goods.items.get_item(in_goods);
    return item && in_run(item->value, static_cast<int64_t>(in_amount));
}

template <class Amount>
bool user_info_mgr::change(goods_type in_goods, Amount& inout_held, Amount in_amount, refresh_type in_type,
                           std::string_view in_reason, change_options in_options) {
    const bool is_sub = in_type == refresh_type::SUB;
    // The order matters: an integer amount of zero or less is turned down first, so an empty
    // change of DIA is refused without ending the session.
    if (!is_change(in_amount) || is_dia(in_goods, is_sub ? "sub_goods fail. dia!" : "add_goods fail. dia!"))
        return false;
    // All refusals come before the held amount is touched. With is_force this check is skipped, so
    // taking 5 from 3 leaves -2.
    if (is_sub && inout_held < in_amount && !in_options.is_force) {
        if (in_options.use_shortage_popup)
            goods_mgr::instance().show_shortage_popup(reward_type::GOODS, static_cast<int>(in_goods),
                                                      in_amount);
        return false;
    }
    inout_held = booked(inout_held, in_type, in_amount);
    log_goods(in_goods, in_type, in_amount, inout_held, in_reason);
    // The log entry is written even if saving and announcing are left to the caller, who can then
    // do both once for several changes.
    if (in_options.need_after_process) after(in_goods, in_type);
    return true;
}

bool user_info_mgr::add_goods(goods_type in_goods, goods_amount in_amount, std::string_view in_reason,
                              change_options in_options) {
    return with_held(in_goods, in_amount, [&](auto& inout_held, auto in_change) {
        return change(in_goods, inout_held, in_change, refresh_type::ADD, in_reason, in_options);
    });
}

bool user_info_mgr::sub_goods(goods_type in_goods, goods_amount in_amount, std::string_view in_reason,
                              change_options in_options) {
    return with_held(in_goods, in_amount, [&](auto& inout_held, auto in_change) {
        return change(in_goods, inout_held, in_change, refresh_type::SUB, in_reason, in_options);
    });
}

// Unlike change(), this takes zero and negative amounts, so it can clear a count. False can also
// mean that an integer count already had this value.
bool user_info_mgr::set_goods(goods_type in_goods, goods_amount in_amount, std::string_view in_reason) {
    return with_held(in_goods, in_amount, [&](auto& inout_held, auto in_value) {
        // A big number is logged and announced even if it stays the same.
        if (!goods_mgr::is_infinity_goods(in_goods) && inout_held == in_value) return false;
        inout_held = whole(in_value);
        log_goods(in_goods, refresh_type::SET, in_value, inout_held, in_reason);
        after(in_goods, refresh_type::SET);
        return true;
    });
}

bool user_info_mgr::sync_goods(goods_type in_goods, int64_t in_amount) {
    return with_held(in_goods, in_amount, [&](auto& inout_held, auto in_value) {
        // The new count is stored and compared with the old one in one step, so a repeated message
        // from the server causes neither a save nor an event.
        if (std::exchange(inout_held, in_value) == in_value) return false;
        after(in_goods, refresh_type::SET);
        return true;
    });
}

// Goes past change(), whose check for DIA would end the session. False if the count was already
// right.
bool user_info_mgr::dia_set(int64_t in_amount) { return sync_goods(goods_type::DIA, in_amount); }

bool user_info_mgr::add_goods_using_max(goods_type in_goods, goods_amount in_amount,
                                        std::string_view in_reason) {
    // Used for the keys only. Other goods pass on in_amount itself, so a big number isn't forced
    // into 64 bits.
    const auto amount = static_cast<int64_t>(in_amount);
    switch (in_goods) {
        case goods_type::KEY_PVP: return key_pvp_add(amount, in_reason, ns_pvp::pvp_mgr::key_count_max);
        case goods_type::KEY_DUNGEON_MIMIC: return key_dungeon_mimic_add(amount, in_reason);
        default: return add_goods(in_goods, in_amount, in_reason);
    }
}

bool user_info_mgr::key_pvp_add(int64_t in_amount, std::string_view in_reason, int in_count_max) {
    // Only the part that fits is added and logged. If that is 2 of 5 keys, the result is still
    // true, and the caller isn't told about the other 3.
    const int64_t fits = calc_count_add(key_pvp(), in_amount, in_count_max);
    return fits > 0 && add_goods(goods_type::KEY_PVP, fits, in_reason);
}

bool user_info_mgr::key_dungeon_mimic_add(int64_t in_amount, std::string_view in_reason) {
    const int64_t fits =
        calc_count_add(key_dungeon_mimic(), in_amount, ns_dungeon_mimic::dungeon_mimic_mgr::key_count_max);
    return fits > 0 && add_goods(goods_type::KEY_DUNGEON_MIMIC, fits, in_reason);
}

// Each getter below has to ask the list that holds its kind: get_goods() would give 0 for gold and
// the hero stones, without any error.
BBNumber user_info_mgr::gold() const { return get_goods_infinity(goods_type::GOLD); }
BBNumber user_info_mgr::equipment_stone_levelup_atk() const {
    return get_goods_infinity(goods_type::EQUIPMENT_HERO_LEVELUP_ATK);
}
BBNumber user_info_mgr::equipment_stone_levelup_def() const {
    return get_goods_infinity(goods_type::EQUIPMENT_HERO_LEVELUP_DEF);
}
BBNumber user_info_mgr::equipment_stone_levelup_hit() const {
    return get_goods_infinity(goods_type::EQUIPMENT_HERO_LEVELUP_HIT);
}
int64_t user_info_mgr::star() const { return get_goods(goods_type::RUBY); }
int64_t user_info_mgr::dia() const { return get_goods(goods_type::DIA); }
int64_t user_info_mgr::mileage() const { return get_goods(goods_type::MILEAGE_SUMMON); }
int64_t user_info_mgr::mileage_pickup() const { return get_goods(goods_type::MILEAGE_SUMMON_PICKUP); }
int64_t user_info_mgr::soldier_powder() const { return get_goods(goods_type::SOLDIER_POWDER); }
int64_t user_info_mgr::pick_key_soldier() const { return get_goods(goods_type::PICK_KEY_SOLDIER); }
int64_t user_info_mgr::pick_key_backpack_card() const {
    return get_goods(goods_type::PICK_KEY_BACKPACK_CARD);
}
int64_t user_info_mgr::pick_key_soldier_s_select() const {
    return get_goods(goods_type::PICK_KEY_SOLDIER_S_SELECT);
}
int64_t user_info_mgr::pick_key_soldier_s() const { return get_goods(goods_type::PICK_KEY_SOLDIER_S); }
int64_t user_info_mgr::talent_crystal() const { return get_goods(goods_type::TALENT_CRYSTAL); }
int64_t user_info_mgr::coin_pvp() const { return get_goods(goods_type::COIN_PVP); }
int64_t user_info_mgr::essence_vell() const { return get_goods(goods_type::ESSENCE_VELL); }
int64_t user_info_mgr::sand_vell() const { return get_goods(goods_type::SAND_VELL); }
// key_pvp_add() measures the free room from this count, so both have to use the same kind; the
// same goes for the mimic keys below.
int64_t user_info_mgr::key_pvp() const { return get_goods(goods_type::KEY_PVP); }
int64_t user_info_mgr::key_dungeon_mimic() const { return get_goods(goods_type::KEY_DUNGEON_MIMIC); }

}  // namespace ns_user
