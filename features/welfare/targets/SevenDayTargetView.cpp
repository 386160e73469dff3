/*
 * Binds the seven-day window's parts to their paths in the template and draws its quest rows. A
 * row takes its status from the target it is handed, its wording and rewards from the quest's
 * record and its progress from NewTaskProxy, and its two buttons act on the quest's id. Fields has
 * to run before the drawing methods, since they use the refs it fills without checking them.
 */
#include "features/welfare/targets/SevenDayTargetView.h"

#include "config/StaticGroup.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/NewTaskPo.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/TaskVO.h"
#include "features/welfare/SevenDayTargetProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/targets/SevenDayTargetCellList.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/previews/ShowModelView.h"

namespace G {

void SevenDayTargetTaskItemCell::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(txtName, "txtName");
  b.Part(txtCondition, "txtCondition");
  b.Part(txtDes, "txtDes");
  b.Parts(listAward, "ItemIconCell{0}", 1, 3);
  b.Part(btnReceive, "btnReceive");
  b.Part(btnGoto, "btnGoto");
  b.Part(imgReceive, "imgReceive");
}

// The target's status decides which of the claim button, the go button and the received mark is
// shown, and at most one of them is. The rest of the row is filled in whatever the status.
void SevenDayTargetTaskItemCell::OnRenderer() {
  using enum TargetStatuVo::Statu;
  const auto target = GetData<Ptr<TargetStatuVo>>();
  const auto po = Find<NewTaskPo>(target->questId);
  const auto held = NewTaskProxy::Instance()->GetTaskVO(po->id);
  const std::string need = NADUtils::NumToAdvancedChinese(po->taskCondtionNum);
  // A quest the player does not hold counts as 0.
  const int count = held ? held->condition : 0;
  // A handed-in quest shows the needed number on both sides instead of the held count. With 5
  // needed it reads 5 of 5, even when the quest is no longer held and count is 0.
  Localize(txtCondition, 23210025, target->statu == HandedIn ? need : NADUtils::NumToAdvancedChinese(count), need);
  txtName->SetText(po->name().Text());
  txtDes->SetText(Format(po->taskDesc(), need));
  ShowRewards(listAward, po->ListRewards());
  ShowPart(btnReceive, target->statu == Finished);
  ShowPart(btnGoto, target->statu == InProgress);
  ShowPart(imgReceive, target->statu == HandedIn);
  // Both handlers carry this quest's record, so they have to be set at each render; one kept from
  // an earlier quest would act on that quest's id.
  Click(btnReceive, [po] { NewTaskProxy::RequestTaskSubmit(po->id); });
  Click(btnGoto, [po] { NewTaskFinishCondi::LeaveFor(po->id); });
}

void SevenDayTargetView::Fields(Binder& b) {
  constexpr int kDays = SevenDayTargetProxy::ONE_PERIOD_DAYS;
  BaseUIView::Fields(b);
  // The names are numbered from 1 and the lists from 0, so the parts of day d are at index d - 1
  // in all five lists.
  b.Parts(BtnTglDayList, "DayToggleGroup/DayBtnToggle{0}", 1, kDays);
  b.Parts(imgDayTglPreList, "DayToggleGroup/DayBtnToggle{0}/Background", 1, kDays);
  b.Parts(imgDayTglHightList, "DayToggleGroup/DayBtnToggle{0}/Checkmark", 1, kDays);
  b.Parts(txtDayList, "DayToggleGroup/DayBtnToggle{0}/Text", 1, kDays);
  b.Parts(imgDayRedPointList, "DayToggleGroup/DayBtnToggle{0}/imgRedPoint", 1, kDays);
  b.Part(txtCountdown, "txtCountdown");
  b.Part(btnClose, "btn_close");
  b.Part(txtModelName, "Model/txtModelName");
  b.Part(txtCondition, "Model/txtCondition");
  b.Part(showModelView, "Model/ShowModelView");
  b.Part(txtScore, "Model/txtScore");
  b.Part(effectRoot, "Model/EffectRoot");
  b.Part(targetList, "Model/listRewards");
  b.Part(goTabToggleRoot, "TabToggleGroup");
  b.Part(goTask, "Task");
  b.Rows<SevenDayTargetTaskItemCell>(listTask, "Task/listContainer/List");
  b.Part(goPackage, "Package");
  b.Parts(listItem, "Package/ItemIconCell{0}", 1, 4);
  // The path ends in a space. Trimming it would change the name that is looked up.
  b.Part(txtOriginalPrice, "Package/txtOriginalPrice ");
  b.Part(btnBuy, "Package/BtnBuy");
  b.Part(txtCurPrice, "Package/BtnBuy/Text");
  b.Part(imgBuy, "Package/imgBuy");
}

// Each button shows either its background or its checkmark, never both. For day 3 the button at
// index 2 gets the checkmark and the other text colour; day 0 matches no index, so every button
// goes back to its plain look.
void SevenDayTargetView::HighlightDay(int day) const {
  for (int i = 0; i < std::ssize(txtDayList); ++i) {
    const bool chosen = i + 1 == day;
    txtDayList.at(i)->SetColor(ColorUtil::IntToColor(chosen ? 0xB6752F : 0x4D5061));
    imgDayTglPreList.at(i)->SetActive(!chosen);
    imgDayTglHightList.at(i)->SetActive(chosen);
  }
}

}  // namespace G
