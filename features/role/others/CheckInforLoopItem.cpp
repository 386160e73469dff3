/*
 * Draws one thing of a viewed role as a cell: picture, quality frame, stars and a short state such
 * as being ridden or in the team. Scrolling lists enter through ScrollCellContent and the panel
 * with all things calls SetData directly. A cell can be filled again with another item, so SetData
 * sets or hides each part every time.
 */
#include "features/role/others/CheckInforLoopItem.h"

#include "config/records/DressPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewPetPo.h"
#include "config/records/WuXueStudyPo.h"
#include "features/items/widgets/ItemCellBase.h"
#include "features/items/widgets/ItemLook.h"
#include "features/role/CheckInforProxy.h"
#include "net/messages/Role.h"
#include "ui/Widgets.h"
#include "ui/widgets/Star.h"

namespace G {

static bool IsViewedArt(const CheckInforItem& item) {
  return item.type == CheckInforItem::Kind::OuterArt || item.type == CheckInforItem::Kind::InnerArt;
}

void CheckInforLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(background, "Bg");
  b.Part(icon, "Icon");
  b.Part(txtState, "State/Text");
  b.EachChild(stars, "Stars", 3);
  listImgQuailty.Fields(b);
}

// The item is the second of the passed values.
void CheckInforLoopItem::ScrollCellContent(const List<Any>& obj) { SetData(*obj.at(1).As<Ptr<CheckInforItem>>()); }

void CheckInforLoopItem::SetData(const CheckInforItem& item) {
  ShowPicture(item);
  // A negative star number is raised to 0 before it is split into grade and count.
  const auto [grade, count] = ItemCellBase::GetStarCount(std::max(item.stars, 0));
  item.stars > 0 ? ThreeStars::Show(stars, grade, count) : ThreeStars::Hide(stars);
  if (IsViewedArt(item)) listImgQuailty.Build(*this, 1);
  // Only arts above the first grade get a mark: grade 3 asks for 2, while grade 1 and all other
  // kinds ask for 0.
  listImgQuailty.Show(IsViewedArt(item) && grade > 1 ? grade - 1 : 0);
  const auto state = StateOf(item);
  txtState->SetText(state);
  // The parent holds the label, so hiding it leaves no empty badge behind.
  txtState->Node().Parent()->SetActive(!state.empty());
}

std::string_view CheckInforLoopItem::StateOf(const CheckInforItem& item) {
  const auto role = CheckInforProxy::Instance().CheckInforEntryVO;
  if (item.type == CheckInforItem::Kind::Mount && item.id == role->rideHorse()) return "骑乘";
  // Places up to petPos are in the team: with petPos 3, place 1 is the captain, 2 and 3 are
  // fielded, and 4 has no state.
  if (item.type == CheckInforItem::Kind::Pet && item.place <= role->roleData->petPos)
    return item.place == 1 ? "队长" : "出战";
  return "";
}

// What no table knows has no picture.
void CheckInforLoopItem::ShowPicture(const CheckInforItem& item) const {
  const auto show = [this](Cell atlas, Cell sprite, int quality) {
    ShowPart(icon, true);
    ShowPart(background, true);
    ShowSprite(icon, atlas.Text(), sprite.Text());
    ShowSprite(background, ItemQualityUtil::kFrameAtlas, ItemQualityUtil::FrameSprite(quality));
  };
  // Hidden first, so that an item without a row does not keep the picture of the one before.
  HideParts(icon, background);
  if (IsViewedArt(item)) {
    const auto book = Find<NewItemPo>(item.id);
    const auto study = Find<WuXueStudyPo>(item.level);
    // An art needs both rows: the item gives the picture, and the study row, found by the art's
    // level, gives the quality of the frame.
    if (book && study) show(book->atlas, book->icon, study->quality);
  } else if (item.type == CheckInforItem::Kind::Pet) {
    if (const auto pet = Find<NewPetPo>(item.id)) show("PetHead", pet->icon, pet->quality);
  } else if (const auto dress = Find<DressPo>(item.id)) {
    show("FashionIcon", dress->imageBig, dress->quality);
  }
}

}  // namespace G
