/*
 * Wires the friends feature into the client at one point: mediators and proxies are provided,
 * views are registered with their templates and window options, server commands are bound to their
 * handlers, and red points and screen buttons are declared. At run time control enters through
 * what is declared here. A button press sends a notification or a server command reaches a bound
 * handler, which passes its data to a proxy. A new view, proxy or command of this feature needs
 * its own line here.
 */
#include "features/friends/FocusParameter.h"
#include "features/friends/FriendFunctionMessage.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/friends/FriendNotes.h"
#include "features/friends/PersonalInfoViewProxy.h"
#include "features/friends/RoleOperationMessage.h"
#include "features/friends/RoleOperationProxy.h"
#include "features/friends/SwornMessage.h"
#include "features/friends/SwornProxy.h"
#include "features/friends/TeacherStudentMessage.h"
#include "features/friends/TeacherStudentProxy.h"
#include "features/friends/adding/AddFriendMediator.h"
#include "features/friends/card/SeeEquipmentMediator.h"
#include "features/friends/contacts/FriendFunctionMediator.h"
#include "features/friends/emotes/AnimationActionMediator.h"
#include "features/friends/hub/SocialConnectionsMediator.h"
#include "features/friends/mentors/MentorAcceptMediator.h"
#include "features/friends/mentors/MentorGivePowerMediator.h"
#include "features/friends/mentors/MentorMediator.h"
#include "features/friends/mentors/MentorSettingMediator.h"
#include "features/friends/menu/RoleOperationMediator.h"
#include "features/friends/widgets/RoleButtonView.h"
#include "features/friends/wishes/FriendWishViewMediator.h"
#include "features/quests/NewTaskProxy.h"
#include "framework/Note.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/CommandManager.h"
#include "net/OpenQuestions.h"
#include "net/wire/ProtocolOut.h"
#include "ui/WindowKind.h"
#include "world/InField.h"

namespace G {

void RegisterFriends() {
  Provide<AddFriendMediator>();
  Provide<AnimationActionMediator>();
  Provide<FriendFunctionMediator>();
  Provide<FriendFunctionProxy>();
  Provide<FriendWishViewMediator>();
  Provide<MentorAcceptMediator>();
  Provide<MentorGivePowerMediator>();
  Provide<MentorMediator>();
  Provide<MentorSettingMediator>();
  Provide<PersonalInfoViewProxy>();
  Provide<RoleOperationMediator>();
  Provide<RoleOperationProxy>();
  Provide<SeeEquipmentMediator>();
  Provide<SocialConnectionsMediator>();
  Provide<SwornProxy>();
  Provide<TeacherStudentProxy>();

  // Views given a kTemplate name the template they are built from; the others are registered by
  // type alone.
  Register<AddFriendCellView>();
  Register<AnimationActionView>({AnimationActionView::kTemplate});
  Register<AppFriendCellView>();
  Register<AppListView>({AppListView::kTemplate});
  Register<ChangeGroupView>({ChangeGroupView::kTemplate});
  Register<ChooseEditView>();
  Register<DeleteFriendView>();
  Register<DeleteGroupView>();
  Register<EditFriendCellView>();
  Register<EditGroupView>();
  Register<FAddFriendView>({FAddFriendView::kTemplate});
  Register<FriendCellView>({FriendCellView::kTemplate});
  Register<FriendFunctionView>({FriendFunctionView::kTemplate});
  // This window and MentorAcceptView are the two registered with asks set.
  RegisterWindow<FriendWishView>(FriendWishView::kTemplate, {.asks = true});
  Register<FriendsNodeView>();
  Register<GroupCellView>();
  Register<LatelyListView>();
  Register<LinkManView>();
  RegisterWindow<MentorAcceptView>(MentorAcceptView::kTemplate, {.asks = true});
  Register<MentorGivePowerView>({MentorGivePowerView::kTemplate});
  Register<MentorSettingView>({MentorSettingView::kTemplate});
  Register<MentorView>({MentorView::kTemplate});
  Register<OperationCellView>();
  Register<RoleButtonView>();
  RegisterWindow<RoleOperationView>(RoleOperationView::kTemplate, {.atOnce = true});
  Register<SeeEquipmentView>({SeeEquipmentView::kTemplate});
  Register<SelectGroupCellView>({SelectGroupCellView::kTemplate});
  Register<ShowFriendlyView>();
  // Besides its template, this window names the notification that closes it, so the sender needs
  // no reference to the view.
  RegisterWindow<SocialConnectionsView>(SocialConnectionsView::kTemplate,
                                        {.closedBy = NotificationConstant::SOCIAL_CONNECTIONS_CLOSE});
  Register<TalkListView>();

  // These three classes bind their own commands. RoleOperationMessage has a single handler and no
  // Bind, so its command is bound directly below.
  Message::FriendFunctionMessage::Bind();
  Message::SwornMessage::Bind();
  Message::TeacherStudentMessage::Bind();
  CommandManager::Bind(ProtocolOut::CMD_ROLE_MINI_INFO_QUERY, &Message::RoleOperationMessage::LoadAllFriendData);
  // Unlike the other commands, these three, two recommendation lists and the search by role name,
  // are also handed to AskUntilAnswered. They are named by the answer's command, from ProtocolOut,
  // not by the request's.
  AskUntilAnswered(
      {ProtocolOut::CMD_FRIEND_RECOMMEND, ProtocolOut::CMD_FRIEND_ROLENAME_SEARCH, ProtocolOut::CMD_MENTOR_RECOMMEND});

  // FRIEND is the root of this small tree: FRIEND_MESSAGE and FRIEND_CHAT name it as parent, and
  // the hub button below uses it as its dot. Only FRIEND_MESSAGE is tied to the friend system's
  // unlocking here.
  AddRedPoint({.id = RedPointType::FRIEND});
  AddRedPoint({.id = RedPointType::FRIEND_MESSAGE,
               .parent = RedPointType::FRIEND,
               .feature = OpenSystemType::OPEN_SYSTEM_FRIEND});
  AddRedPoint({.id = RedPointType::FRIEND_CHAT, .parent = RedPointType::FRIEND});

  namespace N = NotificationConstant;
  // The hub opens with a new FocusParameter on each press, so nothing chosen for an earlier
  // opening is carried over. The lit function reads RedPoint from the proxy whenever it is called,
  // not once at registration.
  AddEntry({.strip = EntryStrip::Screen,
            .button = "CenterBottom/BtnFriend",
            .press = [] { NoteSender::SendNotification(N::SOCIAL_CONNECTIONS_OPEN, New<FocusParameter>()); },
            .sound = "ui_baitan",
            .feature = OpenSystemType::OPEN_SYSTEM_FRIEND,
            .shows = HasChatBar,
            .dot = RedPointType::FRIEND,
            .lit = [] { return FriendFunctionProxy::Instance()->RedPoint; }});
  // This entry sets no feature, shows, dot or lit, so those keep their defaults.
  AddEntry({.strip = EntryStrip::Screen,
            .button = "CenterBottom/ChatBar/Scroll View/BG/btns/BtnSocial",
            .press =
                [] {
                  // Either condition stops the press before the notification goes out. The arena
                  // is tested first, and when it refuses, the camouflage state is not asked at
                  // all.
                  if (RefusedInArena() || NewTaskProxy::Instance()->IsCamouflageState(true)) return;
                  NoteSender::SendNotification(N::UI_OPEN_ANIMATION_ACTION);
                },
            .sound = "ui_baitan"});
}

}  // namespace G
