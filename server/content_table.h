#pragma once

#include <string>
#include <vector>

#include "engine/assets/content.h"
#include "engine/base/archive.h"
#include "engine/base/log.h"

namespace server {

// The rows of content/tables/NAME.json, the same file that the client reads. The row type names only the
// columns that the server needs; a table that only the server reads passes STRICT. Keep the result in a
// static:
//
//     static const auto products = read_table<product_row>("iap");
template <class Row>
std::vector<Row> read_table(const std::string& in_name, read_mode in_mode = read_mode::LENIENT) {
    struct table_file {
        std::vector<Row> infos;
        void fields(archive& a) { a("infos", infos); }
    } file;
    std::string error = "is missing";
    auto text = content::read("tables/" + in_name + ".json");
    if (!text || !read_json(*text, file, &error, in_mode))
        log_error("server", "{}.json: {}", in_name, error);
    else if (file.infos.empty())
        log_error("server", "{}.json: has no rows", in_name);
    return std::move(file.infos);
}

}  // namespace server
