/*
 * Shows the collection event: its remaining time, its quests, the arts each one wants, and a panel
 * with ways to get a missing art. The data sits in WuXueCollectProxy, whose SetCollectTask is
 * called before drawing when the page opens or the quests change. SetInfo redraws the whole page
 * and restarts the one-second timer, and ShowTask fills a row either from the live arts or from
 * the recorded ones. Taps on icons lead to a tip, to another window or to the panel.
 */
#include "features/martial/collect/WuXueCollectMediator.h"

#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/WuXueCollectPo.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/WuXueProxy.h"
#include "features/martial/WuXueTips.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/TaskVO.h"
#include "hud/unlock/ElfProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/input/GoesByTap.h"
#include "util/DebugUtil.h"
#include "util/EachSecond.h"
#include "util/Lists.h"
#include "util/TimerMgr.h"

namespace G {

void WuXueCollectIcon::Fields(Binder& b) {
  b.Part(btn, "");
  b.Part(imgIcon, "Icon");
  b.Part(plus, "Plus");
  b.Part(mask, "Mask");
  b.Part(replace, "Replace");
  b.Part(unLock, "Lock");
}

void WuXueCollectIcon::SetInfo(Type type, int wuXueId) {
  // The picture is looked up for a placed art only. Other states show the plus, joined by the
  // replace mark for Owned and the lock for Locked; a placed art without a row falls back to the
  // plus as well.
  const auto art = type == Type::Placed ? Find<NewItemPo>(wuXueId) : nullptr;
  mask->SetActive(false);
  replace->SetActive(type == Type::Owned);
  unLock->SetActive(type == Type::Locked);
  ShowPart(imgIcon, bool(art));
  plus->SetActive(!art);
  if (art) imgIcon->SetSprite(art->atlas.Text(), art->icon.Text());
}

void WuXueCollectItem::Fields(Binder& b) {
  b.Part(texName, "Title/Name");
  b.Part(texProgress, "Title/Progress");
  b.Part(texDesc, "Title/Desc");
  b.Part(reward, "Award/ItemIconCell");
  b.Part(finish, "Finish");
  b.Part(not_, "Not");
  b.Part(btnReceive, "Btn");
  b.EachChild(wuxueList, "WuXueList", 4);
}

void WuXueCollectGetWay::Fields(Binder& b) {
  b.Part(btnClick, "");
  b.Part(texName, "Name");
}

void WuXueCollectView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(texEndTimer, "Content/EndTimer/Timer");
  b.Part(itemGroup, "Content/Scroll View/Viewport/Content");
  b.Part(item, "Content/Item");
  b.Part(wayPanel, "WayPanel");
  // The panel's own node also serves as its close button, so a tap on it closes it.
  b.Part(btnCloseGetWay, "WayPanel");
  b.Part(texCondition, "WayPanel/Desc");
  b.Part(getWayGroup, "WayPanel/Scroll View/Viewport/Content");
  b.Part(getWayItem, "WayPanel/WayItem");
}

WuXueCollectMediator::WuXueCollectMediator() : WindowMediator("WuXueCollectMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_WUXUECOLLECT_VIEW, &WuXueCollectMediator::ShowView);
  On(N::CLOSE_WUXUECOLLECT_VIEW, &WuXueCollectMediator::HideView, When::Live);
  // This one and Changed also run without a page: the quests in the proxy must be kept up to date
  // in the meantime, and Changed checks view itself.
  On(N::UPDATA_NEWUNSUMBITEDTASKLISTS, &WuXueCollectMediator::QuestsChanged);
  On({N::UPDATE_WUXUECOLLECT_INFO, N::REFRESH_WUXUE_SLOT_INFO, N::SUCCESS_UPGRADE_BREAK, N::PLAY_WUXUETUOMAI_VIEW,
      N::SUCCESS_JINGMAI_BREAK, N::UPDATE_NEIGONGASSEMBLE_VIEW},
     &WuXueCollectMediator::Changed);
  DataModelManager::RegisterDataModel(this);
}

void WuXueCollectMediator::Reset() { TimerMgr::Instance()->RemoveTimer(kTimer); }

