#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace server {

class database;

// A parsed client request, as passed to its handler.
class request {
  public:
    using fields = std::vector<std::pair<std::string, std::string>>;

    request(database& in_data, const fields& in_fields) : data(in_data), fields_(in_fields) {}

    std::string_view text(std::string_view in_field) const;        // empty if the field is missing
    std::string_view short_text(std::string_view in_field) const;  // truncated, for storing
    int64_t number(std::string_view in_field, int64_t in_default = -1) const;
    const fields& all() const { return fields_; }

    database& data;
    int64_t now = 0;      // seconds since 1970
    std::string address;  // the server's base URL as the client sees it: "https://localhost/"
    int64_t account = 0;  // the sender; 0 before login
    int login_count = 0;  // the number of this session's login, from 1
    bool is_latest_login = false;

  private:
    const fields& fields_;
};

}  // namespace server
