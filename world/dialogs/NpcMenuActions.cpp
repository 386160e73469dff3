/*
 * Carries out what the buttons of an NPC's menu offer. An action gets the NPC whose dialog is
 * open, checks what the service needs, then sends a request or notification and in most cases
 * closes the dialog. Some refusals return early and leave the dialog open for another choice,
 * while actions that leave the checks to a Request helper close it either way. Functions that
 * return an Action build such a step from a notification, scene, command or series fixed
 * beforehand.
 */
#include "world/dialogs/NpcMenuActions.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/DungeonPo.h"
#include "config/records/GameSystemPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/device/Preferences.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/YULActivityProxy.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/events/ActivityHundredProxy.h"
#include "features/friends/TeacherStudentProxy.h"
#include "features/games/GameNotes.h"
#include "features/games/ImperialExaminationProxy.h"
#include "features/games/ParkourProxy.h"
#include "features/guildbattles/CashCarrierProxy.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/GuildBattlePreProxy.h"
#include "features/pvp/CampProxy.h"
#include "features/pvp/CompeteProxy.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "features/quests/NewTaskProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/sidedungeons/DragonProxy.h"
#include "features/sidedungeons/Dreamland.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/sidedungeons/StoneRoomProxy.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamSVO.h"
#include "framework/Facade.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/dialogs/PopTips.h"
#include "util/Text.h"
#include "world/OwnNotes.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneMessage.h"

