/*
 * Draws the page of titles: the tabs, the rows of titles and the title worn beside the role's
 * model. The lists hand each renderer its data, and OnRenderer draws the whole item from it. A
 * title's look, duration and attributes come from its config row, while its buttons depend on the
 * titles that TitleViewProxy holds. The buttons only send requests; they do not redraw anything
 * themselves.
 */
#include "features/role/panel/TitleView.h"

#include "config/Entries.h"
#include "config/helpers/ColorUtil.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/TitelPo.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/TitleViewProxy.h"
#include "features/role/widgets/TitleEffect.h"
#include "framework/Facade.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/previews/RoleShowModelView.h"
#include "util/IdNumberVo.h"
#include "util/Span.h"
#include "util/Text.h"

namespace G {

constexpr char kTitleViewAtlas[] = "TitleIcon";

void TitleChoice::Fields(Binder& b) {
  b.Part(unchoose, "unchoose");
  b.Part(choose, "choose");
  b.Part(label, "Text");
}

void TitleChoice::Show(int textId, bool chosen) const {
  ShowPart(unchoose, !chosen);
  ShowPart(choose, chosen);
  label->SetText(chosen ? ColorUtil::ColorText("B8753D", Localized(textId)) : Localized(textId));
}

void TitleTabRender::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(look, "");
}

void TitleTabRender::OnRenderer() {
  // The names of the categories lie in the texts by ID, so the base is one below the first: tab 1
  // reads text 22500754 and tab 9 reads 22500762. A new category needs its text at the matching
  // place.
  constexpr int kBeforeFirstName = 22'500'753;
  const auto tab = GetData<Ptr<TitleTabVO>>();
  look->Show(kBeforeFirstName + tab->ID, tab->IsSelect);
  // The touch is bound to the picture of the unchosen state, which is hidden on the chosen tab, so
  // that tab cannot be selected again.
  Click(look->unchoose, [this] { Select(); });
}

void TitleItemRender::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(btnClose, "BtnClose");
  b.Part(btnUse, "BtnUse");
  b.Part(picture, "QI");
  b.Part(txtTitle, "TI");
  b.Part(txtName, "NameText");
  b.Part(txtDesc, "DescText");
  b.Parts(txtAttributes, "Text{0}", 1, 2);
  b.Part(txtTimeLimit, "TimeLimitText");
  b.Part(notOwned, "UnusingImg");
  b.Part(effect, "Effect");
}

void TitleItemRender::OnRenderer() {
  const auto row = GetData<Row<TitelPo>>();
  ShowLook(*row);
  ShowOwnership(row->id);
  ShowDuration(*row);
  ShowAttributes(*row);
  SetTitleEffect(effect, row->effect.Text(), Node().Parent()->Parent());
}

void TitleItemRender::ShowLook(const TitelPo& row) const {
  constexpr int kWritten = 1, kDrawn = 2;
  const auto name = KitLite::GetQualityColorText(row.quality, TitleVo::GetTitleName(Row<TitelPo>(&row)));
  // Both labels get the coloured name, but txtTitle is shown only for a written title, and a drawn
  // one has its picture in that place. A row of another type shows neither and keeps just txtName.
  for (const auto& label : {txtName, txtTitle}) label->SetText(name);
  txtDesc->SetText(row.descrip());
  ShowPart(txtTitle, row.type == kWritten);
  ShowPart(picture, row.type == kDrawn);
  if (row.type == kDrawn) picture->SetSprite(kTitleViewAtlas, row.resourceID.Text());
}

void TitleItemRender::ShowOwnership(int titleId) const {
  const auto titles = Facade::Proxy<TitleViewProxy>();
  const auto owned = titles->GetTitleVoByTitleID(titleId);
  // The lookup goes by the config id, but wearing is decided by the owned title's own id, which is
  // also what both requests send.
  const bool worn = owned && owned->id == titles->nowTitleID;
  notOwned->SetActive(!owned);
  ShowPart(btnClose, worn);
  ShowPart(btnUse, owned && !worn);
  // For a title that is not owned these handlers hold null. They rely on both buttons being hidden
  // in that case.
  Click(btnUse, [owned] { TitleViewProxy::RequestLoadTitle(owned->id); });
  Click(btnClose, [owned] { TitleViewProxy::RequestUnloadTitle(owned->id); });
}

void TitleItemRender::ShowDuration(const TitelPo& row) const {
  constexpr int kForEver = 1, kForATime = 2, kWhileEarned = 3;
  switch (text::Int(row.timeDescrip, 0)) {
    case kForEver:
      return Localize(txtTimeLimit, 20900001);
    case kForATime:
      // Less than a day is written out by ShowTimeUtil; from one day on only whole days count, so
      // 36 hours reads as 1 day.
      return txtTimeLimit->SetText(row.lastValue < span::kDay
                                       ? ShowTimeUtil::convertSecToStr(row.lastValue)
                                       : std::to_string(row.lastValue / span::kDay) + Localized(21800053));
    case kWhileEarned:
      return Localize(txtTimeLimit, 20900003);
  }
}

void TitleItemRender::ShowAttributes(const TitelPo& row) const {
  // The attribute text holds pairs of an attribute id and a number, and each pair becomes one
  // line, the name and the number with a colon between.
  const auto gains = ReadEntries<IdNumberVo>(row.attribute);
  FillCells(txtAttributes, static_cast<int>(gains.size()), [&](Text& line, int i) {
    line.SetText(Format("{0}:{1}", RoleAttributeType::GetRoleAttributeNameByTypeId(gains.at(i).id), gains.at(i).num));
  });
}

void TitleView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnCurrent, "Left/BtnCurrent");
  b.Part(txtPower, "Left/Power/value");
  b.Rows<TitleTabRender>(tabList, "Left/listContainer/List");
  b.Rows<TitleItemRender>(titleList, "Right/listContainer/List");
  b.Part(empty, "Right/Empty");
  b.Part(roleShowModel, "RoleShowModel");
  b.Part(imgWorn, "CurShowTitle");
  b.Part(txtWorn, "TitleText");
  b.Part(wornEffect, "Effect");
}

void TitleView::Created() {
  BaseUIView::Created();
  // The model's panel is set up with the view, before the mediator puts the hero in it.
  roleShowModel->InitPanel();
}

void TitleView::ShowWorn(const Ptr<TitleVo>& title) const {
  constexpr int kLongest = 10;
  const auto row = title ? title->GetPO() : nullptr;
  // No title worn, or one without a config row, clears all three parts, so nothing remains of the
  // title worn before.
  if (!row) return HideParts(imgWorn, txtWorn, wornEffect);
  // Here the resource decides, not the type as in ShowLook: a row without one is written as text.
  const bool written = row->resourceID.Empty();
  ShowPart(txtWorn, written);
  ShowPart(imgWorn, !written);
  if (written) {
    // The limit of 10 is applied to the bare name, before the brackets and the colour tags are
    // added, so that these do not count towards it.
    const std::string shown = StringUtil::StringOutBoxProcess(title->titleName, kLongest);
    txtWorn->SetText(KitLite::GetQualityColorText(row->quality, "<" + shown + ">"));
  } else {
    imgWorn->SetSprite(kTitleViewAtlas, row->resourceID.Text());
  }
  SetTitleEffect(wornEffect, row->effect.Text());
}

}  // namespace G
