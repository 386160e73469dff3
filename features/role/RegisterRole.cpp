/*
 * Wires the role feature into the program: RegisterRole is the single entry point, and it begins
 * with RegisterRoleWindows. That first step provides the mediators, registers the views and adds
 * the red points; then follow the proxies, the handlers for commands from the server and the
 * entries on the main screen. The parts find each other through shared keys: an entry's dot names
 * a red point added in the first step, and its press sends a note. The rules themselves live in
 * RoleChecks, which is handed over as functions and not as results.
 */
#include "config/StaticGroup.h"
#include "config/records/WuzheStatePo.h"
#include "engine/Engine.h"
#include "features/role/AdvancedMessage.h"
#include "features/role/AdvancedViewCommond.h"
#include "features/role/AdvancedViewProxy.h"
#include "features/role/CharacterBuffTipContentHandler.h"
#include "features/role/CheckInforProxy.h"
#include "features/role/ExpAddMessage.h"
#include "features/role/GrowStrongerProxy.h"
#include "features/role/GrowUpProxy.h"
#include "features/role/RoleChecks.h"
#include "features/role/RoleConfigProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleMessage.h"
#include "features/role/RoleNotes.h"
#include "features/role/StateLvProxy.h"
#include "features/role/StrongerProxy.h"
#include "features/role/TitleMessage.h"
#include "features/role/TitleViewProxy.h"
#include "features/role/XingGeMessage.h"
#include "features/role/XingGeProxy.h"
#include "features/role/others/CheckInforLoopItem.h"
#include "features/role/others/CheckInforMediator.h"
#include "features/role/panel/RoleAttributeMediator.h"
#include "features/role/panel/RoleDetailMediator.h"
#include "features/role/panel/RoleEquipListMediator.h"
#include "features/role/panel/RolePanelMediator.h"
#include "features/role/panel/StateLvMediator.h"
#include "features/role/panel/TitleViewMediator.h"
#include "features/role/popups/BattlePowerChangeViewMediator.h"
#include "features/role/popups/PlayerLevelUpMediator.h"
#include "features/role/ranks/WorldLvMediator.h"
#include "features/role/ranks/WuzheStateMediator.h"
#include "features/role/rename/ChangeNameMediator.h"
#include "features/role/rename/ModifyNameMediator.h"
#include "features/role/stronger/StrongItem.h"
#include "features/role/stronger/StrongerMediator.h"
#include "features/role/widgets/ClickRoleTipsView.h"
#include "features/role/widgets/NewHeadView.h"
#include "framework/Note.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/CommandManager.h"
#include "net/OpenQuestions.h"
#include "net/messages/Role.h"
#include "net/wire/ProtocolOut.h"
#include "ui/WindowKind.h"
#include "world/InField.h"

