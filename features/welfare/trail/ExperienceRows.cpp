/*
 * Fills two kinds of list rows, quests of a stage and rewards for trail points. The list hands
 * each row its record, and OnRenderer reads it with GetData and sets the parts anew. A quest row
 * joins the static record with the player's progress from NewTaskProxy and the completion flag
 * from ExperienceProxy. Its buttons either lead to the quest or ask for it to be handed in.
 */
#include "features/welfare/trail/ExperienceRows.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/define/TaskType.h"
#include "config/records/ExperienceRewardPo.h"
#include "config/records/NewTaskPo.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemCell.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/TaskVO.h"
#include "features/role/RoleInfoProxy.h"
#include "features/welfare/ExperienceProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/trail/TrailLooks.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"

namespace G {

void ExperienceItem::OnRenderer() {
  const auto po = GetData<Row<NewTaskPo>>();
  const auto vo = NewTaskProxy::Instance()->GetTaskVO(po->id);
  // A quest the player does not hold has no vo and counts as 0.
  const int needed = NewTaskProxy::GetTaskCondtionNum(po), count = vo ? vo->condition : 0;
  const bool done = ExperienceProxy::Instance().isTaskComplete(po->id);
  txtTarget->SetText(Format(po->taskDesc(), needed));
  txtTitle->SetText(po->name());
  ShowTag(po->labelType);
  ShowReward(*po);
  // The handler of btnGo dereferences vo, so the button must stay hidden without one. With 3 of 5
  // btnGo shows, with 5 of 5 btnReceive does.
  ShowPart(btnGo, vo && count < needed);
  ShowPart(btnReceive, count >= needed);
  ShowPart(handedIn, done);
  // A completed quest may have no vo left to count from, so it is shown as full, 5/5 instead of
  // 0/5.
  txtProgress->SetText(ProgressText(*po, done ? needed : count, needed));
  Click(btnGo, [vo] {
    NoteSender::SendNotification(NotificationConstant::CLOSE_EXPERIENCE_VIEW);
    NewTaskFinishCondi::LeaveFor(vo->GetID());
  });
  Click(btnReceive, [id = po->id] {
    NewTaskProxy::RequestTaskSubmit(id);
    TrailLooks::RequestPower();
  });
}

void ExperienceItem::Fields(Binder& b) {
  b.Part(btnReceive, "btn_receive");
  b.Part(btnGo, "btn_go");
  b.Part(txtProgress, "txtpsbNum");
  b.Part(imgTag, "img_tag");
  b.Part(txtTitle, "Title");
  b.Part(txtTarget, "TargetText");
  b.Part(txtReward, "RewardText");
  b.Part(handedIn, "RewardImage");
  b.Part(imgIcon, "EImgIcon");
}

std::string ExperienceItem::ProgressText(const NewTaskPo& po, int count, int needed) {
  // Level quests show both numbers as rank names, while other quests show them plainly, such as
  // 3/5.
  if (TaskFinishCondi{po.taskCondition} != TaskFinishCondi::RoleLevel) return Format("{0}/{1}", count, needed);
  return RoleInfoProxy::GetRankLevelStrByLv2(count) + "/" + RoleInfoProxy::GetRankLevelStrByLv2(needed);
}

void ExperienceItem::ShowTag(int labelType) {
  constexpr int kDaily = 1, kRecommended = 2;
  ShowPart(imgTag, labelType != 0);
  if (labelType == kDaily) imgTag->SetSprite("CommonLoad", "lilian_icon_richang", true);
  if (labelType == kRecommended) imgTag->SetSprite("CommonLoad", "lilian_icon_tuijian", true);
}

void ExperienceItem::ShowReward(const NewTaskPo& po) {
  const auto& rewards = po.ListRewards();
  std::string names;
  for (const auto& [itemId, count] : rewards) {
    names += CUtils::GetItemName(itemId);
    // A single item goes without a number: one A and three B give "AB*3".
    if (count >= 2) names += Format("*{0}", count);
  }
  txtReward->SetText(names);
  ShowPart(imgIcon, !rewards.empty());
  // There is room for one icon, and it goes to the last reward of the list.
  if (!rewards.empty()) CUtils::SetExtendImageIcon(imgIcon, rewards.back().itemId, false, true);
}

void ExperienceAwardItem::Fields(Binder& b) {
  b.Part(txtDes, "txt_des");
  b.Part(itemCell, "ItemCell");
  b.Part(award, "Award");
  b.Part(imgMask, "imgMask");
  b.Part(imgUnlock, "imgUnlock");
}

void ExperienceAwardItem::OnRenderer() {
  const auto vo = GetData<Ptr<ExperienceTaskRewardVo>>();
  // A status other than these two hides both pictures.
  ShowPart(imgMask, vo->status == Claim::NotYet);
  ShowPart(imgUnlock, vo->status == Claim::Taken);
  Localize(txtDes, vo->po->des);
  // The points needed are drawn like an item, with the point type as its id and the points as its
  // count.
  itemCell->UpdateItemCell2(ResourcePointType::EXPERIENC, vo->po->achievementPoint);
  const auto [itemId, count] = ReadEntry<Reward>(vo->po->award);
  award->UpdateItemCell2(itemId, count);
}

}  // namespace G
