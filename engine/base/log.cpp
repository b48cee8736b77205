#include "engine/base/log.h"

#include <cstdio>

namespace {
log_lines::reader& log_reader() {
    static log_lines::reader reader;
    return reader;
}
}  // namespace

void log_lines::set_reader(reader in_reader) { log_reader() = std::move(in_reader); }

void log_lines::write(log_level in_level, std::string_view in_tag, std::string_view in_text) {
    std::string line = fill("{}: {}", in_tag, in_text);
    if (log_reader()) return log_reader()(in_level, line);
    std::fprintf(in_level == log_level::ERROR ? stderr : stdout, "%s\n", line.c_str());
}
