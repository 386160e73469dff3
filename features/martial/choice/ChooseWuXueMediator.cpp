/*
 * Offers the arts that a quest lets the player choose from, with a film, a name and a description
 * for the selected one. Show stores the quest and its arts and opens the window, ShowOffer fills
 * the icons and opens the films, and Select switches between them. An art, its icon and its player
 * share one index, so the three lists have to stay in the same order. Choosing only sends a
 * request; the window closes when the quest is reported complete.
 */
#include "features/martial/choice/ChooseWuXueMediator.h"

#include "config/records/NewItemPo.h"
#include "engine/motion/VideoPlayer.h"
#include "engine/widgets/TextureImage.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/WuXueProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/SelectNodeProxy.h"
#include "hud/HudNotes.h"
#include "net/messages/Martial.h"
#include "ui/Widgets.h"

namespace G {

void ChooseWuXueView::Fields(Binder& b) {
  constexpr int kInColumn = 2;
  BaseUIView::Fields(b);
  b.Part(btnClose, "CommonTitle/btn_close");
  // Two columns of two icons make four places, with one player for each.
  b.EachChild(mediaPlayers, "TabParent/Players", 2 * kInColumn);
  b.Part(mediaImg, "TabParent/Mask/Video");
  b.Part(txtTip, "TabParent/txtEffectTip");
  b.Part(txtWuXueName, "TabParent/effetTitle");
  b.EachChild(leftIcons, "TabParent/LeftWuXue", kInColumn);
  b.EachChild(rightIcons, "TabParent/RightWuXue", kInColumn);
  b.Part(btnChoose, "TabParent/btnChoose");
}

// The last film's picture stays until the next one has its own.
void ChooseWuXueView::LateFrame() {
  // A player that runs but has no picture yet is just starting, and the texture is left alone for
  // that time.
  const bool begins = shownPlayer && shownPlayer->IsPlaying() && !shownPlayer->Picture();
  if (shownPlayer && !begins) mediaImg->SetTexture(shownPlayer->Picture());
}

std::vector<Ref<ItemIconCell>> ChooseWuXueView::wuXueIcons() const {
  std::vector<Ref<ItemIconCell>> icons;
  // Left icons A, C and right icons B, D give A, B, C, D. The size checks allow for columns of
  // unequal length.
  for (std::size_t i = 0; i < std::max(leftIcons.size(), rightIcons.size()); ++i) {
    if (i < leftIcons.size()) icons.push_back(leftIcons.at(i));
    if (i < rightIcons.size()) icons.push_back(rightIcons.at(i));
  }
  return icons;
}

void ChooseWuXueView::PlayFromStart(int index) {
  // The previous film is stopped before the switch, as several players would otherwise run side by
  // side. Picking the art already shown stops its film and plays it again.
  if (shownPlayer) shownPlayer->Stop();
  shownPlayer = mediaPlayers.at(index);
  shownPlayer->Play();
}

ChooseWuXueMediator::ChooseWuXueMediator() : WindowMediator("CHOOSE_WUXUE_MEDIATOR") {
  On(NotificationConstant::SHOW_CHOOSE_WUXUE_VIEW, &ChooseWuXueMediator::Show);
  On(NotificationConstant::TASK_COMPLETE, &ChooseWuXueMediator::Completed, When::Live);
}

void ChooseWuXueMediator::Show(int quest) {
  wuXueIds = SelectNodeProxy::GetChooseWuXueList(quest);
  taskId = quest;
  // A choice left from an earlier quest must not be sent for this one, so it is cleared before the
  // window opens.
  selectedWuXueId = {};
  view.Open({.path = ChooseWuXueView::kTemplate, .history = true}, [this](ChooseWuXueView&, bool) { ShowOffer(); });
}

void ChooseWuXueMediator::ShowOffer() {
  FillCells(view->wuXueIcons(), std::ssize(wuXueIds), [this](ItemIconCell& icon, int i) {
    icon.UpdateItemById(wuXueIds.at(i), 1);
    icon.onClickAction = [this, i](ItemIconCell&) { Select(i); };
    // There must be a player for each art on offer; at throws if the index goes beyond them.
    const auto player = view->mediaPlayers.at(i);
    player->playOnStart = false;  // after a story, which hides the window, it would begin unseen
    player->Open(Format("wuxue{0}.mp4", wuXueIds.at(i)));
  });
  // With an empty offer nothing gets selected, and Choose then sends nothing.
  if (!wuXueIds.empty()) Select(0);
  // Closing by hand also interrupts the automatic running of tasks, which closing on completion in
  // Completed does not do.
  Click(view->btnClose, [this] {
    view.Close();
    SendNotification(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION, "choosewuxue");
  });
  Click(view->btnChoose, [this] { Choose(); });
}

void ChooseWuXueMediator::Select(int index) {
  const auto icons = view->wuXueIcons();
  for (const auto& icon : icons) icon->ShowSelect(icon == icons.at(index));
  selectedWuXueId = wuXueIds.at(index);
  // This copy is made for display only. It gets nothing but the art's id, so the text describes
  // the art as it is before any progress.
  const auto untouched = WuXueProxy::Instance().CreateWuXueVo({.martialId = *selectedWuXueId});
  view->txtTip->SetText(WuXueProxy::GetMaetialEffectDes(untouched));
  view->txtWuXueName->SetText(untouched->po->name());
  view->PlayFromStart(index);
}

void ChooseWuXueMediator::Choose() const {
  if (selectedWuXueId) SelectNodeProxy::Instance().SendC2STaskSelectNode(taskId, *selectedWuXueId);
}

void ChooseWuXueMediator::Completed(int quest) {
  // Other quests can complete while the window is open, and they must not close it.
  if (quest == taskId) view.Close();
}

}  // namespace G
