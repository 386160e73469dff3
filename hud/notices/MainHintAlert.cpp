/*
 * Works out the text and the duration of a battle warning from the hint record of its skill, and
 * binds the two alerts of the view, which start hidden.
 */
#include "hud/notices/MainHintAlert.h"

#include "config/records/NewSkillPo.h"
#include "config/records/WarningHintsPo.h"
#include "ui/Widgets.h"
#include "world/characters/Character.h"
#include "world/scene/SceneController.h"

namespace G {

BattleWarning::BattleWarning(int skillid, int castid, std::vector<int> ids, Row<NewSkillPo> po)
    : skillID(skillid),
      castID(castid),
      targetIDs(std::move(ids)),
      skillPo(po),
      warningHintsPo(G::Find<WarningHintsPo>(po->hintsID)) {}

std::string BattleWarning::ToString() const {
  constexpr int kNamesTarget = 1, kPlain = 3;
  // A skill without a hint record counts as type 0 and gets an empty text.
  const int type = warningHintsPo ? warningHintsPo->hintsType : 0;
  if (type == kPlain) return warningHintsPo->hintsLines().Text();
  const auto scene = SceneController::Instance();
  if (type != kNamesTarget || targetIDs.empty() || !scene) return {};
  // The first target is the one that is named; if the scene no longer has it, the text is empty.
  const auto target = scene->getCharacter(targetIDs.front());
  if (!target || !target->characterVo) return {};
  return Format(warningHintsPo->hintsLines(), target->characterVo->name(), skillPo->name());
}

// Turns milliseconds into seconds, 2500 into 2.5. Unlike ToString, this needs a hint record.
float BattleWarning::GetDuringSec() const { return static_cast<float>(warningHintsPo->hintsTime) / 1000; }

void MainHintAlert::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_GoHintAlert, "HintAlert");
  b.Part(hintText, "HintAlert/Text");
  b.Part(m_GoWaringAlert, "WarningAlert");
  b.Part(warningText, "WarningAlert/Text");
}

void MainHintAlert::Created() {
  BaseUIView::Created();
  HideParts(m_GoHintAlert, m_GoWaringAlert);
}

}  // namespace G
