#pragma once
#include <string>
#include <vector>

#include "engine/base/archive.h"

// The texts of one language as the build packs them and as a server sends them. In what order they stand
// matters: the last of a key holds.
struct lang_file {
    struct row {
        std::string key, text;
        void fields(archive& a) { a("i", key), a("s", text); }
    };
    std::vector<row> infos;
    void fields(archive& a) { a("infos", infos); }
};
