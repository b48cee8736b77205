/*
 * Builds each log line and hands it to the reader if one is set, otherwise to the console.
 */
#include "engine/base/log.h"

#include <cstdio>
#include <cstdlib>

namespace {
logger::reader& log_reader() {
    // Created on first use, so logging works during static initialization.
    static logger::reader reader;
    return reader;
}
}  // namespace

void logger::set_reader(reader in_reader) { log_reader() = std::move(in_reader); }

void logger::write(log_level in_level, std::string_view in_tag, std::string_view in_text) {
    std::string line = format_text("{}: {}", in_tag, in_text);
    if (log_reader()) return log_reader()(in_level, line);
    std::fprintf(in_level == log_level::ERROR ? stderr : stdout, "%s\n", line.c_str());
}

void log_fatal(std::string_view in_tag, std::string_view in_text) {
    // Goes past the reader and the lowest level.
    std::fputs(format_text("{}: {}\n", in_tag, in_text).c_str(), stderr);
    std::abort();
}
