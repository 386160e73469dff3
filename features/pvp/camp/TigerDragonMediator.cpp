/*
 * Runs the entry window of the tiger-dragon battle: its hours, the score with its chests, and two
 * panels laid over it for the rules and the tasks. Show binds the clicks of a new view, then draws
 * the hours and the score; afterwards the hours are refreshed each minute and the score by its
 * notes. Chests are numbered from 1 throughout, in the paths, in the proxy's calls and through
 * At1, while the array itself starts at 0.
 */
#include "features/pvp/camp/TigerDragonMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/helpers/StringUtil.h"
#include "config/records/GameSystemPo.h"
#include "engine/widgets/Slider.h"
#include "features/items/ItemNotes.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/TigerDragonProxy.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/EachMinute.h"
#include "ui/helpers/Grey.h"
#include "util/DayWindows.h"
#include "util/Lists.h"

namespace G {

void TigerDragonView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "CommonTitle/btn_close");
  b.Part(btnTask, "TaskButton");
  b.Part(btnJoin, "JoinButton");
  b.Part(btnInfo, "InfoButton");
  b.Part(txtScore, "ScoreText");
  b.Part(txtTime, "TimeText");
  b.Part(slider, "Slider");
  for (int number = 1; number <= std::ssize(chests); ++number) {
    Chest& chest = At1(chests, number);
    const std::string path = Format("Award{0}Button", number);
    // Image and button are two components of one node, hence the same path twice.
    b.Part(chest.image, path);
    b.Part(chest.button, path);
    b.Part(chest.received, path + "/ImgReceived");
    b.Part(chest.threshold, path + "/ScoreBg/ScoreText");
    b.Part(chest.effectRoot, path + "/EffectRoot");
  }
  b.Part(goInfo, "InfoCanvas");
  b.Part(goInfoMask, "InfoCanvas/MaskBg");
  b.Part(btnCloseInfo, "InfoCanvas/Title/CloseButton");
  b.Part(goTask, "TaskPanel");
  b.Part(goTaskMask, "TaskPanel/MaskBg");
  b.Part(btnTaskClose, "TaskPanel/Title/CloseButton");
  TigerDragonBattleItem::BindRows(b, itemList);
}

void TigerDragonView::Created() {
  BaseUIView::Created();
  HideParts(goInfo);
  // The pictures start at 3, so the three chests get baoxiang_lv003 to baoxiang_lv005.
  for (int i = 0; i < std::ssize(chests); ++i)
    chests.at(i).image->SetSprite("Icon", Format("baoxiang_lv00{0}", 3 + i), true);
}

TigerDragonMediator::TigerDragonMediator() : WindowMediator(NAME) {
  On(NotificationConstant::SHOW_TIGER_DRAGON_VIEW, &TigerDragonMediator::Show);
  On(NotificationConstant::HIDE_TIGER_DRAGON_VIEW, &TigerDragonMediator::Close);
  On(NotificationConstant::UPDATE_TIGER_DRAGON_SCORE, &TigerDragonMediator::ShowScore, When::Live);
  On(NotificationConstant::UPDATE_TIGER_DRAGON_AWARD, &TigerDragonMediator::ShowScore, When::Live);
}

// The day's second battle once the first is over.
std::string TigerDragonMediator::OpeningHours() {
  // The text holds start and end times in turn, parted by commas, with "|" between hour and
  // minute; at least one pair is needed. From "12|00,12|30,20|00,20|30" come four times. At 13:00
  // the minute is 780, past the first end at 750, so start is 2 and the result "20:00-20:30". At
  // 12:30 sharp the first pair still stands, and after the second battle the second pair stays.
  const Cell openTime = Find<GameSystemPo>(TigerDragonProxy::kActivity)->openTime;
  const auto times = StringUtil::Split(text::Replaced(std::string(openTime.Text()), "|", ":"), ',');
  const auto minute = GameApp::getDateTime().OfDay() / 60'000;
  const std::size_t start = times.size() >= 4 && minute > DayWindows(openTime).at(0).end ? 2 : 0;
  return Format("{0}-{1}", times.at(start), times.at(start + 1));
}

void TigerDragonMediator::OnChest(int chest) {
  // The contents are shown for any chest, whatever its state; a chest that is due is claimed by
  // the same click.
  SendNotification(NotificationConstant::SHOW_CHEST_TIP_VIEW, TigerDragonProxy::Contents(chest));
  if (TigerDragonProxy::Instance().IsDue(chest)) TigerDragonProxy::C2SCampBattleAward(chest);
}

void TigerDragonMediator::Show() {
  view.Open({.path = TigerDragonView::kTemplate, .history = true}, [this](TigerDragonView&, bool fresh) {
    if (fresh) Bind();
    const auto showHours = [this] { view->txtTime->SetText(OpeningHours()); };
    showHours();
    // An open window must move on to the second battle's hours by itself when the first one ends.
    EachMinute(MediatorName(), view, showHours);
    ShowScore();
  });
}

void TigerDragonMediator::Bind() {
  Click(view->btnClose, [this] { Close(); });
  Click(view->btnJoin, &TigerDragonProxy::C2SJoinCampBattle);
  for (int chest = 1; chest <= TigerDragonProxy::kChests; ++chest) {
    // The number is captured by value, since the loop has moved on by the time of a click.
    Click(At1(view->chests, chest).button, [chest] { OnChest(chest); });
  }
  Click(view->btnInfo, [this] {
    view->goInfo->SetActive(true);
    view->goInfo->Transform().SetLocalPosition({});
  });
  Click(view->btnCloseInfo, [this] { HideParts(view->goInfo); });
  Click(view->goInfoMask, [this] { HideParts(view->goInfo); });
  Click(view->btnTask, [this] {
    view->goTask->SetActive(true);
    // Filled at each opening, because none of this mediator's notes redraws the tasks.
    TigerDragonBattleItem::ShowTasks(view->itemList);
  });
  Click(view->btnTaskClose, [this] { HideParts(view->goTask); });
  Click(view->goTaskMask, [this] { HideParts(view->goTask); });
}

void TigerDragonMediator::ShowScore() {
  const int score = TigerDragonProxy::Instance().campBattleScore, cap = TigerDragonProxy::ScoreCap();
  view->txtScore->SetText(Format("{0}/{1}", score, cap));
  // A score of 30 with a cap of 120 fills a quarter. A cap of 0 leaves the slider empty instead of
  // dividing by it.
  view->slider->SetValue(cap > 0 ? static_cast<float>(score) / static_cast<float>(cap) : 0);
  for (int chest = 1; chest <= TigerDragonProxy::kChests; ++chest) ShowChest(chest);
}

void TigerDragonMediator::ShowChest(int chest) {
  const auto& parts = At1(view->chests, chest);
  const bool taken = TigerDragonProxy::Instance().IsTaken(chest), due = TigerDragonProxy::Instance().IsDue(chest);
  parts.threshold->SetText(std::to_string(TigerDragonProxy::Threshold(chest)));
  // Grey means neither taken nor due. A taken chest keeps its colour and gets the mark, a due one
  // keeps it and gets the effect.
  SetGrey(parts.image, !taken && !due);
  parts.received->SetActive(taken);
  parts.effectRoot->SetActive(due);
  if (due) UiEffect(parts.effectRoot, "Q_MainIcon_04");
}

}  // namespace G
