#include "engine/host/launch.h"
#include "engine/net/http_network.h"
#include "engine/storage/storage.h"
#include "game/app/game_loop.h"
#include "game/core/conf.h"
#include "game/net/http/deployment.h"
#include "server/service.h"

// Who answers the game: a deployment's servers, or the one that it carries along, beside the player's files.
static std::unique_ptr<http_backend> answering;

static void start() {
    if (deployment::read().is_local())
        answering = std::make_unique<server::service>(storage::path_of("server.db"));
    else
        answering = std::make_unique<http_network>(http_network::settings{.reuses_connections = false});
    http::use(answering.get());
    game_loop::start();
}

static void end() {
    game_loop::end();
    http::use(nullptr);
    answering.reset();
}

int main(int in_count, char** in_arguments) {
    return launch(in_count, in_arguments,
                  {conf::APP_NAME.data(), start, game_loop::open, game_loop::update, end});
}
