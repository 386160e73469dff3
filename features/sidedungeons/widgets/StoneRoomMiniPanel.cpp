/*
 * Shows the name and state of one stone room and, when touched, asks StoneRoomProxy to show that
 * room.
 */
#include "features/sidedungeons/widgets/StoneRoomMiniPanel.h"

#include "config/records/StoneroomPo.h"
#include "features/sidedungeons/StoneRoomProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"
#include "ui/images/ExtendImage.h"

namespace G {

void StoneRoomMiniPanel::Fields(Binder& b) {
  b.Part(imgName, "imgName");
  b.Part(txtStatu, "txtStatu");
}

void StoneRoomMiniPanel::Created() {
  // RefreshView does not undo this: making the panel visible is left to its users.
  Node().SetActive(false);
  // roomId_ is read at the touch, so the room from the latest RefreshView opens.
  Click(RefTo(&Node()), [this] { StoneRoomProxy::Instance().ShowStoneRoom(roomId_); });
}

void StoneRoomMiniPanel::RefreshView(const Ptr<StoneRoomVO>& curVo) {
  // With no room the panel keeps the earlier one, also as the target of a touch.
  if (!curVo) return;
  roomId_ = curVo->Po->id;
  imgName->SetSprite("StoneRoom", curVo->Po->roomTitleIcon.Text(), true);
  txtStatu->SetText(StatusOf(*curVo));
}

std::string StoneRoomMiniPanel::StatusOf(const StoneRoomVO& room) {
  if (StoneRoomProxy::Instance().IsLocked(room.Po->id)) return Localized(20800009);
  if (!room.IsActive()) return Localized(19911024);
  return Localized(20800010) + NADUtils::GetProgressValueToStr(room.FragmentsOwned(), room.FragmentsInAll());
}

}  // namespace G
