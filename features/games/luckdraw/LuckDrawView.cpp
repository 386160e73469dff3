/*
 * Puts the fortune draw on screen: a plate of multiples, the price of a turn, a list of winners,
 * and pages of rewards for what has been charged. Fields ties the parts to their nodes, and the
 * Show methods then write into them what the caller hands over. No draw state is kept here: config
 * records are looked up by id, and the amounts held are read from ItemProxy at each call.
 */
#include "features/games/luckdraw/LuckDrawView.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/helpers/ColorUtil.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/JinbaoshenfuPo.h"
#include "config/records/LuckDrawPo.h"
#include "engine/widgets/ScrollView.h"
#include "features/games/LuckDrawProxy.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/ItemLook.h"
#include "hud/redpoints/RedPointItem.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/paging/PageView.h"
#include "util/Lists.h"
#include "util/Numbers.h"

namespace G {

void LuckDrawRecordItem::Fields(Binder& b) {
  b.Part(texPlayerName, "PlayerName");
  b.Part(texMultiple, "Multiple");
  b.Part(icon, "Icon");
}

void LuckDrawRecordItem::Show(const msg::ZhaocaiRecordMsg& record) const {
  // What was won is the tier's price times the multiple: a price of 200 at 1.5 gives 300. The
  // luckId must be known here; ShowRecords sees to that by filtering first.
  const int won = ToInt(static_cast<float>(Find<LuckDrawPo>(record.luckId)->price) * record.multiple);
  texPlayerName->SetText(Format(KLocalization::GetLocalString("{0}喜提玉璧"), record.playerName));
  LuckDrawView::ShowJadeIcon(icon);
  texMultiple->SetText(
      Format(KLocalization::GetLocalString("{0}获得<color=#ff0101>{1}</color>倍返还"), won, record.multiple));
}

void JinbaoshenfuItem::Fields(Binder& b) {
  b.Part(texNum, "Num");
  b.Part(rewardItem, "ItemIconCell");
  b.Part(unfinished, "Unfinished");
  b.Part(finish, "Finish");
  b.Part(btnReceive, "BtnReceive");
}

void JinbaoshenfuItem::Show(const JinbaoshenfuPo& po, int status, int charged) const {
  // The charged amount turns green as soon as it reaches the price: 30 of 30 is green, 29 of 30 is
  // red.
  texNum->SetText(Format(KLocalization::GetLocalString("<color=#{0}>{1}</color>/{2}元"),
                         po.price > charged ? "ff1e00" : "4eff00", charged, po.price));
  const auto reward = ReadEntry<Reward>(po.reward);
  rewardItem->UpdateItemById(reward.itemId, reward.itemNum);
  ShowPart(unfinished, status == LuckDrawProxy::kNotMet);
  ShowPart(btnReceive, status == LuckDrawProxy::kClaimable);
  // A status that is neither not met nor claimable counts as finished, so one of the three parts
  // is shown whatever comes in.
  ShowPart(finish, status != LuckDrawProxy::kNotMet && status != LuckDrawProxy::kClaimable);
}

void LuckDrawView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(mainPanel, "MainPanel");
  b.Part(btnMainClose, "MainPanel/BtnClose");
  b.Part(btnOpenShenfu, "MainPanel/Content/Shenfu");
  b.Part(shenfuIcon, "MainPanel/Content/Shenfu/Icon");
  b.Part(redPoint, "MainPanel/Content/Shenfu/RedPoint");
  b.Part(btnMainRecharge, "MainPanel/Content/Jade/BtnRecharge");
  b.Part(imgJadeIcon, "MainPanel/Content/Jade/BG/Icon");
  b.Part(texJadeNum, "MainPanel/Content/Jade/BG/Text");
  b.Part(btnLuckDraw, "MainPanel/Content/BtnLuckDraw");
  b.Part(txtBtnLuckDraw, "MainPanel/Content/BtnLuckDraw/Text");
  b.Part(texDay, "MainPanel/Content/Timer/Day");
  b.Part(texHour, "MainPanel/Content/Timer/Hour");
  b.Part(recordItem, "MainPanel/Content/LuckDrawRecordItem");
  b.Part(recordList, "MainPanel/Content/RecordBG/Scroll View");
  b.Part(recordContent, "MainPanel/Content/RecordBG/Scroll View/Viewport/Content");
  b.Part(noRecords, "MainPanel/Content/RecordBG/None");
  b.Part(imgCostJade, "MainPanel/Cost/JadeIcon");
  b.Part(texCostJade, "MainPanel/Cost/JadeNum");
  b.Part(imgCostGold, "MainPanel/Cost/GoldIcon");
  b.Part(texCostGold, "MainPanel/Cost/GoldNum");
  b.Part(plate, "MainPanel/RoundTable");
  // The slots are numbered from 0, so a node's number is also its index in multiple; ShowPlate
  // relies on that.
  b.Parts(multiple, "MainPanel/RoundTable/Slot{0}/Text", 0, kSlots - 1);
  b.Part(GoPointer, "MainPanel/Pointer");

  b.Part(shenfuPanel, "ShenfuPanel");
  b.Part(btnShenfuClose, "ShenfuPanel/BtnClose");
  b.Part(btnLeft, "ShenfuPanel/LeftArrow");
  b.Part(btnRight, "ShenfuPanel/RightArrow");
  b.Part(btnShenfuRecharge, "ShenfuPanel/BtnRecharge");
  b.Part(texTimer, "ShenfuPanel/Timer");
  b.Part(texRechargeNum, "ShenfuPanel/RechargeNum");
  b.Part(page, "ShenfuPanel/Page");
  b.Part(shenfuItem, "ShenfuPanel/Item");
  b.Part(pageView, "ShenfuPanel/Scroll View");
  b.Part(shenfuContent, "ShenfuPanel/Scroll View/Viewport/Content");
}

