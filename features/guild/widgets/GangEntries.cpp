#include "features/guild/widgets/GangEntries.h"

#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"
#include "util/Lists.h"

namespace G {

void GangSortButton::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(up, "img_up");
  b.Part(down, "img_down");
}

void GangSortButton::ShowArrow(bool sorted, bool descending) const {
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
  if (state < NotSelected || state > CantSelect) return;
  NADUtils::SetButtonGray(btn_onClick, state == CantSelect);
  ShowPart(img_selected, state == BeSelected);
}

void GangFuLiInfo::Fields(Binder& b) {
  b.Part(txt_name, "txt_name");
  b.Part(txt_des, "txt_des");
  b.Part(btn_open, "btn_open");
}

Ref<GangFuLiInfo> GangFuLiInfos::FindGangFuLiInfo(std::string_view name) {
  if (!entries_) entries_ = Node().AllBelow<GangFuLiInfo>(true);
  return FirstWhere(*entries_, [&](const auto& entry) { return entry && entry->Node().Name() == name; });
}

void GangBuildingInfo::Fields(Binder& b) {
  b.Field(id, "id");
  b.Field(level, "level");
  b.Part(gb_normal, "gb_normal");
  b.Part(gb_selected, "gb_selected");
  b.Part(txt_name, "txt_name");
  b.Part(txt_level, "txt_level");
  b.Part(btn_click, "btn_click");
}

}  // namespace G
