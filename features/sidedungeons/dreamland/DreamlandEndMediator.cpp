/*
 * Lets the player draw one of the chests, by hand or when the time runs out, and then offers to
 * open the rest for a price. Pick sends the request, and nothing is revealed until the answer
 * reaches ShowDraw, which fills the chests, swaps the description for the buttons and starts
 * Reveal. The visible button panel thus marks that a draw has been shown. Chests are counted from
 * 1 throughout.
 */
#include "features/sidedungeons/dreamland/DreamlandEndMediator.h"

#include "config/Entries.h"
#include "config/records/NewItemPo.h"
#include "config/records/SystemParamPo.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemCell.h"
#include "features/sidedungeons/DreamlandProxy.h"
#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/sidedungeons/widgets/DreamlandEndReward.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/images/ExtendImage.h"
#include "util/DebugUtil.h"
#include "util/IdNumberVo.h"
#include "util/TimerMgr.h"

namespace G {

void DreamlandEnd::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "Content/Close");
  b.Parts(chests, "Content/Reward/Reward{0}", 1, 3);
  b.Part(descriptionPanel, "Content/Panel_Desc");
  b.Part(txtTime, "Content/Panel_Desc/Text_Time");
  b.Part(buttonPanel, "Content/Panel_Btn");
  b.Part(btnAll, "Content/Panel_Btn/Button_All");
  b.Part(btnQuit, "Content/Panel_Btn/Button_Quit");
  b.Part(txtPrice, "Content/Panel_Btn/Image/Text");
}

void DreamlandEnd::Fill(int chest, std::string_view drop) const {
  // The drop is text such as "12|3": the first number is the item's id, the second goes to the
  // cell with it. Both must be there.
  const auto numbers = text::Ints(drop, '|');
  const auto item = G::Find<NewItemPo>(numbers.at(0));
  const auto cell = ItemCell::Create();
  cell->UpdateItemCell2(item->id, numbers.at(1));
  setParent(RefTo(&cell->Node()), At1(chests, chest)->open);
  cell->Node().Transform().SetLocalPosition({0, -25, 0});
  At1(chests, chest)->txtName->SetText(KitLite::GetItemName(item));
}

void DreamlandEnd::Reveal(int chest) {
  for (const auto& each : chests) HideParts(each->flower);
  const auto drawn = At1(chests, chest);
  drawn->Expand(true);
  Later(1, [this, drawn] {
    for (const auto& other : chests) {
      if (other != drawn) other->Expand(false);
    }
  });
}

DreamlandEndMediator::DreamlandEndMediator() : WindowMediator("DreamlandEndMediator") {
  On(NotificationConstant::UI_DREAMLAND_END_CREATE, &DreamlandEndMediator::Show);
  On(NotificationConstant::UI_DREAMLAND_END_DESTROY, &DreamlandEndMediator::Close);
  On(NotificationConstant::UI_DREAMLAND_END_AWARD_RECV, &DreamlandEndMediator::ShowDraw, When::Live);
}

int DreamlandEndMediator::Price() {
  constexpr int kAllChests = 46;
  return ParamInt(kAllChests);
}

bool DreamlandEndMediator::CanPay() {
  return ResourcePointProxy::Instance()->getPoint(ResourcePointType::GOLDINGOT) >= Price();
}

void DreamlandEndMediator::Show() {
  view.Open({.path = DreamlandEnd::kTemplate, .history = true}, [this](DreamlandEnd& window, bool fresh) {
    // Hidden only in a fresh window: in one that is shown again the panel must stay as it was,
    // since ShowDraw reads from it whether the draw has been shown.
    if (fresh) HideParts(window.buttonPanel);
    Init();
  });
}

void DreamlandEndMediator::Init() {
  Click(view->btnClose, [this] {
    DebugUtil::log("点击了关闭按钮", DebugUtil::INFO);
    Close();
  });
  for (int i = 1; const auto& chest : view->chests) chest->m_takeReward = [this, number = i++] { Pick(number); };
  ClickEnabled(view->btnAll, [this] { TakeAll(); });
  Click(view->btnQuit, [this] {
    DebugUtil::log("点击了离开按钮", DebugUtil::INFO);
    SendNotification(NotificationConstant::UI_MAIN_DUNGEON_REQUEST_EXIT);
    Close();
  });
  view->txtPrice->SetText(std::to_string(Price()));
  // Green if the player can pay, red if not, as things stand when the window is set up. TakeAll
  // checks again at the click.
  view->txtPrice->SetColor(CanPay() ? Color{0, 1, 0, 1} : Color{1, 0, 0, 1});
  StartCountDown();
}

// The middle chest is picked a second after the count has shown 0, also for whoever has closed the window or left
// meanwhile.
void DreamlandEndMediator::StartCountDown() {
  static constexpr int kSecondsToPick = 239, kMiddleChest = 2;
  // Init runs at each opening, so the count of an earlier one is removed before a new one starts.
  TimerMgr::Instance()->RemoveTimer(kTimer);
  const int seconds = ParamInt(kSecondsToPick, 0, 0);
  if (seconds < 1) return;
  const auto show = [this](int left) {
    // The timer may outlive the window, so the view is checked at each step.
    if (view && left > 0) view->txtTime->SetText(std::to_string(left - 1) + Localized(22500382));
    return true;
  };
  // Written at once, before the timer's first step. With 10 seconds show(11) writes 10 and a left
  // of 1 writes 0, while a left of 0 writes nothing.
  show(seconds + 1);
  CountDown(kTimer, seconds + 1, show, [this] { Pick(kMiddleChest); });
}

void DreamlandEndMediator::Pick(int chest) {
  constexpr float kPatience = 3;  // after which the request may have been lost with the line
  // A pick by hand ends the count, or the middle chest would be asked for as well.
  TimerMgr::Instance()->RemoveTimer(kTimer);
  if (!picks_.Pass(kPatience)) return;
  DebugUtil::log(Format("点击了抽奖按钮：{0}", chest), DebugUtil::INFO);
  DreamlandProxy::OpenChest(chest);
}

void DreamlandEndMediator::ShowDraw(const Ptr<DreamlandEndData>& draw) {
  DebugUtil::log(Format("收到（服务器返回）奖励：{0}", text::Join(draw->drops, " ")), DebugUtil::INFO);
  // An idx without a chest is ignored.
  if (!At1(view->chests, draw->idx, nullptr)) return;
  if (view->buttonPanel->Active()) {  // told again after a lost line: the others haven't been opened
    view->btnAll->interactable = true;
    return;
  }
  // The first drop belongs to the drawn chest, and the others follow in order. With idx = 2, chest
  // 1 gets drops 1, chest 2 gets drops 0 and chest 3 gets drops 2.
  for (int chest = 1, other = 1; chest <= std::ssize(view->chests); ++chest) {
    view->Fill(chest, draw->drops.at(chest == draw->idx ? 0 : other++));
  }
  view->descriptionPanel->SetActive(false);
  view->buttonPanel->SetActive(true);
  view->Reveal(draw->idx);
}

void DreamlandEndMediator::TakeAll() {
  DebugUtil::log("点击了全部开启按钮", DebugUtil::INFO);
  if (!CanPay()) return Tip(21800152);
  DreamlandProxy::OpenAllChests();
  // Keeps a second click from ordering the chests twice. ShowDraw enables the button again if the
  // draw is told once more.
  view->btnAll->interactable = false;
}

}  // namespace G
