/*
 * Stores what the server's replies say of these activities, sends the requests, and tells the
 * screens of changes by notification. A match passes from EnterQueue to BeginReadyCheck, which
 * keeps the curTeamId that the ready and cancel requests send back, and then to ArenaStatus, which
 * sets the runningKind that OwnCamp goes by. A reply that names no subject is paired with its
 * request through a list of what was asked, as with the boxes. Votes for the peach robbery gather
 * in AgreedIdList until the captain's client can sign the team up.
 */
#include "features/pvp/YULActivityBattleProxy.h"

#include "config/StaticGroup.h"
#include "config/records/BattleTaskPo.h"
#include "features/activities/YULActivityProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "framework/Facade.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/Widgets.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "util/Lists.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

Ref<YULActivityBattleProxy> YULActivityBattleProxy::Instance() { return Facade::Proxy<YULActivityBattleProxy>(); }

// A camp other than kBlue gets the second name, and so does 0, the value for a camp that isn't
// known.
std::string YULActivityBattleProxy::CampName(int camp) { return Localized(camp == kBlue ? 22500109 : 22500110); }

void YULActivityBattleProxy::Reset() {
  battle = {};
  matchingTeamList.clear();
  boxInfoList.clear();
  openBoxIndexList.Forget();
  isGoOnMatchSSD = isGoOnMatchHSZD = false;

  roleCampDict.clear();
  mingGuangTaskList.clear();
  acceptList.clear();

  peachRobberyCreatureInfo.reset();
  reachRobberyJoinTime = reachRobberyStartTime = 0;
  AgreedIdList.clear();
}

// One kind sets both flags, so entering one queue leaves the other. A kind that is neither, such
// as kGuildWar, clears both.
void YULActivityBattleProxy::EnterQueue(int kind) {
  s_IsShowSSDMatching = kind == kArena;
  s_IsShowHSZDMatching = kind == kMingGuang;
}

// The id is stored before the notifications go out, so that a window answering at once already
// sends the new match's id.
void YULActivityBattleProxy::BeginReadyCheck(int kind, std::int64_t teamId) {
  LeaveQueues();
  curTeamId = teamId;
  SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_MATCHING_UI, MatchingKind{kind});
  SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_READY_UI);
}

void YULActivityBattleProxy::ArenaStatus(int kind, int status, int seconds) {
  constexpr int kCountDown = 0, kStarted = 1;
  // The exchange stores the new kind and compares the old one in one step: from kArena (1) to
  // kMingGuang (2) it gives true and leaves runningKind at 2.
  const bool isAnother = std::exchange(runningKind, kind) != kind;
  if (status == kCountDown) battle = {};
  // Matters for a status that is neither 0 nor 1: the time kept from an earlier battle of this
  // kind goes, and nothing takes its place.
  if (isAnother) battle.DictTimeRecord.erase(kind);
  if (status == kCountDown) SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_READY_TIME, seconds);
  if (status != kStarted) return;
  battle.DictTimeRecord.insert_or_assign(kind, ExactTimeRecord(static_cast<float>(seconds)));
  SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_START_TIME, seconds);
}

// For the arena the list of the matched teams comes first and the hero's own data second. Other
// kinds answer with myHSZDCamp, which MingGuangCamp sets.
int YULActivityBattleProxy::OwnCamp() const {
  if (runningKind != kArena) return myHSZDCamp;
  const auto own = std::ranges::find(matchingTeamList, MyRole().roleid, &TeamInfo::roleId);
  if (own != matchingTeamList.end()) return own->camp;
  const auto hero = SceneController::CurrentHero();  // who has entered the game again tells it himself
  return hero && hero->characterVo ? hero->characterVo->camp : 0;
}

void YULActivityBattleProxy::RequestArenaBeginMatch() { Request(ProtocolIn::CMD_ARENA_BEGIN_MATCH); }

void YULActivityBattleProxy::RequestArenaEndMatch() { Request(ProtocolIn::CMD_ARENA_END_MATCH); }

