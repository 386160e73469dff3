/*
 * Shared front for mounts, their skills and masters. Getting off is the one call here that sends a
 * request; the horse getters answer 0.
 */
#pragma once

#include "framework/GameProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"

namespace G {

class HorseProxy : public GameProxy {
 public:
  int GetLastHorseId() const { return 0; }
  static HorseProxy& Instance() {
    static HorseProxy instance;
    return instance;
  }
  void RequestGetOn(int /*horseId*/) {}
  // Getting off goes through the mount command, with 0 as its argument, so there is no separate
  // dismount command to keep in step.
  void RequestGetOff() { Request(ProtocolIn::CMD_MAP_MOUNT, 0); }
  void InitHorseSkill() {}
  void InitHorseMaster() {}
  void RequestSkillInfo() {}
  void RequestMasterList() {}
  void RequestActivateByItemId(int /*itemd*/) {}
  void FirstHorseCheck(int /*itemId*/) {}
  void UpdateRedPoint() {}
  void UpdateRedPoint(int /*itemId*/) {}
  void SetLastHorseId(int /*id*/) {}
  int GetActiveHorse() const { return 0; }
};

}  // namespace G
