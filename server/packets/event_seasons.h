#pragma once
#include "server/reply.h"
#include "server/request.h"

// Event seasons. They are off while the database table event_seasons is empty; a deployment schedules one
// with a row there, and lists its winners in event_results.
namespace server::event_seasons {

// Appends two lists: the number of results that wait for the player, and the routines whose end the player
// has not confirmed.
void add_pending_to(reply& inout_response, request& in);

}  // namespace server::event_seasons
