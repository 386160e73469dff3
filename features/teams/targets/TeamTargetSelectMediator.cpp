/*
 * Runs the window in which a target, its range of levels and automatic matching are chosen. The
 * mode given to Open settles which platform's targets are listed, which filter is shown at first
 * and where Confirm stores the result. Fill lists the catalogs, SelectCatalog lists the activities
 * of one of them, and SelectUnion marks one activity. The choice is kept in the m_IsSelect flags
 * of unions_, from which ChosenTarget reads it back. Confirm takes the range from the panel, since
 * the wheels may have changed it.
 */
#include "features/teams/targets/TeamTargetSelectMediator.h"

#include "config/records/TeamPo.h"
#include "features/teams/OwnNotes.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/TeamTargetVO.h"
#include "features/teams/targets/NumReadingPanel.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

TeamTargetSelectMediator::TeamTargetSelectMediator() : WindowMediator("TeamTargetSelectMediator") {
  On(NotificationConstant::OPEN_TEAMTARGET_SELECTPANEL, &TeamTargetSelectMediator::Open);
  On(NotificationConstant::CLOSE_TEAMTARGET_SELECTPANEL, &TeamTargetSelectMediator::Destroy);
}

// The mode is set before Fill, which depends on it through Platform and Filter. Handlers are bound
// only to a fresh panel, while the content is filled at each opening.
void TeamTargetSelectMediator::Open(OpenMode mode) {
  view.Open({.path = TeamTargetSelectPanel::kTemplate, .animation = true},
            [this, mode](TeamTargetSelectPanel& panel, bool fresh) {
              currentMode = mode;
              panel.ShowLevelRow(mode != OpenMode::FromPlatMain);
              if (fresh) Bind();
              Fill();
            });
}

void TeamTargetSelectMediator::Bind() {
  Click(view->m_BtnClose, [this] { view.Close(true, true); });
  Click(view->m_BtnSelectLv, [this] { PickLevels(); });
  Click(view->m_BtnOk, [this] { Confirm(); });
  // A click passes no filter, which makes SelectCatalog mark the first activity instead of
  // searching for a stored target.
  view->m_DyListLeft->InitRendererList(
      [this](DynamicInfinityItem& row) { SelectCatalog(row.GetData<Ptr<TeamTargetCatalogVO>>(), {}); });
  view->m_DyListContent->InitRendererList(
      [this](DynamicInfinityItem& row) { SelectUnion(row.GetData<Ptr<TeamTargetVOUnion>>()); },
      [this](DynamicInfinityItem& row) {
        dynamic_cast<TeamTargetItem&>(row).UpdateToggle = [this, activity = row.GetData<Ptr<TeamTargetVOUnion>>()] {
          ShowRange(*activity->GetSelectTargetVO());
        };
      });
}

void TeamTargetSelectMediator::Fill() {
  const auto model = TeamProxy::Instance();
  const bool corps = Platform() == TeamProxy::kGroupPlatform;
  team_ = model->GetMyTeam();
  // The toggle always shows for the own team. From the main tab it shows only while the player has
  // no team, and for raid groups it stays hidden.
  ShowPart(view->m_ToggleAutoMatch, currentMode == OpenMode::FromPlatSelf || (!corps && !team_));
  view->m_ToggleAutoMatch->SetOn((team_ ? team_->IsAuto : model->GetRoleAutoMatch()) == 1);
  Localize(view->okLabel, team_ ? 19911322 : 19911321);

  catalogs_ = TeamProxy::GetTeamTargetCatalogList(Platform(), false);
  unions_.clear();
  view->m_DyListLeft->SetDataProvider(catalogs_);
  // Both lists start without a chosen activity. If the filter has no target, or its group is not
  // among the catalogs, the right one stays empty and Confirm finds nothing to store.
  view->m_DyListContent->SetDataProvider(unions_);
  const auto filter = Filter();
  const auto target = filter->PO();
  for (const auto& catalog : catalogs_) {
    if (target && catalog->GetGroupID() == target->targetGroup) SelectCatalog(catalog, filter);
  }
}

int TeamTargetSelectMediator::Platform() const {
  return currentMode == OpenMode::FromPlatCorps ? TeamProxy::kGroupPlatform : TeamProxy::kTeamPlatform;
}

// The main tab uses the filter for browsing teams, the other two modes that of the own team or
// raid group.
Ptr<TeamTargetSelectVO> TeamTargetSelectMediator::Filter() const {
  const auto model = TeamProxy::Instance();
  if (currentMode == OpenMode::FromPlatMain) return model->GetFilterAllTeamSelectVO();
  return model->Own(currentMode == OpenMode::FromPlatSelf).Filter();
}

