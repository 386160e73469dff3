/*
 * Builds and shows the parts of the window that lists an item's sources; its owner decides what
 * goes in. Rows are loaded one by one into the scroll content, and the model panel appears only
 * for an item that unlocks something to show. Whether that panel is active also decides where the
 * tip goes.
 */
#include "features/items/sources/GetWayView.h"

#include "config/records/NewItemPo.h"
#include "engine/space/Camera.h"
#include "ui/UIManager.h"
#include "ui/UIViewLoader.h"
#include "ui/Widgets.h"
#include "ui/previews/ShowModelView.h"

namespace G {

void GetWayItemView::Fields(Binder& b) {
  b.Part(btnOnClick, "");
  b.Part(txtGetWayName, "Text");
  b.Part(imgCornetMark, "CornerMark");
  b.Part(imgGetWayIcon, "IconCircle/Icon");
}

void GetWayView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(gridLayoutTrans, "Layout/GetWay/Scroll View/Viewport/Content");
  b.Part(rectTransGetWayBg, "Layout/GetWay/Scroll View");
  b.Part(modelGo, "Layout/Model");
  b.Part(modelView, "Layout/Model/ModelBg/ShowModelView");
  b.Part(btnClose, "closeBtn");
  b.Part(Pos0, "pos0");
  b.Part(Pos1, "pos1");
}

Ref<GetWayItemView> GetWayView::AddRow(std::string_view icon, int textId, std::function<void()> clickAction) {
  const auto row = UIViewLoader::LoadUIView<GetWayItemView>(GetWayItemView::kTemplate);
  row->Node().SetParent(gridLayoutTrans, false);
  row->imgGetWayIcon->SetSprite("GetWayIcon", icon);
  row->txtGetWayName->SetText(KLocalization::GetLocalString(textId).Text());
  Click(row->btnOnClick, std::move(clickAction));
  return row;
}

void GetWayView::DisplayModel(const NewItemPo& po) {
  const auto subject = ShowModelView::UnlockedBy(po);
  // showPos() reads this flag, so call DisplayModel before asking for the tip's place.
  modelGo->SetActive(subject.has_value());
  if (subject) modelView->ShowModelType(subject->type, subject->id, ShowModelType::Get_Way);
}

void GetWayView::PointerPressedOverTip(Vector2 pressedPos) const {
  // The copy keeps the function alive if the action replaces or clears closeOnClick while it runs.
  const auto act = closeOnClick;
  if (act && !rectTransGetWayBg->Rect()->Contains(pressedPos, UIManager::uiCamera().Get())) act();
}

}  // namespace G