void YULActivityBattleProxy::RequestArenaReady() const {
  // Ids of matches are positive; at 0 no match is being readied and nothing is sent.
  if (curTeamId > 0) Request(ProtocolIn::CMD_ARENA_READY, curTeamId);
}

void YULActivityBattleProxy::RequestArenaMatchCancel() const {
  if (curTeamId > 0) Request(ProtocolIn::CMD_ARENA_MATCH_CANCELL, curTeamId);
}

void YULActivityBattleProxy::RequestAreanBoxInfo() { Request(ProtocolIn::CMD_ARENA_BOXINFO); }

void YULActivityBattleProxy::RequestAreanOpenBox(int index) {
  // Noted before the request leaves, because the reply brings no index and ArenaOpenBox has to
  // take it from here. An index that is still waiting isn't noted twice.
  if (std::ranges::count(openBoxIndexList.questions(), index) == 0) openBoxIndexList.Add(index);
  Request(ProtocolIn::CMD_ARENA_OPENBOX, index);
}

void YULActivityBattleProxy::ArenaOpenBox() {
  constexpr int kOpened = 0;
  const auto index = openBoxIndexList.Take();
  // Ends here if no box was asked for or the index doesn't fit the present list, which is empty
  // after Reset. The index counts as answered either way.
  if (!index || *index < 0 || *index >= std::ssize(boxInfoList)) return;
  boxInfoList.at(*index) = kOpened;
  TellBoxes();
}

// Has to follow a change to boxInfoList, or the red point and the panel go on showing the old
// states.
void YULActivityBattleProxy::TellBoxes() {
  RedPointMgr::UpdatePoint(RedPointType::ACTIVITY_BATTLEVIEW);
  SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_BOX_INFO);
}

// Only state 1 counts. With {0, 1, 0} this is true, until ArenaOpenBox takes index 1 and leaves
// {0, 0, 0}.
bool YULActivityBattleProxy::haveBoxToReceive() const {
  constexpr int kDue = 1;
  return std::ranges::count(boxInfoList, kDue) > 0;
}

// Progress may run past the goal: with a count of 5, both 5 and 6 are done and 4 isn't. A task
// without a definition is never done.
bool YULActivityBattleProxy::IsDone(const MingGuangTaskInfo& task) {
  const auto po = Find<BattleTaskPo>(task.taskid);
  return po && task.progress >= po->count;
}

void YULActivityBattleProxy::RequestMingGuangBeginMatch() { Request(ProtocolIn::CMD_MINGGUANG_BEGIN_MATCH); }

void YULActivityBattleProxy::RequestMingGuangEndMatch() { Request(ProtocolIn::CMD_MINGGUANG_END_MATCH); }

void YULActivityBattleProxy::RequestMingGuangReady() const { Request(ProtocolIn::CMD_MINGGUANG_READY, curTeamId); }

void YULActivityBattleProxy::RequestMingGuangReadyCancell() const {
  Request(ProtocolIn::CMD_MINGGUANG_READY_CANCELL, curTeamId);
}

void YULActivityBattleProxy::RequestMingGuangInfoList() { Request(ProtocolIn::CMD_MINGGUANG_INFO_LIST); }

void YULActivityBattleProxy::RequestMingGuangEndorse(int type) {
  Request(ProtocolIn::CMD_MINGGUANG_ENDORSE, static_cast<std::uint8_t>(type));
}

void YULActivityBattleProxy::RequestMingGuangGetCampListPos() { Request(ProtocolIn::CMD_MINGGUANG_GETCAMPLIST_POS); }

// Each character's camp goes into the dictionary, but only the hero's is copied to myHSZDCamp and
// told to the screen.
void YULActivityBattleProxy::MingGuangCamp(int rid, int camp) {
  roleCampDict[rid] = camp;
  if (rid != HeroId()) return;
  myHSZDCamp = camp;
  SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_HSZD_CAMP_INFO);
}

