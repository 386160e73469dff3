/*
 * Carries a duel from invitation to result. Requests go to the server, and the responses come back
 * through CompeteMessage and turn into notifications for the windows. An invitation passes through
 * InvitationProxy before it is shown, and a countdown, or the start of the fight, withdraws those
 * still open. Whether the player accepts duels is kept on the device for each role, while the
 * marked area and the duel scene come from the system parameters.
 */
#include "features/pvp/CompeteProxy.h"

#include "config/define/MapType.h"
#include "config/helpers/StringUtil.h"
#include "config/records/SystemParamPo.h"
#include "engine/device/Preferences.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/Widgets.h"
#include "ui/dialogs/InvitationProxy.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "util/Text.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

// Each role has its own answer.
static std::string DuelSetting() { return "Setting_ZhenJiangCompete" + std::to_string(MyRole().roleid); }

CompeteState CompeteProxy::getCompeteState() {
  // A role without a stored answer counts as 1, so duels are accepted until the player turns them
  // off.
  return engine::Preferences::Int(DuelSetting(), 1) == 1 ? CompeteState::ON : CompeteState::OFF;
}

bool CompeteProxy::isInCompeteArea() {
  const auto hero = SceneController::CurrentHero();
  return hero && SceneController::curScenePo && isInCompeteArea(SceneController::curScenePo->id, hero->Position());
}

bool CompeteProxy::isInCompeteArea(int scene, Vector3 at) {
  constexpr int kArea = 469;
  if (scene != MapType::SCENE_MAINCITY) return false;
  std::vector<Vector2> corners;
  for (const auto& xz : StringUtil::SplitToList1(Param(kArea))) {
    // The table holds hundredths of a world unit: the pair 250 and 400 becomes the corner (2.5,
    // 4). An entry with fewer than two numbers is skipped.
    if (xz.size() >= 2) corners.push_back(Vector2{text::Float(xz.at(0), 0), text::Float(xz.at(1), 0)} * 0.01f);
  }
  // With fewer than four corners nobody is inside, which also keeps the at() calls below from
  // throwing. Corners after the fourth are not used.
  if (corners.size() < 4) return false;
  return SceneNodeUtil::isInArea({at.x, at.z}, corners.at(0), corners.at(1), corners.at(2), corners.at(3));
}

bool CompeteProxy::isCompeting() {
  constexpr int kDuelScene = 468;
  return SceneController::curScenePo && SceneController::curScenePo->id == ParamInt(kDuelScene, 0, -1);
}

void CompeteProxy::openCompeteTip() { MessageBox::Show({.title = Localized(21800378), .msg = Localized(21800379)}); }

void CompeteProxy::requestCompeteSetState(CompeteState state) {
  Request(ProtocolIn::CMD_CHALLENGE_SET, static_cast<int>(state));
}

void CompeteProxy::requestCompeteInvite(std::int64_t roleId) {
  // Outside the area the player gets a tip and nothing is sent.
  if (!isInCompeteArea()) return Tip(21800376);
  Request(ProtocolIn::CMD_CHALLENGE_INVITE, roleId);
}

void CompeteProxy::requestCompeteAccept(CompeteAcceptState state, std::int64_t roleId) {
  if (!isInCompeteArea()) return Tip(21800376);
  Request(ProtocolIn::CMD_CHALLENGE_ACCEPT, static_cast<int>(state), roleId);
}

void CompeteProxy::requestCompeteGiveUp() { Request(ProtocolIn::CMD_CHALLENGE_GIVEUP); }

void CompeteProxy::responseCompeteSetState(CompeteState state) {
  // The answer is stored once the server responds, not when it is requested. True is saved as 1,
  // the value that getCompeteState compares with.
  engine::Preferences::SetInt(DuelSetting(), state == CompeteState::ON);
  Facade::SendNotification(NotificationConstant::DUEL_SETTING_UPDATE);
}

void CompeteProxy::responseCompeteInvite(const Ptr<CompeteInviteInfo>& info) {
  if (isCompeting()) return;
  if (FriendFunctionProxy::Instance()->CheckIsFriend(info->inviteId) == FriendStatus::kBlack) return;
  // The invitation becomes the current one only when its turn to be shown comes, so
  // getCompeteInviteInfo does not switch to one that is still waiting. The lambda holds the Ptr
  // and so keeps the data alive until then.
  const auto show = [this, info] {
    _competeInviteInfo = info;
    Facade::SendNotification(NotificationConstant::COMPETE_INVITE_VIEW_SHOW);
  };
  InvitationProxy::Instance()->Ask(InvitationKind::Duel, show, [] { return !isCompeting(); });
}

void CompeteProxy::responseCompeteAccept(const std::string& name) { PopTips::ShowPopTips(name + Localized(21800377)); }

void CompeteProxy::responseCompeteResult(CompeteResultState state) {
  // The countdown window is hidden in any case, but the result is shown only to a player who is
  // still in the duel scene.
  competeEnd();
  if (isCompeting()) Facade::SendNotification(NotificationConstant::COMPETE_RESULT_VIEW_SHOW, state);
}

void CompeteProxy::responseClearAllInvite() {
  InvitationProxy::Instance()->Withdraw(InvitationKind::Duel);
  Facade::SendNotification(NotificationConstant::COMPETE_INVITE_VIEW_HIDE);
}

void CompeteProxy::competeCount(int leftSec) {
  responseClearAllInvite();
  Facade::SendNotification(NotificationConstant::COMPETE_START_VIEW_SHOW, leftSec);
}

void CompeteProxy::competeEnd() { Facade::SendNotification(NotificationConstant::COMPETE_START_VIEW_HIDE); }

}  // namespace G
