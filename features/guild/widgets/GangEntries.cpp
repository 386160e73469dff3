/*
 * Binds the small parts used in guild lists and pages, and sets the looks of the sort arrows and
 * the position choices from the state passed in.
 */
#include "features/guild/widgets/GangEntries.h"

#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"

namespace G {

void GangSortButton::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(up, "img_up");
  b.Part(down, "img_down");
}

void GangSortButton::ShowArrow(bool sorted, bool descending) const {
  // At most one arrow shows: sorted and descending gives down, sorted and ascending gives up, and
  // an unsorted column has neither.
  up->SetActive(sorted && !descending);
  down->SetActive(sorted && descending);
}

void GangZhiWeiInfo::Fields(Binder& b) {
  b.Field(id, "id");
  b.Part(img_selected, "img_selected");
  b.Part(btn_onClick, "btn_onClick");
}

void GangZhiWeiInfo::SetState(GangPositionSetState state) const {
  using enum GangPositionSetState;
  // Ignores values outside the enum, such as a cast integer, and leaves the entry as it was. The
  // range test depends on NotSelected staying first and CantSelect last.
  if (state < NotSelected || state > CantSelect) return;
  SetDisabled(btn_onClick, state == CantSelect);
  ShowPart(img_selected, state == BeSelected);
}

void GangFuLiInfo::Fields(Binder& b) {
  b.Part(txt_name, "txt_name");
  b.Part(txt_des, "txt_des");
  b.Part(btn_open, "btn_open");
}

}  // namespace G