bool YULActivityBattleProxy::isSameCamp(int rid) const {
  return ValueOr(roleCampDict, HeroId()) == ValueOr(roleCampDict, rid);
}

// The cover goes up before the request. None of the requests takes it down again; that needs a
// call to HideNetwork.
void YULActivityBattleProxy::RequestMingGuangTaskList() {
  ShowNetwork();
  QueryMingGuangTaskList();
}

void YULActivityBattleProxy::QueryMingGuangTaskList() { Request(ProtocolIn::CMD_MINGGUANG_TASKLIST); }

void YULActivityBattleProxy::EndPractice() { Request(ProtocolIn::CMD_ARENA_FAKE); }

void YULActivityBattleProxy::RequestMingGuangGetAward(int id) {
  ShowNetwork();
  Request(ProtocolIn::CMD_MINGGUANG_GETAWARD, id);
}

void YULActivityBattleProxy::RequestMingGuangAcceptList() {
  ShowNetwork();
  Request(ProtocolIn::CMD_MINGGUANG_ACCEPTLIST);
}

void YULActivityBattleProxy::RequestMingGuangAcceptOne(int id) {
  ShowNetwork();
  Request(ProtocolIn::CMD_MINGGUANG_ACCEPTONE, id);
}

void YULActivityBattleProxy::RequestMingGuangDropTask(int id) {
  ShowNetwork();
  Request(ProtocolIn::CMD_MINGGUANG_DROPTASK, id);
}

void YULActivityBattleProxy::RemoveMingGuangTask(int id) {
  // An unknown id leaves the list as it is, since erasing at end() would be undefined. The red
  // point is told in both cases.
  const auto task = std::ranges::find(mingGuangTaskList, id, &MingGuangTaskInfo::id);
  if (task != mingGuangTaskList.end()) mingGuangTaskList.erase(task);
  SendNotification(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_TASK_REDPOING_INFO);
}

bool YULActivityBattleProxy::haveMingGuangTaskToAccept() const {
  constexpr int kActivity = 5124;
  return taskTimes == 0 && YULActivityProxy::activityInWeekDay(kActivity);
}

void YULActivityBattleProxy::ShowNetwork() {
  ActivityIndicator::ShowActivityIndicatorView(ActivityIndicatorViewType::NO_TXT_TIP);
}

void YULActivityBattleProxy::HideNetwork() { ActivityIndicator::HideActivityIndicatorView(); }

void YULActivityBattleProxy::RequestPeachRobberyVote(bool agree) {
  Request(ProtocolIn::CMD_TAOYUAN_SIGNUP_TEAM_VOTE, static_cast<std::uint8_t>(agree));
}

// A refusal is shown to each member who gets it, while agreements are counted on the captain's
// client alone. If the others are 11 and 12, the vote of 11 leaves {11} and waits; the vote of 12
// completes the set and sends the sign-up.
void YULActivityBattleProxy::CountPeachRobberyVote(std::int64_t roleId, bool agree) {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  if (!team) return;
  if (!agree) {
    // Takes back an earlier agreement of the same member; those of the others stay.
    AgreedIdList.erase(roleId);
    if (const auto member = team->GetMember(roleId)) Tip(21800288, member->Name);
    return;
  }
  if (!team->IsCaptainOfTeam()) return;
  AgreedIdList.insert(roleId);
  const auto hasAgreed = [&](const auto& member) { return AgreedIdList.contains(member->RoleID); };
  if (!std::ranges::all_of(team->GetOthers(), hasAgreed)) return;
  // Emptied before signing up, so that the next round needs everyone's vote anew.
  AgreedIdList.clear();
  Request(ProtocolIn::CMD_TAOYUAN_SIGNUP);
}

// This is the character's id, by which roleCampDict is keyed, and not the role id that OwnCamp
// looks for in the team list. Without a hero it is 0.
int YULActivityBattleProxy::HeroId() {
  const auto hero = SceneController::CurrentHero();
  return hero && hero->characterVo ? hero->characterVo->id : 0;
}

}  // namespace G
