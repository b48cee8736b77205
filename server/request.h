#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace server {

class database;

// One packet of a client's, on its way to whoever answers it.
class request {
  public:
    using fields = std::vector<std::pair<std::string, std::string>>;

    request(database& in_data, const fields& in_fields) : data(in_data), fields_(in_fields) {}

    std::string_view text(std::string_view in_field) const;        // empty: it wasn't sent
    std::string_view short_text(std::string_view in_field) const;  // its beginning, for what is kept
    int64_t number(std::string_view in_field, int64_t in_default = -1) const;
    const fields& all() const { return fields_; }

    database& data;
    int64_t now = 0;      // seconds since 1970
    std::string address;  // of this server, as the client sees it: "https://localhost/"
    int64_t account = 0;  // whose packet it is; 0 before the login
    int login_count = 0;  // how many logins that account has had with the one that sent this
    bool is_latest_login = false;

  private:
    const fields& fields_;
};

}  // namespace server
