/*
 * Holds what both hall lists share: the entry with its icon, stars, rewards and buttons, and the
 * collection that makes, finds and sorts entries. Show looks an entry up by activity id, makes it
 * if needed and passes the data to the virtual setData, where the derived entries add their own
 * state. Sort orders the scene nodes and stamps those that moved, and onGoToClick reads that stamp
 * to ignore a tap that came too soon after.
 */
#include "features/activities/hall/ActivityEntry.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/GameSystemPo.h"
#include "config/records/NewItemPo.h"
#include "features/activities/OwnNotes.h"
#include "features/activities/YULActivityLivePointBoxProxy.h"
#include "features/activities/YULActivityProxy.h"
#include "features/items/PropTip.h"
#include "features/items/widgets/ItemCell.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "util/Lists.h"
#include "world/InField.h"

namespace G {

void ActivityEntry::Fields(Binder& b) {
  b.Part(btnDetail, "");
  b.Part(imgIcon, "ImageBG/ImageIcon");
  b.Part(imgTag, "ImageTag");
  b.Part(txtName, "TxtName");
  b.Part(txtProgress, "TxtProgress/Value");
  b.Part(txtCompleted, "TxtCompleted");
  b.Part(txtRecommend, "TxtRecommend");
  b.EachChild(star, "Star", 5);
  b.Part(rewardParent, "RewardParent");
  b.Part(btnGoTo, "BtnGoTo");
  b.Part(btnTakeReward, "BtnTakeReward");
}

void ActivityEntry::Created() {
  Click(btnGoTo, [this] { onGoToClick(); });
  Click(btnTakeReward, [this] { onTakeRewardClick(); });
  Click(btnDetail, [this] {
    // The id is read at the tap, so the handler set up once here follows whatever data the entry
    // holds by then. It needs setData to have run before.
    NoteSender::SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_ACTIVITY_DETAILS_CREATE, data->id);
  });
}

void ActivityEntry::setData(const Ptr<ActivityVO>& vo) {
  data = vo;
  imgIcon->SetSprite("Activity", vo->gameSystemPo->icon.Text());
  txtName->SetText(vo->gameSystemPo->name().Text());
  setTag(vo->gameSystemPo->tag);
  setStar(vo->getRecommendStar());
  // Reward cells are made on the first fill only. That is enough because an entry is found by its
  // activity id and so keeps its activity.
  if (rewardParent->ChildCount() == 0) showReward();
}

void ActivityEntry::TakeWaitingReward() {
  if (!YULActivityLivePointBoxProxy::Instance()->IsRewardAskedFor(data->id)) onTakeRewardClick();
}

void ActivityEntry::setUIGray(bool gray) {
  // The grey look is applied only when it changes; repeated refreshes with the same state leave
  // the nodes alone.
  if (std::exchange(isGray, gray) != gray) SetGrey(RefTo(&Node()), gray);
}

void ActivityEntry::setTag(int tag) {
  ShowPart(imgTag, tag != 0);
  if (tag != 0) imgTag->SetSprite("ActiveIcon", Format("tag_{0}", tag));
}

void ActivityEntry::setStar(int count) {
  FillCells(star, count, [](SceneNode&, int) {});
  ShowPart(txtRecommend, count != 0);
}

void ActivityEntry::showReward() {
  constexpr float kScale = 0.88f;
  for (const int id : StringUtil::SplitInt1(data->gameSystemPo->showAwardItem)) {
    const auto cell = ItemCell::Create([id](const Any&) { PropTip::Show(Find<NewItemPo>(id)); });
    cell->IsDisplayQEffect = false;
    cell->UpdateItemCell(id);
    BaseUIView::setParent(RefTo(&cell->Node()), rewardParent);
    cell->Node().Transform().SetLocalScale({kScale, kScale, kScale});
  }
}

void ActivityEntry::onGoToClick() const {
  constexpr int kBegunInTheField = 1;
  constexpr float kGlance = 0.5f;
  // An entry that moved at 10.0 ignores a tap at 10.3 and obeys one at 10.5. The negative start
  // value means that it has never moved, so its first tap counts.
  if (movedAt >= 0 && Clock::Time() - movedAt < kGlance) return;
  // Activities of this type are started only from the field; elsewhere the tap does nothing.
  if (YULActivityProxy::GetActivityType(data->id) == kBegunInTheField && !InField()) return;
  YULActivityProxy::activityGoTo(data->id);
}

Ref<ActivityEntry> ActivityEntries::Find(int id) const {
  return FirstWhere(entries_, [id](const auto& entry) { return entry->data->id == id; });
}

void ActivityEntries::Show(const Ptr<ActivityVO>& vo, const std::function<Ref<SceneNode>()>& make) {
  auto entry = Find(vo->id);
  if (!entry) {
    const auto node = make();
    node->SetName(std::to_string(vo->id));
    node->SetActive(true);
    // The node from make must carry an ActivityEntry component, as the entry is used right below.
    entry = entries_.emplace_back(node->Get<ActivityEntry>());
  }
  entry->setData(vo);
}

void ActivityEntries::Sort(int (*score)(const ActivityVO& vo)) {
  std::vector<std::pair<int, Ref<ActivityEntry>>> sorted;
  for (const auto& entry : entries_) sorted.emplace_back(score(*entry->data), entry);
  // Only the scores are compared, and equal ones keep the order in which their entries were made.
  std::ranges::stable_sort(sorted, std::greater(), &std::pair<int, Ref<ActivityEntry>>::first);
  std::vector<int> places;
  // The old places must be noted before the first node is moved, as each ToLast shifts the others.
  for (const auto& [points, entry] : sorted) places.push_back(entry->Node().Index());
  for (const auto& [points, entry] : sorted) entry->Node().ToLast();
  for (std::size_t i = 0; i < places.size(); ++i) {
    ActivityEntry& entry = *sorted.at(i).second;
    // If A at 0 scores 5 and B at 1 scores 9, B goes to 0 and A to 1, and both are stamped. The
    // check needs its own loop, since indices are final only after the last move. The first sort
    // stamps nothing, because nobody has seen the earlier order.
    if (sorted_ && entry.Node().Index() != places.at(i)) entry.movedAt = Clock::Time();
  }
  sorted_ = true;
}

}  // namespace G
