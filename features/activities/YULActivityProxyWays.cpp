// The ways to the activities.

#include "config/StaticGroup.h"
#include "config/define/SystemParamType.h"
#include "config/records/GameSystemPo.h"
#include "config/records/SystemParamPo.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/YULActivityProxy.h"
#include "features/bosses/BossNotes.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/games/GameNotes.h"
#include "features/games/ImperialExaminationProxy.h"
#include "features/games/SsFeQdActivityProxy.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guildbattles/CashCarrierProxy.h"
#include "features/guildbattles/FactionBonfireProxy.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/pvp/PvpNotes.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/QuickTeamAction.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamWindowModes.h"
#include "hud/HudNotes.h"
#include "ui/dialogs/PopTips.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/botting/BotProxy.h"
#include "world/dialogs/OpenNpcDialogVO.h"

namespace G {
namespace {
namespace ActivityWays {

namespace N = NotificationConstant;
using Way = std::function<void(const GameSystemPo&)>;

// Shared by activityGoTo, for activities without a row or a way, and ToPractice, when no such
// quest is held.
constexpr int kNoWayTip = 21800636;

void Send(const auto& notification, auto&&... body) { NoteSender::SendNotification(notification, body...); }

void WalkTo(int npc) { Send(N::START_RUN2NPC_AND_DOING_ACITVITY, New<OpenNpcDialogVO>(npc, 0)); }

// False when the player holds none of that kind.
bool StartQuest(TaskType kind) {
  const QuestList held = NewTaskProxy::Instance()->GetITriggerTasksByTaskType(kind);
  // Only the first quest held is followed, even if there are several of that kind.
  if (!held.empty()) NewTaskFinishCondi::LeadTo(held.front()->GetID());
  return !held.empty();
}

// True means that the player is already on his way, so the caller must stop there. The target is
// tested first, because StartQuest acts as soon as it finds a quest.
bool StartRingQuest(const GameSystemPo& row) {
  constexpr int kRingTarget = 1;
  return row.teamTarget == kRingTarget && StartQuest(TaskType::WuZhengRing);
}

// Tells the player why he can't lead, with one tip for a member who follows and another for one
// who doesn't. Callers just return on false, without a tip of their own.
bool RequireCaptain(const TeamSVO& team) {
  if (team.IsCaptainOfTeam()) return true;
  Tip(team.GetSelfMember()->IsFollow ? 21800628 : 21800629);
  return false;
}

void FindTeam(const GameSystemPo& row) {
  // A row that needs a team but names no target is a fault in the configuration, and there would
  // be nothing to filter teams by.
  if (row.teamTarget == 0) throw Fault("GameSystemPo teamTarget 0");
  // The filter is set before the panel opens, so that the panel can find it.
  TeamProxy::Instance()->CreateFilterAllTeamSelectVO(row.teamTarget, false);
  Send(N::OPEN_TEAMPLATPANEL, TeamPlat::Main);
}

// The ways that several activities share.

void ToNpc(const GameSystemPo& row) {
  // A row without an npc is passed over silently; ToGuildNpc logs it instead.
  if (row.npcId >= 1) WalkTo(row.npcId);
}

// Goes back through the proxy, which tries the ring quest, then the team and its captain, and ends
// in ToNpc.
void ToTeamOrNpc(const GameSystemPo& row) { YULActivityProxy::GotoActivity(row.id); }

Way Opens(const auto& notification, auto... body) {
  // The notification and body are captured by value, because the result lives on in the static
  // table of Of, long after this call.
  return [=](const GameSystemPo&) { Send(notification, body...); };
}

Way AcceptsPvpQuest(int index) {
  return [=](const GameSystemPo&) { NewTaskProxy::Instance()->RequestAccpetPVP(index); };
}

Way InGuild(Way way) {
  // Wraps another way, so the guild is checked at each click and not when the table is built.
  return [=](const GameSystemPo& row) { GangProxy::haveGuild() ? way(row) : Tip(21800635); };
}

// The ways of single activities.

void ToSectQuests(const GameSystemPo&) {
  if (StartQuest(TaskType::Shi)) return;
  // The parameter lists one npc for each clan, counted from one: with 11|12|13, clan 2 is sent to
  // 12. A clan beyond the list gets 0, which is logged below and walks nowhere.
  const int master = At1(text::Ints(Param(SystemParamType::ActivityUI_Job_NpcId), '|'), MyRole().clan, 0);
  if (master == 0) return DebugUtil::log(Format("no master for school {0}", MyRole().clan), DebugUtil::ERROR);
  WalkTo(master);
}

void ToExamination(const GameSystemPo&) {
  if (ImperialExaminationProxy::Instance()->data.isEnd) return Tip(21800417);
  Send(N::IMPERAIL_EXAMINATION_OPEN, EXAM_CONSTANT::EXAM_FIRST);
}

void ToTrueFire(const GameSystemPo& row) {
  if (!StartQuest(TaskType::ZhuRongZhenHuo)) ToTeamOrNpc(row);
  Send(N::UI_ACTIVITYHALLVIEW_CLOSE);
}

void ToGuildNpc(const GameSystemPo& row) {
  // The guild comes first, so a player without one gets the tip even if the row has no npc.
  if (MyRole().guildId == 0) return Tip(21800633);
  if (row.npcId < 1) return DebugUtil::log("请策划检查活动中的npcid", DebugUtil::ERROR);
  WalkTo(row.npcId);
}

void ToDeathFight(const GameSystemPo&) {
  // The request goes out before the view is opened, and the view doesn't wait for the answer.
  DeathFightProxy::SendC2STrailMsg();
  Send(N::SHOW_DEATH_FIGHT_VIEW);
}

void ToGuildDaily(const GameSystemPo& row) {
  if (MyRole().guildId <= 0) return Tip(21800634);
  // With no quest held, the player is led by way of the row, as for a plain activity.
  if (!StartQuest(TaskType::GuildDaily)) ToTeamOrNpc(row);
}

void ToGuildQuests(const GameSystemPo&) {
  // A player without a guild is offered the view for creating one, where ToGuildDaily only shows a
  // tip.
  Send(MyRole().guildId > 0 ? N::SHOW_NEW_GANG_TASK_VIEW : N::GANG_VIEW_OPEN_CREATE_UI);
}

void ToPractice(const GameSystemPo&) {
  if (!StartQuest(TaskType::Practice)) Tip(kNoWayTip);
}

// Empty for an activity without one.
Way Of(int activity) {
  constexpr int kBattleTab = 3, kGuildChat = 3;
  // Built once, on the first call, so an entry must not hold anything that changes later; the row
  // is handed over when the way is taken. The first entry that lists the id wins, so an id belongs
  // in one entry only.
  static const std::pair<std::vector<int>, Way> kWays[] = {
      {{5101}, ToSectQuests},
      {{5102}, Opens(N::SHOW_KILL_BAD_PERSON)},
      {{5103, 5104, 5106, 5119, 5120, 5126, 5127, 5130, 5140, 5148, 5149}, ToNpc},
      {{5107}, Opens(N::SHOW_STOVE)},
      {{5108}, AcceptsPvpQuest(0)},
      {{5109}, ToExamination},
      {{5110, 5111}, Opens(N::SHOW_SS_FE_QD_ACTIVITY, SsFeQdActivityPageEnum::SsFe)},
      {{5112}, Opens(N::OPEN_PERSONLUCKPANEL)},
      {{5113}, ToTrueFire},
      {{5114, 5115, 5121, 5122, 5128, 5129, 5133, 5135, 5143}, ToTeamOrNpc},
      {{5116}, ToGuildNpc},
      {{5117}, AcceptsPvpQuest(1)},
      {{5118}, AcceptsPvpQuest(2)},
      {{5123}, ToDeathFight},
      {{5124}, Opens(N::UI_ACTIVITYHALLVIEW_OPEN, kBattleTab)},
      {{5125}, Opens(N::SHOW_SS_FE_QD_ACTIVITY, SsFeQdActivityPageEnum::Qd)},
      {{5131}, ToGuildDaily},
      {{ActivityId::kGuildTasks}, ToGuildQuests},
      {{ActivityId::kGuildQuiz}, Opens(N::MAIN_UI_CHAT_SHOW, kGuildChat)},
      {{ActivityId::kBonfireRobbers}, InGuild([](auto&) { FactionBonfireProxy::Instance().SendToOpenBonFire(); })},
      {{5141}, InGuild(Opens(N::GANGLINGZHUVIEW_OPEN))},
      {{5144}, [](auto&) { CashCarrierProxy::TransferToFitCashCarrierMap(); }},
      {{5145}, Opens(N::OPEN_FIGHTBOSSMAINPANEL)},
      {{5146}, Opens(N::OPEN_EXPTRIAL_VIEW)},
      {{5147}, Opens(N::SHOW_NINETOWERS_VIEW)},
      {{5150}, Opens(N::SHOW_DRAGON_TOWER_VIEW)},
      {{5151}, ToPractice},
      {{5152}, Opens(N::SHOW_TIGER_DRAGON_VIEW)},
      {{5153}, Opens(N::SHOW_KUAFUBATTLE_VIEW)},
      {{5154}, [](auto&) { BotProxy::Instance()->gotoBotArea(); }},
      {{5198, 5199}, InGuild([](auto&) { NewGangBattleProxy::OpenView(); })},
  };
  // If nothing matches, the pair is a default one and its empty function tells activityGoTo that
  // there is no way.
  return FirstWhere(kWays, [=](const auto& way) { return std::ranges::count(way.first, activity) > 0; }).second;
}

}  // namespace ActivityWays
}  // namespace

void YULActivityProxy::activityGoTo(int id) {
  // Both are sent before the checks, so the hall closes and the invitation goes even if the player
  // ends up with just a tip.
  SendNotification(NotificationConstant::UI_ACTIVITYHALLVIEW_CLOSE);
  SendNotification(NotificationConstant::HIDE_ACTIVITY_OPEN, id);  // nobody is asked to go where he goes
  const auto row = Find<GameSystemPo>(id);
  // Only a known activity can be reported as closed, since the tip needs its name. An unknown id
  // falls through to the tip for no way.
  if (row && !activityInOpenTime(id)) {
    return PopTips::ShowPopTips(row->name().Text() + KLocalization::GetLocalString(21800632).Text());
  }
  const auto way = ActivityWays::Of(id);
  if (!row || !way) return Tip(ActivityWays::kNoWayTip);
  way(*row);
}

// Leads to the place of an activity. The id must have a row. The ring quest comes first, since it
// needs neither the team nor the npc. The number of members isn't checked here but in
// GotoEnterActivity.
void YULActivityProxy::GotoActivity(int activityID) {
  const GameSystemPo& row = *Find<GameSystemPo>(activityID);
  if (ActivityWays::StartRingQuest(row)) return;
  // Rows for 0 or 1 players skip the team and go straight to the npc.
  if (row.needPlayerNum > 1) {
    const auto team = TeamProxy::Instance()->GetMyTeam();
    if (!team) return ActivityWays::FindTeam(row);
    if (!ActivityWays::RequireCaptain(*team)) return;
  }
  ActivityWays::ToNpc(row);
}

// Enters instead of walking there, so a team is required whatever needPlayerNum says. Without one
// the search for a team starts at once. The captain is checked before the size, so an ordinary
// member never hears that players are lacking.
void YULActivityProxy::GotoEnterActivity(int activityID) {
  const GameSystemPo& row = *Find<GameSystemPo>(activityID);
  if (ActivityWays::StartRingQuest(row)) return;
  const auto team = TeamProxy::Instance()->GetMyTeam();
  if (!team) return QuickTeamAction(row.teamTarget);
  if (!ActivityWays::RequireCaptain(*team)) return;
  // With needPlayerNum 3, a team of two gets the tip with the 3 in it and a team of three goes on.
  // ssize is signed, which keeps the comparison with the row's number signed too.
  if (std::ssize(team->Members) < row.needPlayerNum) {
    return PopTips::ShowPopTips(Format("{0}{1}{2}", KLocalization::GetLocalString(21800630), row.needPlayerNum,
                                       KLocalization::GetLocalString(21800631)));
  }
  SendNotification(NotificationConstant::UI_MAIN_DUNGEON_REQUEST_ENTER_READY_CAPTAIN);
}

}  // namespace G
