/*
 * Plain item records: ItemVO describes an item, and UserItemVo is what ItemProxy::SendUseItem
 * takes.
 */
#pragma once

namespace G {

struct ItemVO {
  int refineLv = 0;
  int itemId = 0;
  int index = 0, num = 0;
};

struct UserItemVo {
  int itemID = 0, userCount = 0, index = 0;
};

}  // namespace G
