/*
 * Fills one panel with the details of a single activity, taken from its config row and its current
 * state. Fill is the way in: it writes the plain texts and the icon itself and leaves the opening
 * times to TimesOf, the pool of points to ShowPoints and the rewards to ShowAwards. The parts must
 * have been bound by Fields before that, since they are used without a null test. The panel keeps
 * no activity of its own, so a changed value appears only when Fill runs again.
 */
#include "features/activities/hall/YULActivityUIPanelActivityDetailsView.h"

#include "config/helpers/ColorUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/GameSystemPo.h"
#include "engine/canvas/Canvas.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityVO.h"
#include "features/items/widgets/ItemCell.h"
#include "features/role/RoleInfoProxy.h"
#include "features/sidedungeons/DreamlandProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/SceneNodeUtility.h"

namespace G {

void YULActivityUIPanelActivityDetailsView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Img_Mask, "Img_Mask");
  b.Part(Image_Icon, "Image_Icon");
  b.Part(Text_Name, "Text_Name");
  b.Part(Text_Level, "Text_Level");
  b.Part(Text_Shape_Value, "Text_Shape/Text_Shape_Value");
  b.Part(Text_Time_Value, "Text_Time/Text_Time_Value");
  b.Part(Tog_SetReminder, "Tog_SetReminder");
  b.Part(bottomPanel, "bottomPanel");
  // Text_Desc lies inside bottomPanel, so it moves along when ShowPoints shifts that whole panel.
  b.Part(Text_Desc, "bottomPanel/Text_Desc");
  b.Part(Text_Desc_Value, "bottomPanel/Text_Desc/Text_Desc_Value");
  b.Part(activeNum, "bottomPanel/Text_ActiveNum");
  b.Part(Text_ActiveNum_Value, "bottomPanel/Text_ActiveNum/Text_ActiveNum_Value");
  b.Parts(awardIcons, "bottomPanel/Text_Award/Img_AwardIcon_{0}", 1, 3);
  b.Part(Btn_Goto, "bottomPanel/Btn_Goto");
  b.Part(DianshiShuObj, "DianshuBg");
  b.Part(dianshuText, "DianshuBg/DianshuText");
  b.Part(dianshuName, "DianshuBg/DianshuText1");
  b.Part(dianshuImage, "DianshuBg/DianshuImage");
  b.Part(btnAddNormalPoint, "DianshuBg/BtnAddNormalPoint");
  b.Part(tranBurningPoint, "BurningPoint");
}

void YULActivityUIPanelActivityDetailsView::Fill(ActivityVO& vo) {
  // The row must be set, because it is dereferenced here without a test.
  const GameSystemPo& row = *vo.gameSystemPo;
  Image_Icon->SetSprite("Activity", row.icon.Text());
  Text_Name->SetText(row.name().Text());
  ShowPoints(row);
  Text_Level->SetText(RoleInfoProxy::GetRankLevelStrByLv2(row.openLv));
  Text_Time_Value->SetText(TimesOf(vo));
  Text_Desc_Value->SetText(row.descripe().Text());
  // Text_ActiveNum_Value is a child of this node, so with zero live points the number written next
  // stays out of sight.
  ShowPart(activeNum, row.livePoint > 0);
  Text_ActiveNum_Value->SetText(std::to_string(row.livePoint));
  Text_Shape_Value->SetText(Localized(21801374) + std::to_string(row.needPlayerNum) + Localized(21800631));
  ShowAwards(row);
  ShowPart(Tog_SetReminder, row.openWarn == 1);
  ShowPart(Btn_Goto, vo.getActivityState() == ActivityState::RequireLvMeetAndOpen && row.isLead != 0);
}

void YULActivityUIPanelActivityDetailsView::hideBurningPoint() const { tranBurningPoint->SetActive(false); }

void YULActivityUIPanelActivityDetailsView::setCanvasLayerOrder(int order) {
  Node().GetOrAdd<Canvas>()->sortingOrder = order;
}

std::string YULActivityUIPanelActivityDetailsView::TimesOf(const ActivityVO& vo) {
  constexpr std::size_t kWeek = 7;
  if (!vo.haveOpenTime()) return Localized(21801373);
  const std::string_view days = vo.gameSystemPo->weekDay.Text();
  // Only the number of entries counts: seven take the fixed text for daily, while five are handed
  // to KitLite::getOpenTime.
  const bool daily = StringUtil::SplitOften1(days).size() == kWeek;
  return (daily ? Localized(21801372) : KitLite::getOpenTime(days)) + vo.buildOpenTimeStr();
}

// Changes x alone: y stays as it was laid out, and z becomes 0.
void YULActivityUIPanelActivityDetailsView::MoveTo(const Ref<Component>& part, float x) {
  auto& place = part->Node().Transform();
  place.SetLocalPosition({x, place.LocalPosition().y, 0});
}

void YULActivityUIPanelActivityDetailsView::ShowPoints(const GameSystemPo& row) const {
  const bool hasPool = row.id == ActivityId::kWuZhengRing;
  ShowPart(DianshiShuObj, hasPool);
  // This has to precede the early return, so that the burning point is off with or without a pool.
  hideBurningPoint();
  if (!hasPool) return Text_Desc->Transform().SetLocalPosition({-317.9f, 103, 0});
  Localize(dianshuName, 22500381, row.name());
  dianshuText->SetText(ColorUtil::ColorText("ABC6CD", std::to_string(DreamlandProxy::Instance()->m_wuZhengQin)));
  ShowPart(btnAddNormalPoint, false);
  MoveTo(dianshuName, -258.8f);
  MoveTo(dianshuText, -128);
  MoveTo(dianshuImage, 59.4f);
  bottomPanel->Transform().SetLocalPosition({60.7f, -42.9f, 0});
}

void YULActivityUIPanelActivityDetailsView::ShowAwards(const GameSystemPo& row) const {
  const auto items = StringUtil::SplitInt1(row.showAwardItem);
  for (std::size_t i = 0; i < awardIcons.size(); ++i) {
    const auto slot = RefTo(&awardIcons.at(i)->Node());
    // Emptying the slot first keeps a second Fill from stacking cells. With two items, slots 0 and
    // 1 get a cell and later slots stay empty; items beyond the last slot are not shown.
    SceneNodeUtility::removeAllChild(slot);
    if (i >= items.size()) continue;
    const auto cell = ItemCell::Create();
    cell->UpdateItemCell(items.at(i));
    setParent(RefTo(&cell->Node()), slot);
  }
}

}  // namespace G
