#include "features/friends/FriendFunctionMessage.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/friends/contacts/FriendFunctionMediator.h"
#include "features/friends/hub/SocialConnectionsMediator.h"
#include "features/friends/wishes/FriendWishViewMediator.h"
#include "framework/Provide.h"

namespace G {

void RegisterFriends() {
  Provide<FriendFunctionMediator>();
  Provide<FriendFunctionProxy>();
  Provide<FriendWishViewMediator>();
  Provide<SocialConnectionsMediator>();

  Register<AddFriendCellView>("AddFriendCellView");
  Register<AppFriendCellView>("AppFriendCellView");
  Register<AppListView>("AppListView", {AppListView::kTemplate});
  Register<ChangeGroupView>("ChangeGroupView", {ChangeGroupView::kTemplate});
  Register<ChooseEditView>("ChooseEditView");
  Register<DeleteFriendView>("DeleteFriendView");
  Register<DeleteGroupView>("DeleteGroupView");
  Register<EditFriendCellView>("EditFriendCellView");
  Register<EditGroupView>("EditGroupView");
  Register<FAddFriendView>("FAddFriendView", {FAddFriendView::kTemplate});
  Register<FriendCellView>("FriendCellView", {FriendCellView::kTemplate});
  Register<FriendFunctionView>("FriendFunctionView", {FriendFunctionView::kTemplate});
  Register<FriendWishView>("FriendWishView", {UIType::PATH_FRIEND_WISH_UI});
  Register<FriendsNodeView>("FriendsNodeView");
  Register<GroupCellView>("GroupCellView");
  Register<LatelyListView>("LatelyListView");
  Register<LinkManView>("LinkManView");
  Register<SelectGroupCellView>("SelectGroupCellView", {SelectGroupCellView::kTemplate});
  Register<ShowFriendlyView>("ShowFriendlyView");
  Register<SocialConnectionsView>("SocialConnectionsView", {SocialConnectionsView::kTemplate});
  Register<TalkListView>("TalkListView");

  Message::FriendFunctionMessage::Bind();
}

}  // namespace G
