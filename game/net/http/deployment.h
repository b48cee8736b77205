#pragma once
#include <string>

class archive;

// Where the game's services are, and the keys that they know it by. The file content/deployment.json tells
// it, and is never part of the sources:
//
//     {"gate": "https://gate.example", "client_key": "..."}
//
// Without it the game talks to the server that it carries along.
struct deployment {
    std::string gate;
    std::string reward;
    std::string client_key;       // for the gate
    std::string server_key;       // for the reward service
    std::string web_shop_method;  // how the web shop takes money
    void fields(archive& a);

    static deployment read();
    bool is_local() const { return gate.empty(); }
};
