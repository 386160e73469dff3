#pragma once

#include "framework/Facade.h"
#include "framework/ModelProxy.h"

namespace G {

enum class CompeteState { NONE, ON, OFF };  // whether the player accepts duels
enum class CompeteAcceptState { NONE, AGREE, DISAGREE };
enum class CompeteResultState { NONE, WIN, LOSE, DRAW };

struct CompeteInviteInfo {
  std::int64_t inviteId = 0;  // the inviter's role
  std::string name;
  int lv = 0, clan = 0;
};

// Duels: a player invites another one in a marked area of the city, and the two fight in a scene of their own.
class CompeteProxy : public ModelProxy {
 public:
  static Ref<CompeteProxy> Instance() { return Facade::Proxy<CompeteProxy>(); }
  CompeteProxy() : ModelProxy("CompeteProxy") {}
  void Reset() override {}

  Ptr<CompeteInviteInfo> getCompeteInviteInfo() const { return _competeInviteInfo; }  // the one that is shown
  static CompeteState getCompeteState();
  static bool isInCompeteArea();
  static bool isInCompeteArea(int scene, Vector3 at);  // of anybody
  static bool isCompeting();
  static void openCompeteTip();

  static void requestCompeteSetState(CompeteState state);
  static void requestCompeteInvite(std::int64_t roleId);
  static void requestCompeteAccept(CompeteAcceptState state, std::int64_t roleId);
  static void requestCompeteGiveUp();

  static void responseCompeteSetState(CompeteState state);
  void responseCompeteInvite(const Ptr<CompeteInviteInfo>& info);
  static void responseCompeteAccept(const std::string& name);
  static void responseCompeteResult(CompeteResultState state);
  static void responseClearAllInvite();
  static void competeCount(int leftSec);
  static void competeStart() { responseClearAllInvite(); }
  static void competeEnd();

 private:
  Ptr<CompeteInviteInfo> _competeInviteInfo;
};

}  // namespace G
