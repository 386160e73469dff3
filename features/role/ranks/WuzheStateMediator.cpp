/*
 * Shows what the next rank demands and grants, and after its challenge a second window with the
 * same gains. Both take the rank from RoleChecks::NextRank(). In the first window, Fill redraws
 * everything from the current role data, and each of the three condition rows reports whether it
 * is met. While one is unmet the conditions stay visible; once all are met, the challenge part
 * takes their place. The challenge button leads to the rank's quest, and the button of the second
 * window asks to leave the dungeon.
 */
#include "features/role/ranks/WuzheStateMediator.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/ExperiencePo.h"
#include "config/records/StoneRoomTaskPo.h"
#include "config/records/WuzheStatePo.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/role/OwnNotes.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleChecks.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/role/StateLvProxy.h"
#include "features/role/widgets/ShowHero.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

namespace N = NotificationConstant;

static std::string WuzheProgress(bool met, std::string_view text) {
  return ColorUtil::ColorText(met ? "00FF00FF" : "942C2CFF", text);
}

void WuzheStateGains::Fields(Binder& b) {
  b.Part(effectItem, "EffectItem");
  b.Part(txtInfo, "EffectItem/TxtInfo");
}

// A null rank gives an empty list and so asks for zero rows. Otherwise the gains depend on the
// role's clan, and each row reads like "name:  +12".
void WuzheStateGains::Show(const Row<WuzheStatePo>& rank) const {
  const auto gains = rank ? rank->GetListChallengeAttribute(MyRole().clan) : std::vector<AwardVo>();
  FillRows(RefTo(&Node()), effectItem, static_cast<int>(gains.size()), [&](SceneNode& line, int i) {
    const auto name = RoleAttributeType::GetRoleAttributeNameByTypeId(gains.at(i).itemId);
    line.Below<Text>(true)->SetText(Format("{0}:  +{1}  ", name, gains.at(i).itemNum));
  });
}

void WuzheStateCondition::Fields(Binder& b) {
  b.Part(txtProgress, "Text");
  b.Part(btnGo, "BtnGo");
  b.Part(imgComplete, "ImgComplete");
}

// The button and the completion mark exclude each other. Handing `met` back lets the caller draw
// the row and collect its result in one expression.
bool WuzheStateCondition::Show(bool met, std::string_view progress) const {
  txtProgress->SetText(progress);
  ShowPart(btnGo, !met);
  ShowPart(imgComplete, met);
  return met;
}

void WuzheStateView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(CloseBtn, "CloseBtn");
  b.Part(ImgRank, "ImgRank");
  b.Part(TxtRank, "TxtRank");
  b.Part(ImgLine, "ImgLine");
  b.Part(EffectItemList, "EffectItemList");
  b.Part(State1, "State1");
  b.Part(roleLevel, "State1/RoleLv");
  b.Part(stateLevel, "State1/RankLv");
  b.Part(third, "State1/Complete");
  b.Part(State2, "State2");
  b.Part(txtTipOK, "State2/TipOK");
  b.Part(txtTipWait, "State2/TipWait");
  b.Part(BtnChallenge, "State2/BtnChallenge");
}

WuzheStateMediator::WuzheStateMediator() : WindowMediator("WuzheStateMediator") {
  On(N::SHOW_WUZHESTATE_VIEW, &WuzheStateMediator::Show);
  On(N::UPDATE_STATE_LV, &WuzheStateMediator::Fill, When::Live);
  On(N::ROLE_BASE_INFO_UPDATE, &WuzheStateMediator::Fill, When::Live);
  On(N::ROLE_ATTRIBUTE_UPDATE_LEVEL, &WuzheStateMediator::Fill, When::Live);
  // Registered without When::Live, because the red point has to be updated even while the window
  // is closed. OnMeansChanged therefore checks `view` itself before filling.
  On(N::TOTAL_BATTLE_POWER_CHANGE_IN_CONDITION, &WuzheStateMediator::OnMeansChanged);
  On(N::SERVER_DAY_UPDATE, &WuzheStateMediator::OnMeansChanged);
}

void WuzheStateMediator::Show() {
  // With no further rank there is nothing to show, so the note is ignored.
  if (!RoleChecks::NextRank()) return;
  view.Open({.path = WuzheStateView::kTemplate, .history = true, .animation = true}, [this](WuzheStateView&, bool) {
    Bind();
    Fill();
  });
}

void WuzheStateMediator::Bind() {
  Click(view->CloseBtn, [this] { Close(); });
  // Role level and the third condition both lead to the guide on growing stronger. Only the state
  // level has a tab of its own, wired below.
  for (const auto& condition : {view->roleLevel, view->third}) {
    Click(condition->btnGo, [] { SendNotification(N::SHOW_STRONGER_VIEW); });
  }
  Click(view->stateLevel->btnGo,
        [] { SendNotification(N::ROLE_ATTRIBUTE_TAB_SHOW, GlobalPanelEnum::RolePanelIndex::StateLv); });
  Click(view->BtnChallenge, [this] {
    // The rank is looked up at the click rather than when the window was bound, since it may have
    // changed in between. Without a rank or a quest the click does nothing and the window stays
    // open.
    const auto next = RoleChecks::NextRank();
    const auto quest = next ? NewTaskProxy::Instance()->GetITriggerTask(next->challengeTask) : nullptr;
    if (!quest) return;
    NewTaskFinishCondi::LeaveFor(quest->GetID());
    Close();
  });
}

