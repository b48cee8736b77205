#pragma once

namespace ns_nickname {

class nickname_enum {
  public:
    // Lengths are in UTF-16 units, as the server counts them: an emoji has two.
    static constexpr int LENGTH_MIN = 2;
    static constexpr int LENGTH_MAX = 16;

    enum class CHECK_RESULT : int {
        SUCC,
        ERROR_EMPTY,
        ERROR_FORBIDDEN,
        ERROR_SPACE,
        ERROR_LENGTH,
        ERROR_SPECIAL_CHARACTER,
    };
};

}  // namespace ns_nickname
