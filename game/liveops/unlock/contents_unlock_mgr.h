#pragma once
#include "game/core/manager.h"
#include "game/liveops/unlock/contents_unlock_enum.h"

struct sprite;

namespace ns_contents_unlock {

struct contents_unlock_data;

// The content gate: decides from the table and the player's progress whether a menu, a mode or a maze object
// is open. It keeps no state; nothing records that a content was opened.
class contents_unlock_mgr : public manager<contents_unlock_mgr> {
  public:
    using index = contents_unlock_enum::index;

    event<> event_unlock_succ;  // after every check_unlock_using_*, whether or not anything opened

    // Tests the content's condition against the player's progress, or against the given stage, quest index or
    // draw count. With in_need_notice a closed content tells the player what is missing.
    bool check_use_enable(index in_index, bool in_need_notice, int in_value_current = -1);

    const contents_unlock_data* get_data(index in_index) const;
    const contents_unlock_data* get_data_using_list_index(int in_data_index) const;

    // Called after a value rose. Queues a popup for each content that just opened; true if any was queued.
    bool check_unlock_using_stage(int in_value, int in_value_prev);
    bool check_unlock_using_quest(int in_value, int in_value_prev);
    bool check_unlock_using_summon_count(int in_value, int in_value_prev);
    bool show_unlock_popup(int in_data_index);

    std::string str_contents_name(index in_index) const;
    std::string str_contents_desc(index in_index) const;
    const sprite* get_pic(index in_index) const;
    std::string str_condition(index in_index) const;  // for lock labels

  private:
    bool check_use_enable(const contents_unlock_data* in_data, bool in_need_notice, int in_value_current,
                          int in_depth);
    void show_lock_notice(const contents_unlock_data& in_data, int in_value_current) const;
    bool check_unlock(std::initializer_list<contents_unlock_enum::condition> in_conditions, int in_value,
                      int in_value_prev);
    bool did_just_open(const contents_unlock_data& in_data, int in_value, int in_value_prev);
};

}  // namespace ns_contents_unlock
