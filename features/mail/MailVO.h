/*
 * Holds one mail with its text and items; its flags are ints, of which exactly 1 counts as set.
 */
#pragma once

#include "features/items/ItemVO.h"

namespace G {

// A complete mail.
struct MailVO {
  int id = 0;
  std::string title, content;
  int isFetch = 0, isRead = 0, createTime = 0, redTips = 0;
  ItemList itemList;

  bool IsRed() const { return redTips == 1; }
  bool IsFetch() const { return isFetch == 1; }
  bool IsRead() const { return isRead == 1; }
};

}  // namespace G