void LuckDrawView::ShowJadeIcon(const Ref<ExtendImage>& image) { image->SetSprite("ResourceIcon", "100003"); }

void LuckDrawView::ShowPanel(bool rewards) const {
  ShowPart(mainPanel, !rewards);
  ShowPart(shenfuPanel, rewards);
}

// Writes the time into both panels, so it is right whichever of them is showing.
void LuckDrawView::ShowTime(int seconds) const {
  const auto [days, hour, minute, second] = ShowTimeUtil::getLeftDayHourMinSec(seconds);
  texDay->SetText(std::to_string(days));
  texHour->SetText(Format("{0}:{1:00}:{2:00}", hour, minute, second));
  texTimer->SetText(
      Format(KLocalization::GetLocalString("活动剩余时间:<color=#12ff00>{0}天{1}小时</color>"), days, hour));
}

void LuckDrawView::ShowPlate(const LuckDrawPo& tier) const {
  const auto texts = StringUtil::SplitOften1(tier.multiple);
  // The shorter list sets the end: surplus multiples are dropped, slots without one stay as they
  // were, and with no texts at all back() isn't reached.
  for (std::size_t slot = 0; slot < std::min(texts.size(), multiple.size()); ++slot) {
    // The last multiple goes to slot 0 and the others move up by one: of 1, 2, 3, slot 0 shows 3,
    // slot 1 shows 1 and slot 2 shows 2. Whatever works out a stop angle has to count with this
    // shift.
    multiple.at(slot)->SetText(slot == 0 ? texts.back() : texts.at(slot - 1));
    ShowPart(multiple.at(slot)->Node().Parent(), true);
  }
  ShowPart(GoPointer, true);
  // Without this, the new multiples would stand at the angle where the last spin ended.
  TurnPlate(0);
}

void LuckDrawView::ShowCost(const LuckDrawPo& tier) const {
  ShowJadeIcon(imgCostJade);
  ItemIcon(imgCostGold, ReadEntry<Reward>(tier.item).itemId);
  // The amounts are left to ShowStake, which can also be called alone when the tier is the same
  // and only the holdings have changed.
  ShowStake(tier);
  ShowCostRow(true);
}

void LuckDrawView::ShowStake(const LuckDrawPo& tier) const {
  const auto show = [](const Ref<Text>& label, const std::string& text, bool paid) {
    label->SetText(text);
    label->SetColor(ColorUtil::StringToColor(paid ? "3a302a" : "a3342c"));
  };
  const auto held = [](int item) { return ItemProxy::Instance()->GetParcelItemNumByID(item); };
  const auto [charm, count] = ReadEntry<Reward>(tier.item);
  show(texCostJade, std::to_string(tier.price), held(ResourcePointType::SILVERINGOT) >= tier.price);
  // Held against needed: 1 held of 2 reads 1/2 in red. Holding exactly enough counts as paid.
  show(texCostGold, Format("{0}/{1}", held(charm), count), held(charm) >= count);
}

// The parent of the gold icon is the Cost node, which also holds the jade icon and both numbers,
// so the whole row is switched.
void LuckDrawView::ShowCostRow(bool show) const { ShowPart(imgCostGold->Node().Parent(), show); }

void LuckDrawView::ShowRecords(const std::vector<msg::ZhaocaiRecordMsg>& records) const {
  // The row uses its tier without a check, so records of an unknown tier must go here. The note
  // for an empty list also appears when none is left after that.
  const auto known = Where(records, [](const auto& record) { return bool(G::Find<LuckDrawPo>(record.luckId)); });
  ShowPart(noRecords, known.empty());
  FillRows(recordContent, RefTo(&recordItem->Node()), static_cast<int>(known.size()),
           [&](SceneNode& row, int i) { row.Get<LuckDrawRecordItem>()->Show(known.at(i)); });
}

void LuckDrawView::ShowRewards(const std::vector<msg::JinbaoShenfuList>& rewards, int charged,
                               const std::function<void(int id)>& claim) const {
  constexpr int kPerPage = 3;
  SceneNodeUtility::removeAllChild(shenfuContent);
  const auto addPage = [this] {
    const auto added = SceneNode::Copy(page, shenfuContent);
    added->SetActive(true);
    return added;
  };
  // Made before the loop so that lastPage is valid for the first reward; with no known reward this
  // one page stays empty.
  auto lastPage = addPage();
  for (const auto& reward : rewards) {
    const auto po = G::Find<JinbaoshenfuPo>(reward.shenfuId);
    if (!po) continue;
    // A page is added only when another reward needs it: 3 rewards fill one page, 7 make pages of
    // 3, 3 and 1.
    if (lastPage->ChildCount() == kPerPage) lastPage = addPage();
    const auto entry = SceneNode::Copy(shenfuItem, lastPage);
    ShowPart(entry, true);
    entry->Show(*po, reward.status, charged);
    // The button keeps its own copies of claim and the id, because it is clicked after this call
    // has returned.
    Click(entry->btnReceive, [claim, id = po->id] { claim(id); });
  }
  for (const auto& arrow : {btnLeft, btnRight}) ShowPart(arrow, shenfuContent->ChildCount() > 1);
}

void LuckDrawView::TurnPlate(int degrees) const {
  plate->Transform().SetLocalEuler({0, 0, static_cast<float>(degrees)});
}

}  // namespace G
