/*
 * Shows what the selected room's challenge asks for and gives, and starts it. RefreshView takes
 * the room from the proxy into m_curSlectStoneRoomVo, which the other instance methods read, so it
 * has to run before any of them. Conditions are written line by line from Demand and Progress, and
 * their states decide whether the button works. A press looks up the room's quest, sets out for it
 * and closes the panel.
 */
#include "features/sidedungeons/stoneroom/StoneRoomChallengeView.h"

#include "config/records/NewTaskPo.h"
#include "config/records/StoneroomPo.h"
#include "config/records/WuXueLevelPo.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/TaskVO.h"
#include "features/role/RoleInfoProxy.h"
#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/StoneRoomProxy.h"
#include "features/sidedungeons/stoneroom/StoneRoomTexts.h"
#include "ui/Widgets.h"
#include "ui/images/ExtendImage.h"
#include "ui/widgets/Claim.h"

namespace G {

void StoneRoomChallengeView::Fields(Binder& b) {
  b.Part(itemIconCell, "ItemIconCell");
  b.Part(imgStoneRoom, "imgStoneRoom");
  b.Part(txtName, "txtName");
  b.Part(goOpen, "goOpen");
  b.Part(txtDes, "goOpen/txtDes");
  b.Part(conditions, "goOpen/ScrollView/Viewport/Content");
  b.Part(txtAttValue, "goOpen/txtAttValue");
  b.Part(awardRoot, "goOpen/AwardRoot");
  b.Part(btnChallenge, "goOpen/btnChallenge");
  b.Part(goNoOpen, "goNoOpen");
}

void StoneRoomChallengeView::Created() {
  // Both serve FillRows as patterns for its lines and cells, so they must not show up themselves.
  HideParts(itemIconCell, txtDes);
  ClickEnabled(btnChallenge, [this] { Challenge(); });
}

void StoneRoomChallengeView::RefreshView() {
  m_curSlectStoneRoomVo = StoneRoomProxy::Instance().CurSlectStoneRoomVo();
  const StoneroomPo& room = *m_curSlectStoneRoomVo->Po;
  const bool locked = StoneRoomProxy::Instance().IsLocked(room.id);
  txtName->SetText(room.Name());
  imgStoneRoom->SetSprite(room.roomSmallIcon.Text(), room.roomSmallIcon.Text(), true);
  goOpen->SetActive(!locked);
  goNoOpen->SetActive(locked);
  // A locked room shows only its name and picture; the parts below belong to goOpen, which is
  // hidden by now.
  if (locked) return;
  RefreshChallengeBtn();
  txtAttValue->SetText(StoneRoomAttributes(room.GetListChallengeAttribute(MyRole().clan), ":  +"));
  ShowAwards();
}

void StoneRoomChallengeView::RefreshChallengeBtn() const {
  const auto info = m_curSlectStoneRoomVo->Info;
  const auto quests = info ? info->stoneroomQuestMsg : std::vector<msg::StoneroomQuestMsg>();
  // There is at least one line, so a room without quests, or without info yet, has room for the
  // stock text: 0 quests give 1 line, 3 give 3.
  const int lines = std::max(static_cast<int>(quests.size()), 1);
  FillRows(conditions, RefTo(&txtDes->Node()), lines, [&](SceneNode& line, int i) {
    if (quests.empty()) return Localize(line.Get<Text>(), 70002777);
    const auto row = Find<NewTaskPo>(quests.at(i).questId);
    line.Get<Text>()->SetText((row ? Demand(*row) : "") + "  " + Progress(quests.at(i)));
  });
  // One quest with status 0 is enough to hold the button back: 1, 0, 1 isn't ready. An empty list
  // has none, so a room without conditions is ready.
  const bool ready = std::ranges::count(quests, 0, &msg::StoneroomQuestMsg::status) == 0;
  EnableButton(btnChallenge, ready);
}

std::string StoneRoomChallengeView::Demand(const NewTaskPo& quest) {
  constexpr int kByParameter = 711, kMartialRank = 830, kRoleLevel = 831;
  // The quest's name is a text with a gap, and the condition decides what fills it: a parameter, a
  // level or rank put into words, or else the bare number. A rank without a record gives an empty
  // demand.
  switch (quest.taskCondition) {
    case kByParameter:
      return Localized(quest.nameId, quest.para1);
    case kRoleLevel:
      return Localized(quest.nameId, RoleInfoProxy::GetRankLevelStrByLv2(quest.taskCondtionNum));
    case kMartialRank: {
      const auto rank = Find<WuXueLevelPo>(quest.taskCondtionNum);
      return rank ? Localized(quest.nameId, rank->FullName()) : "";
    }
    default:
      return Localized(quest.nameId, quest.taskCondtionNum);
  }
}

std::string StoneRoomChallengeView::Progress(const msg::StoneroomQuestMsg& quest) {
  // Status 1 is settled by the server's message alone. Otherwise the progress comes from the quest
  // the player holds, and is empty if he holds none.
  if (quest.status == 1) return Localized(19911160);
  const auto held = NewTaskProxy::Instance()->GetTaskVO(quest.questId);
  return held ? NewTaskProxy::GetCurStoneRoomChallengeConditionDes(*held) : "";
}

void StoneRoomChallengeView::ShowAwards() const {
  const auto& awards = m_curSlectStoneRoomVo->Po->GetListChallengeAward(MyRole().clan);
  FillRows(awardRoot, RefTo(&itemIconCell->Node()), static_cast<int>(awards.size()), [&](SceneNode& cell, int i) {
    cell.Get<ItemIconCell>()->UpdateItemById(awards.at(i).itemId, static_cast<int>(awards.at(i).itemNum));
    cell.Transform().SetLocalScale({0.8f, 0.8f, 1});
  });
}

Ptr<ITriggerTask> StoneRoomChallengeView::Quest() const {
  return NewTaskProxy::Instance()->GetITriggerTask(m_curSlectStoneRoomVo->Po->challengeTask);
}

void StoneRoomChallengeView::Challenge() const {
  constexpr int kWinTheChallenge = 739;
  const auto quest = Quest();
  if (!quest) return;
  // This page can start only a quest of condition 739. Another kind is a mistake in the
  // configuration, and it stops here, before the player is sent off or the panel closes.
  if (quest->GetNewTaskPo()->taskCondition != kWinTheChallenge) throw Fault(Format("检查任务{0}", quest->GetID()));
  NewTaskFinishCondi::LeaveFor(quest->GetID());
  NoteSender::SendNotification(NotificationConstant::CLOSE_STONEROOM_PANEL);
}

}  // namespace G
