#pragma once
#include "game/liveops/quest/quest_enum.h"
#include "game/save/saved.h"

namespace ns_quest {

struct quest_data;

// The player's position in the guide-quest chain. Features report their progress to add_count; only the
// current quest counts it.
class quest_info_mgr : public ns_save_data::saved_mgr<quest_info_mgr> {
  public:
    struct saved_data {
        int current_index = -1;
        int current_count = 0;
        std::string current_id;  // wins over the index, so that rows can be inserted into the table
        void fields(archive& a);
    };
    void init() override { index_ = count_ = 0; }
    saved_data make_save_data() const;
    bool load_from_save_data(saved_data in_data);

    // Reports progress; true when the current quest counted it. For a goal with a target value, the sub index
    // is the stage, level or floor that was reached.
    bool add_count(quest_enum::condition in_condition, int in_sub_index, int in_count);
    bool add_count(quest_enum::condition in_condition, int in_count) {
        return add_count(in_condition, -1, in_count);
    }

    int current_index() const { return index_; }
    int current_count() const { return count_; }
    const quest_data* current_data() const;  // null after the last quest
    quest_enum::state current_state() const;

    void next_quest();
    void refresh_quest();

    // No quest has on-screen guide steps, so this changes nothing.
    bool set_step(quest_enum::guide, quest_enum::step, int /*in_step_before*/ = 0) { return false; }

  private:
    void skip_pending();

    int index_ = 0;
    int count_ = 0;
};

}  // namespace ns_quest
