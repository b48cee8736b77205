// The data pages of the player's collections: talents, backpack cards, skins and profile pictures.
#include "engine/base/format_text.h"
#include "engine/scene/component_kind.h"
#include "game/backpack/model/items/util_str.h"
#include "game/meta/collections/backpack_cards/backpack_card_info_mgr.h"
#include "game/meta/collections/cosmetics/profile_mgr.h"
#include "game/meta/collections/cosmetics/skin_mgr.h"
#include "game/meta/collections/talents/talent_info_mgr.h"
#include "game/tools/operator/pages/part_list_abstract.h"

namespace ns_op_tool::user {

namespace talent {

// Rows come from the talent table and not from the store, so a talent the player doesn't have is
// listed too, with a count of 0.
class part_talent : public part_list_abstract {
    static auto& store() { return ns_talent::talent_info_mgr_my::instance(); }

    void add_items() override {
        for (const auto* each : ns_talent::local_data::instance().valid_rows()) {
            const int id = each->id;
            // A count below 0 is shown as 0, which matches the input side: count_cell takes no
            // negative number.
            const auto read = [id] { return std::max(store().get_count(id), 0); };
            add_item({std::to_string(id),
                      format_text("[{0}] {1}", id, each->name()),
                      {work_cell("count", read, std::bind_front(set_count, id))}});
        }
    }

    // A count of 0 deletes the record instead of storing a zero. For talent 7, an input of 3
    // stores {7, 3} and an input of 0 removes record 7. The lock has been checked by work_cell
    // before this runs.
    static void set_count(int in_id, int in_count) {
        edit_record(store(), [=](auto& inout) {
            if (in_count > 0)
                inout.items[in_id] = {in_id, in_count};
            else
                inout.items.remove(in_id);
        });
    }
};
REGISTER_COMPONENT(ns_op_tool::user::talent::part_talent);

}  // namespace talent

namespace backpack_card {

class part_backpack_card : public part_list_abstract {
    using card = ns_backpack_card::backpack_card;
    static auto& store() { return ns_backpack_card::backpack_card_info_mgr::instance(); }

    // The store has no record for a card that was never drawn; those are listed too, so that they can be
    // given.
    void add_items() override {
        using limits = ns_backpack_card::backpack_card_enum;
        // The tier changes fastest, then the type, then the generation, and the rows appear in
        // that order. Both limits are exclusive.
        for (int generation = 0; generation < limits::GENERATION_COUNT; ++generation) {
            for (const auto type : ns_backpack_card::proper_types()) {
                for (int tier = 0; tier < limits::TIER_COUNT; ++tier) add_card({generation, type, tier});
            }
        }
    }

    void add_card(card in_card) {
        const auto read = [=] { return store().get_count(in_card); };
        // The generation and the type are written along with the count, so that an entry made by
        // this very edit carries its own place. Unlike a talent, a card set to 0 keeps its entry.
        const auto write = [=](int in_count) {
            edit_record(store(), [=](auto& inout) {
                auto& cards = inout.items[in_card.generation];
                cards.generation = in_card.generation;
                cards.items[in_card.type].type = in_card.type;
                cards.items[in_card.type].items[in_card.tier] = in_count;
            });
        };
        // The key joins the three numbers: generation 1, type 2, tier 3 gives "1_2_3", and
        // item::set_info names the row "row_1_2_3".
        add_item({format_text("{}_{}_{}", in_card.generation, static_cast<int>(in_card.type), in_card.tier),
                  format_text("Gen {0} {1} T{2}", in_card.generation,
                              ns_equipment::util_str::str_type(in_card.type), in_card.tier),
                  {work_cell("count", read, write)}});
    }
};
REGISTER_COMPONENT(ns_op_tool::user::backpack_card::part_backpack_card);

}  // namespace backpack_card

// A page over a cosmetics store. Loading the edited record restores the default item and takes off a removed
// one.
template <class Store>
class part_cosmetic_abstract : public part_list_abstract {
  protected:
    // Ownership is read once, while the row is built. The "have" cell still follows a click,
    // because item::set_info refreshes the page after each action. The same place checks the lock
    // before the action runs, so neither lambda does.
    void add_cosmetic(int in_index, std::string in_name) {
        // Adding an owned item writes the same index into its entry again and makes no second one.
        const auto add = [=] {
            edit_record(Store::instance(), [=](auto& inout) { inout.items[in_index].index = in_index; });
        };
        const auto remove = [=] {
            edit_record(Store::instance(), [=](auto& inout) { inout.items.remove(in_index); });
        };
        add_item({std::to_string(in_index),
                  std::move(in_name),
                  {have_cell(Store::instance().is_exist(in_index))},
                  {{"Add", add}, {"Remove", remove}}});
    }
};

namespace skin {

class part_skin : public part_cosmetic_abstract<ns_skin::skin_info_mgr_my> {
    void add_items() override {
        for (int index = 0; index < ns_skin::skin_enum::COUNT; ++index) {
            const std::string name = ns_skin::skin_mgr::instance().str_name(index);
            // A skin without a name is still listed, under its number: index 4 becomes "Skin 4".
            add_cosmetic(index, name.empty() ? format_text("Skin {0}", index) : name);
        }
    }
};
REGISTER_COMPONENT(ns_op_tool::user::skin::part_skin);

}  // namespace skin

namespace profile {

class part_profile : public part_cosmetic_abstract<ns_profile::profile_info_mgr_my> {
    void add_items() override {
        // The bound is inclusive here, unlike the skin count: a last index of 9 gives ten rows, 0
        // to 9.
        for (int index = 0; index <= ns_profile::profile_mgr::instance().index_last(); ++index)
            add_cosmetic(index, std::to_string(index));
    }
};
REGISTER_COMPONENT(ns_op_tool::user::profile::part_profile);

}  // namespace profile

}  // namespace ns_op_tool::user
