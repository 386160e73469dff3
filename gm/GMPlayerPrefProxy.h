#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace G {

// Numbered values that an operator keeps on the device. The prefix of their keys keeps all other preferences out of
// reach.
class GMPlayerPrefProxy : public GameProxy {
 public:
  static constexpr int Id_RotateCameraX = 1, Id_RotateCameraY = 2;

  static GMPlayerPrefProxy& Instance() { return Module<GMPlayerPrefProxy>(); }

  float GetPlayerPref(int id) const;  // the first read stores the default
  static void SetPlayerPref(int id, float value);

 private:
  static constexpr char defaultName[] = "YUL2_PP_";

  static std::string KeyOf(int id) { return defaultName + std::to_string(id); }

  const std::map<int, float> defaultValueDic = {{Id_RotateCameraX, 187.5f}, {Id_RotateCameraY, 90}};
};

}  // namespace G