void WuXueCollectMediator::ShowView(const Ref<SceneNode>& panel) {
  WuXueCollectProxy::Instance().SetCollectTask();
  view.Adopt(panel);
  if (!view) return;
  // item and getWayItem are the patterns from which FillRows makes the rows, so they must not show
  // up themselves.
  HideParts(view->wayPanel, view->item, view->getWayItem);
  view->wayPanel->GetOrAdd<GoesByTap>();
  Click(view->btnCloseGetWay, [this] { OnCloseGetWay(); });
  SetInfo();
}

void WuXueCollectMediator::HideView() {
  Reset();
  view.Close();
}

void WuXueCollectMediator::QuestsChanged() {
  WuXueCollectProxy::Instance().SetCollectTask();
  Changed();
}

void WuXueCollectMediator::Changed() {
  // Once the event's time is up, the page is no longer redrawn.
  if (view && WuXueCollectProxy::Instance().endTimer > 0) SetInfo();
}

void WuXueCollectMediator::SetInfo() {
  const auto& event = WuXueCollectProxy::Instance();
  // The callback gives false when the page is gone or the time has run out. view is tested first
  // because ShowTimeLeft writes to it.
  EachSecond(kTimer, [this] { return view && ShowTimeLeft(); });
  FillRows(view->itemGroup, RefTo(&view->item->Node()), std::ssize(event.wuxueCollectTasks),
           [&](SceneNode& row, int i) { ShowTask(*row.Get<WuXueCollectItem>(), *event.wuxueCollectTasks.at(i)); });
}

bool WuXueCollectMediator::ShowTimeLeft() {
  // Time is cut down to full hours, and a negative rest counts as 0. 93784 seconds are 26 hours,
  // shown as 1 day and 02 hours.
  const int seconds = WuXueCollectProxy::Instance().endTimer, hours = std::max(seconds, 0) / 3600;
  view->texEndTimer->SetText(
      Format(KLocalization::GetLocalString("{0}天{1}小时"), hours / 24, Format("{0:00}", hours % 24)));
  return seconds > 0;
}

void WuXueCollectMediator::ShowTask(WuXueCollectItem& entry, const TaskVO& task) {
  const auto quest = task.GetNewTaskPo();
  const bool complete = task.condition >= quest->taskCondtionNum, running = task.status == TaskVO::kRunning;
  entry.texName->SetText(quest->name());
  entry.texDesc->SetText(quest->taskDesc());
  if (complete) ShowRecorded(entry, quest);
  // An unfinished quest shows the number of arts placed at this moment, as counted while filling
  // the icons, and not the quest's stored condition.
  const int progress = complete ? task.condition : ShowWanted(entry, quest);
  entry.texProgress->SetText(Format("{0}/{1}", progress, quest->taskCondtionNum));
  const auto reward = ReadEntry<Reward>(quest->taskAwardId);
  entry.reward->UpdateItemById(reward.itemId, reward.itemNum);
  entry.not_->SetActive(running && !complete);
  entry.finish->SetActive(task.status == TaskVO::kFinished);
  // The reward can be fetched while the quest is still running but its count has been reached;
  // afterwards the finished mark takes over.
  ShowPart(entry.btnReceive, running && complete);
  Click(entry.btnReceive, [quest] { NewTaskProxy::RequestTaskSubmit(quest->id); });
}

int WuXueCollectMediator::ShowWanted(WuXueCollectItem& entry, Row<NewTaskPo> quest) {
  const int kind = text::Int(quest->para3, 0);
  const auto found = WuXueCollectProxy::GetWuXueList(kind, text::Int(quest->para2, 0), quest->para1);
  int placed = 0;
  FillCells(entry.wuxueList, quest->taskCondtionNum, [&](WuXueCollectIcon& icon, int i) {
    // Places beyond the arts found get an entry without an art, which the next line turns into
    // Missing.
    const WuXueData match = At1(found, i + 1, WuXueData{.type = WuXueData::Type::Owned});
    Type type = match.vo ? Type::Owned : Type::Missing;
    // The order matters: a lock overrides Owned and Missing, and a placed art overrides the lock.
    // With three places, one art placed, one owned and the third place locked, the icons are
    // Placed, Owned and Locked, and the result is 1.
    if (!WuXueCollectProxy::WuXueUnLock(kind, i + 1)) type = Type::Locked;
    if (match.type == WuXueData::Type::Placed) type = Type::Placed;
    placed += type == Type::Placed;
    icon.SetInfo(type, match.vo ? match.vo->wuXueId : 0);
    Click(icon.btn, [this, type, art = match.vo, quest] { OnWuXueIconClick(type, art, quest); });
  });
  return placed;
}

