/*
 * Opens the window of the fortune quests and keeps it in step with the chain that NewTaskProxy
 * holds. The buttons only send requests; what they change is drawn when the response note or a
 * change of points runs Refresh, which works out every button from the chain's status. A redraw is
 * marked in redrawing_ from its request until a chain arrives, and meanwhile both taking the chain
 * and drawing again answer with a tip.
 */
#include "features/quests/fortune/PersonLuckMediator.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/define/SystemParamType.h"
#include "config/records/FortunePo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/SystemParamPo.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/widgets/ItemLook.h"
#include "features/items/widgets/RewardCells.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/shop/PayOrPrompt.h"
#include "ui/UiNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "util/IdNumberVo.h"

namespace G {

void PersonLuckStep::Fields(Binder& b) {
  b.Part(name, "Name");
  b.Part(description, "Description");
  b.Part(progress, "Progress");
  b.Part(rewards, "Rewards");
  b.Part(done, "Done");
}

void PersonLuckStep::Show(const PersonLuckFortuneVO& chain, int index) const {
  // The count is capped at its target: 7 of 5 becomes 5, which hides the progress text and shows
  // the done mark. The step must have a task record, which Refresh makes sure of before it fills
  // any cell.
  const int target = chain.GetTaskPo(index)->taskCondtionNum, value = std::min(chain.GetValue(index), target);
  name->SetText(KitLite::ParseColorString(chain.GetTaskName(index).Text()));
  description->SetText(KitLite::ParseColorString(chain.GetTaskDes(index).Text()));
  progress->SetText(Format("{0}/{1}", value, target));
  ShowPart(progress, value < target);
  done->SetActive(value >= target);
  const auto fortune = Find<FortunePo>(chain.GetFortuneID(index));
  FillItemCells(rewards, fortune ? ReadEntries<IdNumberVo>(fortune->award) : std::vector<IdNumberVo>(), 0.8f);
}

void PersonLuckPanel::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "BtnClose");
  b.Part(btnAccept, "BtnAccept");
  b.Part(btnRefresh, "BtnRefresh");
  b.Part(btnDrop, "BtnDrop");
  b.Part(btnGo, "BtnGo");
  b.Parts(steps, "Step{0}", 1, PersonLuckFortuneVO::kSteps);
  b.Part(empty, "Empty");
  b.Part(cost, "Cost");
  b.Part(costIcon, "Cost/Icon");
  b.Part(txtCost, "Cost/Text");
}

PersonLuckMediator::PersonLuckMediator() : WindowMediator("PersonLuckMediator") {
  On(NotificationConstant::OPEN_PERSONLUCKPANEL, &PersonLuckMediator::Open);
  // OnChain lacks the When::Live of the two Refresh handlers, as it touches no part of the window:
  // the mark must be taken back whether or not the panel is open.
  On(NotificationConstant::ONRESPONSE_PERSONLUCK_FORTUNE, &PersonLuckMediator::OnChain);
  On(NotificationConstant::ONRESPONSE_PERSONLUCK_FORTUNE, &PersonLuckMediator::Refresh, When::Live);
  On(NotificationConstant::UPDATE_RESOURCE_POINT, &PersonLuckMediator::Refresh, When::Live);
}

void PersonLuckMediator::Open() {
  view.Open({.path = PersonLuckPanel::kTemplate, .history = true, .animation = true},
            [this](PersonLuckPanel& panel, bool fresh) {
              // Handlers are attached to a fresh panel only, while Refresh below runs at each
              // opening.
              if (fresh) {
                Click(panel.btnClose, [this] { view.Close(true, true); });
                Click(panel.btnAccept, [this] { Accept(); });
                Click(panel.btnRefresh, [this] { Redraw(); });
                Click(panel.btnDrop, [] { NewTaskProxy::RequestDropPersonLuck(); });
                Click(panel.btnGo, [this] {
                  view.Close(true, true);
                  KitLite::StartTriggerTaskItemImplByManuallyClick(NewTaskProxy::Instance()->GetPersonLuckFortuneVO());
                });
              }
              Refresh();
            });
}

void PersonLuckMediator::Refresh() {
  const auto chain = NewTaskProxy::Instance()->GetPersonLuckFortuneVO();
  // One missing task record makes the whole chain unknown: no steps are filled and the empty sign
  // shows.
  const bool known = chain->GetTaskPo(0) && chain->GetTaskPo(1) && chain->GetTaskPo(2);
  // A chain whose three steps are all complete no longer runs, so the accept button comes back and
  // those for dropping and going are hidden.
  const bool runs = known && chain->Status == ITriggerTask::kRunning && !chain->IsAllComplete3();
  FillCells(view->steps, known ? PersonLuckFortuneVO::kSteps : 0,
            [&](PersonLuckStep& step, int i) { step.Show(*chain, i); });
  ShowPart(view->empty, !known);
  ShowPart(view->btnAccept, !runs);
  ShowPart(view->btnDrop, runs);
  ShowPart(view->btnGo, runs);
  // Another chain can be drawn only while this one is offered and not yet taken; the price is read
  // and shown just for that case.
  const bool redraws = known && chain->Status == ITriggerTask::kOffered;
  ShowPart(view->btnRefresh, redraws);
  ShowPart(view->cost, redraws);
  if (!redraws) return;
  const auto price = ReadEntry<ConsumptionVo>(Param(SystemParamType::Fortune_Fresh_Cost));
  // Having exactly the price is enough: at a price of 50, 50 points leave the text plain and 49
  // turn it red.
  const bool enough = ResourcePointProxy::Instance()->getPoint(price.itemId) >= price.itemCount;
  ItemIcon(view->costIcon, price.itemId);
  view->txtCost->SetText(Format(enough ? "{0}" : "<color=#ff0000>{0}</color>", price.itemCount));
}

void PersonLuckMediator::Accept() { redrawing_ ? Tip(22500103) : NewTaskProxy::RequestAccpetPersonFortune(); }

void PersonLuckMediator::Redraw() {
  if (redrawing_) return Tip(22500103);
  const auto price = ReadEntry<ConsumptionVo>(Param(SystemParamType::Fortune_Fresh_Cost));
  const auto tellWays = [] { SendNotification(NotificationConstant::SHOW_NEED_TIPS_VIEW); };
  // A false result ends the attempt before Begin, so no mark stays behind without a request to
  // answer it. The callback enters Redraw from the top, which checks the mark and reads the price
  // again.
  if (!PayOrPrompt(price.itemId, price.itemCount, [this] { Redraw(); }, {.otherCurrency = tellWays})) return;
  redrawing_.Begin();
  NewTaskProxy::RequestRefreshPersonFortune();
}

}  // namespace G
