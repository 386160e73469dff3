/*
 * Shows an item and the count required, and compares that with what the player has. SetData does
 * all of it and also stores the item's id, which the click on the mark reads later, so one handler
 * serves whatever item is shown last.
 */
#include "ui/widgets/NeedItem.h"

#include "config/records/NewItemPo.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "ui/input/PointerClickListener.h"
#include "ui/widgets/OpenSources.h"
#include "util/Format.h"

namespace G {

void NeedItem::Fields(Binder& b) {
  b.Part(m_Cell, "ItemCell");
  b.Part(m_Txt, "Txt");
  b.Part(m_NotEnough, "NotEnough");
}

void NeedItem::Started() {
  Click(m_NotEnough, [this] { OpenSources(ITEMID); });
}

void NeedItem::SetData(int itemID, int count, bool& bl, bool blCond) {
  constexpr int kExperience = 100057;
  ITEMID = itemID;
  COUNT = count;
  m_Cell->UpdateItemCell2(itemID, 0);
  // Experience is kept as points and not in the parcel, so it has to be counted elsewhere.
  const int has = itemID == kExperience ? ResourcePointProxy::Instance()->getPoint(itemID)
                                        : ItemProxy::Instance()->GetParcelItemNumByID(itemID);
  // The caller's bl is only written, never read: 3 in hand of 5 makes it false and shows the mark.
  bl = blCond || has >= count;
  m_NotEnough->Node().SetActive(!bl);
  // Leaves before the item's record is looked up. Past this line the id must have a record.
  if (blCond) return m_Txt->SetText(KLocalization::GetLocalString(22500466));
  const auto item = Find<NewItemPo>(itemID);
  const std::string number = Format("\nX {0}", count);
  m_Txt->SetText(bl ? item->GetQualityHexColorName(number)
                    : Format(KLocalization::GetLocalString(22500467), item->name().Text() + number));
}

}  // namespace G
