#pragma once

#include "framework/ModelProxy.h"
#include "login/AccountVO.h"
#include "login/UserPo.h"

namespace engine {
class SceneRequest;
}

namespace G {

// The account that is signed in, all that is asked of the game server for it, and the ways back to the login and to
// the choice of roles.
class UserProxy : public ModelProxy {
 public:
  static constexpr char NAME[] = "UserProxy";

  UserProxy();
  void Reset() override;

  bool isSuperLogin = false;                // an operator signs in, with the next connection
  static inline bool isSelectRole = false;  // from a role's logout until the choice of roles is there
  static inline bool signsIn = false;       // the server's answer is still to come

  Ptr<UserPo> userPo;
  Ptr<UserAuthVO> userLoginVo;  // the last

  bool GetCreateRole() const { return _isCreateRole; }
  void SetCreateRole(bool value) { _isCreateRole = value; }
  // On the way to the login: nobody takes a lost line up again.
  static bool GetBackLogin();
  static void SetBackLogin(bool value);

  void UserShowLogin(bool isSdklogin);
  static void UserLogin(const std::string& iuid, const std::string& token, const std::string& password, int channel);
  static void UserSDKLogin(const std::string& iuid, const std::string& token, const std::string& password,
                           const std::string& deviceId, const std::string& channelKey, int channleCode, int age);
  // The older form, which no screen uses.
  static void UserSDKLogin(const std::string& channelid, const std::string& validateInfo, const std::string& isdebug,
                           const std::string& deviceId, const std::string& version, const std::string& sdkVersionCode,
                           const std::string& cmbiChannelId);
  static void UserSuperLogin(const std::string& iuid);
  static void CreateRole(int userId, const std::string& roleName, std::uint8_t clan, std::uint8_t gender, int faceId,
                         const std::string& uid);
  static void DeleteRole(std::int64_t roleId);
  static void RoleLogin(std::int64_t roleId);
  static void ChangeName(const std::string& roleName);

  void RoleLogout();
  static void ForgetRole();  // all that the models hold
  // What is to be told waits for the login screen, whose coming ends all windows.
  void UserLogout(std::function<void()> tell = {});
  void UserLogout(int reason);  // a text that a box says there, as tips float below the loading screen
  void OnLogoutHandler();       // the channel signed the player out

 private:
  Routine BackToLogin();
  static Routine LogoutRole();
  static Ptr<engine::SceneRequest> LeaveScene(int textId);
  static int GraphicsQuality();

  bool _isCreateRole = false;
  RoutineHandle channelTimer_;  // until the channel has signed the player out
  float awaitedUntil_ = 0;      // the late answer of a channel that has worn out the patience
  std::function<void()> _tell;
};

}  // namespace G
