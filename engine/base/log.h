#pragma once
#include <functional>
#include <string_view>

#include "engine/base/format_text.h"

// The developers' log. The shipped game writes only errors.
enum class log_level : int { DEBUG, INFO, ERROR, SILENT };

class logger {
  public:
    using reader = std::function<void(log_level, std::string_view)>;

    static bool is_written(log_level in_level) { return in_level >= lowest_; }
    static void set_lowest(log_level in_level) { lowest_ = in_level; }
    // Redirects the log, as tests do. An empty function restores the console.
    static void set_reader(reader in_reader);
    static void write(log_level in_level, std::string_view in_tag, std::string_view in_text);

  private:
    static inline log_level lowest_ = log_level::ERROR;
};

template <class... Args>
void log_debug(std::string_view in_tag, std::string_view in_text, const Args&... in_values) {
    if (logger::is_written(log_level::DEBUG))
        logger::write(log_level::DEBUG, in_tag, format_text(in_text, in_values...));
}
template <class... Args>
void log_info(std::string_view in_tag, std::string_view in_text, const Args&... in_values) {
    if (logger::is_written(log_level::INFO))
        logger::write(log_level::INFO, in_tag, format_text(in_text, in_values...));
}
template <class... Args>
void log_error(std::string_view in_tag, std::string_view in_text, const Args&... in_values) {
    if (logger::is_written(log_level::ERROR))
        logger::write(log_level::ERROR, in_tag, format_text(in_text, in_values...));
}

// For a mistake in how the program is put together: prints the line and aborts.
[[noreturn]] void log_fatal(std::string_view in_tag, std::string_view in_text);