namespace G {

// A new window of this feature needs both halves here: its mediator in the first block and its
// view, with the item views it uses, in the second.
static void RegisterRoleWindows() {
  Provide<BattlePowerChangeViewMediator>();
  Provide<ChangeNameMediator>();
  Provide<CheckInforMediator>();
  Provide<ModifyNameMediator>();
  Provide<PlayerLevelUpMediator>();
  Provide<RoleAttributeMediator>();
  Provide<RoleDetailMediator>();
  Provide<RoleEquipListMediator>();
  Provide<RolePanelMediator>();
  Provide<StateLvMediator>();
  Provide<StrongerMediator>();
  Provide<TitleViewMediator>();
  Provide<WorldLvMediator>();
  Provide<WuzheStateFinishedMediator>();
  Provide<WuzheStateMediator>();

  // Views that have a template of their own pass it along; the others, such as the list items, are
  // registered by type alone.
  Register<BattlePowerChangeView>({BattlePowerChangeView::kTemplate});
  Register<ChangeNameView>({ChangeNameView::kTemplate});
  Register<CheckInforEntryView>({CheckInforEntryView::kTemplate});
  Register<CheckInforList>();
  Register<CheckInforLoopItem>();
  Register<ClickRoleTipsView>({ClickRoleTipsView::kTemplate});
  Register<ExpSysInfoView>();
  Register<ModifyNameView>({ModifyNameView::kTemplate});
  Register<NewHeadView>();
  Register<NewLevelUpView>({NewLevelUpView::kTemplate});
  // This window and WuzheStateFinishedView go through RegisterWindow because they set an extra
  // option, atOnce; the other views here need none.
  RegisterWindow<PlayerLevelUpUIView>(PlayerLevelUpUIView::kTemplate, {.atOnce = true});
  Register<RoleAttributeView>({RoleAttributeView::kTemplate});
  Register<RoleBaseAttrbuteTipsView>();
  Register<RoleDetailView>({RoleDetailView::kTemplate});
  Register<RoleEquipItem>();
  Register<RoleEquipListView>();
  Register<RoleFightAttributeTipsView>();
  Register<RolePanelView>({RolePanelView::kTemplate});
  Register<StateLvItem>();
  Register<StateLvView>({StateLvView::kTemplate});
  Register<StrongBtnView>();
  Register<StrongItem>();
  Register<StrongJifenItem>();
  Register<StrongerPowerLoopItem>();
  Register<StrongerResourceLoopItem>();
  Register<StrongerTagLoopItem>();
  Register<StrongerView>({StrongerView::kTemplate});
  Register<TitleItemRender>();
  Register<TitleTabRender>();
  Register<TitleView>({TitleView::kTemplate});
  Register<WorldLvView>({WorldLvView::kTemplate});
  RegisterWindow<WuzheStateFinishedView>(WuzheStateFinishedView::kTemplate, {.atOnce = true});
  Register<WuzheStateView>({WuzheStateView::kTemplate});
  // The flag is static and so belongs to the class, not to one window. Without this it would keep
  // its value across a reset.
  AtReset([] { PlayerLevelUpUIView::S_ISACTIVE = false; });

  // The rule is passed as a function, so its answer isn't fixed at registration, when no role need
  // be known yet. The feature ties the dot to the same system as the role button below.
  AddRedPoint({.id = RedPointType::ROLE_ATTRIBUTE,
               .feature = OpenSystemType::OPEN_SYSTEM_ROLE,
               .lit = RoleChecks::ShowAttributeRed});
  AddRedPoint({.id = RedPointType::WUXUE,
               .feature = OpenSystemType::OPEN_SYSTEM_MAIN_UI_WUXUE,
               .lit = RoleChecks::CheckWuXueRedPoint});
  // No feature is named for this dot; the entry that shows it names OPEN_SYSTEM_WUZHESTATE itself.
  AddRedPoint({.id = RedPointType::WUZHE, .lit = RoleChecks::CheckWuZheStateRedPoint});
}

// The role has filled the last level of its rank.
static bool WaitsForNextRank() {
  // At the last rank there may be no next one, so the row is tested before it is dereferenced, and
  // the answer is then false. With a next rank that asks for level 30, a role at level 30 waits
  // only once its experience for that level is full.
  const auto next = RoleChecks::NextRank();
  return next && RoleChecks::HasLevelFor(*next);
}

// Meant to run once at start-up, before commands from the server arrive and before the main screen
// builds its entries, since both rely on what is set up here.
void RegisterRole() {
  RegisterRoleWindows();
  Provide<AdvancedViewProxy>();
  Provide<CheckInforProxy>();
  Provide<GrowStrongerProxy>();
  Provide<GrowUpProxy>();
  Provide<RoleConfigProxy>();
  Provide<RoleInfoProxy>();
  Provide<StateLvProxy>();
  Provide<StrongerProxy>();
  Provide<TitleViewProxy>();
  Provide<XingGeProxy>();
  ProvideCommand<AdvancedViewCommond>();
  PropTip::AddContent<CharacterBuffTipContentHandler>(TipContent::CharacterBuff);
  AskAnew<msg::C2SModulePower>();

  using Message::RoleMessage;
  // Each line ties one command number to the function that handles it. A command that the server
  // adds for the role needs its own line in the block of its message class.
  CommandManager::Bind(ProtocolOut::CMD_SYS_OPTION, &RoleMessage::SystemOptions);
  CommandManager::Bind(ProtocolOut::CMD_FETCH_ACTIVITY, &RoleMessage::fetchActivityOpen);
  CommandManager::Bind(ProtocolOut::CMD_ROLE_ALLPOWER, &RoleMessage::RoleTotalPower);
  CommandManager::Bind(ProtocolOut::CMD_ROLE_NAME, &RoleMessage::RoleNameChange);
  CommandManager::Bind(ProtocolOut::CMD_ROLE_ALLPOWER_CHANGE, &RoleMessage::RoleBattlePowerChangeInConditon);
  CommandManager::Bind(ProtocolOut::CMD_PLAYER_ATTR, &RoleMessage::playerAttr);
  CommandManager::Bind(ProtocolOut::CMD_PLAYER_INFO, &RoleMessage::playerInfo);
  CommandManager::Bind(ProtocolOut::CMD_PLAYER_LEVEL, &RoleMessage::RoleLevelUpdated);
  CommandManager::Bind(ProtocolOut::CMD_LEVEL_LEGENDARY, &RoleMessage::legend);

  using Message::ExpAddMessage;
  CommandManager::Bind(ProtocolOut::CMD_OPEN_DAY, &ExpAddMessage::ResponseOpenDay);
  CommandManager::Bind(ProtocolOut::CMD_EXP_ADDREDUCE_SERVERLV, &ExpAddMessage::ReceiveAddReduceServerLv);
  CommandManager::Bind(ProtocolOut::CMD_EXP_ADDREDUCE_TIP, &ExpAddMessage::ReceiveAddReduceTip);
  // The count of days belongs to a server, so it must not outlive the session.
  // RoleInfoProxy::Reset zeroes it too.
  AtReset([] { ExpAddMessage::ServerDays = 0; });

  CommandManager::Bind(ProtocolOut::CMD_STAGE_INFO, &Message::AdvancedMessage::CMD_INTEGRAL_SHOP_BUY);

  using Message::TitleMessage;
  CommandManager::Bind(ProtocolOut::CMD_TITLE_INFO, &TitleMessage::getRoleTitles);
  CommandManager::Bind(ProtocolOut::CMD_TITLE_ATTR, &TitleMessage::getRoleNewTitle);
  CommandManager::Bind(ProtocolOut::CMD_TITLE_CHECK, &TitleMessage::checkIn);

  using Message::XingGeMessage;
  // The full state and its changes arrive as separate commands, for the character as well as for
  // its buffs, so each has a handler of its own.
  CommandManager::Bind(ProtocolOut::CMD_CHARACTER_INFO, &XingGeMessage::XingeGeInfo);
  CommandManager::Bind(ProtocolOut::CMD_CHARACTER_INFO_DELTA, &XingGeMessage::XingGeChange);
  CommandManager::Bind(ProtocolOut::CMD_CHARACTER_BUFF_INFO, &XingGeMessage::UseBuffer);
  CommandManager::Bind(ProtocolOut::CMD_CHARACTER_ALL_BUFF, &XingGeMessage::AllBuffer);
  CommandManager::Bind(ProtocolOut::CMD_CHARACTER_ALL_BUFF_ADD, &XingGeMessage::AddBuffer);

  namespace N = NotificationConstant;
  // The dot here is the red point registered above with RoleChecks::ShowAttributeRed, so the
  // button lights up when one of those checks holds.
  AddEntry({.strip = EntryStrip::Growth,
            .button = "Group/BtnRole",
            .press = Sends(N::ROLE_ATTRIBUTE_TAB_SHOW),
            .sound = "ui_zhujue",
            .feature = OpenSystemType::OPEN_SYSTEM_ROLE,
            .dot = RedPointType::ROLE_ATTRIBUTE});
  // The portrait opens the same panel as the role button, but has neither a feature nor a dot.
  AddEntry({.strip = EntryStrip::Screen,
            .button = "LeftTop/RoleInfor/HeadBG",
            .press =
                [] {
                  // A plain Sends would skip the arena check. The note goes out only if
                  // RefusedInArena returns false; otherwise the press ends here.
                  if (!RefusedInArena(70002030)) NoteSender::SendNotification(N::ROLE_ATTRIBUTE_TAB_SHOW);
                },
            .sound = "ui_zhujue"});
  // Beyond its feature, this entry has a condition of its own: it shows only while
  // WaitsForNextRank holds. Its dot follows the stricter CheckWuZheStateRedPoint, which also looks
  // at the world level, the state level and the rank's condition, so the button can be there
  // without a dot.
  AddEntry({.strip = EntryStrip::Screen,
            .button = "LeftTop/DestInfor/btnWuzhe",
            .press = Sends(N::SHOW_WUZHESTATE_VIEW),
            .feature = OpenSystemType::OPEN_SYSTEM_WUZHESTATE,
            .shows = WaitsForNextRank,
            .dot = RedPointType::WUZHE});
}

}  // namespace G
