#include "features/activities/reminders/ActivityOpenTipsMediator.h"

#include "config/StaticGroup.h"
#include "config/records/GameSystemPo.h"
#include "config/records/ScenePo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/YULActivityProxy.h"
#include "features/guild/GangProxy.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/pvp/KuafuBattleProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/InvitationProxy.h"
#include "util/Text.h"
#include "world/InField.h"
#include "world/WorldNotes.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace G {

void ActivityOpenTipsView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtTitle, "BG/Title");
  b.Part(txtMsg, "BG/Msg");
  b.Part(btnClose, "BG/Close");
  b.Part(btnOk, "BG/BtnOK");
}

ActivityOpenTipsMediator::ActivityOpenTipsMediator() : WindowMediator("ActivityOpenTipsMediator") {
  On(NotificationConstant::SHOW_ACTIVITY_OPEN, &ActivityOpenTipsMediator::Show);
  On(NotificationConstant::HIDE_ACTIVITY_OPEN, &ActivityOpenTipsMediator::Withdraw);
  On(NotificationConstant::UPDATE_NEW_GANG_BATTLE_SELFRANK_VIEW, &ActivityOpenTipsMediator::OnSignUpList, When::Live);
  On(NotificationConstant::ROLE_CHANGE_SCENE, &ActivityOpenTipsMediator::OnSceneChange, When::Live);
}

bool ActivityOpenTipsMediator::IsTakingPart(int id) {
  return id == ActivityId::kGangBattle && NewGangBattleProxy::Running();
}

// By the list of those who have signed up, which is closed once the battle has begun.
bool ActivityOpenTipsMediator::IsShutOut(int id) {
  if (id == KuafuBattleProxy::kActivity) {
    const auto& cup = KuafuBattleProxy::Instance();
    return !cup.kuafuMatchMsg.empty() && cup.state == KuafuBattleProxy::kNotSignedUp;
  }
  const auto& battle = NewGangBattleProxy::Instance();
  return id == ActivityId::kGangBattle && battle.S2CSignUpMsg && !battle.IsTakePartInGangBattle();
}

bool ActivityOpenTipsMediator::IsSilentHere(const GameSystemPo& activity) {
  const auto scene = SceneController::curScenePo;
  return DeathFightProxy::IsDeathFighting() || IsTakingPart(activity.id) ||
         (scene && !activity.tipForbidSubtype.Empty() &&
          std::ranges::count(text::Ints(activity.tipForbidSubtype, '|', text::Bad::Skip), scene->subType) > 0);
}

void ActivityOpenTipsMediator::Show(int id) {
  const auto row = Find<GameSystemPo>(id);
  if (!row || IsSilentHere(*row)) return;
  if (id == ActivityId::kGangBattle && GangProxy::IsJoinGuild()) NewGangBattleProxy::SendC2SSignUpMsg();
  if (id == KuafuBattleProxy::kActivity) KuafuBattleProxy::SendC2SKuafuBattleMsg();
  if (view && activityPo == row) return;  // it asks already
  next_ = row;
  // It outlasts a visit to a scene where it is silent, and never takes the place of a question that is open.
  const auto ask = [this, row] {
    if (!IsSilentHere(*row) && !IsShutOut(row->id)) Ask(row);
  };
  InvitationProxy::Instance()->Offer(InvitationKind::BegunActivity, ask, [row] { return !IsTakingPart(row->id); });
}

void ActivityOpenTipsMediator::Ask(Row<GameSystemPo> activity) {
  activityPo = activity;
  view.Open({.path = ActivityOpenTipsView::kTemplate, .layer = CanvasLayerOption::Main, .animation = true},
            [this](ActivityOpenTipsView& window, bool) {
              Click(window.btnOk, [this] { Go(); });
              Click(window.btnClose, [this] { view.Close(); });
              Localize(window.txtTitle, 22500026);
              Localize(window.txtMsg, 40420011, activityPo->name());
              if (IsTakingPart(activityPo->id)) view.Close();
            });
}

void ActivityOpenTipsMediator::Withdraw(int id) {
  if (next_ && next_->id == id) InvitationProxy::Instance()->Withdraw(InvitationKind::BegunActivity);
  if (activityPo && activityPo->id == id) view.Close();
}

void ActivityOpenTipsMediator::OnSignUpList() {
  if (IsShutOut(activityPo->id)) view.Close();
}

// Whoever is in a fight can't go anywhere else.
void ActivityOpenTipsMediator::OnSceneChange(int sceneId) {
  const auto scene = Find<ScenePo>(sceneId);
  if (scene && !SceneType::IsOpenWorld(scene->type)) view.Close();
}

void ActivityOpenTipsMediator::Go() {
  view.Close();
  if (!InField()) return;
  if (activityPo->isGuild == 1 && !GangProxy::haveGuild()) return Tip(21801444);
  YULActivityProxy::activityGoTo(activityPo->id);
}

}  // namespace G
