#pragma once

namespace ns_addressable {

class addressable_enum {
  public:
    static constexpr char LABEL_BASIC[] = "basic";  // what is downloaded before the game begins: its tables
};

}  // namespace ns_addressable
