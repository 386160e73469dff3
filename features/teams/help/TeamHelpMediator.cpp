/*
 * Shows and changes the player's offer to help other teams. Opening wires the buttons once and
 * fills the panel from TeamProxy; each later support notification fills it again while the window
 * is live. Start and stop only send requests, so the panel takes on a new state when such a
 * notification arrives, not at the click.
 */
#include "features/teams/help/TeamHelpMediator.h"

#include "config/define/SystemParamType.h"
#include "config/helpers/StringUtil.h"
#include "config/records/SystemParamPo.h"
#include "features/teams/OwnNotes.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/TeamProxy.h"
#include "ui/Widgets.h"
#include "util/IdNumberVo.h"

namespace G {

void TeamHelpPanel::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_BtnClose, "BtnClose");
  b.Part(m_BtnStart, "BtnStart");
  b.Part(m_BtnStop, "BtnStop");
  b.Part(m_GoTxtAni, "Helping");
  b.Part(m_TxtReward0, "Rewards/Count");
  b.Part(m_TxtReward1, "Rewards/First");
  b.Part(m_TxtReward2, "Rewards/Second");
  b.Part(m_ToggleSet0, "Options/Toggle0");
  b.Part(m_ToggleSet1, "Options/Toggle1");
  b.Part(m_ToggleSet2, "Options/Toggle2");
}

TeamHelpMediator::TeamHelpMediator() : WindowMediator("TeamHelpMediator") {
  On(NotificationConstant::OPEN_TEAMHELPPANEL, &TeamHelpMediator::Open);
  On(NotificationConstant::UPDATE_TEAM_HELPSUPPORT, &TeamHelpMediator::Fill, When::Live);
}

void TeamHelpMediator::Open() {
  view.Open({.path = TeamHelpPanel::kTemplate, .animation = true}, [this](TeamHelpPanel& panel, bool fresh) {
    if (!fresh) return;  // what was chosen stays
    Click(panel.m_BtnClose, [this] { view.Close(); });
    Click(panel.m_BtnStart, [this] { Start(); });
    // The leading 0 ends the offer, where Start sends a leading 1; the three choices no longer
    // matter then.
    Click(panel.m_BtnStop, [] { TeamProxy::Instance()->RequestTeamHelpSupport(0, 0, 0, 0); });
    Fill();
  });
}

void TeamHelpMediator::Fill() {
  constexpr int kDailyHelpsParam = 295;
  const TeamSupportSVO& help = TeamProxy::Instance()->GetTeamSupportSVO();
  // One flag drives both buttons, so either start or stop is shown, not both.
  const bool helps = TeamProxy::Instance()->HelpsOthers();
  ShowPart(view->m_BtnStart, !helps);
  ShowPart(view->m_BtnStop, helps);
  ShowPart(view->m_GoTxtAni, helps);
  // While the player's own search runs and no help is offered, the toggles keep what they show,
  // because the stored parameters then belong to that search.
  if (helps || help.IsAuto == 0) {  // else they tell of the player's own search
    view->m_ToggleSet0->SetOn(help.Param0 == 1);
    view->m_ToggleSet1->SetOn(help.Param1 == 1);
    view->m_ToggleSet2->SetOn(help.Param2 == 1);
  }
  view->m_TxtReward0->SetText(Format("{0}/{1}", help.Count, Param(kDailyHelpsParam).Text()));
  view->m_TxtReward1->SetText(RewardProgress(0, help.Count));
  view->m_TxtReward2->SetText(RewardProgress(1, help.Count));
}

// The same index is read from two parameter lists, the amount per help and the limit, so both need
// an entry there. With 3 helps, 50 per help and a limit of 500 the text is "150/500".
std::string TeamHelpMediator::RewardProgress(int reward, int helps) {
  const auto amount = [&](int param) { return StringUtil::GetIdNumberVoList(Param(param))->at(reward)->num; };
  return Format("{0}/{1}", helps * amount(SystemParamType::AssistExpValue), amount(SystemParamType::AssistRewardLimit));
}

// Whoever already has a team gets a tip and nothing is sent. The toggles go out as 1 or 0, the
// values that Fill compares with.
void TeamHelpMediator::Start() const {
  if (TeamProxy::Instance()->HasMyTeam()) return Tip(21801291);
  TeamProxy::Instance()->RequestTeamHelpSupport(1, view->m_ToggleSet0->IsOn(), view->m_ToggleSet1->IsOn(),
                                                view->m_ToggleSet2->IsOn());
}

}  // namespace G
