/*
 * Runs the window in which the player moves between the stone rooms and works on the selected one.
 * The arrow and room buttons only tell StoneRoomProxy, which holds the selection and the room
 * data; notes then bring the result back to the screen. Refresh picks one of two pages for the
 * selected room, the jigsaw or the challenge, and the later handlers look at which page shows
 * before they redraw a part of it. The handlers registered with When::Live use `view` without
 * testing it.
 */
#include "features/sidedungeons/stoneroom/StoneRoomMediator.h"

#include "config/records/StoneroomPo.h"
#include "engine/canvas/GridLayout.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/Scene.h"
#include "features/items/ItemNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/sidedungeons/StoneRoomProxy.h"
#include "features/sidedungeons/stoneroom/StoneRoomChallengeView.h"
#include "features/sidedungeons/stoneroom/StoneRoomJigsawView.h"
#include "features/sidedungeons/widgets/StoneRoomMiniPanel.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "ui/images/ExtendImage.h"
#include "util/Lists.h"

namespace G {

void StoneRoomView::Fields(Binder& b) {
  constexpr int kRooms = 24;
  BaseUIView::Fields(b);
  b.Part(btnClose, "CommonTitle/btn_close");
  b.Part(btnLeft, "btnLeft");
  b.Part(btnRight, "btnRight");
  // imgRooms and btnRooms bind the same nodes twice, once as picture and once as button. The
  // numbers in the paths begin at 1, so element 0 of each list belongs to room 1.
  b.Parts(imgRooms, "btnStoneRoomList/btnStoneRoom{0}", 1, kRooms);
  b.Parts(btnRooms, "btnStoneRoomList/btnStoneRoom{0}", 1, kRooms);
  b.Parts(txtRooms, "btnStoneRoomList/btnStoneRoom{0}/Text", 1, kRooms);
  b.Parts(txtStates, "btnStoneRoomList/btnStoneRoom{0}/State", 1, kRooms);
  b.Part(roomGrid, "btnStoneRoomList");
  b.Part(imgSelect, "imgSelect");
  b.Part(jigsaw, "StoneRoomJigsawView");
  b.Part(challenge, "StoneRoomChallengeView");
}

StoneRoomMediator::StoneRoomMediator() : WindowMediator("STONE_ROOM_MEDIATOR") {
  namespace N = NotificationConstant;
  using Me = StoneRoomMediator;
  On(N::SHOW_STONEROOM_PANEL, &Me::ShowView);
  On(N::CLOSE_STONEROOM_PANEL, &Me::CloseView);
  On(N::REFRESH_STONEROOM_VIEW, &Me::Refresh, When::Live);
  // Registered without When::Live because the panel on the main screen needs it while this window
  // is closed, too. RefreshMiniPanel therefore tests `view` itself.
  On(N::REFRESH_MAIN_VIEW_STONEROOM_STATU, &Me::RefreshMiniPanel);
  On(N::ON_STONEROOM_RANDOM_BACK, &Me::OnDug, When::Live);
  On(N::ON_STONEROOM_FRAGMENT_UPDATE, &Me::OnFragment, When::Live);
  On(N::ON_STONEROOM_PROGRESS_AWARD_BACK, &Me::OnAwarded, When::Live);
  On(N::RESOURCEPOINT_UPDATA, &Me::OnMeansChanged, When::Live);
  On(N::GET_ITEM_NAD, &Me::OnMeansChanged, When::Live);
  On(N::UPDATA_NEWUNSUMBITEDTASKLISTS, &Me::OnQuests, When::Live);
}

void StoneRoomMediator::ShowView() {
  // Refresh dereferences the selected room without a test, so the window may open only once there
  // is one. If GetNormalStoneRoomVo offers none either, nothing opens.
  if (auto& rooms = StoneRoomProxy::Instance(); !rooms.CurSlectStoneRoomVo()) {
    // A jump has chosen no room. Choosing one asks for the window again.
    if (const auto next = rooms.GetNormalStoneRoomVo()) rooms.ShowStoneRoom(next->Po->id);
    return;
  }
  view.Open({.path = StoneRoomView::kTemplate, .history = true}, [this](StoneRoomView& window, bool) {
    Click(window.btnClose, [this] { CloseView(); });
    Click(window.btnLeft, [] { StoneRoomProxy::Instance().SelectLeftRoom(); });
    Click(window.btnRight, [] { StoneRoomProxy::Instance().SelectRightRoom(); });
    for (int id = 1; const auto& button : window.btnRooms) {
      // Each handler keeps its own copy of the number, taken before the increment: the first
      // button selects room 1, the second room 2. A reference to `id` would dangle once the loop
      // is over.
      Click(button, [room = id++] { StoneRoomProxy::Instance().SelectRoom(room); });
    }
    Refresh();
  });
}

// That of the main screen, where it shows. A room that has just opened is named so in the window, too.
void StoneRoomMediator::RefreshMiniPanel() {
  if (view) RefreshRoomBtnView();
  const auto panel = engine::World::FindOne<StoneRoomMiniPanel>();
  // The panel gets the room of GetNormalStoneRoomVo, not the one selected in the window, so the
  // two can show different rooms.
  if (panel) panel->RefreshView(StoneRoomProxy::Instance().GetNormalStoneRoomVo());
}

void StoneRoomMediator::Refresh() {
  const auto& rooms = StoneRoomProxy::Instance();
  const auto room = rooms.CurSlectStoneRoomVo();
  const int id = room->Po->id;
  // The lock counts first: a locked room gets the challenge page even if its own data call it
  // active.
  const bool activated = !rooms.IsLocked(id) && room->IsActive();
  ShowPart(view->jigsaw, activated);
  ShowPart(view->challenge, !activated);
  // Only the page that shows is brought up to date. The hidden one keeps its old content until a
  // later Refresh turns to it.
  activated ? view->jigsaw->RefreshView() : view->challenge->RefreshView();
  // Room ids are taken to run from 1 to RoomCount() without gaps, so an arrow vanishes at either
  // end: of 10 rooms, room 1 has no left arrow and room 10 no right one.
  ShowPart(view->btnLeft, id != 1);
  ShowPart(view->btnRight, id != rooms.RoomCount());
  RefreshRoomBtnView();
}

void StoneRoomMediator::RefreshRoomBtnView() {
  const auto& rooms = StoneRoomProxy::Instance();
  for (int id = 1; const auto& image : view->imgRooms) {
    // There may be fewer rooms than buttons. A button without a room is hidden and its texts are
    // emptied.
    const auto room = rooms.Room(id);
    ShowPart(image, bool(room));
    At1(view->txtRooms, id)->SetText(room ? room->Po->Name() : Str());
    At1(view->txtStates, id)->SetText(room ? StateOf(*room) : "");
    // `id` moves on here, so anything below this line in the loop would already see the next room.
    const auto status = rooms.GetStoneroomStatuById(id++);
    // 1 stands for a room without status or not active, 2 for an active one, 3 for one that is
    // delved. An active room not yet delved thus gets shishi_icon_yeshu02.
    const int look = !status || !status->isActive ? 1 : status->isDelve ? 3 : 2;
    image->SetSprite("StoneRoom", Format("shishi_icon_yeshu0{0}", look), true);
  }
  constexpr int kInColumn = 8;
  if (rooms.RoomCount() > kInColumn) view->roomGrid->cellSize = {130, 36};
  // The marker below copies position and size from the chosen button, so the grid has to be laid
  // out before they are read; the loop and the new cell size may just have changed them.
  engine::Layout::Now(view->roomGrid->Node().Rect());
  const auto chosen = At1(view->imgRooms, rooms.CurSlectStoneRoomVo()->Po->id, nullptr);
  // Without a button for the selected room the marker stays where it was.
  if (!chosen) return;
  view->imgSelect->Transform().SetPosition(chosen->Node().Transform().Position());
  view->imgSelect->Rect()->SetSize(chosen->Node().Rect()->Size());
}

// The first case that fits wins: locked, not active, delved, and last the count. With 3 of 9
// fragments that is "3/9"; while the room has no Info the text stays empty.
std::string StoneRoomMediator::StateOf(const StoneRoomVO& room) {
  const auto& rooms = StoneRoomProxy::Instance();
  if (rooms.IsLocked(room.Po->id)) return Localized(20800009);
  const auto status = rooms.GetStoneroomStatuById(room.Po->id);
  if (!status || !status->isActive) return Localized(19911024);
  if (status->isDelve) return Localized(19911164);
  return room.Info ? Format("{0}/{1}", room.FragmentsOwned(), room.FragmentsInAll()) : "";
}

// The page's own visibility serves as the record of what Refresh chose; no flag is kept beside it.
bool StoneRoomMediator::ShowsJigsaw() const { return view->jigsaw->Node().Active(); }

void StoneRoomMediator::OnDug(const Ptr<msg::S2CStoneroomRandom>& dug) {
  RefreshRoomBtnView();
  if (!ShowsJigsaw()) return;
  // RefreshView is not called here, since the picture must not show the fragment before its flight
  // ends. Only rewards and buttons follow at once.
  view->jigsaw->ShowImagePop(*dug);
  view->jigsaw->RefreshRewardView();
  view->jigsaw->RefreshBtnView();
}

void StoneRoomMediator::OnFragment() {
  if (ShowsJigsaw()) view->jigsaw->RefreshView();
  RefreshRoomBtnView();
}

void StoneRoomMediator::OnAwarded() {
  if (ShowsJigsaw()) view->jigsaw->RefreshRewardView();
}

// Serves the notes about points and about items alike.
void StoneRoomMediator::OnMeansChanged() {
  if (ShowsJigsaw()) view->jigsaw->RefreshBtnView();
}

// The counterpart of the handlers above: quests matter to the challenge page only.
void StoneRoomMediator::OnQuests() {
  if (!ShowsJigsaw()) view->challenge->RefreshChallengeBtn();
}

}  // namespace G
