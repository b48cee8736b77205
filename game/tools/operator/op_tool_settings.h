#pragma once
#include <string>

#include "game/core/conf.h"

class archive;

namespace ns_op_tool {

// The operator tool's build switches, and its two server addresses from content/op_tool.json, which is never
// committed. See docs/operator_tool.md.
struct op_tool_settings {
    bool is_op_tool = conf::is_op_tool;
    bool is_op_tool_work_enable = conf::is_op_tool_work_enable;
    std::string live, dev;  // "https://host/"; empty: requests to that server are refused
    void fields(archive& a);

    static op_tool_settings& current();  // outlives a restart inside the process
};

}  // namespace ns_op_tool
