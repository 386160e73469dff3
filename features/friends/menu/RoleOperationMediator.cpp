/*
 * Opens the menu of actions on another role, and the list of characters that a tap has hit.
 * Notifications drive it. A wish to see the menu just sends a query through Ask; the menu itself
 * is built in Open, when the role's data has come. Open turns that data into a list of entries
 * with RoleOperationVO, the view fills one cell for each, and a click goes to RoleOperations::Run,
 * whose answer decides whether the menu closes. A deleted role leads to an offer to remove it from
 * the friends instead.
 */
#include "features/friends/menu/RoleOperationMediator.h"

#include "config/define/MapType.h"
#include "config/define/RoleType.h"
#include "engine/canvas/GridLayout.h"
#include "features/appearance/DecorateOverProxy.h"
#include "features/circle/widgets/CirclePreview.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/friends/FriendNotes.h"
#include "features/friends/OwnNotes.h"
#include "features/friends/RoleOperationProxy.h"
#include "features/friends/menu/RoleOperations.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "util/Numbers.h"
#include "world/characters/CharacterVo.h"
#include "world/scene/SceneController.h"

namespace G {

void OperationCellView::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(label, "Text");
}

void RoleOperationView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnMask, "Node/Bg/BtnMask");
  b.Part(background, "Node/Bg/Bg");
  b.Part(name, "Node/RoleInfo/Name/Name");
  b.Part(id, "Node/RoleInfo/Info/Id");
  b.Part(team, "Node/RoleInfo/Info/Camp");
  b.Part(head, "Node/RoleInfo/Head");
  b.Part(circle, "Node/RoleInfo/Shuoshuo");
  b.Part(grid, "Node/OperationNode");
  b.Part(cellTemplate, "OperationCellTemplate");
}

void RoleOperationView::Created() {
  BaseUIView::Created();
  HideParts(cellTemplate);
  // Must be read before MakeRoom first changes the background. MakeRoom adds the rows to this
  // height and not to the current one, so filling the menu again doesn't make it grow.
  emptyHeight = background->Rect()->Size().y;
  auto& place = grid->Node().Transform();
  place.SetLocalPosition(place.LocalPosition() - Vector3{0, 10, 0});
}

void RoleOperationView::ResetValue(const FriendVO& fv, const std::vector<OperationType>& list) {
  name->SetText(fv.name);
  id->SetText(Localized(21801660) + std::to_string(fv.id));
  team->SetText(Localized(21801661) + fv.team);
  SceneNodeUtility::removeAllChild(head);  // with the frame of the player before
  const auto portrait = SceneNodeUtil::ShowHead(head, fv.clan, fv.lv);
  // The decoration sits on the portrait that ShowHead answers, so this has to follow that call.
  DecorateOverProxy::SetDecoIcon(portrait->Find("HeadBg")->Get<ExtendImage>(), fv.decoPhotoId, false);
  circle->Show(fv.id, fv.name);
  const int entries = static_cast<int>(list.size());
  FillRows(RefTo(&grid->Node()), RefTo(&cellTemplate->Node()), entries, [&](SceneNode& row, int i) {
    const auto cell = row.Get<OperationCellView>();
    cell->m_ot = list.at(i);
    cell->label->SetText(RoleOperations::OperaName(cell->m_ot));
    // The handler holds the cell and reads m_ot when the click comes, so it acts for the entry
    // that the cell has then.
    Click(cell->button, [this, cell] { m_actClick(cell->m_ot); });
  });
  MakeRoom(entries);
}

void RoleOperationView::MakeRoom(int entries) const {
  constexpr float kMargin = 40;
  // Rounds up to whole rows: with 2 cells in a row, 5 entries give (5 + 1) / 2 = 3 rows. An empty
  // list, as for most robots, gives (0 + 1) / 2 = 0 rows and leaves just the margin.
  const int rows = Div(entries + grid->constraintCount - 1, grid->constraintCount);
  background->Rect()->SetHeight(emptyHeight + static_cast<float>(rows) * grid->cellSize.y + kMargin);
}

