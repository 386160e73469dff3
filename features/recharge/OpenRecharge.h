#pragma once

namespace G {

// Sends the player to pay: opens the commerce window on its page of products.
void OpenRecharge();

}  // namespace G
