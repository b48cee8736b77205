#pragma once
#include <string>
#include <vector>

#include "engine/base/archive.h"

// One language's texts, as the build packs them and a server sends them. The last entry of a key wins.
struct lang_file {
    struct row {
        std::string key, text;
        void fields(archive& a) { a("i", key), a("s", text); }
    };
    std::vector<row> infos;
    void fields(archive& a) { a("infos", infos); }
};
