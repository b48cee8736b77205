#pragma once

#include <string>

namespace server {
class service;
}

// What a player has reached, as pairs of a name and a value for the bot's lines.
namespace bot::growth_report {

std::string strength();  // the lineup's power, and its soldiers' mean level and transcendence
std::string paths(server::service& inout_server);  // how far every other path of growth has been followed

}  // namespace bot::growth_report