namespace G::NpcMenuActions {
namespace {

namespace N = NotificationConstant;

constexpr int kLevelTooLowTip = 21800649;

void Send(const auto& notification, const auto&... body) { NoteSender::SendNotification(notification, body...); }

// The hall tells the player why not.
bool IsOpen(int activity) { return YULActivityProxy::IsActivityOpen(activity, true); }

// Guards that need a quest of this type rely on it: after true, the list has a first element.
bool Holds(TaskType type) { return !NewTaskProxy::Instance()->GetITriggerTasksByTaskType(type).empty(); }

void TipAround(int before, const auto& value, int after) {
  PopTips::ShowPopTips(
      Format("{0}{1}{2}", KLocalization::GetLocalString(before), value, KLocalization::GetLocalString(after)));
}

// Without the proxy nothing is noted, and the caller goes on all the same.
void NoteDungeon(int id) {
  if (const auto dungeons = Facade::Proxy<MainDungeonProxy>()) dungeons->SetDungeonID(id);
}

bool RequireTowerLevel() {
  constexpr int kDungeonParam = 44;
  const auto dungeon = Find<DungeonPo>(text::Int(Param(kDungeonParam)));
  const auto team = TeamProxy::Instance()->GetMyTeam();
  // Without a team or a dungeon record there is no level to compare, so this check lets the player
  // through.
  if (!dungeon || !team) return true;
  // One member below the level holds back the whole team: with needLv at 50, levels 52 and 49 are
  // refused.
  if (std::ranges::all_of(team->Members, [&](const auto& member) { return member->Lv >= dungeon->needLv; }))
    return true;
  Tip(22500121, dungeon->needLv);
  return false;
}

// A team goes on at the gate where it left off.
bool MayPassGate(const Npc& npc) {
  // Comes first, so a team that does not fit is turned away before its progress matters.
  if (!npc.IsFitTeamEnterCondition()) return false;
  const auto dragon = DragonProxy::Instance();
  // Passes if the raid under way is the one this NPC leads to.
  if (!dragon || dragon->curRaidId == npc.NpcPO()->fuBenID) return true;
  const auto current = Find<DungeonPo>(dragon->curRaidId);
  if (current) Tip(22500138, current->name());
  // An id without a dungeon record counts as no raid under way and passes. With a record, the tip
  // has named the other dungeon and the gate stays shut.
  return !current;
}

// The device remembers the month and the role of the last visit. A text that is broken stays as it is.
bool NoteFirstVisitOfMonth() {
  // One entry serves the whole device, so the visit of another role replaces it.
  constexpr char kKey[] = "DragonPlayerTime";
  const int month = GameApp::getMonth();
  const std::string name = MyRole().name();
  if (engine::Preferences::Has(kKey)) {
    const std::string last = engine::Preferences::Text(kKey);
    // Exactly one bar must part month and name; otherwise the visit counts as the first and
    // nothing is written.
    if (std::ranges::count(last, '|') != 1) return true;
    const auto bar = last.find('|');
    // An entry "5|X" matches only in month 5 and for the role X. Another month or role goes on to
    // overwrite it and counts as a first visit.
    if (text::TryInt(last.substr(0, bar)) == month && last.substr(bar + 1) == name) return false;
  }
  engine::Preferences::SetText(kKey, Format("{0}|{1}", month, name));
  return true;
}

void RequestSectQuest() {
  const auto activity = YULActivityProxy::Instance()->getActivityVO(ActivityId::kSectQuests);
  // An activity that is unknown counts as closed. Both refusals return before the flag below is
  // touched.
  if (!activity || !activity->openStateByServer) return Tip(21800767);
  if (activity->IsShiMen20RingStateFinish()) return Tip(21800476);
  NewTaskProxy::Instance()->IsOpenShiMenDialogue = true;
  NewTaskProxy::RequestShiMenTaskAcc();
}

// The first check that fails picks the tip: no guild, too low a level, an activity that is closed
// or whose num is not 0, or a quest of this type already held. Only past all four does the request
// go out and the flag get set.
void RequestGuildDaily() {
  if (MyRole().guildId <= 0) return Tip(21800667);
  if (MyRole().level < Find<GameSystemPo>(ActivityId::kGuildDaily)->openLv) return Tip(kLevelTooLowTip);
  const auto activity = YULActivityProxy::Instance()->getActivityVO(ActivityId::kGuildDaily);
  if (!activity || !activity->openStateByServer || activity->num != 0) return Tip(21800666);
  if (Holds(TaskType::GuildDaily)) return Tip(21800665);
  NewTaskProxy::RequestGuildDailyTaskAcc();
  NewTaskProxy::Instance()->IsOpenGuildDaily = true;
}

void RequestPeachSignUp() {
  constexpr int kLeastLevel = 50;
  if (!IsOpen(ActivityId::kPeachRobbery)) return;
  if (MyRole().level < kLeastLevel) return Tip(21800709);
  // Goes out before the team is looked at, so the team decides only about the tip and never stops
  // the sign-up.
  Request(ProtocolIn::CMD_TAOYUAN_SIGNUP);
  const auto team = TeamProxy::Instance()->GetMyTeam();
  // Only a captain with others in the team gets further; a single player has signed up and is
  // done.
  if (!team || !team->IsCaptainOfTeam() || team->GetOthers().empty()) return;
  const auto fits = [](const auto& member) { return member->Lv >= kLeastLevel; };
  if (std::ranges::all_of(team->Members, fits)) Tip(70002553);  // else the server names the others, and asks nobody
}

void RequestPeachJoin() {
  constexpr int kGraceSeconds = 2;
  // The grace is added to the wait, so with a join time of 100 and a clock at 95 the tip says 7
  // seconds, and the request passes from 102 on.
  const auto left =
      YULActivityBattleProxy::Instance()->reachRobberyJoinTime - GameApp::getSreverSecond() + kGraceSeconds;
  if (left > 0) return TipAround(21800278, left, 21800711);
  Request(ProtocolIn::CMD_TAOYUAN_JOIN_IN);
}

// The request is handed to teamValidate and runs only if that calls back. Proxy and member pointer
// are captured by value, since the locals here may be gone by then.
void AskAsPair(void (TeacherStudentProxy::*request)()) {
  const auto relation = Facade::Proxy<TeacherStudentProxy>();
  if (relation) relation->teamValidate([relation, request] { (*relation.*request)(); });
}

}  // namespace

void Close(const Npc&) { Npc::CloseNpcDialog(); }

// Also the last step of FindLevelRushTeam, which adds its own check in front.
void QuickTeam(const Npc& npc) {
  npc.QuickTeamAction();
  Close(npc);
}

// The action holds its own copy of the body but only a view of the name, so the characters of the
// name must outlive it, as those of a constant do.
Action Sends(std::string_view notification, Any body) {
  return [=](const Npc& npc) {
    NoteSender::SendAny(notification, body);
    Close(npc);
  };
}

// Unlike Sends, leaves the dialog open.
Action Shows(std::string_view notification, Any body) {
  return [=](const Npc&) { NoteSender::SendAny(notification, body); };
}

// The reverse order of Sends: the dialog is told to close before the notification goes out.
Action ClosesAndSends(std::string_view notification, int body) {
  return [=](const Npc& npc) {
    Close(npc);
    NoteSender::SendAny(notification, body);
  };
}

Action TeleportsTo(int scene) {
  return [=](const Npc& npc) {
    Message::SceneMessage::RequestMapTeleport(scene);
    Close(npc);
  };
}

void EnterTower(const Npc& npc) {
  // The checks stop at the first refusal, so a closed activity is reported without a second tip
  // about levels. The dialog then stays open.
  if (!npc.IsFitTeamEnterCondition() || !IsOpen(ActivityId::kTower) || !RequireTowerLevel()) return;
  Send(N::ACTIVITY_GOLDCOPY_ENTRY_CMD);
  Close(npc);
}

void EnterHiddenRealm(const Npc& npc) {
  constexpr int kDungeonParam = 94;
  // Noted before the activity is entered, so the proxy already holds the dungeon by then.
  NoteDungeon(text::Int(Param(kDungeonParam)));
  Close(npc);
  Send(N::UI_ACTIVITYHALLVIEW_CLOSE);
  YULActivityProxy::GotoEnterActivity(ActivityId::kFuDiDongTian);
}

void FightRobbers(const Npc& npc) {
  if (!npc.IsFitTeamEnterCondition()) return;
  Close(npc);
  // The NPC is still read after Close, here and in the request, so it has to outlive its dialog.
  const int dungeon = Find<DungeonPo>(npc.NpcPO()->fuBenID)->id;
  NoteDungeon(dungeon);
  Request(ProtocolIn::CMD_GUILDROBBER_OPENNPC, dungeon, npc.NpcUid);
}

void EnterLevelRush(const Npc& npc) {
  // Also keeps at(0) below within range. If several quests of this type are held, the first one
  // counts.
  if (!Holds(TaskType::RushTask)) return Tip(21800714);
  const auto quest = NewTaskProxy::Instance()->GetITriggerTasksByTaskType(TaskType::RushTask).at(0);
  Send(N::LEVELRUSH_DUNGEON, Find<NewTaskPo>(quest->GetID()));
  Close(npc);
}

void FindLevelRushTeam(const Npc& npc) {
  if (!Holds(TaskType::RushTask)) return Tip(21800716);
  QuickTeam(npc);
}

void ShowStoneRoom(const Npc& npc) {
  auto& rooms = StoneRoomProxy::Instance();
  rooms.ShowStoneRoom(rooms.GetNormalActiveStoneRoomVoId());
  Close(npc);
}

Action EntersDreamland(const Dreamland& land) {
  // Copies the series alone, so the Dreamland record need not live as long as the action.
  return [series = land.series](const Npc& npc) {
    Send(N::UI_ACTIVITYHALLVIEW_CLOSE);
    Close(npc);
    Send(N::UI_DREAMLAND_OPEN, series);
  };
}

// In a team the player gets a tip and no request is made; the dialog closes in both cases.
Action UsesCorridor(int command) {
  return [=](const Npc& npc) {
    if (TeamProxy::Instance()->HasMyTeam()) {
      Tip(21800659);
    } else {
      Request(command);
    }
    Close(npc);
  };
}

void ShowDragonGates(const Npc& npc) {
  // The call also records the visit, so make it only once per click: a second call in the same
  // month would normally return false and pick the info window.
  Send(NoteFirstVisitOfMonth() ? N::DRAGON_OPEN_ANIMATION_UI : N::DRAGON_OPEN_INFO_UI);
  Close(npc);
}

void EnterDragonGate(const Npc& npc) {
  if (!MayPassGate(npc)) return;
  Send(N::DRAGON_SEND_NPC_CMD);
  Close(npc);
}

void ChallengeNextGate(const Npc& npc) {
  if (!MayPassGate(npc)) return;
  // Without the proxy no challenge is requested, yet the dialog closes.
  if (const auto dragon = DragonProxy::Instance()) dragon->RequestDragonChallenge();
  Close(npc);
}

void LeaveDragonGate(const Npc& npc) {
  if (const auto dragon = DragonProxy::Instance()) dragon->RequestDragonLeaveScene();
  Close(npc);
}

void AcceptWuZheng(const Npc& npc) {
  if (!npc.IsFitTeamEnterCondition()) return;
  NewTaskProxy::RequestAcceptWuZheng();
  Close(npc);
}

// Closes even if the quest was refused, so the tip is what remains on screen.
void AcceptSectQuest(const Npc& npc) {
  RequestSectQuest();
  Close(npc);
}

void AcceptZhuRong(const Npc& npc) {
  // Asked before the activity's state, so a player who holds the quest hears of that even when the
  // activity is closed. Either refusal leaves the dialog open.
  if (Holds(TaskType::ZhuRongZhenHuo)) return Tip(21800671);
  if (!IsOpen(ActivityId::kZhuRong)) return;
  NewTaskProxy::RequestAcceptZhuRongZh();
  Close(npc);
}

void AcceptGuildDaily(const Npc& npc) {
  RequestGuildDaily();
  Close(npc);
}

void ChallengeSchool(const Npc& npc) {
  // Here a level that is too low gives a tip and closes the dialog too.
  if (YULActivityProxy::activityInLv(ActivityId::kSchoolChallenge)) {
    Send(N::UI_ACTIVITY_SCHOOL_CHALLENGE_OPEN);
  } else {
    Tip(kLevelTooLowTip);
  }
  Close(npc);
}

void TakeRetrial(const Npc& npc) {
  const auto exams = ImperialExaminationProxy::Instance();
  // The retrial needs both an open activity and a true answer from checkActivityRetrialAccepted;
  // otherwise the dialog stays.
  if (!IsOpen(ActivityId::kRetrial) || !exams->checkActivityRetrialAccepted()) return;
  exams->chooseQuestionType(EXAM_CONSTANT::EXAM_RETRIAL);
  Close(npc);
}

void TakeFinalExam(const Npc& npc) {
  const auto exams = ImperialExaminationProxy::Instance();
  if (!IsOpen(ActivityId::kFinalExam) || exams->checkActivityFinalFinished()) return;
  Close(npc);
  // Final data with a length other than 0 means the exam was started before, so it is only opened
  // again. A length of 0 sends the start notification instead.
  const bool begun = exams->finalData.length != 0;
  begun ? Send(N::IMPERAIL_EXAMINATION_OPEN, EXAM_CONSTANT::EXAM_FINAL)
        : Send(N::IMPERAIL_EXAMINATION_START_FINAL, EXAM_CONSTANT::EXAM_FINAL);
}

void VisitTreasure(const Npc& npc) {
  // Sends NpcId, while VisitGhosts sends NpcUid; the two are not interchangeable.
  Request(ProtocolIn::CMD_VISIT_TREASURE_NPC, npc.NpcId);
  Close(npc);
}

void VisitGhosts(const Npc& npc) {
  Request(ProtocolIn::CMD_VISIT_HUNDRED_GOUST_NPC, npc.NpcUid);
  Close(npc);
}

void SignUpForPeaches(const Npc& npc) {
  RequestPeachSignUp();
  Close(npc);
}

// Coming too early ends in the tip with the seconds left, and the dialog closes all the same, so
// the player has to address the NPC again.
void JoinPeachRobbery(const Npc& npc) {
  RequestPeachJoin();
  Close(npc);
}

void ChangeCamp(const Npc& npc) {
  // The counts are requested before the panel is told to open.
  CampProxy::RequestCounts();
  Send(N::UI_YULACTIVITY_PANEL_CAMPCHANGE_OPEN);
  Close(npc);
}

void EnterGuildWars(const Npc& npc) {
  const bool isFinal = YULActivityProxy::Instance()->isOpenGangWarsFinal;
  // Only if neither round is open is the player turned away. If both flags are set, the final
  // takes precedence over the preliminary.
  if (!isFinal && !YULActivityProxy::Instance()->isOpenGangWarsPre) return Tip(21800705);
  if (isFinal) {
    GuildBattlePreProxy::sendFinalWaitEnter();
  } else {
    GuildBattlePreProxy::sendWaitEnter();
  }
  Send(N::GANG_WARS_PRELIMINARY_OPEN_OR_CLOSE, false);
  Close(npc);
}

void EnterHundredRiders(const Npc& npc) {
  const int level = Find<GameSystemPo>(ActivityId::kHundredRiders)->openLv;
  // The needed level stands between the two texts of the tip. A player exactly at that level gets
  // in.
  if (MyRole().level < level) return TipAround(21800706, level, 21800311);
  ActivityHundredProxy::requestBaiqiMapEnter();
  Close(npc);
}

void OpenFlowers(const Npc& npc) {
  if (!IsOpen(ActivityId::kFlowers)) return;
  Send(N::OPEN_GANGFLOWERPANEL);
  Close(npc);
}

// Does not close the dialog itself, and does nothing while there is no current scene.
void StartCashCarrier(const Npc&) {
  if (SceneController::curScenePo) CashCarrierProxy::requestInitCashCarrier();
}

void StartNormalRun(const Npc& npc) {
  ParkourProxy::RequestParkourStart(ParkourVO::kNormalRun);
  Close(npc);
}

// Only for those who have finished the normal course fast enough.
void StartMasterRun(const Npc& npc) {
  constexpr int kSecondsParam = 307;
  const auto parkour = Facade::Proxy<ParkourProxy>();
  const int limit = ParamInt(kSecondsParam);
  const auto normal = parkour->GetParkourInfoVO(ParkourVO::kNormalRun);
  // A missing or unfinished normal run is refused like a slow one. With a limit of 300 seconds, a
  // run from 1000 to 1300 still qualifies and one to 1301 does not.
  if (!normal || normal->status != ParkourInfoVO::kFinished || normal->endSec - normal->startSec > limit) {
    // The tip speaks in whole minutes: a limit of 300 seconds is shown as 5.
    return Tip(22500129, limit / 60);
  }
  ParkourProxy::RequestParkourStart(ParkourVO::kMasterRun);
  Close(npc);
}

void ShowRunRanks(const Npc& npc) {
  constexpr int kNormalRanks = 27, kMasterRanks = 28;
  const auto run = Facade::Proxy<ParkourProxy>()->parkourVO;
  // Without a run nothing happens and the dialog stays. A run whose type is out of range shows no
  // ranks but does close it.
  if (!run) return;
  if (run->type >= 0 && run->type <= ParkourVO::kMasterRun) {
    Send(N::OPEN_RANKBYID_TITLE, List<int>{run->type == ParkourVO::kMasterRun ? kMasterRanks : kNormalRanks, 0});
  }
  Close(npc);
}

void TakeTeacher(const Npc& npc) {
  // The request waits for teamValidate, but the dialog closes without regard to its outcome.
  AskAsPair(&TeacherStudentProxy::requestGetTeacher);
  Close(npc);
}

void Graduate(const Npc& npc) {
  AskAsPair(&TeacherStudentProxy::requestGraduate);
  Close(npc);
}

void OpenDuelRules(const Npc& npc) {
  CompeteProxy::openCompeteTip();
  Close(npc);
}

void ExplainMarriage(const Npc& npc) {
  // Closed first, so the message box is shown after the dialog was told to go. The box only
  // explains; no request is made here.
  Close(npc);
  MessageBox::Show({.title = KLocalization::GetLocalString(21800700),
                    .msg = KLocalization::GetLocalString(21800701),
                    .stypeType = MessageBoxStyleType::OK_CANCLE});
}

}  // namespace G::NpcMenuActions
