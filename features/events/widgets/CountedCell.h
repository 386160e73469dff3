#pragma once

namespace G {

class ItemCell;

// Shows an item with its count, be it 1.
void ShowCounted(ItemCell& cell, int itemId, int count);

}  // namespace G
