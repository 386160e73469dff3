/*
 * Binds the panel of one kind of appearance to the nodes of its template, and fills its small
 * cells for fragments and passive skills. Fields ties each part to a path, so the paths here must
 * match the node names in the template. Filling a cell sets its pictures and texts from the model
 * and also its press handler, which carries all that the press needs; the cells keep no data of
 * their own.
 */
#include "features/appearance/looks/ApperanceView.h"

#include "config/StaticGroup.h"
#include "config/records/PassiveSkillPo.h"
#include "features/appearance/ApperanceContentHandlers.h"
#include "features/appearance/ApperanceProxy.h"
#include "features/appearance/widgets/ApperanceModelView.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemLook.h"
#include "features/martial/PassiveSkillVo.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/widgets/CommonProgressBar.h"

namespace G {

void ApperanceFragmentCell::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(frame, "Mask/ItemQuality");
  b.Part(icon, "ItemIcon");
  b.Part(txtCount, "Count");
  b.Part(arrow, "arrow");
}

// An empty slot hides its button and leaves the rest untouched. The handler keeps a reference to
// the model, which must therefore outlive the cell's handler.
void ApperanceFragmentCell::Show(const ApperanceProxy& model, int subType) {
  const auto shown = model.GetFragment(subType);
  ShowPart(button, bool(shown.itemPo));
  if (!shown.itemPo) return;
  ItemLook(icon, frame, shown.itemPo);
  txtCount->SetText(std::to_string(shown.itemCount));
  arrow->SetActive(shown.CanUse());
  Click(button, [&model, subType] {
    // Read anew at the press, since the count may have changed after the cell was filled.
    const auto fragment = New<ApperanceFragmentVO>(model.GetFragment(subType));
    if (fragment->CanUse()) return model.UseFrag(subType);
    NoteSender::SendNotification(NotificationConstant::SHOW_GET_WAY_VIEW_FRAGMENT, fragment);
    // The tip comes on top of the view opened above: with a limit of 10 and 10 used, an unusable
    // fragment brings both.
    if (fragment->useCount >= fragment->useLimit) Tip(19910140);
  });
}

void ApperancePSkillCell::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(icon, "skillIcon");
}

void ApperancePSkillCell::UpdatePSkillCell(const ApperanceProxy& model, int skillId, int unlockLv) {
  const auto skill = New<PassiveSkillVo>(Find<PassiveSkillPo>(skillId), unlockLv, Localized(model.kind.functionNameId));
  ShowSprite(icon, ApperancePSkillContentHandler::kAtlas, skill->po->icon.Empty() ? "104028" : skill->po->icon.Text());
  // Grey only below the level: for a skill of level 30 it is grey at 29 and coloured at 30. The
  // press shows the tip either way.
  SetGrey(icon, model.Level() < unlockLv);
  ClickEnabled(button, [skill] { PropTip::Show(TipContent::ApperancePSkill, skill); });
}

void ApperanceView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(mainObj, "Main");
  b.Part(modelView, "Main/Model");
  b.Part(txtName, "Main/TxtName");
  b.Part(txtPower, "Main/TxtPower");
  b.Part(btnHuaXing, "Main/BtnHuaXing");
  b.Part(btnHide, "Main/BtnHide");
  b.Part(txtHide, "Main/BtnHide/Text");
  b.Part(txtLevel, "Main/Level/TxtLevel");
  b.Part(expBar, "Main/Level/Bar");
  b.Part(txtExp, "Main/Level/TxtExp");
  b.Part(txtUpgrade, "Main/Level/Caption");
  b.EachChild(upgradeItems, "Main/Level/Items", 3);
  b.Part(txtFragment, "Main/Fragments/Caption");
  b.EachChild(fragmentCells, "Main/Fragments/Cells", 3);
  b.EachChild(skillCells, "Main/Skills", 4);
  b.Part(attributeTemplate, "Main/AttributeTemplate");
  b.Part(attributePanel, "Main/Attributes");
  b.Part(txtLooksTitle, "Main/LooksTotal/Title");
  b.Part(looksGrid, "Main/LooksTotal/Grid");
  b.Part(txtFragmentsTitle, "Main/FragmentsTotal/Title");
  b.Part(fragmentsGrid, "Main/FragmentsTotal/Grid");
}

}  // namespace G
