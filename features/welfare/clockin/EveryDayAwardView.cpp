/*
 * Ties the nodes of the clock-in page to fields and draws its cells, its milestone and its date
 * card. Nothing here fetches data: EveryDayAwardMediator passes in items, states and dates. The
 * Show methods use the bound parts without testing them, so Fields must have run first. The paths
 * have to match the template's node names.
 */
#include "features/welfare/clockin/EveryDayAwardView.h"

#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/TextureImage.h"
#include "features/appearance/widgets/ApperanceModelView.h"
#include "features/items/widgets/ItemCell.h"
#include "ui/Widgets.h"
#include "ui/helpers/Numeral.h"
#include "ui/previews/RoleShowModelView.h"
#include "ui/previews/ShowModelView.h"
#include "util/Lists.h"

namespace G {

// Leaves btnGet and txtDay unbound, although ShowReward and ShowState use them: they lie elsewhere
// in each kind of cell, so each derived Fields must bind them.
void ClockInCell::Fields(Binder& b) {
  b.Part(itemCell, "ItemCell");
  b.Part(mask, "Mask");
  b.Part(redPoint, "RedPoint");
}

void ClockInCell::ShowReward(int day, Reward reward) {
  Localize(txtDay, 19911167, day);
  // An item id of 0 stands for no reward; the day's label is set all the same.
  if (reward.itemId == 0) return itemCell->EmptyItemCell();
  itemCell->UpdateItemCell2(reward.itemId, reward.itemNum);
}

// Ready shows the button and the red point, Taken only the mask, and NotYet none of the three.
void ClockInCell::ShowState(Claim state) {
  ShowPart(btnGet, state == Claim::Ready);
  ShowPart(redPoint, state == Claim::Ready);
  ShowPart(mask, state == Claim::Taken);
}

void EveryDayAwardCell::Fields(Binder& b) {
  b.Parts(bgStates, "bgState{0}", 0, 1);
  ClockInCell::Fields(b);
  b.Part(btnGet, "btnGet");
  b.Part(imgVip, "ImgVip");
  b.Part(txtVip, "ImgVip/Text");
  b.Part(txtCount, "Count");
  b.Part(txtDay, "Day/Text");
}

void EveryDayAwardCell::Show(const EveryDayAwardProxy::EveryDayAwardItem& item) {
  ShowReward(item.day, item.reward);
  // The cell has its own text for the number, so the one inside the item cell is hidden. This
  // follows ShowReward, which has just given the item cell that number.
  itemCell->hiddenCount();
  txtCount->SetText(std::to_string(item.reward.itemNum));
  ShowPart(imgVip, item.vipLv != 0);
  // At level 0 the badge is hidden, so its old text can stay.
  if (item.vipLv != 0) Localize(txtVip, 19911168, item.vipLv, item.vipBonus);
}

void EveryDayAwardCell::ShowState(Claim state) {
  ClockInCell::ShowState(state);
  // Exactly one of the two backgrounds shows, whatever the state.
  ShowPart(bgStates.at(0), state != Claim::Ready);
  ShowPart(bgStates.at(1), state == Claim::Ready);
}

void EveryDayCumulativeAwardCell::Fields(Binder& b) {
  ClockInCell::Fields(b);
  b.Part(btnGet, "BtnGet");
  b.Part(txtDay, "bgDay/txtDay");
}

void EveryDayAwardView::Fields(Binder& b) {
  constexpr int kCumulativeCells = 5;
  BaseUIView::Fields(b);
  b.Part(bgLoader1, "bgLoader1");
  b.Part(showModelView, "ShowModelView");
  b.Part(txtNeedSignDay, "bgSignDayNum/Text");
  b.Part(scrollRect, "PanelEveryDay/Scroll View");
  b.Part(panelEveryDayAward, "PanelEveryDay/Scroll View/Viewport/Content");
  b.Part(everyDayAwardCell, "PanelEveryDay/Scroll View/Viewport/Content/AwardCell");
  b.Part(sliderDay, "SliderDay");
  b.EachChild(everyDayCumulativeAwardCells, "SliderDay", kCumulativeCells);
  b.Part(txtCount, "txtCount");
  b.Part(seasons[0], "Date/spring");
  b.Part(seasons[1], "Date/summer");
  b.Part(seasons[2], "Date/autumn");
  b.Part(seasons[3], "Date/winter");
  b.Part(txtMonth, "Date/txtMonth");
  b.Part(txtDay2, "Date/txtDay");
  b.Part(txtYi, "Date/txtYi");
  b.Part(txtNongLi, "Date/txtNongLi");
  b.Part(txtFestivalDay, "Date/txtFestivalDay");
  b.Part(txtDate, "Date/txtDate");
}

void EveryDayAwardView::ShowMilestone(const EveryDayAwardProxy::EveryDayAwardItem* next) {
  constexpr float kSide = 400;
  // Switches the parent, bgSignDayNum, so that the backing disappears along with its number.
  txtNeedSignDay->Node().Parent()->SetActive(next);
  ShowPart(showModelView, next);
  ShowPart(bgLoader1, next);
  // Null means a period without milestones; all its parts are hidden by now, and nothing below may
  // run.
  if (!next) return;
  const auto& milestone = *next;
  showModelView->ShowModel(milestone.monthCondition, ShowModelType::EveryDayAward);
  SceneNode& picture = showModelView->apperanceModelView->role->modelRawImage->Node();
  // The picture stays square: a scale of 1.5 makes it 600 by 600.
  picture.NeedRect().SetSizeDelta({kSide * milestone.scale, kSide * milestone.scale});
  // The item's offsets are added to a fixed base, so offsets of 10 and -4 put the picture at 40,
  // 40.
  picture.Transform().SetLocalPosition({milestone.offectX + 30, milestone.offectY + 44, 0});
  txtNeedSignDay->SetText(std::to_string(milestone.day));
  bgLoader1->SetSprite("EveryDayReward1", milestone.image.Text());
}

void EveryDayAwardView::ShowDate(const EveryDayAwardProxy::DateCard& today) {
  Localize(txtMonth, 21801315, NumberToChinese(today.solarDate.Month()));
  txtDay2->SetText(std::to_string(today.solarDate.Day()));
  txtYi->SetText(today.yi);
  txtNongLi->SetText(today.lunarDateStr);
  const DateTime date = today.solarDate;
  txtDate->SetText(Format("{0}/{1}/{2} {3}", date.Year(), date.Month(), date.Day(), today.weekStr));
  Localize(txtFestivalDay, 19911170, today.nextHolidayStr, today.nextHolidayDay);
  // At1 counts from 1, so season 1 is the first entry, spring; the other three are switched off in
  // the same pass.
  for (const auto& season : seasons) season->SetActive(season == At1(seasons, today.season));
}

// Writes the first digit and its unit, then calls itself on the rest. For 12 that is the numeral
// 1, the unit for tens, and the numeral 2. The rest goes through an integer, which drops leading
// zeros: 105 goes on with 5, not 05. Each call has fewer digits, so it ends at a single one.
std::string EveryDayAwardView::NumberToChinese(int number) {
  constexpr std::array kUnits{21800468, 21801318, 21801319, 21800888, 21800468, 21801318};  // from the tens on
  const std::string digits = std::to_string(number), rest = digits.substr(1);
  std::string words = Numeral(std::max(digits.front() - '0', 0));
  if (rest.empty()) return words;
  // The unit depends on how many digits follow: one gives index 0, two give index 1. With more
  // than six, no unit is written.
  if (rest.size() <= kUnits.size()) words += Localized(kUnits.at(rest.size() - 1));
  return words + NumberToChinese(text::Int(rest));
}

}  // namespace G
