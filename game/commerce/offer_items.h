#pragma once
#include <algorithm>
#include <vector>

#include "engine/scene/rows.h"
#include "game/core/node_helpers.h"

// The offers on a shop's page, an item for each table row. The same rows keep their items, since a response
// may refresh the page while a finger is on one.
template <class Item, class Row>
class offer_items {
  public:
    size_t count() const { return items_.size(); }

    // False if all items stayed.
    bool show(const row_maker& in_template, const std::vector<const Row*>& in_rows) {
        const bool is_same = std::ranges::equal(in_rows, shown_, {}, &Row::index);
        if (!is_same) make_items(in_template, in_rows);
        for (size_t i = 0; i < items_.size(); ++i) items_[i]->set_info(*in_rows[i]);
        return !is_same;
    }

  private:
    void make_items(const row_maker& in_template, const std::vector<const Row*>& in_rows) {
        dispose_game_obj_list(items_);
        shown_.clear();
        for (const Row* row : in_rows) {
            auto* item = in_template.make<Item>();
            if (!item) break;
            items_.emplace_back(item);
            shown_.push_back(row->index);
        }
    }

    std::vector<ref<Item>> items_;
    std::vector<int> shown_;  // the rows' indices
};
