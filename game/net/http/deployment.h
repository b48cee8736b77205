#pragma once
#include <string>

class archive;

// The addresses and keys of the game's services, read from content/deployment.json, which is never committed:
//
//     {"gate": "https://gate.example", "client_key": "..."}
//
// Without that file the game uses the embedded server.
struct deployment {
    std::string gate;
    std::string reward;
    std::string client_key;       // for the gate
    std::string server_key;       // for the reward service
    std::string web_shop_method;  // the web shop's payment method
    void fields(archive& a);

    static deployment read();
    bool is_local() const { return gate.empty(); }
};
