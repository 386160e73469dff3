/*
 * Fills a page that the collect hub hands over with rows that trade words for a reward. The show
 * note brings the panel; after that, a change of the event or of the parcel runs `SetInfo`, which
 * fills the rows again from the proxy's records and counts. A press goes through `OnExchange`,
 * which sends a request and changes nothing on screen, so new counts appear with the next update
 * note. A tick each second shows the time left until it is up or the view is gone.
 */
#include "features/games/collect/WordCollectMediator.h"

#include "config/Entries.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/records/WordCollectPo.h"
#include "features/games/OwnNotes.h"
#include "features/games/WordCollectProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemIconCell.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/Grey.h"
#include "util/EachSecond.h"

namespace G {

void WordCollectItem::Fields(Binder& b) {
  constexpr int kSlots = 5;
  b.Part(reward, "Award/ItemIconCell");
  b.Part(texCount, "Count");
  b.Part(btnExchange, "Btn");
  b.PartIfAny(usedUp, "UsedUp");
  b.Part(effectRoot, "EffectRoot");
  b.Parts(itemList, "Group/Word{0}", 1, kSlots);
  b.Parts(costs, "Group/Word{0}/Cost", 1, kSlots);
}

// A count of 0 or less means no limit: no text, a button that stays and no used-up mark. With a
// count of 3 and 2 exchanged, 1 is left and the button shows; at 3 exchanged the mark takes its
// place. `po` is set first because `ShowCosts` reads it.
void WordCollectItem::UpdateItem(Row<WordCollectPo> row, int exchanged) {
  po = row;
  ShowCosts();
  const auto gain = ReadEntry<Reward>(po->reward);
  reward->UpdateItemById(gain.itemId, gain.itemNum);
  const bool limited = po->count > 0;
  const int left = po->count - exchanged;
  texCount->SetText(limited ? Format(KLocalization::GetLocalString("剩余次数：{0}"), left) : "");
  ShowPart(btnExchange, !limited || left > 0);
  ShowPart(usedUp, limited && left <= 0);
  SetDisabled(btnExchange, limited && !WordCollectProxy::HasCost(*po));
}

void WordCollectItem::ShowCosts() const {
  // The index moves on before an empty slot is skipped, so icons and labels stay in step with the
  // slots. More slots than the five bound would make `at` throw.
  for (int i = 0; const Cell slot : WordCollectProxy::CostSlots(*po)) {
    const auto icon = itemList.at(i);
    const auto label = costs.at(i++);
    ShowPart(icon, !slot.Empty());
    if (slot.Empty()) continue;
    const auto [word, need] = ReadEntry<Reward>(slot);
    const int have = ItemProxy::Instance()->GetParcelItemNumByID(word);
    icon->UpdateItemById(word, 0);
    label->SetText(Format("<color=#{0}>{1}</color>/{2}", have < need ? "ff0000" : "3CBE2A", have, need));
  }
}

void WordCollectItem::PlayEffect() const {
  effectRoot->SetActive(WordCollectProxy::Instance().IsExchange(*po));
  UiEffect(effectRoot, "UI_notice01");
}

void WordCollectView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(texEndTimer, "Content/EndTimer/Timer");
  b.Part(itemGroup, "Content/Scroll View/Viewport/Content");
  b.Part(item, "Content/Item");
}

WordCollectMediator::WordCollectMediator() : WindowMediator("WordCollectMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_WORDCOLLECT_VIEW, &WordCollectMediator::ShowView);
  On(N::CLOSE_WORDCOLLECT_VIEW, &WordCollectMediator::HideView, When::Live);
  On(N::UPDATE_WORDCOLLECT_INFO, &WordCollectMediator::SetInfo, When::Live);
  On(N::UPDATE_PARCEL_ITEM, &WordCollectMediator::SetInfo, When::Live);
}

void WordCollectMediator::ShowView(const Ref<SceneNode>& panel) {
  view.Adopt(panel);
  if (!view) return;
  HideParts(view->item);
  SetInfo();
  EachSecond("WordCollectEndTimer", [this] { return view && ShowTimeLeft(); });
}

void WordCollectMediator::SetInfo() {
  const auto rows = WordCollectProxy::GetCollectPos();
  FillRows(view->itemGroup, RefTo(&view->item->Node()), std::ssize(rows), [&](SceneNode& node, int i) {
    const auto item = node.Get<WordCollectItem>();
    const auto row = rows.at(i);
    item->UpdateItem(row, WordCollectProxy::Instance().Exchanged(*row));
    Click(item->btnExchange, [row] { OnExchange(*row); });
  });
}

// The text is written before the answer is given, so the last tick leaves zeros on screen. 93784
// seconds read as 1 day, 02 hours and 03 minutes; the 4 seconds left over are not shown.
bool WordCollectMediator::ShowTimeLeft() {
  const int left = std::max(WordCollectProxy::EndTimer(), 0);
  const auto [days, hours, minutes, seconds] = ShowTimeUtil::getLeftDayHourMinSec(left);
  view->texEndTimer->SetText(Format(KLocalization::GetLocalString("{0}天{1}小时{2}分钟"), days, Format("{0:00}", hours),
                                    Format("{0:00}", minutes)));
  return left > 0;
}

void WordCollectMediator::OnExchange(const WordCollectPo& po) {
  const auto refuse = [](const char* reason) { PopTips::ShowPopTips(KLocalization::GetLocalString(reason)); };
  auto& event = WordCollectProxy::Instance();
  if (WordCollectProxy::Period() == 0 || WordCollectProxy::EndTimer() == 0) return refuse("活动结束");
  if (po.count >= 1 && event.Exchanged(po) >= po.count) return refuse("兑换次数不足");
  // Checked here as well because a row without a limit keeps its button enabled when words are
  // short.
  if (!WordCollectProxy::HasCost(po)) return refuse("道具不足");
  WordCollectProxy::SendWordCollectBuy(po.id, 1);
}

}  // namespace G
