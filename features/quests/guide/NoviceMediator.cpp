/*
 * Answers a trigger with the first step in the table that names it and has no key on this device
 * for the role. The key is written when NoviceView reports the end of the step, so one whose
 * target wasn't found stays due for the next trigger.
 */
#include "features/quests/guide/NoviceMediator.h"

#include "config/StaticGroup.h"
#include "config/records/NewbiePo.h"
#include "engine/device/Preferences.h"
#include "features/quests/NewGuideProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "util/Format.h"
#include "util/Lists.h"

namespace G {

NoviceMediator::NoviceMediator() : WindowMediator("NoviceMediator") {
  On(NotificationConstant::START_DO_NOVICE, &NoviceMediator::OnTrigger);
}

std::string NoviceMediator::DoneKey(int group, int step) {
  // Role 7, group 2 and step 1 give "Novice_7_2_1".
  return Format("Novice_{0}_{1}_{2}", MyRole().roleid, group, step);
}

void NoviceMediator::OnTrigger(int trigger) {
  const auto step = FirstWhere(All<NewbiePo>(), [&](Row<NewbiePo> row) {
    return row->triggering == trigger && !Preferences::Has(DoneKey(row->newbie_group, row->newbie_step));
  });
  // Two masks with different holes would lock each other.
  if (!step || NewGuideProxy::Instance().IsForcing()) return;
  // Below the questions: one that comes up meanwhile can be answered.
  view.Open({.path = NoviceView::kTemplate, .layer = CanvasLayerOption::System}, [step](NoviceView& v, bool) {
    // Takes group and number from the report, not from the captured step, because the view may
    // still be busy with an earlier one.
    v.m_actClicked = [](int group, int number, int, int) { Preferences::SetInt(DoneKey(group, number), 1); };
    v.StartDoNovice(step);
  });
}

}  // namespace G
