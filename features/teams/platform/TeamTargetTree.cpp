/*
 * Shows a two-level tree of catalogs and targets as one flat list. Build, Select and Close change
 * the state, which is the expand and select flags of the catalogs plus selected_, and then call
 * ShowRows to turn it into rows. Each row tells from the ID of its node whether it draws a catalog
 * or a target. A click on a row only calls its own Select; the tree changes when its Select is
 * called with the node.
 */
#include "features/teams/platform/TeamTargetTree.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/TeamPo.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamTargetVO.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

void TeamTargetTreeCataItem::Fields(Binder& b) {
  b.Part(imgBChoose, "BigImgChoose");
  b.Part(imgBUnChoose, "BigImgUnChoose");
  b.Part(lineImg, "SmallImgLine");
  b.Part(imgSChoose, "SmallImgChoose");
  b.Part(m_TxtName, "Name");
  b.Part(m_ImgArrow, "Arrow");
  b.Part(m_ImgState, "Current");
  b.Part(m_GoLock, "Lock");
}

void TeamTargetTreeCataItem::Created() {
  Click(RefTo(&Node()), [this] { Select(); });
}

// The ID decides the cast: a node with kId must be a TeamTargetCatalogVO and any other a
// TeamTargetVO, or the reference cast throws.
void TeamTargetTreeCataItem::OnRenderer() {
  const auto node = GetData<Ptr<ITeamTargetNode>>();
  const bool isCatalog = node->GetID() == TeamTargetCatalogVO::kId, selected = node->GetIsSelect();
  ShowPart(imgBChoose, isCatalog && selected);
  ShowPart(imgBUnChoose, isCatalog && !selected);
  ShowPart(lineImg, !isCatalog);
  ShowPart(imgSChoose, !isCatalog && selected);
  m_GoLock->SetActive(!node->GetEnable());
  if (isCatalog) return ShowCatalog(dynamic_cast<const TeamTargetCatalogVO&>(*node));
  ShowTarget(dynamic_cast<const TeamTargetVO&>(*node));
}

// Sets the same text properties, arrow and mark as ShowTarget, so a row can change from one kind
// to the other without leftovers. A scale of -1 mirrors the arrow vertically while the catalog is
// closed.
void TeamTargetTreeCataItem::ShowCatalog(const TeamTargetCatalogVO& catalog) const {
  m_TxtName->SetText(catalog.GetCatalogName());
  m_TxtName->SetFontSize(20);
  m_TxtName->SetColor(ColorUtil::IntToColor(0x585e80));
  ShowPart(m_ImgArrow, true);  // no catalog in a tree is empty
  m_ImgArrow->Node().Transform().SetLocalScale({1, catalog.m_IsExpand ? 1.0f : -1.0f, 1});
  HideParts(m_ImgState);
}

void TeamTargetTreeCataItem::ShowTarget(const TeamTargetVO& target) const {
  const std::string tag = target.GetTagName();
  m_TxtName->SetText(target.GetTargetActiveName() + (tag.empty() ? "" : Format("【{0}】", tag)));
  m_TxtName->SetFontSize(17);
  m_TxtName->SetColor(ColorUtil::IntToColor(target.GetIsSelect() ? 0x5e6292 : 0x4d5061));
  HideParts(m_ImgArrow);
  ShowPart(m_ImgState, IsCurrent(target));
}

// The filter is read only after the check for an own party. Any platform other than kTeamPlatform
// is compared with the raid group.
bool TeamTargetTreeCataItem::IsCurrent(const TeamTargetVO& target) {
  const auto model = TeamProxy::Instance();
  if (target.PO->PlatformType == TeamProxy::kTeamPlatform) {
    return model->HasMyTeam() && model->Team().Filter()->TargetID == target.GetID();
  }
  return model->HasMyGroup() && model->Group().Filter()->TargetID == target.GetID();
}

void TeamTargetTree::Build(int platform) {
  catalogs_.clear();
  selected_ = {};
  for (const auto& catalog : TeamProxy::GetTeamTargetCatalogList(platform, true)) {
    const auto targets = TeamProxy::GetTeamTargetsByGroupID(catalog->GetGroupID(), catalog, platform);
    // Select takes the front of a catalog's children, so a catalog without targets must not get
    // in.
    if (!targets || targets->empty()) continue;
    catalog->SetChildren(targets);
    catalogs_.push_back(catalog);
  }
  ShowRows();
}

Ptr<TeamTargetCatalogVO> TeamTargetTree::CatalogOf(int groupID) const {
  return FirstWhere(catalogs_, [&](const auto& catalog) { return catalog->GetGroupID() == groupID; });
}

// The node must belong to a catalog kept by the last Build. Whether it opens is worked out before
// the loop, since the loop overwrites m_IsExpand. Selecting an open catalog closes it and clears
// selected_, though the catalog itself stays marked as selected.
Ptr<TeamTargetVO> TeamTargetTree::Select(const ITeamTargetNode& node, int targetID) {
  const auto catalog = CatalogOf(node.GetGroupID());
  const bool isCatalog = node.GetID() == TeamTargetCatalogVO::kId, opens = !isCatalog || !catalog->m_IsExpand;
  for (const auto& other : catalogs_) {
    other->SetIsSelect(other == catalog);
    other->m_IsExpand = other == catalog && opens;
  }
  const auto first = catalog->GetChildren<Ptr<TeamTargetVO>>()->front();
  const auto wanted = catalog->GetChild(isCatalog ? targetID : node.GetID());
  selected_ = !opens ? nullptr : wanted ? wanted : first;
  ShowRows();
  return selected_;
}

void TeamTargetTree::Close() {
  for (const auto& catalog : catalogs_) {
    catalog->SetIsSelect(false);
    catalog->m_IsExpand = false;
  }
  selected_ = {};
  ShowRows();
}

// With three catalogs, the second open with four targets, this gives seven rows: two catalogs, the
// four targets, the last catalog. Targets are marked by comparing pointers, so selected_ has to be
// one of the children themselves.
void TeamTargetTree::ShowRows() {
  std::vector<Ptr<ITeamTargetNode>> rows;
  for (const auto& catalog : catalogs_) {
    rows.push_back(catalog);
    if (!catalog->m_IsExpand) continue;
    for (const auto& target : catalog->GetChildren<Ptr<TeamTargetVO>>()) {
      target->SetIsSelect(target == selected_);
      rows.push_back(target);
    }
  }
  SetDataProvider(std::move(rows));
}

}  // namespace G
