/*
 * Pops up a stone room's name, pictures and the attributes its challenge gives. ShowView finds the
 * room's record and opens the window, and Fill writes the record into the bound parts. The close
 * button runs Leave, which sends two notes: the popup's own close note, then the request to exit
 * the dungeon. The close note sent by itself takes down the popup without leaving.
 */
#include "features/sidedungeons/stoneroom/NewStoneRoomActivateMediator.h"

#include "config/records/StoneroomPo.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/sidedungeons/stoneroom/StoneRoomTexts.h"
#include "ui/Widgets.h"
#include "ui/images/ExtendImage.h"

namespace G {

void NewStoneRoomActivateView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtName, "txtName");
  b.Part(imgIcon, "imgIcon");
  b.Part(imgTitle, "Scroll View/Viewport/Content/Title/imgTitle");
  b.Parts(txtAttributes, "Scroll View/Viewport/Content/txtAttribute{0}", 1, 10);
  b.Part(btnClose, "btnClose");
}

void NewStoneRoomActivateView::Fill(const StoneroomPo& room) const {
  txtName->SetText(room.Name());
  imgIcon->SetSprite(room.roomSmallIcon.Text(), room.roomSmallIcon.Text(), true);
  imgTitle->SetSprite(kStoneRoomTitles, room.titlePic1.Text(), true);
  // The gains depend on the role's clan, so the same room can list different lines for two
  // players.
  const auto& gains = room.GetListChallengeAttribute(MyRole().clan);
  FillCells(txtAttributes, static_cast<int>(gains.size()),
            [&](Text& line, int i) { line.SetText(StoneRoomAttribute(gains.at(i), ":  +")); });
}

NewStoneRoomActivateMediator::NewStoneRoomActivateMediator() : WindowMediator("NEW_STONEROOM_ACTIVATE_MEDIATOR") {
  On(NotificationConstant::SHOW_NEW_STONEROOM_OPEN_PANEL, &NewStoneRoomActivateMediator::ShowView);
  On(NotificationConstant::CLOSE_NEW_STONEROOM_OPEN_PANEL, &NewStoneRoomActivateMediator::CloseView);
}

void NewStoneRoomActivateMediator::Leave() {
  // Leave is static and has no mediator at hand, so it closes the popup by the same note that
  // others would send.
  SendNotification(NotificationConstant::CLOSE_NEW_STONEROOM_OPEN_PANEL);
  SendNotification(NotificationConstant::UI_MAIN_DUNGEON_REQUEST_EXIT);
}

void NewStoneRoomActivateMediator::ShowView(int roomId) {
  const auto room = Find<StoneroomPo>(roomId);
  // While the template loads, view is still empty, so the loading check is what stops a second
  // note in that time. An unknown room id is dropped without a popup.
  if (view || UIManager::IsLoadingUI(NewStoneRoomActivateView::kTemplate) || !room) return;  // the first one stays
  // The row is captured by value, since the popup may be filled after this call has returned.
  view.Open({.path = NewStoneRoomActivateView::kTemplate}, [room](NewStoneRoomActivateView& popup, bool) {
    Click(popup.btnClose, Leave);
    popup.Fill(*room);
  });
}

}  // namespace G
