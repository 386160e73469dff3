#pragma once

namespace G {

// Shows the player where an item comes from, of which so many are missing.
void OpenSources(int itemId, int count = 1);
// The same, but straight into the purchase where the item can be bought.
void OpenQuickBuy(int itemId, int count);

}  // namespace G