// With a filter, the activity holding its target is marked; without one, the first is. ShowTarget
// then shows the range of the target found, and nothing more happens if there is none.
void TeamTargetSelectMediator::SelectCatalog(const Ptr<TeamTargetCatalogVO>& catalog,
                                             const Ptr<TeamTargetSelectVO>& filter) {
  for (const auto& other : catalogs_) other->SetIsSelect(other == catalog);
  view->m_DyListLeft->RefreshDataProvider();

  unions_ = Where(TeamProxy::GetTeamTargetVOListByGroup(catalog->GetGroupID()),
                  [&](const auto& one) { return one->GetSelectTargetVO()->PO->PlatformType == Platform(); });
  if (filter) {
    for (const auto& activity : unions_) {
      // A negative index means that the target is not in this activity, which then stays unmarked
      // and falls back to its first entry. An index of 2 marks the activity and selects its third
      // entry.
      const int index = activity->GetTargetIndexByTargetID(filter->TargetID);
      activity->m_IsSelect = index >= 0;
      activity->SelectIndex = std::max(index, 0);
    }
  } else if (!unions_.empty()) {
    unions_.front()->m_IsSelect = true;
  }
  view->m_DyListContent->SetDataProvider(unions_);
  if (!unions_.empty()) view->m_DyListContent->LocateRenderItemAtIndex(0, 0.3f);
  const auto target = ChosenTarget();
  if (!target) return;
  ShowTarget(*target);
  // The own party's range stays as it was chosen.
  const bool isOwn = filter && currentMode != OpenMode::FromPlatMain && filter->TargetID == target->GetID();
  // Must come after ShowTarget, which has just written the target's full range.
  if (isOwn) view->SetLevelLimitText(filter->MinLv, filter->MaxLv);
}

// Choosing an activity by hand also turns automatic matching on, unless it stands for any target.
// SelectCatalog leaves the toggle as it is.
void TeamTargetSelectMediator::SelectUnion(const Ptr<TeamTargetVOUnion>& chosen) {
  for (const auto& activity : unions_) activity->m_IsSelect = activity == chosen;
  view->m_DyListContent->RefreshDataProvider();
  const auto target = chosen->GetSelectTargetVO();
  ShowTarget(*target);
  if (target->GetID() != TeamTargetSelectVO::kAnyTarget) view->m_ToggleAutoMatch->SetOn(true);
}

void TeamTargetSelectMediator::ShowTarget(const TeamTargetVO& target) const {
  ShowRange(target);
  view->m_GoToggleContainer->SetActive(target.GetID() != TeamTargetSelectVO::kAnyTarget);
}

void TeamTargetSelectMediator::ShowRange(const TeamTargetVO& target) const {
  view->SetLevelLimitText(target.GetShowMinLevel(), target.GetShowMaxLevel());
}

Ptr<TeamTargetVO> TeamTargetSelectMediator::ChosenTarget() const {
  const auto activity = FirstWhere(unions_, &TeamTargetVOUnion::m_IsSelect);
  return activity ? activity->GetSelectTargetVO() : nullptr;
}

void TeamTargetSelectMediator::PickLevels() const {
  const auto target = ChosenTarget();
  if (!target) return;
  auto& wheels = view->m_NumReadingPanel;
  if (!wheels) {
    const auto prototype = ResourcesMgr::Load<SceneNode>(NumReadingPanel::kTemplate);
    wheels = SceneNode::Copy(prototype, view.Node())->Get<NumReadingPanel>();
    // Set before SetInitData starts the wheels, because ResetNumber ignores picks while there is
    // no handler.
    wheels->OnUpdateLevelRangeHandler = [&panel = *view](int min, int max) { panel.SetLevelLimitText(min, max); };
  }
  wheels->SetInitData(*target);
}

// Each check that fails returns before the window closes, so the player can correct the choice.
void TeamTargetSelectMediator::Confirm() {
  if (!TeamProxy::TeamOperationEnable()) return Tip(22500340);
  const auto target = ChosenTarget();
  if (!target) return;
  const auto model = TeamProxy::Instance();
  // The toggle can still be on while its container is hidden for any target, so the target is
  // tested too.
  const bool isAuto = target->GetID() != TeamTargetSelectVO::kAnyTarget && view->m_ToggleAutoMatch->IsOn();
  if (currentMode == OpenMode::FromPlatMain) {
    model->CreateFilterAllTeamSelectVO(target->GetID(), false);
    // With an own team the toggle was hidden by Fill, so its state is not applied. The range is
    // not stored in this mode either.
    if (!model->HasMyTeam()) model->ChangeTeamTargetAutoState(isAuto);
  } else if (currentMode == OpenMode::FromPlatSelf) {
    if (!AllFit(team_)) return Tip(21801303);
    model->CreateMyTeamSelectVO(target->GetID(), view->minLv, view->maxLv, true);
    model->ChangTeamTargetAutoStateFromRole(isAuto);
  } else {
    if (!AllFit(model->GetMyGroup())) return Tip(21801303);
    model->Group().SetFilter(target->GetID(), view->minLv, view->maxLv);
  }
  view.Close(true, true);
}

// One member outside the range is enough to refuse it. Without a party there is nobody to check,
// and the range passes.
bool TeamTargetSelectMediator::AllFit(const Ptr<TeamSVO>& party) const {
  const auto fits = [&](const auto& member) { return member->MatchTeamLevelFilter(view->minLv, view->maxLv); };
  return !party || std::ranges::all_of(party->Members, fits);
}

}  // namespace G
