/*
 * Fills a list row from its book: OnRenderer fetches the data, which must not be null, and
 * rewrites icon, name and study level, so nothing of an earlier book remains.
 */
#include "features/martial/widgets/WuXueBookItem.h"

#include "config/records/NewItemPo.h"
#include "features/martial/WuXueProxy.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "ui/Widgets.h"

namespace G {

void WuXueBookItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(wuXueIcon, "WuXueIcon");
  b.Part(txtName, "NameText");
  b.Part(txtValue, "ValueText");
}

void WuXueBookItem::OnRenderer() {
  vo = GetData<Ptr<WuXueVo>>();
  wuXueIcon->UpdateWuXue(vo);
  txtName->SetText(vo->po->name());
  txtValue->SetText(WuXueProxy::StudyLevelText(vo->studyLv));
}

}  // namespace G
