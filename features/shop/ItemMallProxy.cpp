/*
 * Holds the groups of limited offers, which each list from the server replaces as a whole, and
 * asks for purchases by the id of a group.
 */
#include "features/shop/ItemMallProxy.h"

#include "config/StaticGroup.h"
#include "config/records/NewLimitShopPo.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/DebugUtil.h"
#include "util/Format.h"

namespace G {

// Compares the table sequence of the first products: 2 against 5 gives 0 - 1 = -1. A group without
// a product, or whose first product has no row, compares as equal to any other.
int ItemMallProxy::sortGroup(const ItemMallGroupVO& a, const ItemMallGroupVO& b) {
  const auto firstOf = [](const ItemMallGroupVO& group) {
    return group.ListProducts.empty() ? nullptr : Find<NewLimitShopPo>(group.ListProducts.front());
  };
  const auto left = firstOf(a), right = firstOf(b);
  return left && right ? (left->sequence > right->sequence) - (left->sequence < right->sequence) : 0;
}

void ItemMallProxy::requestBuy(int groupId) {
  DebugUtil::log(Format("请求购买组{0}", groupId), DebugUtil::INFO);
  Request(ProtocolIn::CMD_NEWLIMITSHOP_BUY, groupId);
}

void ItemMallProxy::CMD_NEWLIMITSHOP_INFO(ByteArray& bytes) {
  std::vector<ItemMallGroupVO> groups;
  for (int left = bytes.ReadVarint32(); left > 0; --left) {
    // Each entry becomes a group of one product. The braces fix the order of the reads: group id,
    // then product.
    groups.push_back({bytes.ReadVarint32(), {bytes.ReadVarint32()}});
  }
  Instance()->ListData = std::move(groups);
  Instance()->Dirty = true;
}

}  // namespace G
