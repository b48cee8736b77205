#pragma once
#include <memory>

namespace ns_unit {

class unit;
struct unit_make_data;

// Constructs and initialises the units of one kind.
class unit_factory {
  public:
    virtual ~unit_factory() = default;
    virtual std::unique_ptr<unit> make(const unit_make_data& in_make_data) = 0;  // null without a table row
};

}  // namespace ns_unit
