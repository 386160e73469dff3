#pragma once

#include "features/items/ItemVO.h"
#include "framework/Note.h"

namespace G {

// Where using an item leads, as far as the bag and its pop-ups agree.
struct ItemRoutes : NoteSender {
  static constexpr int kGoneTip = 21800304;

  // Of the stack wherever in the bag it lies by now, and no more than is left of it.
  static void UseStack(const Ptr<ItemVO>& stack, int count);
  static void UseHeroItem(const UserItemVo& use);
  // Shows the look that the item unlocks. False when it is the item of no look.
  static bool OpenLook(int itemId);
  static void OpenPetOfToken(const NewItemPo& token);
  static void OpenPetRank();
};

}  // namespace G
