/*
 * Lists the bosses of one type with a toggle each for a reminder of their return. A notification
 * brings the type to ShowView, which opens the window and, once the view is there, sets its title,
 * its button and its rows. The rows are made from the item in the template. A change of a toggle
 * is sent off and shown on the row at once, without waiting for an answer.
 */
#include "features/bosses/trial/RevivalTipSettingMediator.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/MartialArtBossPo.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/bosses/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"

namespace G {

void RevivalTipSettingRow::Fields(Binder& b) {
  b.Part(txtName, "TxtName");
  b.Part(txtLv, "TxtLv");
  b.Part(txtTip, "TxtTip");
  b.Part(toggle, "ToggleRef");
  b.Part(label, "ToggleRef/Label");
  b.Part(select, "ToggleRef/Select");
}

// Can run again on the same row for another boss, so it sets every widget anew and replaces the
// listener.
void RevivalTipSettingRow::Show(const Row<MartialArtBossPo>& boss) {
  const int level = BossTrialPoxy::Requirement(boss);
  const bool unlocked = BossTrialPoxy::CanBattle(boss), followed = BossTrialPoxy::Instance().IsFollowed(boss->id);
  txtName->SetText(BossTrialPoxy::NameOf(boss));
  txtLv->SetText(BossType{boss->type} == BossType::State ? Format("{0}级", level)
                                                         : KitLite::GetLevelString(level, true));
  // The tip and the toggle exclude each other: a boss that can't be fought yet shows the tip and
  // can't be followed from here.
  txtTip->SetActive(!unlocked);
  ShowPart(toggle, unlocked);
  // Set quietly, so that showing the stored state does not send a request as if the player had
  // clicked.
  toggle->SetQuietly(followed);
  setToggleState(followed);
  // An earlier listener holds the id of the boss shown before; left in place, one click would send
  // a request for both.
  toggle->changed.RemoveAll();
  toggle->changed.Add([this, id = boss->id](bool on) {
    BossTrialPoxy::SendGuanZhu(id, on);
    setToggleState(on);
  });
}

void RevivalTipSettingRow::setToggleState(bool on) const {
  label->SetText(ColorUtil::ColorText(on ? "2b9f1bff" : "4d5061d0", "刷新提醒"));
  select->SetActive(on);
}

void RevivalTipSettingView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(titleLv, "TitleLv");
  b.Part(titleState, "TitleState");
  b.Part(bossItem, "Scroll View/Content/BossItem");
  b.Part(BtnOk, "BtnOk");
}

RevivalTipSettingMediator::RevivalTipSettingMediator() : WindowMediator("RevivalTipSettingMediator") {
  On(NotificationConstant::SHOW_BOSS_REVIVAL_SETTING, &RevivalTipSettingMediator::ShowView);
}

void RevivalTipSettingMediator::ShowView(BossType type) {
  // The view is filled in the callback because its widgets exist only once it has opened. The type
  // is captured by value for the same reason.
  view.Open({.path = RevivalTipSettingView::kTemplate, .history = true, .animation = true},
            [this, type](RevivalTipSettingView& v, bool) {
              v.titleState->SetActive(type == BossType::State);
              v.titleLv->SetActive(type != BossType::State);
              Click(v.BtnOk, [this] { view.Close(true, true); });
              RefreshBossLists(type);
            });
}

// Needs an open view, so it is called from the callback of ShowView.
void RevivalTipSettingMediator::RefreshBossLists(BossType type) const {
  constexpr float kWidth = 390, kRowHeight = 60;
  const auto& bosses = BossTrialPoxy::Instance().GetMartialArtBossPo(type);
  const auto prototype = RefTo(&view->bossItem->Node());
  const auto fill = [&](SceneNode& row, int i) { row.Get<RevivalTipSettingRow>()->Show(bosses.at(i)); };
  // The pattern itself is hidden, so that only the filled rows are seen.
  prototype->SetActive(false);
  FillRows(prototype->Parent(), prototype, static_cast<int>(bosses.size()), fill, 1);
  if (bosses.empty()) return;
  // The scroll content is sized by hand: 12 bosses give 12 * 60 = 720 in height. An empty list
  // returns earlier and keeps the old size.
  prototype->Parent()->NeedRect().SetSize({kWidth, kRowHeight * static_cast<float>(bosses.size())});
}

}  // namespace G
