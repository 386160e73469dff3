#pragma once

#include "framework/DataModelManager.h"
#include "framework/GameFacade.h"
#include "util/IdNumberVo.h"

namespace msg {
struct S2CFindRoleData;
struct S2CRoleLv3Up;
}  // namespace msg

namespace G {

struct ArtifactPo;
struct PassiveSkillPo;

// The role's artifact, which grows along a chain of steps with consecutive ids.
class ArtifactProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int kItemId = 109011;  // what it is shown as

  static ArtifactProxy& Instance() { return Module<ArtifactProxy>(); }
  void Init() override;
  void Reset() override { id = 0; }

  int id = 0;  // of the step that it has reached; 0 until it is activated

  static Row<ArtifactPo> GetArtifactPo(int step);
  static Row<PassiveSkillPo> GetSkill(int step);
  static int GetArtifactPower(int step);
  static bool IsLevelUp(int step);             // else the way to the next one is a breakthrough
  std::optional<IdNumberVo> NextCost() const;  // none at the last step
  bool IsRed() const;
  void OpenView() const;  // the window of its growth, or the one that activates it

  static void SendRoleLv3Up();
  void SendC2SFindRoleData();

 private:
  static constexpr int kStepField = 37;  // of a role's data

  void OnStep(const msg::S2CRoleLv3Up& reply);
  void OnRoleData(const msg::S2CFindRoleData& data);
  void SetStep(int step);
};

}  // namespace G