void WuXueCollectMediator::ShowRecorded(WuXueCollectItem& entry, Row<NewTaskPo> quest) {
  const auto recorded = ValueOr(WuXueCollectProxy::Instance().wuxueFinishTaskMsg, quest->id);
  FillCells(entry.wuxueList, quest->taskCondtionNum, [&](WuXueCollectIcon& icon, int i) {
    // The record holds ids only, and a place without one gets 0. With no art object to show a tip
    // for, a tap does nothing.
    icon.SetInfo(Type::Placed, At1(recorded, i + 1, 0));
    Click(icon.btn, [] {});
  });
}

void WuXueCollectMediator::OnWuXueIconClick(Type type, const Ptr<WuXueVo>& vo, Row<NewTaskPo> quest) {
  switch (type) {
    case Type::Placed:
      return WuXueTips::Show(vo);
    case Type::Owned: {
      const bool inner = vo->wuXueType == CommonEnum::PropSubType::NeiGongWuXue;
      return AskToGo("是否前往装备武学？", inner ? Window_ID::NEIGONGASSEMBLE : Window_ID::WAIGONGASSEMBLE);
    }
    case Type::Missing:
      return ShowWays(quest);
    case Type::Locked: {
      // The art can be null for a locked place, so whether it is an inner art is read from the
      // quest, while Owned can ask the art itself.
      const bool inner = text::Int(quest->para3, 0) == CommonEnum::PropSubType::NeiGongWuXue;
      if (inner) return AskToGo("尚有未解锁的经脉，是否前往解锁？", Window_ID::NEIGONGASSEMBLE);
      return AskToGo("尚有招式栏位未开启，是否前往查看？", Window_ID::WAIGONGASSEMBLE);
    }
  }
}

void WuXueCollectMediator::AskToGo(const char* question, Window_ID window) {
  AskFirst(
      KLocalization::GetLocalString("武学收集"), KLocalization::GetLocalString(question),
      [window] { ElfProxy::OpenUIByID(window); }, MessageBoxStyleType::OK_CANCLE);
}

void WuXueCollectMediator::ShowWays(Row<NewTaskPo> quest) {
  const bool outer = text::Int(quest->para3, 0) == CommonEnum::PropSubType::WaiGongWuXue;
  view->wayPanel->SetActive(true);
  Localize(view->texCondition, outer ? 23240001 : 23240002,
           WuXueProxy::Instance().UnderstandLevelToQuality(text::Int(quest->para2, 0)));
  const auto row = WuXueCollectProxy::GetCollectPo(quest->id);
  // The two lists belong together by position, so there must be a name for each way; names.at
  // throws if one is lacking. A url of 1|5 gives two rows.
  const auto names = text::Ints(row->urlName, '|'), ways = text::Ints(row->url, '|');
  FillRows(view->getWayGroup, RefTo(&view->getWayItem->Node()), std::ssize(ways), [&](SceneNode& node, int i) {
    const auto entry = node.Get<WuXueCollectGetWay>();
    Localize(entry->texName, names.at(i));
    Click(entry->btnClick, [this, way = ways.at(i)] { OnGetWay(way); });
  });
}

void WuXueCollectMediator::OnGetWay(int way) {
  using enum Window_ID;
  // Ways count from 1, so 1 is the first window and 5 is NEI_MEN_TIAO_ZHAN; 3 and 4 open the same
  // window. The order here must fit the numbers in the url column.
  constexpr std::array kWindows{WAIGONG_WUXUE_STUDY, WAIGONG_WUXUE_UNDERSTAND, NEIGONG_WUXUE_STUDY, NEIGONG_WUXUE_STUDY,
                                NEI_MEN_TIAO_ZHAN,   CHU_E_YANG_SHAN,          JIANG_HU_TONG_JI,    TE_QUAN_SHI_LIAN};
  // The panel closes first, even for a number that has no window and is merely logged.
  OnCloseGetWay();
  if (way >= 1 && way <= std::ssize(kWindows)) return ElfProxy::OpenUIByID(At1(kWindows, way));
  DebugUtil::log(Format("===> 武学收集途径 {0} 没有设置", way), DebugUtil::ERROR);
}

void WuXueCollectMediator::OnCloseGetWay() { view->wayPanel->SetActive(false); }

}  // namespace G
