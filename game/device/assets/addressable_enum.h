#pragma once

namespace ns_addressable {

class addressable_enum {
  public:
    // The assets downloaded before the game starts: the tables.
    static constexpr char LABEL_BASIC[] = "basic";
};

}  // namespace ns_addressable