RoleOperationMediator::RoleOperationMediator() : WindowMediator("RoleOperationMediator") {
  namespace N = NotificationConstant;
  On(N::ROLE_OPERATION_VIEW_TIP_SHOW, &RoleOperationMediator::ShowTips);
  On(N::ROLE_OPERATION_VIEW_SHOW, &RoleOperationMediator::OnShow);
  On(N::ROLE_OPERATION_VIEW_RECEIVE_PLAYER_INFO, &RoleOperationMediator::Open);
  On(N::ROLE_OPERATION_VIEW_ROLE_HAS_DELETED, &RoleOperationMediator::OfferToForget);
  On(N::ROLE_OPERATION_VIEW_HIDE, &RoleOperationMediator::hideView);
}

void RoleOperationMediator::ShowTips(const List<Ptr<CharacterVo>>& characters) {
  // A window apart from the menu's: hideView closes the menu and leaves this one alone.
  m_tipsView.Open({.path = ClickRoleTipsView::kTemplate}, [characters](ClickRoleTipsView& tips, bool) {
    tips.m_actShowRoleView = Ask;
    tips.m_actFindNpc = GoFindNpc;
    tips.ResetValue(characters);
  });
}

void RoleOperationMediator::GoFindNpc(const Ptr<CharacterVo>& vo) {
  // Chests and collectable things share one way of searching and come with a text; everything else
  // is looked for as an NPC, with an empty text. The search stays in the current scene.
  const bool collects = vo->type == RoleType::CHEST || vo->type == RoleType::COLLECTION;
  SceneController::autoFindRoad({.findType = collects ? MapType::TYPE_COLLECT : MapType::TYPE_NPC,
                                 .sceneId = SceneController::curScenePo->id,
                                 .monsterId = vo->monsterTemplateId,
                                 .targetPos = vo->pos,
                                 .targetUid = vo->id,
                                 .showText = collects ? KLocalization::GetLocalString(21800002) : Str()});
}

void RoleOperationMediator::OnShow(std::int64_t role, const Str& menu) { Ask(role, std::string(menu.Text())); }

// The menu opens when the server has answered.
void RoleOperationMediator::Ask(std::int64_t roleId, const std::string& source) {
  // There is no menu for the player's own role, so nothing is asked for it.
  if (roleId == MyRole().roleid) return;
  RoleOperationProxy::Instance()->SendToGetPlayerInfo(roleId, source);
}

void RoleOperationMediator::Open(const Ptr<FriendVO>& fv, const Str& place) {
  // Has to come before RoleOperationVO::Of, which copies the status into friendSource. The friend
  // entries are chosen from that copy.
  fv->status = FriendFunctionProxy::Instance()->CheckIsFriend(fv->id);
  const auto list = RoleOperationVO::Of(*fv, place.Text()).OperaList();
  view.Open({.path = RoleOperationView::kTemplate}, [this, fv, list](RoleOperationView& menu, bool) {
    Click(menu.btnMask, [this] { hideView(); });
    menu.m_actClick = [this, fv](OperationType kind) {
      // Run answers false when the menu has to stay. The handler holds its own fv, so the role
      // lives on until the click.
      if (RoleOperations::Run(kind, fv)) hideView();
    };
    menu.ResetValue(*fv, list);
  });
}

// The role has been deleted.
void RoleOperationMediator::OfferToForget(std::int64_t roleId) {
  // Somebody who isn't a friend can't be removed, so a tip is all there is. A friend is deleted by
  // way of the question in AskToDelete.
  if (!FriendFunctionProxy::Instance()->CheckIfFriend(roleId)) return Tip(21801107);
  RoleOperations::AskToDelete(roleId, Localized(21801106));
}

}  // namespace G
