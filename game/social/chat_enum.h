#pragma once

namespace ns_chat {

struct chat_enum {
    // One for each language. Saves store these numbers.
    enum class channel : int {
        NONE = -1,
        ENG,
        KR,
        CN,
        JP,
        GER,
        FR,
        POR,
        SPN,
        THAILAND,
        VIETNAM,
        INDONESIA,
        RUSSIA,
        END
    };
};

}  // namespace ns_chat
