/*
 * Ties the guild's code to the framework in one function. It provides the proxies and mediators,
 * registers the views, binds incoming commands to handlers, sorts some requests into AskAnew and
 * AskUntilAnswered, and then adds the red points and the buttons that show them. Shared keys join
 * the parts: a red point's id links its test here to a proxy's UpdatePoint calls and to the dot of
 * a button, and a note links a button's press to its hearers.
 */
#include "engine/Engine.h"
#include "features/guild/GangJoinProxy.h"
#include "features/guild/GangMemberProxy.h"
#include "features/guild/GangMessage.h"
#include "features/guild/GangMessageProxy.h"
#include "features/guild/GangPowerProxy.h"
#include "features/guild/GangProfitProxy.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GangTreasureProxy.h"
#include "features/guild/GuildActivityProxy.h"
#include "features/guild/GuildAnswerMessage.h"
#include "features/guild/GuildDonateProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/NewGangProxy.h"
#include "features/guild/NewGangTaskProxy.h"
#include "features/guild/buildings/GuildBuilding.h"
#include "features/guild/buildings/GuildUpgradeTisMediator.h"
#include "features/guild/help/GuildHelp.h"
#include "features/guild/help/GuildHelpMediator.h"
#include "features/guild/join/GangCreateView.h"
#include "features/guild/join/GangCreateViewMediator.h"
#include "features/guild/panel/GangApplyMediator.h"
#include "features/guild/panel/GangNoticeViewMediator.h"
#include "features/guild/panel/GangPositionMediator.h"
#include "features/guild/panel/GangPowerMediator.h"
#include "features/guild/panel/GangView.h"
#include "features/guild/panel/GangViewMediator.h"
#include "features/guild/panel/GuildActivityMediator.h"
#include "features/guild/tasks/NewGangTaskMediator.h"
#include "features/guild/welfare/GuildDonateMediator.h"
#include "features/guild/welfare/GuildSkill.h"
#include "features/guild/welfare/GuildSkillMediator.h"
#include "features/guild/welfare/GuildTreasureMediator.h"
#include "features/guild/widgets/GangEntries.h"
#include "features/guild/widgets/GangRows.h"
#include "features/guild/widgets/GuildAnswerView.h"
#include "framework/Provide.h"
#include "hud/HudNotes.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/CommandManager.h"
#include "net/OpenQuestions.h"
#include "net/messages/Guild.h"
#include "net/wire/ProtocolOut.h"
#include "ui/WindowKind.h"

