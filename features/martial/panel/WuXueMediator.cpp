/*
 * Fills a page with the role's school, the placed arts and both ladders. Open leads to Fill, which
 * reads the slots and meridians from their proxies and hands each art, or null, to ShowArt.
 */
#include "features/martial/panel/WuXueMediator.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/AttributePo.h"
#include "config/records/CareerPo.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"

namespace G {

void WuXueMediator::Open() {
  view.Open({.path = WuXueView::kTemplate}, [this](WuXueView&, bool) { Fill(); });
}

void WuXueMediator::Fill() {
  Click(view->btnClose, [this] { view.Close(); });
  ShowSchool();
  // Both counters are raised before use: the outer arts begin with the slot after kFixedSlot, the
  // inner arts with meridian 1. A slot may be absent and then shows nothing, whereas a meridian
  // entry is expected for each item.
  int position = RoleWuXueSlotProxy::kFixedSlot, meridian = 0;
  for (const auto& entry : view->waiGongList) {
    const auto* slot = RoleWuXueSlotProxy::Instance().DicWaiGongWuXueSlot.Find(++position);
    ShowArt(*entry, slot ? (*slot)->WuXueVo : nullptr);
  }
  for (const auto& entry : view->neiGongList)
    ShowArt(*entry, JingMaiProxy::Instance().dictJingMai.At(++meridian)->wuxueVo);
  view->stars.Show();
  view->xiuWei.Show();
}

void WuXueMediator::ShowSchool() {
  constexpr std::pair<int, int> kColours[]{{1, 0x44678E}, {4, 0x7F6344}, {5, 0x914141}, {6, 0x8B4491}};
  const auto school = Find<CareerPo>(MyRole().clan);
  view->imgRole->SetSprite("WuXueRole", Format("clan_{0}", school->id));
  view->imgTitle->SetSprite("Clan", Format("clan_{0}", school->id));
  view->txtZhuShuXing->SetText(Find<AttributePo>(school->mainAtb)->name());
  view->txtClan->SetText(school->careerDes());
  // A school that is not in the table keeps the text colour that the label already has.
  for (const auto& [clan, colour] : kColours) {
    if (clan == school->id) view->txtClan->SetColor(ColorUtil::IntToColor(colour));
  }
}

void WuXueMediator::ShowArt(const WuXueItem& entry, const Ptr<WuXueVo>& art) {
  // A null art hides the icon and must not reach setWuXue.
  ShowPart(entry.wuXueIcon, bool(art));
  if (art) entry.setWuXue(art);
}

}  // namespace G
