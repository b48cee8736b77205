#pragma once

namespace ns_addressable {

class addressable_enum {
  public:
    static constexpr char LABEL_BASIC[] =
        "basic";  // the assets downloaded before the game starts: the tables
};

}  // namespace ns_addressable
