#pragma once

#include "features/teams/TeamProxy.h"
#include "features/teams/TeamWindowModes.h"
#include "features/teams/targets/TeamTargetSelectPanel.h"
#include "ui/Window.h"

namespace G {

// Lets the player choose the target of the list of teams, of the own team or of the own raid group.
class TeamTargetSelectMediator : public WindowMediator<TeamTargetSelectPanel> {
 public:
  using OpenMode = TeamTargetMode;

  TeamTargetSelectMediator();

 private:
  void Open(OpenMode mode);
  void Destroy() { view.Close(); }
  void Bind();
  void Fill();
  int Platform() const;
  Ptr<TeamTargetSelectVO> Filter() const;
  void SelectCatalog(const Ptr<TeamTargetCatalogVO>& catalog, const Ptr<TeamTargetSelectVO>& filter);
  void SelectUnion(const Ptr<TeamTargetVOUnion>& chosen);
  void ShowTarget(const TeamTargetVO& target) const;
  void ShowRange(const TeamTargetVO& target) const;
  Ptr<TeamTargetVO> ChosenTarget() const;
  void PickLevels() const;
  void Confirm();
  bool AllFit(const Ptr<TeamSVO>& party) const;

  OpenMode currentMode = OpenMode::FromPlatMain;
  Ptr<TeamSVO> team_;  // at the opening
  std::vector<Ptr<TeamTargetCatalogVO>> catalogs_;
  TeamProxy::Unions unions_;
};

}  // namespace G
