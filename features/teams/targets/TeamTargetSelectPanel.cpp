/*
 * Binds and draws the target picker: catalogs on the left, activities with their tags on the
 * right, and below them the level range, the auto-match toggle and the confirm button. Each list
 * cell reads its data object anew on every redraw. A click on a tag writes the choice back into
 * that shared object, so the data, not the cell, holds the selection.
 */
#include "features/teams/targets/TeamTargetSelectPanel.h"

#include "engine/widgets/ToggleGroup.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamTargetVO.h"
#include "ui/Widgets.h"

namespace G {

void TeamTargetCatalogItem::Fields(Binder& b) {
  b.Part(m_GoSelect, "Select");
  b.Part(m_TxtName, "Name");
}

void TeamTargetCatalogItem::Created() {
  Click(RefTo(&Node()), [this] { Select(); });
}

void TeamTargetCatalogItem::OnRenderer() {
  const auto catalog = GetData<Ptr<TeamTargetCatalogVO>>();
  m_TxtName->SetText(catalog->GetCatalogName());
  m_GoSelect->SetActive(catalog->GetIsSelect());
}

void TeamTargetItem::Fields(Binder& b) {
  b.Part(m_TxtName, "Name");
  b.Part(m_GoChoose, "Choose");
  b.Part(m_TGroup, "Tags");
  b.Parts(m_Ts, "Tags/Tag{0}", 0, 2);
  b.Parts(m_TxtTs, "Tags/Tag{0}/Label", 0, 2);
}

void TeamTargetItem::Created() {
  Click(RefTo(&Node()), [this] { Select(); });
  for (int i = 0; i < std::ssize(m_Ts); ++i) {
    m_Ts.at(i)->SetGroup(m_TGroup);
    m_Ts.at(i)->changed.Add([this, i](bool on) {
      if (on) ChooseTag(i);
    });
  }
}

void TeamTargetItem::ChooseTag(int index) const {
  // Stored before the callback runs, so that whoever listens already reads the new choice.
  GetData<Ptr<TeamTargetVOUnion>>()->SelectIndex = index;
  if (UpdateToggle) UpdateToggle();
}

void TeamTargetItem::OnRenderer() {
  const auto activity = GetData<Ptr<TeamTargetVOUnion>>();
  const auto tags = activity->GetSmallTargetName();
  m_TxtName->SetText(activity->GetTargetActiveName());
  m_GoChoose->SetActive(activity->m_IsSelect);
  // Set quietly because a redraw is no choice: the `changed` handler would write SelectIndex and
  // call UpdateToggle.
  for (int i = 0; i < std::ssize(m_Ts); ++i) m_Ts.at(i)->SetQuietly(i == activity->SelectIndex);
  FillCells(m_Ts, static_cast<int>(tags.size()), [&](Toggle& toggle, int i) {
    toggle.interactable = tags.size() > 1;
    m_TxtTs.at(i)->SetText(tags.at(i));
  });
  // back() is reached only for the selected activity, and it needs at least one name in the list.
  const bool showsTags = activity->m_IsSelect && !tags.back().empty();
  ShowPart(m_TGroup, showsTags);
  m_TxtName->Node().NeedRect().SetAnchored({0, showsTags ? 10.0f : 0.0f});
}

void TeamTargetSelectPanel::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_BtnClose, "BtnClose");
  b.Rows<TeamTargetCatalogItem>(m_DyListLeft, "Catalogs/Content");
  b.Part(m_RectDLContent, "Targets");
  b.Rows<TeamTargetItem>(m_DyListContent, "Targets/Content");
  b.Part(m_GoLimitContainer, "Limit");
  b.Part(m_BtnSelectLv, "Limit/BtnLevel");
  b.Part(levelLabel, "Limit/BtnLevel/Text");
  b.Part(m_GoToggleContainer, "AutoMatch");
  b.Part(m_ToggleAutoMatch, "AutoMatch/Toggle");
  b.Part(m_BtnOk, "BtnOk");
  b.Part(okLabel, "BtnOk/Text");
}

void TeamTargetSelectPanel::ShowLevelRow(bool shown) const {
  m_GoLimitContainer->SetActive(shown);
  UiRect& list = m_RectDLContent->NeedRect();
  // Without the level row the list grows by 67 and moves down by 33, about half of that. With a
  // centred pivot the top edge stays put and the bottom fills the freed space.
  list.SetAnchored({115, shown ? 22.0f : -11.0f});
  list.SetSize({578, shown ? 347.0f : 414.0f});
}

void TeamTargetSelectPanel::SetLevelLimitText(int min, int max) {
  minLv = min;
  maxLv = max;
  // With a cap of 100 and a max of 120 the label ends at the text for 100, while maxLv stays 120.
  levelLabel->SetText(Format("{0}-{1}", RoleInfoProxy::GetRankLevelStrByLv(min),
                             RoleInfoProxy::GetRankLevelStrByLv(std::min(max, RoleInfoProxy::MaxLevel()))));
}

}  // namespace G
