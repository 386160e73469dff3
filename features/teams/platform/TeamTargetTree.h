#pragma once

#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

class ITeamTargetNode;
class TeamTargetCatalogVO;
class TeamTargetVO;

// A catalog or a target in the tree.
class TeamTargetTreeCataItem : public DynamicInfinityItem {
 public:
  Ref<Text> m_TxtName;
  Ref<Image> m_ImgArrow, m_ImgState, imgBChoose, imgBUnChoose, lineImg, imgSChoose;
  Ref<SceneNode> m_GoLock;

  void OnRenderer() override;

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  void ShowCatalog(const TeamTargetCatalogVO& catalog) const;
  void ShowTarget(const TeamTargetVO& target) const;
  static bool IsCurrent(const TeamTargetVO& target);
};

// The catalogs of targets, of which one at most is open and lists its targets.
class TeamTargetTree : public DynamicInfinityListRenderer {
 public:
  void Build(int platform);  // all closed
  void Close();
  Ptr<TeamTargetCatalogVO> CatalogOf(int groupID) const;
  const Ptr<TeamTargetVO>& SelectedTarget() const { return selected_; }

  // A target opens its catalog. A catalog closes, or opens on the target of that id or else on its first.
  // Answers the target that stands for the node: itself, or the first of a catalog. None when that has closed.
  Ptr<TeamTargetVO> Select(const ITeamTargetNode& node, int targetID);

 private:
  void ShowRows();

  std::vector<Ptr<TeamTargetCatalogVO>> catalogs_;
  Ptr<TeamTargetVO> selected_;
};

}  // namespace G
