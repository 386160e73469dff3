#include "features/martial/widgets/MasterViews.h"

#include "ui/Widgets.h"

namespace G {

void MasterView::LadderFields(Binder& b, const std::string& ladder) {
  BaseUIView::Fields(b);
  b.Part(btnMaskBg, "MaskBg");
  b.Part(txtLevel, ladder + "LvText");
  b.Part(txtInfo, ladder + "InfoText");
  b.Parts(attributeList, "AttributeText{0}", 1, 3);
}

}  // namespace G
