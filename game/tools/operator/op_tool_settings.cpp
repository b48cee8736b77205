#include "game/tools/operator/op_tool_settings.h"

#include "engine/assets/content.h"
#include "engine/base/archive.h"
#include "engine/base/log.h"

namespace ns_op_tool {

// The switches are not listed: no file can turn the tool on.
void op_tool_settings::fields(archive& a) {
    a("live", live);
    a("dev", dev);
}

op_tool_settings& op_tool_settings::current() {
    static op_tool_settings settings = [] {
        op_tool_settings read;
        std::string error;
        if (auto text = content::read("op_tool.json"); text && !read_json(*text, read, &error))
            log_error("op_tool.json", error);
        return read;
    }();
    return settings;
}

}  // namespace ns_op_tool
