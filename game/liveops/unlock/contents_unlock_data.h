#pragma once
#include "game/core/manager.h"
#include "game/liveops/unlock/contents_unlock_enum.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_contents_unlock {

contents_unlock_enum::index parse_content_id(std::string_view in_content_id);  // NONE for an unknown one

// A row of the table "contents_unlock" as it is written.
struct json_data {
    std::string content_id;
    std::string category;
    std::string unlock_type;
    int unlock_value = -1;
    std::string unlock_value_softlaunch;  // a number replaces unlock_value; "X" closes the content for good
    std::string parent_content;

    void fields(archive& a);
};

// The rule that opens one content.
struct contents_unlock_data {
    contents_unlock_enum::index index = contents_unlock_enum::index::NONE;
    contents_unlock_enum::category category = contents_unlock_enum::category::NONE;
    contents_unlock_enum::condition condition = contents_unlock_enum::condition::NONE;
    int condition_value = -1;
    contents_unlock_enum::index parent_index = contents_unlock_enum::index::NONE;
    bool is_never_open = false;

    explicit contents_unlock_data(const json_data& in_row);
    bool is_valid() const;
};

class local_data : public manager<local_data>,
                   public local_json_data::local_data_abstract<contents_unlock_data, json_data> {
  public:
    local_data() : local_data_abstract("contents_unlock") {}

    const contents_unlock_data* get_data(contents_unlock_enum::index in_index) const;

  private:
    std::optional<contents_unlock_data> make_data(json_data& in_row) override;
};

}  // namespace ns_contents_unlock
