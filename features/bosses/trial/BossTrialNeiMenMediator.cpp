/*
 * Shows the bosses of the player's school and lets the chosen one be fought or swept for tickets.
 * ShowView fills the list, and SetInfo draws the chosen boss and calls RefreshFightTime. That
 * method also runs when the bag changes or a sweep is answered, so the ticket count and the
 * buttons follow what the player holds. The click handlers test the tickets again before anything
 * is sent.
 */
#include "features/bosses/trial/BossTrialNeiMenMediator.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/helpers/StringUtil.h"
#include "config/records/MartialArtBossPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/SystemParamPo.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/bosses/OwnNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/martial/WuXueProxy.h"
#include "ui/Widgets.h"
#include "ui/widgets/OpenSources.h"
#include "util/Lists.h"
#include "world/InField.h"

namespace G {

void BossTrialNeiMenView::Fields(Binder& b) {
  BossPageView::Fields(b);
  b.Part(ticketNum, "fight/num");
  b.Part(btnAddTicket, "fight/AddResource");
  b.Part(fightBtn, "fight/btn");
  b.Part(tips2, "fight/tips2");
  b.Part(sweepBtn, "fight/sweepbtn");
  b.Part(sweepPanel, "sweepPanel");
  b.Part(sweepDrops, "sweepPanel/Drops/view/content");
  b.Part(btnComfirm, "sweepPanel/comfirmBtn");
  b.Part(btnCloseSweep, "sweepPanel/closeBtn");
}

void BossTrialNeiMenView::Created() {
  BossPageView::Created();
  // No button opens this panel; ShowSweepDrops does it when the result arrives.
  BindPanel(sweepPanel, {}, {btnComfirm, btnCloseSweep});
}

// Equipment and books don't stack: each piece has a slot.
void BossTrialNeiMenView::ShowSweepDrops(const List<msg::KvIntInt>& drops) const {
  using Type = CommonEnum::ItemType;
  constexpr int kMostPieces = 99;
  std::vector<std::pair<Row<NewItemPo>, int>> slots;
  for (const auto& drop : drops) {
    const auto item = G::Find<NewItemPo>(drop.key);
    // A drop whose id has no item row gets no slot.
    if (!item) continue;
    if (Type{item->type} == Type::Equipment || Type{item->type} == Type::WuXue) {
      // These are the slots besides the one added below. A count of 150 is cut to 99 and gives 98
      // here, 99 in all; a count of 0 is raised to 1 and gives none, so the number of insertions
      // can't turn negative.
      slots.insert(slots.end(), std::clamp(drop.value, 1, kMostPieces) - 1, {item, 0});
    }
    slots.emplace_back(item, drop.value);
  }
  sweepPanel->SetActive(true);
  FillItemCells(sweepDrops, std::ssize(slots),
                [&](ItemCell& cell, int i) { cell.UpdateItem(slots.at(i).first, slots.at(i).second); });
}

BossTrialNeiMenMediator::BossTrialNeiMenMediator()
    : BossPageOf("BossTrialNeiMenMediator", NotificationConstant::OPEN_BOSS_NEIMEN, BossType::NeiMen) {
  On(NotificationConstant::BOSS_NEIMEN_SWEEP, &BossTrialNeiMenMediator::OnSwept, When::Live);
  On(NotificationConstant::GET_ITEM_NAD, &BossTrialNeiMenMediator::OnBagChanged, When::Live);
}

void BossTrialNeiMenMediator::BindButtons() {
  Click(Page().sweepBtn, [this] { OnClickSweepBtn(); });
}

void BossTrialNeiMenMediator::ShowView() {
  auto& trial = BossTrialPoxy::Instance();
  if (const auto bosses = trial.OfOwnSchool(); !bosses.empty()) return ShowBosses(bosses);
  // With no bosses to list, the stored choice is dropped and both buttons are hidden, so neither
  // can act on a boss chosen before.
  trial.curBossPo.erase(type_);
  HideParts(Page().fightBtn, Page().sweepBtn);
}

void BossTrialNeiMenMediator::SetInfo(int) {
  view->ShowBoss(*Boss());
  RefreshFightTime();
}

// The cost holds an item id and then an amount: 7 and 2 mean two of item 7. With fewer than two
// numbers there is no ticket, and LacksTickets then lets the boss through as free.
std::optional<IdNumberVo> BossTrialNeiMenMediator::Ticket() const {
  const auto cost = StringUtil::SplitInt1(Boss()->needCost);
  if (cost.size() < 2) return {};
  return IdNumberVo{cost.at(0), cost.at(1)};
}

bool BossTrialNeiMenMediator::LacksTickets() const {
  const auto ticket = Ticket();
  return ticket && ItemProxy::Instance()->GetParcelItemNumByID(ticket->id) < ticket->num;
}

void BossTrialNeiMenMediator::RefreshFightTime() const {
  const auto& page = Page();
  if (const auto ticket = Ticket()) {
    const int held = ItemProxy::Instance()->GetParcelItemNumByID(ticket->id);
    // The price is also passed as the amount that is enough, in place of the default of 1: holding
    // 1 is too little for a price of 2.
    BossPageView::ShowCount(page.ticketNum, held, ticket->num, ticket->num);
    // The id is copied into the handler because the ticket ends with this block.
    Click(page.btnAddTicket, [id = ticket->id] { OpenSources(id); });
  }
  const bool unlocked = BossTrialPoxy::CanBattle(Boss());
  const bool sweepable = ValueOr(BossTrialPoxy::Instance().s2CSweepInfo, Boss()->id) == 1;
  page.tips2->SetText(BossPageView::LevelTip(BossTrialPoxy::Requirement(Boss()), ""));
  // Just one of these three is shown. A locked boss shows the tip, an unlocked one with a sweep
  // value of 1 the sweep button, and any other unlocked one the fight button.
  ShowPart(page.tips2, !unlocked);
  ShowPart(page.fightBtn, unlocked && !sweepable);
  ShowPart(page.sweepBtn, unlocked && sweepable);
}

void BossTrialNeiMenMediator::OnClickFightBtn() {
  if (LacksTickets()) return Tip(19910075);
  if (InField()) BossTrialPoxy::Instance().Challenge(Boss());
}

// Tickets, bag room and the size of the outer arts list are tested in that order, and the first
// failure ends the click before a request is sent. Reaching the limit already refuses: with a
// limit of 200, a list of 199 passes and one of 200 doesn't.
void BossTrialNeiMenMediator::OnClickSweepBtn() const {
  constexpr int kOuterArtsParam = 532;
  if (LacksTickets()) return Tip(21801822);
  if (!ItemProxy::Instance()->canPutinBackpack(true)) return;
  if (std::ssize(WuXueProxy::Instance().waigongWuXueList) >= ParamInt(kOuterArtsParam)) return Tip(19911325);
  BossTrialPoxy::SendSweep(Boss()->id);
}

void BossTrialNeiMenMediator::OnBagChanged() {
  // The bag can change while no boss is chosen, as after ShowView found none, and RefreshFightTime
  // reads the boss's fields.
  if (Boss()) RefreshFightTime();
}

void BossTrialNeiMenMediator::OnSwept(const List<msg::KvIntInt>& drops) {
  Page().ShowSweepDrops(drops);
  if (Boss()) RefreshFightTime();
}

}  // namespace G
