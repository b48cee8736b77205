#pragma once
#include "game/core/containers/data_struct.h"
#include "game/meta/soldiers/party/party_enum.h"

namespace ns_party {

// One lineup: which soldier stands in each slot, -1 for an empty one. It checks neither ownership nor
// duplicates; party_mgr does.
class party_info {
  public:
    explicit party_info(int in_preset = -1);
    void fields(archive& a);

    int preset() const { return preset_; }
    const data_struct<int, int>& items() const { return items_; }  // slot to soldier index
    const std::vector<int>& index_list() const { return items_.index_list(); }

    int get_soldier_index(int in_slot) const;  // 0, which is no soldier, for a slot that the lineup lacks
    int get_slot(int in_soldier) const;        // -1 for none
    bool is_equipped(int in_soldier) const { return get_slot(in_soldier) >= 0; }
    int slot_empty() const { return find_slot(-1); }  // the first one; -1 for none
    int party_count() const;
    bool is_party_empty() const { return party_count() < 1; }

    bool equip_set(int in_slot, int in_soldier);
    void reset();                             // empties every slot
    bool clone(const party_info& in_source);  // copies the soldiers only; false for a source without slots

  private:
    int find_slot(int in_value) const;

    int preset_;
    data_struct<int, int> items_;
};

}  // namespace ns_party
