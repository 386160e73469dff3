/*
 * Shows the wishes queued in FriendFunctionProxy in one window, the front one first, and plays
 * effects on a layer of their own. Open announces a wish through InvitationProxy, Show opens the
 * window and Fill draws the front of the queue. Skip drops that wish, then draws the next or
 * closes the window when none is left. The answer buttons hand the choice to the proxy and touch
 * neither queue nor window here.
 */
#include "features/friends/wishes/FriendWishViewMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "engine/canvas/Canvas.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/friends/FriendNotes.h"
#include "features/friends/OwnNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/InvitationProxy.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace G {

void FriendWishView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(head, "Content/HeadInfo");
  b.Part(item, "Content/Item");
  b.Part(itemCell, "Content/Item/ItemCell");
  b.Part(itemName, "Content/Item/ItemName");
  b.Part(prompt, "Content/Prompt");
  b.Part(btnClose, "Content/Btn_Close");
  b.Part(btnEgg, "Content/Btn_JiDan");
  b.Part(eggLabel, "Content/Btn_JiDan/Text");
  b.Part(btnFlowers, "Content/Btn_XianHua");
  b.Part(flowersLabel, "Content/Btn_XianHua/Text");
}

void FriendWishView::ShowWish(const FriendWishVo& wish) const {
  // The type decides what value means: the level reached, shown with a portrait, or else the id of
  // an item, shown with its cell.
  const bool ofLevel = wish.type == FriendWishVo::kLevel;
  head->SetActive(ofLevel);
  item->SetActive(!ofLevel);
  prompt->SetText(ofLevel ? ShowLevel(wish) : ShowItem(wish));
}

std::string FriendWishView::ShowLevel(const FriendWishVo& wish) const {
  const auto fv = FriendFunctionProxy::Instance()->SearchOneFriendInfo(wish.roldId);
  // A role missing from the friends is drawn with clan 0; level and name come from the wish
  // itself.
  SceneNodeUtil::ShowHead(head, fv ? fv->clan : 0, wish.value);
  return Localized(22500649, wish.roldName, RoleInfoProxy::GetRankLevelStrByLv2(wish.value));
}

std::string FriendWishView::ShowItem(const FriendWishVo& wish) const {
  constexpr int kPurple = 4;
  itemCell->UpdateItemCell(wish.value);
  const auto po = G::Find<NewItemPo>(wish.value);
  itemName->SetText(po ? ColorUtil::GetColorStringByQualityBlack(po->name().Text(), po->quality) : "");
  // Quality 4 has a wording of its own, and the other qualities share one. Without a record for
  // the item, both its name and the prompt stay empty.
  return po ? Localized(22500652, wish.roldName, Localized(po->quality == kPurple ? 22500650 : 22500651)) : "";
}

FriendWishViewMediator::FriendWishViewMediator() : WindowMediator("FriendWishViewMediator") {
  On(NotificationConstant::FRIEND_SHOW_WISH_UI, &FriendWishViewMediator::Open);
  On(NotificationConstant::FRIEND_CLOSE_WISH_UI, &FriendWishViewMediator::OnRefused);
  On(NotificationConstant::FRIEND_REFRESH_WISH_UI, &FriendWishViewMediator::Fill, When::Live);
  On(NotificationConstant::FRIEND_PLAY_WISH_TEXIAO, &FriendWishViewMediator::PlayTeXiao);
}

// An open window shows them in turn.
void FriendWishViewMediator::Open() {
  // Reads the queue when it is called, not now: the wishes may be gone by the time the invitation
  // is taken up.
  const auto isWaiting = [] { return !FriendFunctionProxy::Instance()->m_friendWishVoList.empty(); };
  if (!view)
    InvitationProxy::Instance()->Ask(
        InvitationKind::Wish, [this] { Show(); }, isWaiting);
}

void FriendWishViewMediator::Show() {
  view.Open({.path = FriendWishView::kTemplate, .animation = true}, [this](auto&, bool fresh) {
    // The buttons are bound once for a new window; one that is already there just gets the current
    // wish.
    if (fresh) Bind();
    Fill();
  });
}

void FriendWishViewMediator::Bind() {
  Click(view->btnClose, [this] { Skip(); });
  Click(view->btnEgg, [this] { Answer(FriendWishNotifyVo::kEgg); });
  Click(view->btnFlowers, [this] { Answer(FriendWishNotifyVo::kFlowers); });
  Localize(view->eggLabel, 22500030);
  Localize(view->flowersLabel, 22500031);
}

void FriendWishViewMediator::Answer(int kind) const { FriendFunctionProxy::Instance()->SendRoleWishtype(kind); }

// Needs the view to be there: Show calls it when the window is up, and Skip tests for it first. An
// empty queue leaves the last picture as it is.
void FriendWishViewMediator::Fill() {
  const auto& wishes = FriendFunctionProxy::Instance()->m_friendWishVoList;
  if (wishes.empty()) return;
  for (const auto& answer : {view->btnEgg, view->btnFlowers}) InvitationProxy::Shield(*view, answer->Node());
  view->ShowWish(wishes.front());
}

// An expired wish is refused, and gives way as one that the player closes. Who has closed it meanwhile sees the next.
void FriendWishViewMediator::OnRefused() {
  const auto friends = FriendFunctionProxy::Instance();
  // Suppose A and B wait and the player has closed A before its notice comes. B is now in front,
  // and unless an answer is under way it must not be dropped in A's place.
  if (friends->IsAnswering() || friends->m_friendWishVoList.empty()) Skip();
}

void FriendWishViewMediator::Skip() {
  const auto friends = FriendFunctionProxy::Instance();
  friends->DropWish();
  // OnRefused can come here with an empty queue, which then ends in closing as well.
  if (friends->m_friendWishVoList.empty()) return view.Close(true, true);
  // A wish can be dropped before its window has opened; the next one then stays in the queue.
  if (view) Fill();
}

void FriendWishViewMediator::PlayTeXiao(const std::string& name) {
  constexpr float kPause = 30;
  const auto scene = SceneController::curScenePo;
  // The gate is asked last, so a call outside a field scene doesn't use up the pause.
  if (!scene || scene->type != SceneType::Field || !effectGate_.Pass(kPause)) return;
  // A root of its own: whatever else lies on the layer would be played in its place.
  if (!effectRoot_) {
    // Made for the first effect and kept for the later ones.
    const auto layer = UIManager::GetCanvasLayer(CanvasLayerOption::UIEffect);
    effectRoot_ = SceneNode::Make("FriendWish", RefTo(&layer->Node()));
  }
  UiEffect(effectRoot_, name, {}, true, CanvasLayerOption::UIEffect);
}

}  // namespace G
