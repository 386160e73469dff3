/*
 * Draws the recruiting page from what QTRecruitProxy holds and turns its buttons into requests to
 * that proxy. Show refills both cards, the scripture and the event in one go, and Frame repeats
 * this at intervals, so new proxy data appears without a signal of its own. The result panel
 * stands apart from that cycle: ShowResult fills and opens it, and its own button hides it again.
 */
#include "features/companions/window/TorvinRecruitPage.h"

#include "config/StaticGroup.h"
#include "config/helpers/ColorUtil.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/HeroPo.h"
#include "config/records/NewLVTXJPo.h"
#include "config/records/TaixuanjingPo.h"
#include "features/companions/window/TorvinWidgets.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemLook.h"
#include "features/items/widgets/RewardCells.h"
#include "ui/Widgets.h"
#include "util/Numbers.h"
#include "util/RateGate.h"
#include "util/Text.h"

namespace G {

void TorvinRecruitCard::Fields(Binder& b) {
  b.Part(txtFree, "Free");
  b.Part(btnOne, "BtnOne");
  b.Part(imgOne, "BtnOne/Icon");
  b.Part(txtOne, "BtnOne/Price");
  b.Part(btnTen, "BtnTen");
  b.Part(imgTen, "BtnTen/Icon");
  b.Part(txtTen, "BtnTen/Price");
  b.Part(redPoint, "RedPoint");
}

// The order of the tests decides the text. A common card without free turns says so even while a
// wait is running; the other kind goes on to the wait. No wait record gives an empty text, a wait
// that has run out gives the number of free turns, and a running one gives the time left.
std::string TorvinRecruitCard::FreeText(QTRecruitProxy::Kind kind) {
  const auto model = QTRecruitProxy::Instance();
  const auto& wait = model->GetTimeRecord(kind);
  if (!model->HasFreeCount(kind) && kind == QTRecruitProxy::kCommon) return Localized(70002425);
  if (!wait) return "";
  if (wait->IsOutdated()) return Localized(70002426, model->GetFreeCount(kind));
  return Localized(70002427, ShowTimeUtil::GetTime(wait->GetRemainSec()));
}

void TorvinRecruitCard::Show(QTRecruitProxy::Kind kind) {
  // Sets up one button with its icon and price. The click handler runs long after this call, so it
  // holds its own copies of kind and count.
  const auto offer = [kind](const Ref<Button>& button, const Ref<ExtendImage>& icon, const Ref<Text>& price,
                            int count) {
    const auto [itemId, need] = QTRecruitProxy::GetCfg(kind, count);
    ItemIcon(icon, itemId);
    const int held = ItemProxy::Instance()->GetParcelItemNumByID(itemId);
    const auto text = Format("{0}/{1}", held, need);
    // Only a single recruit can be free, never the ten.
    const bool free = count == 1 && QTRecruitProxy::Instance()->IsFree(kind);
    ShowPart(icon, !free);
    // Free is tested first, so a player without tokens doesn't see a red price on a free turn.
    // Otherwise 3 held of 10 needed gives "3/10" in red, and 10 of 10 the plain text.
    price->SetText(free ? "免费" : held < need ? ColorUtil::buildColor(text, ColorUtil::COLOR_UI_RED) : text);
    Click(button, [kind, count] { QTRecruitProxy::Instance()->RequestRecuit(kind, count); });
  };
  offer(btnOne, imgOne, txtOne, 1);
  offer(btnTen, imgTen, txtTen, 10);
  txtFree->SetText(FreeText(kind));
  const auto model = QTRecruitProxy::Instance();
  redPoint->SetActive(model->CanQtRecuit(kind, 1) || model->CanQtRecuit(kind, 10));
}

void TorvinRecruitPage::Fields(Binder& b) {
  b.Part(common, "Common");
  b.Part(super, "Super");
  b.Part(txtScripture, "Scripture/Name");
  b.Part(txtGrade, "Scripture/Grade");
  b.Part(txtNext, "Scripture/Next");
  b.Part(conditions, "Scripture/Conditions");
  b.Part(condition, "Scripture/Condition");
  b.Part(cost, "Scripture/Cost");
  b.Part(btnUp, "Scripture/BtnUp");
  b.Part(event, "Event");
  b.Part(noEvent, "NoEvent");
  b.Part(txtHero, "Event/Hero");
  b.Part(txtDesc, "Event/Desc");
  b.Part(txtTime, "Event/Time");
  b.Part(ranking, "Event/Scroll View/Viewport/Content");
  // The lines are put into the scroll content, while the pattern they are made from, rank, lies
  // outside it.
  b.Part(rank, "Event/Rank");
  b.Part(txtScore, "Event/Score");
  b.Part(btnAward, "Event/BtnAward");
  b.Part(result, "Result");
  b.Part(gains, "Result/Gains");
  b.Part(gain, "Result/Gain");
  b.Part(btnResultOk, "Result/BtnOk");
}

void TorvinRecruitPage::Created() {
  Click(btnUp, &QTRecruitProxy::RequestTxUp);
  Click(btnAward, &QTRecruitProxy::RequestPickLimitAward);
  Click(btnResultOk, [this] { result->SetActive(false); });
}

void TorvinRecruitPage::Frame() {
  if (EveryNth(30)) Show();  // waits run out
}

void TorvinRecruitPage::Show() {
  common->Show(QTRecruitProxy::kCommon);
  super->Show(QTRecruitProxy::kSuper);
  ShowScripture();
  ShowEvent();
}

void TorvinRecruitPage::ShowScripture() {
  const auto model = QTRecruitProxy::Instance();
  const auto now = QTRecruitProxy::GetTaiXuanPoById(model->m_TxjID);
  txtScripture->SetText(now ? now->name().Text() : Localized(70002428));
  // The grade's record may be missing from the table; the number is then shown without progress.
  const auto grade = Find<NewLVTXJPo>(model->m_TxjGradeLv);
  txtGrade->SetText(Format("境界{0} {1}", model->m_TxjGradeLv, grade ? ZJInfoItem::ProgressOf(*grade) : ""));

  Row<TaixuanjingPo> next;
  // Finds the smallest Serialnumber above the current one, whatever the order of the table. With
  // 3, 1, 2 and the current one at 1, the 3 is taken first and then gives way to the 2. Without a
  // current scripture the smallest of all wins; after the last one, next stays empty and the
  // button is hidden.
  for (const auto row : All<TaixuanjingPo>()) {
    const bool later = !now || row->Serialnumber > now->Serialnumber;
    if (later && (!next || row->Serialnumber < next->Serialnumber)) next = row;
  }
  ShowPart(btnUp, bool(next));
  txtNext->SetText(next ? Localized(70002429, next->name()) : Localized(70002430));
  static constexpr std::array kConditions{"战力", "石室", "境界"};
  std::vector<std::string> states;
  if (next) {
    // The counter moves on for every cell, also for those left out below, so names and kinds stay
    // matched. It is raised while the name is read: names count from 0, but GetCondiState gets 1
    // to 3. Cells of 0, 3, 0 thus give one line, "石室3", asked for as kind 2.
    for (int kind = 0; const Cell value : {next->condi1, next->condi2, next->condi3}) {
      const char* name = kConditions.at(kind++);
      const int need = text::Int(value, 0);
      if (need > 0) states.push_back(Format("{0}{1}  {2}", name, need, model->GetCondiState(kind, need).text));
    }
  }
  FillRows(conditions, condition, static_cast<int>(states.size()),
           [&](SceneNode& line, int i) { line.Get<Text>()->SetText(states.at(i)); });
  // Material can only be read when there is a next scripture. Without one, or without a price, an
  // empty list is passed on instead of skipping the call.
  const bool costs = next && !next->Material.Empty();
  FillCostCells(cost, costs ? StringUtil::BuildIdNumberVoList(next->Material) : List<Ptr<IdNumberVo>>());
}

void TorvinRecruitPage::ShowEvent() {
  const auto model = QTRecruitProxy::Instance();
  // Two clocks are at work: LimitCleanRecord decides whether the event is shown at all,
  // LimitTimeRecord whether it still counts down. Between the end of the second and that of the
  // first, ranking and award stay in view.
  const bool open = model->IsOpenLimitRec() && model->LimitCleanRecord && !model->LimitCleanRecord->IsOutdated();
  event->SetActive(open);
  noEvent->SetActive(!open);
  // The event's state is dereferenced only past this point, once it is known to be open.
  if (!open) return;
  const LimitRecSVO& state = *model->LimitRecSvoData;
  const auto hero = state.GetHeroPo();
  txtHero->SetText(hero ? ColorUtil::GetColorStringByQuality(hero->name().Text(), hero->quality) : "");
  txtDesc->SetText(state.HeroDesc);
  const bool runs = model->LimitTimeRecord && !model->LimitTimeRecord->IsOutdated();
  const bool awaitsAward = model->AwaitsAward();
  txtTime->SetText(runs ? Localized(70002431, ShowTimeUtil::GetTime(model->LimitTimeRecord->GetRemainSec()))
                        : Localized(awaitsAward ? 70002432 : 70002449));
  // Places are numbered in the order of Members; nothing is sorted here.
  FillRows(ranking, rank, static_cast<int>(state.Members.size()), [&](SceneNode& line, int i) {
    const auto& member = state.Members.at(i);
    line.Get<Text>()->SetText(Format("{0}  {1}  {2}", i + 1, member.Name, member.Score));
  });
  txtScore->SetText(Localized(70002433, state.MyScore));
  ShowPart(btnAward, awaitsAward);
}

// Each award is text such as "1001|5", which gives five of item 1001. A lone "1001" counts as one,
// numbers after the second are ignored, and an entry that yields no number is dropped.
void TorvinRecruitPage::ShowResult(const List<std::string>& awards) {
  std::vector<IdNumberVo> gained;
  for (const auto& award : awards) {
    const auto numbers = text::Ints(award, '|', text::Bad::Skip);
    if (!numbers.empty()) gained.push_back({numbers.front(), numbers.size() > 1 ? numbers.at(1) : 1});
  }
  FillRows(gains, gain, static_cast<int>(gained.size()), [&](SceneNode& row, int i) {
    const auto [id, count] = gained.at(i);
    // An item without a record keeps its line and cell, with an empty name.
    const auto item = Find<NewItemPo>(id);
    row.Find("ItemCell")->Get<ItemCell>()->UpdateItemCell2(id, count);
    row.Find("Name")->Get<Text>()->SetText(item ? item->name() : Str());
  });
  result->SetActive(true);
}

}  // namespace G
