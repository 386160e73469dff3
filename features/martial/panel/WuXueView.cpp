/*
 * Binds the page's widgets to their paths in the template; WuXueItem passes an art on to its icon.
 */
#include "features/martial/panel/WuXueView.h"

#include "features/martial/widgets/WuXueIcon.h"
#include "ui/Widgets.h"

namespace G {

void WuXueItem::Fields(Binder& b) { b.Part(wuXueIcon, "WuXueIcon"); }

void WuXueItem::setWuXue(const Ptr<WuXueVo>& vo) const { wuXueIcon->UpdateWuXue(vo); }

void WuXueView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "CloseButton");
  b.Part(imgRole, "RoleImg");
  b.Part(imgTitle, "TitleBg/TitleImg");
  b.Part(txtZhuShuXing, "TitleBg/ZhuShuXingText");
  b.Part(txtClan, "TitleBg/ClanText");
  // The number fills {0}, giving Item1 to Item8 here and Item1 to Item4 for the outer arts.
  b.Parts(neiGongList, "NeiGongList/Item{0}", 1, 8);
  b.Parts(waiGongList, "WaiGongList/Item{0}", 1, 4);
  // Both ladders bind the same fields, told apart by the path prefix.
  stars.Fields(b, "StarBg/");
  xiuWei.Fields(b, "XiuWeiBg/");
}

}  // namespace G
