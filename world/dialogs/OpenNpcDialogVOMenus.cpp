/*
 * Builds the menu of an NPC from a fixed table, picked by the NPC's function. GetClickActions
 * first runs the openings for that function, which send requests or add entries known only at run
 * time, and then appends the matching rows of the table in their order. A row may carry a
 * condition, which is asked while the menu is built and not again at the click. The actions
 * themselves come from NpcMenuActions, and each is bound to its own copy of the request.
 */
#include "config/StaticGroup.h"
#include "config/define/SystemParamType.h"
#include "config/records/GameSystemPo.h"
#include "config/records/HearsayPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/YULActivityProxy.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/friends/TeacherStudentProxy.h"
#include "features/games/ParkourProxy.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guildbattles/CashCarrierProxy.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/RumorProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/sidedungeons/Dreamland.h"
#include "framework/Facade.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/OwnNotes.h"
#include "world/dialogs/NpcMenuActions.h"

namespace G {
namespace NpcMenus {
namespace {

namespace N = NotificationConstant;
namespace A = NpcMenuActions;
using A::Npc;
using enum OpenNpcDialogMenu;
using Menu = std::vector<OpenNpcClickAction>;

// Who is offered an entry.

bool IsMySchoolMaster(const Npc& npc) {
  // The level is compared with the one at which the activity of the sect quests opens, so that row
  // must exist in the table.
  if (MyRole().level < Find<GameSystemPo>(ActivityId::kSectQuests)->openLv) return false;
  const auto masters = text::Ints(Param(SystemParamType::ActivityUI_Job_NpcId), '|');
  // The parameter lists the masters' NPC numbers, and the player's clan picks the place in that
  // list. The masters of other clans therefore don't offer the quest.
  return At1(masters, MyRole().clan) == npc.NpcId;
}

// The parameter holds the number of a quest as text; the entry is offered while the quest proxy
// has a trigger task for it.
bool HoldsQuestOf(int param) { return bool(NewTaskProxy::Instance()->GetITriggerTask(text::Int(Param(param)))); }
bool HoldsTrialBattle(const Npc&) { return HoldsQuestOf(178); }
bool HoldsTrialDungeon(const Npc&) { return HoldsQuestOf(180); }

// Asks for no open parkour, so the history and the ranks can be seen at the start even when nobody
// may run.
bool HasParkour(const Npc&) { return bool(Facade::Proxy<ParkourProxy>()); }

bool MayRun(const Npc&) {
  const auto parkour = Facade::Proxy<ParkourProxy>();
  // PassFinish relies on the last test, as it reads the type of the run from parkourVO.
  return parkour && parkour->isOpen && parkour->parkourVO;
}

bool IsNotRunning(const Npc&) {
  const auto parkour = Facade::Proxy<ParkourProxy>();
  // True while the parkour is closed, and also while it is open with a run of type 0. Open but
  // without data gives false.
  return parkour && (!parkour->isOpen || (parkour->parkourVO && parkour->parkourVO->type == 0));
}

bool MayStartCashCarrier(const Npc&) {
  return YULActivityProxy::activityInOpenTime(ActivityId::kCashCarrier) && CashCarrierProxy::isPresident();
}

bool IsInGuild(const Npc&) { return GangProxy::haveGuild(); }
bool KnowsHearsay(const Npc&) { return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_MAIN_UI_LEGEND); }

// A row of the table. The function decides which NPCs it belongs to, and several rows may share
// one.
struct Entry {
  OpenNpcDialogMenu function;
  int caption;
  A::Action click;
  bool (*offered)(const Npc&) = nullptr;  // none: always
};

// From top to bottom.
const std::vector<Entry>& Entries() {
  // Captions that stand in more than one menu, or that would say little as bare numbers in the
  // rows.
  constexpr int kFindTeam = 22500119, kEnter = 22500122, kHistory = 22500130, kRunRanks = 22500131;
  constexpr int kLeaveGate = 22500139, kExamRanks = 21800653, kLater = 21800657, kLeave = 21800660;
  // Built once, at the first call, and kept. That is why the rows hold numbers of captions instead
  // of texts, which are looked up anew for each menu. Only the order among rows of the same
  // function shows: for Tower, the entry that enters stands above the one that finds a team.
  static const std::vector<Entry> entries{
      {Tower, 22500120, A::EnterTower},
      {Tower, kFindTeam, A::QuickTeam},
      {WuZheng, 22500118, A::AcceptWuZheng},
      {WuZheng, kFindTeam, A::QuickTeam},
      {ShenBingHuanJing, kEnter, A::EntersDreamland(Dreamland::kWeapons)},
      {ChallengeSchool, 21800648, A::ChallengeSchool},
      {ChallengeSchool, 21800651, A::Close},
      {ExamRetrial, 21800652, A::TakeRetrial},
      {ExamRetrial, kExamRanks, A::Shows(N::OPEN_RANKBYRANKID, 29)},
      {ExamFinal, 21800654, A::TakeFinalExam},
      {ExamFinal, kExamRanks, A::Shows(N::OPEN_RANKBYRANKID, 30)},
      {ShenYinMiJing, 21800655, A::EnterHiddenRealm},
      {ShenYinMiJing, kFindTeam, A::QuickTeam},
      {Treasure, 21800656, A::VisitTreasure},
      {Treasure, kLater, A::Close},
      {HundredGhosts, 21800663, A::VisitGhosts},
      {PeachRobbery, 21800708, A::SignUpForPeaches},
      {PeachRobbery, 21800710, A::JoinPeachRobbery},
      {PeachRobbery, kLeave, A::Close},
      {ShiMen, 21800674, A::AcceptSectQuest, IsMySchoolMaster},
      {WuXianHuiLang, 21800658, A::UsesCorridor(ProtocolIn::CMD_LIMITLESSTOWER_GATECOUNT)},
      {WuXianHuiLang, kLeave, A::Close},
      {WuXianUp, 21800661, A::UsesCorridor(ProtocolIn::CMD_LIMITLESSTOWER_PRAVIAFLOOR)},
      {WuXianUp, kLeave, A::Close},
      {WuXianDown, 21800662, A::UsesCorridor(ProtocolIn::CMD_LIMITLESSTOWER_NEXTFLOOR)},
      {WuXianDown, kLeave, A::Close},
      {ParkourStart, 22500126, A::StartNormalRun, MayRun},
      {ParkourStart, 22500128, A::StartMasterRun, MayRun},
      {ParkourStart, kHistory, A::Shows(N::OPEN_NPCDIALOGPANEL_BY_NPC_NET), HasParkour},
      {ParkourStart, kRunRanks, A::ShowRunRanks, HasParkour},
      {ParkourEnd, kHistory, A::Shows(N::OPEN_NPCDIALOGPANEL_BY_NPC_NET), IsNotRunning},
      {ParkourEnd, kRunRanks, A::ShowRunRanks, IsNotRunning},
      {ZhuRongZhenHuo, 21800670, A::AcceptZhuRong},
      {GuildDaily, 21800664, A::AcceptGuildDaily},
      {JoinCampTeacher, 21800668, A::ChangeCamp},
      {ExploreStoneRoom, 21800672, A::TeleportsTo(215001)},
      {ExperienceEntrance, 22500123, A::Sends(N::UI_YULACTIVITY_PANEL_BATTLE_JIA_READY_UI), HoldsTrialBattle},
      {ExperienceEntrance, 21800669, A::Sends(N::UI_MAIN_DUNGEON_JIA_READY_UI), HoldsTrialDungeon},
      {RandomStoneRoom, 21800673, A::TeleportsTo(201011)},
      {StoneRoomJigsaw, 22500124, A::ShowStoneRoom},
      {LeftWordStoneRoom, 22500125, [](const Npc&) {}},
      {TakeStudentGetTeacher, 21800694, A::TakeTeacher},
      {TakeStudentGetTeacher, 21800695, A::Graduate},
      {Marry, 21800696, A::Sends(N::MARRY_CONFIRM_VIEW_SHOW)},
      {Marry, 21800697, A::Sends(N::MARRY_WEDDING_VIEW_SHOW)},
      {Marry, kLater, A::Close},
      {MarryDivorce, 21800698, A::ClosesAndSends(N::MARRY_DIVORCE, 1)},
      {MarryDivorce, 21800699, A::ClosesAndSends(N::MARRY_DIVORCE, 2)},
      {MarryDivorce, kLater, A::Close},
      {MarryHongNiang, 21800700, A::ExplainMarriage},
      {MarryHongNiang, 21800702, A::Close},
      {MarryHongNiang, 21800703, A::Close},
      {MarryHongNiang, kLater, A::Close},
      {GangWars, 22500134, A::EnterGuildWars},
      {Hundred, 21800295, A::EnterHundredRiders},
      {FlowerMan, 21800704, A::OpenFlowers},
      {GangRobber, 21800707, A::FightRobbers},
      {DragonScene, 22500137, A::EnterDragonGate},
      {DragonScene, kLeaveGate, A::LeaveDragonGate},
      {DragonNextScene, 22500140, A::ChallengeNextGate},
      {DragonNextScene, kLeaveGate, A::LeaveDragonGate},
      {Dragon, 22500136, A::ShowDragonGates},
      {GuildQuit, 22500141, A::Sends(N::GANG_VIEW_ON_CLICK_QUIT)},
      {FactionBonFire, 21800712, A::Close},
      {LevelRush, 21800713, A::EnterLevelRush},
      {LevelRush, 21800715, A::FindLevelRushTeam},
      {LevelRush, 21800650, A::Sends(N::GROWSTRONGER_OPEN, 0)},
      {OutSidePVP, 21800718, A::Close},
      {CashCarrier, 21800719, A::StartCashCarrier, MayStartCashCarrier},
      {GangMap, 21800720, A::Sends(N::FACTION_BONFIRE_START), IsInGuild},
      {zhenJiangCompete, 21800378, A::OpenDuelRules},
      {RumorHost, 21800721, A::Sends(N::OPEN_RUMORTALKPANEL), KnowsHearsay},
      {Gem, kEnter, A::EntersDreamland(Dreamland::kGems)},
      {Item, kEnter, A::EntersDreamland(Dreamland::kItems)},
  };
  return entries;
}

// What is done whenever a menu is built. Entries that are added here stand first.

void HideCorridorControls(const Npc&, Menu&) { Npc::ShowCorridorControls(false); }

// Whoever has left out a judge is sent on by none of the others.
bool IsNextJudge(const Npc& npc) {
  const auto parkour = Facade::Proxy<ParkourProxy>();
  // Without a proxy or without a next judge the answer is no, so a true result also tells the
  // caller that the proxy exists.
  const auto next = parkour ? parkour->GetParkourNpcInfo() : nullptr;
  return next && next->id == npc.NpcId;
}

void PassCheckpoint(const Npc& npc, Menu&) {
  // The table has no rows for ParkourMove: talking to the judge is itself what passes the
  // checkpoint, and the menu stays empty.
  if (IsNextJudge(npc)) Facade::Proxy<ParkourProxy>()->RequestParkourNext(npc.NpcId);
}

void PassFinish(const Npc& npc, Menu&) {
  // MayRun has to come first, since it makes sure of the parkourVO that is read below.
  if (!MayRun(npc) || !IsNextJudge(npc)) return;
  const auto parkour = Facade::Proxy<ParkourProxy>();
  const bool normal = parkour->parkourVO->type == ParkourVO::kNormalRun;
  // The text depends on the type of the run: the first for a normal one, the second for every
  // other type.
  NoteSender::SendNotification(N::OPEN_NPCDIALOGPANEL_BY_NPC_NET,
                               KLocalization::GetLocalString(normal ? 22500132 : 22500133).Text());
  parkour->RequestParkourNext(npc.NpcId);
}

// Refreshes what is known of teachers and students each time the menu is built. The answers aren't
// waited for, so the two entries of the table appear regardless.
void AskForRelations(const Npc&, Menu&) {
  const auto relation = Facade::Proxy<TeacherStudentProxy>();
  if (!relation) return;
  relation->requestMemberInfor();
  relation->requestTSInfo();
  relation->requestConfig();
}

void ListBattlefields(const Npc&, Menu& menu) {
  constexpr int kScenesParam = 402;
  // The parameter lists scene numbers divided by bars, and the entries keep that order. The row of
  // the table that only closes the dialog follows below them.
  for (const int id : text::Ints(Param(kScenesParam), '|')) {
    const auto scene = Find<ScenePo>(id);
    // Equal levels are enough: a player of level 40 sees a map of level 40, but not one of level
    // 41.
    if (scene->mapLv > MyRole().level) continue;
    menu.push_back({Format(KLocalization::GetLocalString(21800717), scene->name(), scene->mapLv),
                    [id] { Request(ProtocolIn::CMD_CAMP_MAP_ENTER, id); }});
  }
}

// Offers the two answers to a rumor while it is active. The table has no rows for RumorType, so
// these are the whole menu, and without an active rumor it is empty.
void ListAnswers(const Npc& npc, Menu& menu) {
  const auto rumor = RumorProxy::Instance()->GetRumorV2ByNpcId(npc.NpcId);
  if (!rumor || rumor->State != RumorV2Svo::kActive) return;
  for (const auto& [answer, caption] : {std::pair(1, rumor->Po->choiceText1()), {2, rumor->Po->choiceText2()}}) {
    // The click keeps only the number of the rumor and of the answer, 1 or 2, and so doesn't
    // depend on the rumor's object still being there.
    menu.push_back({caption.Text(), [id = rumor->Id, answer] {
                      RumorProxy::RequestHearsayChoose(id, answer);
                      Npc::CloseNpcDialog();
                    }});
  }
}

// Functions that aren't listed here need nothing before their rows are read. An opening may only
// send something, only add entries, or leave the menu as it is.
constexpr std::pair<OpenNpcDialogMenu, void (*)(const Npc&, Menu&)> kOpenings[] = {
    {ShenBingHuanJing, [](const Npc&, Menu&) { Dreamland::kWeapons.QueryVisits(); }},
    {WuXianUp, HideCorridorControls},
    {WuXianDown, HideCorridorControls},
    {ParkourEnd, PassFinish},
    {ParkourMove, PassCheckpoint},
    {TakeStudentGetTeacher, AskForRelations},
    {OutSidePVP, ListBattlefields},
    {Gem, [](const Npc&, Menu&) { Dreamland::kGems.QueryVisits(); }},
    {Item, [](const Npc&, Menu&) { Dreamland::kItems.QueryVisits(); }},
    {RumorType, ListAnswers},
};

}  // namespace
}  // namespace NpcMenus

std::vector<OpenNpcClickAction> OpenNpcDialogVO::GetClickActions() const {
  // NpcPO raises here for a faulty NPC, before any opening has sent a request.
  DebugUtil::log(Format("NPC MENU FUNCTION:{0}", NpcPO()->function), DebugUtil::INFO);
  const auto own = Function();
  NpcMenus::Menu menu;
  // For WuXianUp this hides the corridor controls and adds nothing; the loop below then gives the
  // two entries, one to go up and one to leave.
  for (const auto& [function, open] : NpcMenus::kOpenings) {
    if (function == own) open(*this, menu);
  }
  for (const auto& entry : NpcMenus::Entries()) {
    // A row without a condition is taken as soon as its function matches.
    if (entry.function != own || (entry.offered && !entry.offered(*this))) continue;
    // Both the action and this request are copied into the entry, which can therefore be clicked
    // after the request itself has gone.
    menu.push_back({KLocalization::GetLocalString(entry.caption).Text(), std::bind_front(entry.click, *this)});
  }
  return menu;
}

}  // namespace G
