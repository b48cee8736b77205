#pragma once

namespace ns_iap {

// One product that is sold for money.
// to be built with game/commerce
struct iap_data {
    std::string product_id;
};

}  // namespace ns_iap
