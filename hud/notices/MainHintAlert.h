#pragma once

#include "ui/BaseUIView.h"

namespace G {

struct NewSkillPo;
struct WarningHintsPo;

// A cast of a skill that has a warning. The body of "BATTLE_WARNING_ALERT".
struct BattleWarning {
  BattleWarning(int skillid, int castid, std::vector<int> ids, Row<NewSkillPo> po);

  std::string ToString() const;  // empty when there is nothing to say, or nobody to name
  float GetDuringSec() const;

  int skillID, castID;
  std::vector<int> targetIDs;
  Row<NewSkillPo> skillPo;
  Row<WarningHintsPo> warningHintsPo;
};

// Two banners on the main screen: a scene's hint, and the warning of a dangerous skill.
class MainHintAlert : public BaseUIView {
 public:
  static constexpr char kPath[] = "UI/MainUI/MainHintAlert";

  Ref<SceneNode> m_GoHintAlert, m_GoWaringAlert;
  Ref<Text> hintText, warningText;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
};

}  // namespace G
