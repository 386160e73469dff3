/*
 * Shows one gained item with a button to use it, and presses that button itself when a countdown
 * ends. UpdateView sets the offer and its seconds, Frame steps them down, and both the click and
 * the last step go through BtnQuickUseOnClick to useAction. Showing and hiding are flights between
 * the bag's button and the resting place; they share three tweens, which Fly replaces. The owner
 * has to set hideAction and useAction before a button can be pressed.
 */
#include "features/bag/popups/QuickUseView.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/define/MainUIAddtionType.h"
#include "config/define/NoviceTrigger.h"
#include "config/records/NewItemPo.h"
#include "engine/canvas/FadeGroup.h"
#include "features/items/widgets/ItemCell.h"
#include "features/quests/QuestNotes.h"
#include "framework/Note.h"
#include "net/LineState.h"
#include "net/NetMgr.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"

namespace G {

void QuickUseView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "TitleBG/BtnClose");
  b.Part(btnQuickUse, "BtnQuickUse");
  b.Part(textTime, "BtnQuickUse/Text");
  b.Part(txtItemName, "ItemName");
  b.Part(itemCell, "ItemCell");
}

void QuickUseView::Created() {
  BaseUIView::Created();
  // Without the anchor the position keeps its initial value, and the flights start and end there.
  if (const auto anchor = MainUIAddtionType::btnBackPackAnchor) bagPackWorldPos = anchor->Transform().Position();
  restPos_ = Node().Transform().LocalPosition();
  Click(btnClose, [this] { hideAction(); });
  Click(btnQuickUse, [this] { BtnQuickUseOnClick(); });
}

void QuickUseView::UpdateView(const GetItemVo& offer) {
  using Type = CommonEnum::ItemType;
  constexpr int kWaitSeconds = 6;
  offered_ = G::Find<NewItemPo>(offer.itemVo->itemId);
  itemCell->UpdateItemCell2(offered_->id, offer.getItemNum);
  itemCell->UpdateSelect(false);
  txtItemName->SetText(KitLite::GetItemName(offered_));
  const bool countsDown = offered_->type == Type::Equipment || offered_->type == Type::WuXue;
  // Zero keeps Frame idle, so other items wait for a click. m_time is not reset: if the last step
  // is over a second old, the first number appears on the next frame.
  waitSeconds = countsDown ? kWaitSeconds : 0;
  Localize(textTime, countsDown ? 21801645 : offer.getItemNum < 2 ? 21801498 : 21801646);
}

void QuickUseView::Frame() {
  const LineState line = NetMgr::Instance()->state();
  const bool isAway = line == LineState::Lost || line == LineState::Returning;  // nobody would hear that it is used
  if (waitSeconds == 0 || isAway || Clock::Time() - m_time <= 1) return;
  m_time = Clock::Time();
  textTime->SetText(Format("{0}{1}s)", Localized(21801647), waitSeconds));
  // The number is written before it is lowered. From 6 the label shows 6, 5, 4, 3, 2, 1, and the
  // use follows in the same frame that writes 1, a little over five seconds after the 6.
  if (--waitSeconds == 0) BtnQuickUseOnClick();
}

void QuickUseView::BtnQuickUseOnClick() {
  StopUpdate();  // first: the next offer may begin its own count
  useAction();
}

void QuickUseView::setAlpha(bool value) {
  if (!value && !opaque_ && rising_) fade_.Pause();
  opaque_ = value;
  canvasGroup()->alpha = value ? 1 : 0;
  // A call with true also repeats the guide's note for the guided item, half a second later, if
  // the pop-up is active in the scene.
  if (value && offered_ && Node().ActiveInScene() && offered_->id == kGuidedItem) After(RefTo(this), 0.5f, SendNovice);
}

void QuickUseView::PlayUIShowAni() {
  rising_ = true;
  Node().Transform().SetPosition(bagPackWorldPos);
  Node().Transform().SetLocalScale(kSmall);
  canvasGroup()->alpha = 0;
  // Fly works in world space but restPos_ is local to the parent, so it is converted at each show.
  Fly(Node().Parent()->Transform().ToWorld(restPos_), {1, 1, 1}, 1, [this] { StartGuides(); });
}

void QuickUseView::PlayUIHideAni() {
  rising_ = false;
  Fly(bagPackWorldPos, kSmall, 0, [this] { OnUIHideAniEnd(); });
}

// Ends the previous flight first, so that a hide begun during the rise does not pull against it.
// All three tweens last 0.3 seconds, so the end of the fade can stand for the landing of the whole
// flight.
void QuickUseView::Fly(Vector3 to, Vector3 scale, float opacity, std::function<void()> landed) {
  constexpr float kSeconds = 0.3f;
  for (const Tween& tween : {move_, scale_, fade_}) tween.Kill();
  move_ = Tween::Move(RefTo(&Node()), to, kSeconds);
  scale_ = Tween::Scale(RefTo(&Node()), scale, kSeconds);
  fade_ = Tween::Fade(canvasGroup(), opacity, kSeconds, {.realTime = true, .onComplete = std::move(landed)});
}

void QuickUseView::StartGuides() const {
  if (!offered_) return;  // it was withdrawn while it rose
  const auto start = [](int guide) { NoteSender::SendNotification(NotificationConstant::START_DO_NOVICE, guide); };
  if (offered_->type == CommonEnum::ItemType::Equipment) {
    start(NoviceTrigger::EnterViewQuickEquipment);
  } else if (offered_->subType == CommonEnum::PropSubType::Pet) {
    start(NoviceTrigger::ClickButtonQuickUsePet);
  } else if (offered_->subType == CommonEnum::PropSubType::MaterialScience) {
    start(NoviceTrigger::OnGetTaskKuozhang2);
  }
  // Stands outside the chain above: the guided item gets this note in addition to the one its type
  // may have earned.
  if (offered_->id == kGuidedItem) SendNovice();
}

void QuickUseView::SendNovice() {
  NoteSender::SendNotification(NotificationConstant::START_DO_NOVICE, NoviceTrigger::OnGetItemHorse);
}

}  // namespace G