namespace G {

void RegisterGuild() {
  // These stand in order of name, not of need: NewGangTaskMediator comes before NewGangTaskProxy.
  Provide<GangApplyMediator>();
  Provide<GangCreateViewMediator>();
  Provide<GangJoinProxy>();
  Provide<GangMemberProxy>();
  Provide<GangMessageProxy>();
  Provide<GangNoticeViewMediator>();
  Provide<GangPositionMediator>();
  Provide<GangPowerMediator>();
  Provide<GangPowerProxy>();
  Provide<GangProfitProxy>();
  Provide<GangProxy>();
  Provide<GangTreasureProxy>();
  Provide<GangViewMediator>();
  Provide<GuildActivityMediator>();
  Provide<GuildActivityProxy>();
  Provide<GuildDonateMediator>();
  Provide<GuildDonateProxy>();
  Provide<GuildHelpMediator>();
  Provide<GuildSkillMediator>();
  Provide<GuildTreasureMediator>();
  Provide<GuildUpgradeTisMediator>();
  Provide<NewGangProxy>();
  Provide<NewGangTaskMediator>();
  Provide<NewGangTaskProxy>();

  Register<GangApplicationInfo>();
  Register<GangCreateView>({GangCreateView::kTemplate});
  Register<GangFuLiInfo>();
  Register<GangJoinInfo>();
  Register<GangHanHuaInfo>();
  Register<GangMemberInfo>();
  Register<GangMemberXiangXiInfo>();
  Register<GangNoticeView>({GangNoticeView::kTemplate});
  Register<GangSortButton>();
  // closedBy lets a note close this window. NewGangTaskProxy::OnAccepted sends that note, so
  // accepting a guild task closes the guild window too.
  RegisterWindow<GangView>(GangView::kTemplate,
                           {.atOnce = true, .closedBy = NotificationConstant::GANG_VIEW_CLOSE_GANG_UI});
  Register<GangZhiWeiInfo>();
  Register<GuildActivityItemView>();
  Register<GuildActivityView>();
  Register<GuildAnswerView>();
  Register<GuildBuilding>();
  Register<GuildDonateItemView>();
  RegisterWindow<GuildDonateView>(GuildDonateView::kTemplate, {.pays = true});
  Register<GuildHelp>({GuildHelp::kTemplate});
  Register<GuildHelpChip>();
  Register<GuildHelpRecordItem>();
  Register<GuildHelpRequestItem>();
  Register<GuildHelpStoneRoomItem>();
  // Takes no template here; GuildBuilding binds it at Right/GuildMainHall within its own tree.
  Register<GuildMainHall>();
  Register<GuildSkill>({GuildSkill::kTemplate});
  Register<GuildSkillItem>();
  Register<GuildSkillItemCell>();
  Register<GuildTreasure>({GuildTreasure::kTemplate});
  Register<GuildTreasureContributeItem>();
  Register<GuildTreasureDonateItem>();
  Register<GuildUpgradeTisView>({GuildUpgradeTisView::kTemplate});
  Register<NewGangTaskItem>();
  // Isn't registered with closedBy, so NewGangTaskProxy sends CLOSE_NEW_GANG_TASK_VIEW for it
  // besides the note that closes GangView.
  Register<NewGangTaskView>({NewGangTaskView::kTemplate});

  // These handlers are found by command. The board of guild tasks has no binding in this list,
  // since NewGangTaskProxy::Init subscribes its own handlers.
  CommandManager::Bind(ProtocolOut::CMD_GUILD_RECEIVE_JOIN_INVITATION,
                       &Message::GangMessage::GuildReceiveJoinInvitation);
  CommandManager::Bind(ProtocolOut::CMD_ACTIVITY_EXTRA_AWARD_INFO, &Message::GangActivityMessage::GetBonFireData);
  CommandManager::Bind(ProtocolOut::CMD_GUILD_TASK_DIVIDEND_LIST, &Message::GangProfitMessage::LoadPlayerEquipInfo);
  // ANSWER_START and START_ANSWER are two commands, as answerStart and startAnswer are two
  // handlers; the word order must agree on both sides, or the two messages change places.
  CommandManager::Bind(ProtocolOut::CMD_GUILD_ANSWER_START, &Message::GuildAnswerMessage::answerStart);
  CommandManager::Bind(ProtocolOut::CMD_GUILD_ANSWER_END, &Message::GuildAnswerMessage::answerEnd);
  CommandManager::Bind(ProtocolOut::CMD_GUILD_ANSWER_PREPARE, &Message::GuildAnswerMessage::answerPrepare);
  CommandManager::Bind(ProtocolOut::CMD_GUILD_START_ANSWER, &Message::GuildAnswerMessage::startAnswer);
  CommandManager::Bind(ProtocolOut::CMD_GUILD_ANSWER_REWARD, &Message::GuildAnswerMessage::answerReward);
  CommandManager::Bind(ProtocolOut::CMD_GUILD_ANSWER_RESULT, &Message::GuildAnswerMessage::answerResult);
  CommandManager::Bind(ProtocolOut::CMD_GUILD_ANSWER_INFO, &Message::GuildAnswerMessage::answerInfo);

  // Asking again for the task list does its counts no harm, for OnTaskList overwrites them instead
  // of adding.
  AskAnew<msg::C2SFindGuild, msg::C2SFindGuildApplyMember, msg::C2SFindGuildMember, msg::C2SGetGuildHelpList,
          msg::C2SGetInernalForceInfo, msg::C2SGuildDonateList, msg::C2SGuildTaskList>();
  AskUntilAnswered<msg::C2SFindGuildDeclaration, msg::C2SFindGuildList>();

  // The root of the tree. Each point below is added after its parent, so keep to that order with a
  // new one. GANG_TASK, for instance, hangs under GANG_ACTIVITY, and that under GANG.
  AddRedPoint({.id = RedPointType::GANG});
  AddRedPoint({.id = RedPointType::GANG_INFO, .parent = RedPointType::GANG});
  // The test is a lambda, so the proxy is looked up when the point is judged and not while it is
  // being registered.
  AddRedPoint({.id = RedPointType::GANG_INFO_BUILDING_LEVELUP, .parent = RedPointType::GANG_INFO, .lit = [] {
                 return GangProxy::Instance()->isUpgrade();
               }});
  AddRedPoint({.id = RedPointType::GANG_MEMBER, .parent = RedPointType::GANG});
  // Applicants concern only a player who may deal with them, so the right is asked first.
  // Applicants without the right, or the right with a count of 0, leave this test false.
  AddRedPoint({.id = RedPointType::GANG_MEMBER_APPLY_FOR_JOIN, .parent = RedPointType::GANG_MEMBER, .lit = [] {
                 return GangPowerProxy::Instance().HavePowerHero(GangPowerProxy::POWER_MANAGE_APPLY) &&
                        GangMemberProxy::Instance().applyCount > 0;
               }});
  AddRedPoint({.id = RedPointType::GANG_MEMBER_LEAVE, .parent = RedPointType::GANG_MEMBER});
  AddRedPoint({.id = RedPointType::GANG_WELFARE, .parent = RedPointType::GANG});
  AddRedPoint({.id = RedPointType::GANG_SKILL, .parent = RedPointType::GANG_WELFARE, .lit = [] {
                 return GangProxy::Instance()->IsRedPointSkill();
               }});
  AddRedPoint({.id = RedPointType::GANG_BOX, .parent = RedPointType::GANG_WELFARE, .lit = [] {
                 return GangTreasureProxy::Instance().IsHaveBox;
               }});
  AddRedPoint({.id = RedPointType::GANG_DONATE, .parent = RedPointType::GANG_WELFARE, .lit = [] {
                 return GuildDonateProxy::Instance().IsRedPoint();
               }});
  // Has no parent and stays out of the tree, so it isn't counted under GANG. The test needs no
  // instance and is given by address.
  AddRedPoint({.id = RedPointType::GANG_FIRST_JOIN, .lit = &GangProxy::IsRedPointFirstJoinReward, .inTree = false});
  AddRedPoint({.id = RedPointType::GANG_ACTIVITY, .parent = RedPointType::GANG});
  // NewGangTaskProxy calls UpdatePoint for this id after each reply that changes what IsRed reads;
  // a new input to IsRed needs the same.
  AddRedPoint({.id = RedPointType::GANG_TASK, .parent = RedPointType::GANG_ACTIVITY, .lit = [] {
                 return NewGangTaskProxy::Instance().IsRed();
               }});
  AddRedPoint({.id = RedPointType::GANG_BONFIRE, .parent = RedPointType::GANG_ACTIVITY});
  AddRedPoint({.id = RedPointType::GANG_BOSS, .parent = RedPointType::GANG_ACTIVITY});
  AddRedPoint({.id = RedPointType::GANG_BATTLE,
               .parent = RedPointType::GANG_ACTIVITY,
               .lit = &GuildActivityProxy::IsRedPointBattle});

  namespace N = NotificationConstant;
  // Its dot is GANG_ACTIVITY, so a guild task concerns this button, while a waiting applicant or a
  // donation doesn't.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnGuildDragon",
            .press = Sends(N::OPEN_GANG_ACTIVITY),
            .sound = "ui_banghui",
            .feature = OpenSystemType::OPEN_SYSTEM_GUILD_DRAGON,
            .dot = RedPointType::GANG_ACTIVITY});
  // Its dot is the root, which has the points of members and welfare beneath it as well as the
  // activities.
  AddEntry({.strip = EntryStrip::Growth,
            .button = "Group/BtnGuild",
            .press = Sends(N::GANG_VIEW_OPEN_CREATE_UI),
            .sound = "ui_banghui",
            .feature = OpenSystemType::OPEN_SYSTEM_GUILD,
            .dot = RedPointType::GANG});
  // Names no feature and no dot, unlike the two above. The path is plain text that the compiler
  // can't check, so it must follow the scene's spelling, BottonBtns included.
  AddEntry({.strip = EntryStrip::Screen,
            .button = "CenterBottom/ChatBar/Scroll View/BG/BottonBtns/BtnGuildTreasureNode/BtnGuildTreasure",
            .press = Sends(N::SHOW_GUILD_TREASURE)});
}

}  // namespace G
