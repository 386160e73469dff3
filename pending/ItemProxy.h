/*
 * Static item helpers. toItemVoByJson returns an empty pointer, so callers must test the result
 * before reading an item.
 */
#pragma once

#include "pending/ItemVO.h"
#include "util/Names.h"

namespace G {

class ItemProxy {
 public:
  static Ptr<ItemVO> toItemVoByJson(std::string_view /*jsonStr*/) { return {}; }
  static void SendUseItem(const UserItemVo& useritemvo) {}
  static int GetParcelItemNumByID(int /*id*/) { return 0; }
};

}  // namespace G
