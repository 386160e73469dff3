/*
 * Lists task finish conditions together with the path mode of each. GainBagItem and
 * FunctionCombatEffectiveness use Path::None, the others Path::Auto.
 */
#include "features/quests/QuestScripts.h"

namespace G {

std::span<const QuestScript> QuestScripts::WithOwnLogic() {
  using C = TaskFinishCondi;
  using Path = QuestScript::Path;
  // Static because the returned span only points at this table: an automatic array would be gone
  // once the function returns.
  static const QuestScript kScripts[] = {
      {{C::SubmitItem}, Path::Auto, {}},   {{C::FinishCopy}, Path::Auto, {}},
      {{C::FinishShimen}, Path::Auto, {}}, {{C::UseFourJumpfly}, Path::Auto, {}},
      {{C::WuZhengQin}, Path::Auto, {}},   {{C::FakePVP}, Path::Auto, {}},
      {{C::FakePVE}, Path::Auto, {}},      {{C::FinishTorvinDao}, Path::Auto, {}},
      {{C::EnterFakePVP}, Path::Auto, {}}, {{C::Esort}, Path::Auto, {}},
      {{C::Collect}, Path::Auto, {}},      {{C::ViewSceneAndPlayAni}, Path::Auto, {}},
      {{C::GainBagItem}, Path::None, {}},  {{C::FunctionCombatEffectiveness}, Path::None, {}},
  };
  return kScripts;
}

}  // namespace G
