#pragma once
#include "game/core/containers/data_struct.h"
#include "game/liveops/achievement/achievement_enum.h"
#include "game/save/saved.h"

namespace ns_achievement {

struct achievement_detail_data;

// The player's progress on one achievement.
struct achievement_info {
    std::string id;
    int level = 1;  // the next one to take
    int progress_value = 0;
    void fields(archive& a);

    const achievement_detail_data* detail_data() const;  // of that level; null when all are taken
    bool did_complete() const;
    bool is_take_enable() const;
};

// The progress on all achievements. Features report to add_value and set_value; a measure never falls.
class achievement_info_mgr : public ns_save_data::saved_mgr<achievement_info_mgr> {
  public:
    using condition = achievement_enum::condition;

    struct saved_data {
        data_struct<int, achievement_info> items;  // the old form, keyed by number; read only to migrate it
        data_struct<std::string, achievement_info> items_v2;
        void fields(archive& a);
    };
    void init() override {
        data_ = {};
        did_migrate_ = false;
    }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    // Both return whether any achievement changed.
    bool add_value(condition in_condition, int in_value);
    bool set_value(condition in_condition, int in_value, bool in_need_noti);
    void sync_progress();  // at login: catches up on the measures that other stores hold

    // Level 1 without progress if there is no record.
    achievement_info get_item(std::string_view in_id) const;
    void level_up(std::string_view in_id);
    int take_enable_count() const;

  private:
    bool raise_value(const std::string& in_id, int in_value, bool in_need_noti);
    void store(const achievement_info& in_info);

    saved_data data_;
    bool did_migrate_ = false;
};

}  // namespace ns_achievement
