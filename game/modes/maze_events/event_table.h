#pragma once
#include <algorithm>
#include <vector>

#include "game/battle/abilities/records/tier_prob_data.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_maze_obj {

// Base of the tables of relics, shrines, blessings, destiny cards and traps. Rows that fail their is_valid()
// are dropped while loading, so no lookup or draw sees them.
template <class Row>
class event_table : public local_json_data::local_data_abstract<Row> {
  public:
    const std::vector<const Row*>& rows() const { return rows_; }  // in table order

    // The first row with that id; null for none.
    const Row* get_data(int in_id) const {
        const auto found = std::ranges::find(rows_, in_id, &Row::id);
        return found == rows_.end() ? nullptr : *found;
    }

    void dispose() override {
        local_json_data::local_data_abstract<Row>::dispose();
        rows_.clear();
    }

  protected:
    using local_json_data::local_data_abstract<Row>::local_data_abstract;

  private:
    std::optional<Row> make_data(Row& in_row) override {
        return in_row.is_valid() ? std::optional(std::move(in_row)) : std::nullopt;
    }
    void load_complete() override {
        for (const int key : this->index_list()) rows_.push_back(this->get_data_using_list_index(key));
    }

    std::vector<const Row*> rows_;
};

// Base of the tables of tier chances, which have one row per floor.
template <class Row>
class floor_table : public local_json_data::local_data_abstract<Row> {
  public:
    // Null for a floor without a row of its own.
    const Row* get_data_using_floor(int in_floor) const {
        for (const int key : this->index_list()) {
            const Row* row = this->get_data_using_list_index(key);
            if (in_floor >= 0 && row->floor == in_floor) return row;
        }
        return nullptr;
    }

  protected:
    using local_json_data::local_data_abstract<Row>::local_data_abstract;
};

// Reads the percent columns PREFIX1, PREFIX2 ... as the chances of tiers 0, 1 ...; those of 0 are left out.
void tier_prob_columns(archive& a, std::string_view in_prefix, int in_tier_count,
                       std::vector<tier_prob_data>& out_list);

}  // namespace ns_maze_obj
