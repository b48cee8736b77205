#pragma once
#include "game/core/manager.h"
#include "game/modes/stage/stage_data.h"
#include "game/save/tables/local_data_abstract.h"

// The three static tables of the stage run. Lookups return the first matching row in table order, or null.
namespace ns_stage {

class local_data : public manager<local_data>, public local_json_data::local_data_abstract<stage_data> {
  public:
    local_data() : local_data_abstract("stage") {}

    const stage_data* get_data_using_stage(int in_stage) const;
    const stage_data* get_data_last_in_chapter(int in_chapter) const;
    int get_stage_max() const;  // -1 for an empty table
    std::vector<int> make_chapter_list() const;

    void dispose() override;

  private:
    void load_complete() override;

    std::map<int, const stage_data*> by_stage_;
    std::map<int, const stage_data*> last_by_chapter_;
};

class local_data_maze : public manager<local_data_maze>,
                        public local_json_data::local_data_abstract<stage_data_maze> {
  public:
    local_data_maze() : local_data_abstract("stage_maze") {}

    const stage_data_maze* get_data_using_id(int in_id, int in_floor) const;
    const stage_data_maze* get_data_floor_last(int in_id) const;

    void dispose() override;

  private:
    void load_complete() override;

    std::map<int, std::map<int, const stage_data_maze*>> floors_by_id_;
};

class local_data_event_room : public manager<local_data_event_room>,
                              public local_json_data::local_data_abstract<stage_data_event_room> {
  public:
    local_data_event_room() : local_data_abstract("stage_event_room") {}

    // The rows for stages of this length, by ascending band.
    std::vector<stage_data_event_room> make_band_list(int in_floor_total) const;

  private:
    std::optional<stage_data_event_room> make_data(stage_data_event_room& in_row) override;
};

}  // namespace ns_stage
