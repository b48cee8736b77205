#pragma once
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace lib_network {

// The form fields of a request, in insertion order. Empty values are not sent.
class data_list {
  public:
    using field = std::pair<std::string, std::string>;

    // An existing name gets the new value.
    bool add_item(std::string_view in_name, std::string_view in_value);
    bool add_item(std::string_view in_name, int64_t in_number) {
        return add_item(in_name, std::to_string(in_number));
    }

    std::string_view get_item(std::string_view in_name) const;  // empty for none
    const std::vector<field>& items() const { return items_; }

  private:
    std::vector<field> items_;
};

}  // namespace lib_network