// Also runs on updates that arrive while the window is open. If such an update leaves no next
// rank, the window closes instead of showing an old one.
void WuzheStateMediator::Fill() {
  const auto next = RoleChecks::NextRank();
  if (!next) return Close();
  RoleInfoProxy::SetSpriteL(next->id, view->ImgRank, false);
  view->EffectItemList->Show(next);
  view->TxtRank->SetText(RoleInfoProxy::GetRankNameByRank(next->id));
  // The braces evaluate all three calls, from left to right, so every row is redrawn. Joining them
  // with && would stop at the first unmet condition and leave the later rows stale. For example,
  // {true, false, true} has one false, so `ready` is false and State1 stays visible.
  const std::array met{ShowRoleLevel(*next), ShowStateLevel(*next), ShowThird(*next)};
  const bool ready = std::ranges::count(met, false) == 0, allowed = RoleChecks::isServerReachWuZheState();
  view->State1->SetActive(!ready);
  view->ImgLine->SetActive(!ready);
  view->State2->SetActive(ready);
  // Meeting the conditions isn't enough: the server must have reached this stage too. Until then
  // the waiting tip shows and the challenge button is disabled.
  ShowPart(view->txtTipOK, allowed);
  ShowPart(view->txtTipWait, !allowed);
  SetDisabled(view->BtnChallenge, !allowed);
}

bool WuzheStateMediator::ShowRoleLevel(const WuzheStatePo& rank) {
  const RoleBaseInfoVO& role = MyRole();
  // Two demands share this row, each with its own colour: the level itself, and full experience on
  // top of it. Only `full` decides the row. A role that has the level but not the experience sees
  // the first part in green, the second in red, and the button still offered.
  const bool reached = role.level >= rank.level, full = RoleChecks::HasLevelFor(rank);
  const auto levels =
      RoleInfoProxy::GetRankLevelStrByLv(role.level) + "/" + RoleInfoProxy::GetRankLevelStrByLv(rank.level);
  return view->roleLevel->Show(full, WuzheProgress(reached, levels) + " 且 " + WuzheProgress(full, "满经验"));
}

bool WuzheStateMediator::ShowStateLevel(const WuzheStatePo& rank) {
  const int level = StateLvProxy::Instance().lv;
  const bool met = level >= rank.stateLv;
  return view->stateLevel->Show(met, WuzheProgress(met, Format("{0}/{1}", level, rank.stateLv)));
}

// The meaning of `conditionNum` depends on the type: for Experience and StoneRoom it is the key of
// a config row whose text is shown, while for Power it is the number itself. The whole row takes
// one colour, from the single check in MeetsCondition.
bool WuzheStateMediator::ShowThird(const WuzheStatePo& rank) {
  const bool met = RoleChecks::MeetsCondition(rank);
  const auto show = [&](const char* demand, std::string_view goal) {
    return view->third->Show(met, demand + WuzheProgress(met, goal));
  };
  switch (static_cast<RankCondition>(rank.conditionType)) {
    case RankCondition::Experience:
      return show("完成历练 ", Localized(Find<ExperiencePo>(rank.conditionNum)->nameId));
    case RankCondition::StoneRoom:
      return show("完成石室 ", Localized(Find<StoneRoomTaskPo>(rank.conditionNum)->word));
    case RankCondition::Power:
      return show("战力值达到 ", std::to_string(rank.conditionNum));
  }
  // A type outside the three cases leaves the row as it was and counts as unmet, so the challenge
  // part stays hidden.
  return false;
}

void WuzheStateMediator::OnMeansChanged() {
  if (view) Fill();
  RedPointMgr::UpdatePoint(RedPointType::WUZHE);
}

void WuzheStateFinishedView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(roleShowModel, "RoleShowModel");
  b.Part(EffectItemList, "EffectItemList");
  b.Part(BtnOk, "BtnOk");
}

WuzheStateFinishedMediator::WuzheStateFinishedMediator() : WindowMediator("WuzheStateFinishedMediator") {
  On(N::SHOW_WUZHESTATE_FINISHED_VIEW, &WuzheStateFinishedMediator::Show);
}

void WuzheStateFinishedMediator::Show() {
  // Read before opening and captured by value, so the window shows the rank as it stood when the
  // note arrived, even if the next rank has moved on by the time the window is ready.
  const auto won = RoleChecks::NextRank();  // until its errand goes
  view.Open({.path = WuzheStateFinishedView::kTemplate, .history = true, .animation = true},
            [this, won](WuzheStateFinishedView& window, bool) {
              Click(window.BtnOk, [this] { Leave(); });
              window.roleShowModel->InitPanel();
              ShowHero(*window.roleShowModel, "WuzheStateFinishedMediator");
              window.EffectItemList->Show(won);
            });
}

void WuzheStateFinishedMediator::Leave() {
  view.Close(true, true);
  MainDungeonProxy::RequestLeave();
}

}  // namespace G
