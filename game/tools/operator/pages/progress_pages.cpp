// The data pages of the player's progress: the stage run, its buffs, achievements, missions and the quest.
#include "engine/base/format_text.h"
#include "engine/scene/component_kind.h"
#include "game/liveops/achievement/achievement_data.h"
#include "game/liveops/achievement/achievement_info_mgr.h"
#include "game/liveops/mission/mission_daily_data.h"
#include "game/liveops/mission/mission_daily_info_mgr.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/tools/operator/pages/part_list_abstract.h"

namespace ns_op_tool::user::stage {

class part_stage : public part_list_abstract {
    using record = ns_stage::stage_info_mgr::saved_data;
    static auto& store() { return ns_stage::stage_info_mgr::instance(); }

    void add_items() override {
        add_field("LAST_STAGE", "Highest stage", [](auto& in) -> auto& { return in.last_stage; });
        add_field("CURRENT_STAGE", "Current stage", [](auto& in) -> auto& { return in.current_stage; });
        add_field("CURRENT_FLOOR", "Current floor", [](auto& in) -> auto& { return in.current_floor; });
        add_field("COIN", "Run coins", [](auto& in) -> auto& { return in.shop.coin; });
        add_field("FOOD", "Food", [](auto& in) -> auto& { return in.food; });
        add_field("INVEN_SLOT", "Inventory slots", [](auto& in) -> auto& { return in.shop.inven_slot; });

        const auto* maze = store().maze_info();
        const std::string text =
            maze ? format_text("{0} objects", maze->items().size()) : "None (not in a run)";
        add_item({"MAZE", "Maze (read-only)", {text_cell("value", text)}});
    }

    void add_field(std::string in_key, std::string in_name, auto in_field) {
        const auto read = [=] { return in_field(store().make_save_data()); };
        const auto write = [=](int in_value) {
            edit_record(store(), [=](record& inout) { in_field(inout) = in_value; });
        };
        add_item({std::move(in_key), std::move(in_name), {work_cell("value", read, write)}});
    }
};
REGISTER_COMPONENT(ns_op_tool::user::stage::part_stage);

}  // namespace ns_op_tool::user::stage

namespace ns_op_tool::user::buff {

// Buffs last only for a run and have no records to list.
class part_buff : public part_list_abstract {
    void add_items() override {
        add_item({"accept",
                  "Relics, shrines, blessings, destinies and traps of the current run",
                  {},
                  {{"Clear", clear}}});
    }

    static void clear() {
        auto& store = ns_stage::stage_info_mgr::instance();
        store.reset_items_buff();
        store.save();
    }
};
REGISTER_COMPONENT(ns_op_tool::user::buff::part_buff);

}  // namespace ns_op_tool::user::buff

namespace ns_op_tool::user {

// A page over a store that keeps a progress value per text id.
template <class Store>
class part_progress_abstract : public part_list_abstract {
  protected:
    void add_progress(const std::string& in_id, std::string in_name) {
        const auto read = [in_id] { return Store::instance().get_item(in_id).progress_value; };
        const auto write = [in_id](int in_value) {
            auto info = Store::instance().get_item(in_id);
            info.id = in_id;
            info.progress_value = in_value;
            edit_record(Store::instance(), [&](auto& inout) { inout.items_v2[in_id] = info; });
        };
        add_item({in_id, std::move(in_name), {work_cell("progress", read, write)}});
    }
};

namespace achievement {

using ns_achievement::achievement_info_mgr;

class part_achievement : public part_progress_abstract<achievement_info_mgr> {
    void add_items() override {
        for (const auto& each : ns_achievement::local_data::instance().achievements()) {
            const auto info = achievement_info_mgr::instance().get_item(each.id);
            add_progress(each.id, format_text("{0} (lv {1}{2})", each.id, info.level,
                                              info.did_complete() ? ", complete" : ""));
        }
    }
};
REGISTER_COMPONENT(ns_op_tool::user::achievement::part_achievement);

}  // namespace achievement

namespace mission_daily {

using ns_mission::daily::mission_daily_info_mgr;

class part_mission_daily : public part_progress_abstract<mission_daily_info_mgr> {
    void add_items() override {
        for (const auto* each : ns_mission::daily::local_data::instance().missions()) {
            const bool is_taken = mission_daily_info_mgr::instance().get_item(each->id).is_receive_reward;
            add_progress(each->id, each->id + (is_taken ? " (taken)" : ""));
        }
    }
};
REGISTER_COMPONENT(ns_op_tool::user::mission_daily::part_mission_daily);

}  // namespace mission_daily

namespace quest {

class part_quest : public part_list_abstract {
    using record = ns_quest::quest_info_mgr::saved_data;

    void add_items() override {
        add_field("CURRENT_INDEX", "Current quest index", &record::current_index);
        add_field("CURRENT_COUNT", "Current count", &record::current_count);
    }

    void add_field(std::string in_key, std::string in_name, int record::* in_field) {
        const auto read = [=] { return ns_quest::quest_info_mgr::instance().make_save_data().*in_field; };
        const auto write = [=](int in_value) {
            edit_record(ns_quest::quest_info_mgr::instance(), [=](record& inout) {
                inout.*in_field = in_value;
                inout.current_id.clear();  // it would win over the index
            });
        };
        add_item({std::move(in_key), std::move(in_name), {work_cell("value", read, write)}});
    }
};
REGISTER_COMPONENT(ns_op_tool::user::quest::part_quest);

}  // namespace quest

}  // namespace ns_op_tool::user
