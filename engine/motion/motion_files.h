#pragma once
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/assets/content.h"
#include "engine/base/format_text.h"
#include "engine/base/log.h"

// Parses content/motion/PATH.EXTENSION with Data::read on first use, and caches it for the process lifetime.
// A missing file is logged once and gives null.
template <class Data>
const Data* find_motion_file(std::string_view in_path, std::string_view in_extension) {
    static auto& cache = *new std::map<std::string, std::unique_ptr<Data>, std::less<>>;
    if (const auto found = cache.find(in_path); found != cache.end()) return found->second.get();
    const std::string file = format_text("motion/{}.{}", in_path, in_extension);
    const auto text = content::read(file);
    if (!text) log_error("motion", "{} is missing", file);
    return cache.emplace(in_path, text ? Data::read(file, *text) : nullptr).first->second.get();
}
