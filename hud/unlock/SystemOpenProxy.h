#pragma once

#include <queue>
#include <unordered_set>

#include "framework/ModelProxy.h"

namespace G {

struct OpenSystemPo;

enum class SystemOpenTriggerType { NONE, GET_HORSE, GET_HERO, ENTER_DUNGEON, TAKE_FINISH, LV_UP = 99 };

// Which features the server has opened for the role.
class SystemOpenProxy : public ModelProxy {
 public:
  static constexpr char NAME[] = "SystemOpenProxy";
  static constexpr Vector3 iconAnimInitPos{};

  static Ref<SystemOpenProxy> Instance();
  SystemOpenProxy() : ModelProxy(NAME) {}
  void Reset() override;

  static bool isSystemOpen(int openID);
  static int OpenLevel(int feature);     // 0 for one without a row
  static bool HasLevelFor(int feature);  // whatever the server has opened
  static bool checkAndShowSystemNotOpenTip(int systemId);
  static void showSystemNotOpenTip(int systemID);
  // What the server has closed stays closed until the logout, whatever it reports later.
  bool isSystemHideByServer(int id) const;
  const std::vector<int>& getListServerCloseSystem() const { return listServerCloseSystem; }

  // Requests: a feature opens only with the server's answer.
  void saveSystemOpenState(int systemID) const;
  void saveSystemOpenStateByType(SystemOpenTriggerType type) const;
  void openAllSystem() const;

  // The steps of the server's messages.
  void clearSystemOpenDic() { systemOpenFromServer.clear(); }
  void updateSystemOpenFromServer(int systemID, bool isOpen);
  void addListServerClose(int systemId);
  static void startTriggerByID(int systemID);
  void addOpenedSystem(int key);
  void addWaitToShowSystem(int key);

  // The buttons of the main screen.
  static const std::map<int, std::string_view>& dicMainUIFunctionOpen();
  static std::string_view getPathByKey(int key);  // without a button, a path that leads nowhere
  static bool isFunctionGroupNeedShow(int row);

  // What to improve after a lost battle.
  static std::vector<Row<OpenSystemPo>> getRecommendSystem(int lv);
  static std::vector<Row<OpenSystemPo>> getRecommendSuitForLv(int lv, int count);

  int StateChangeTime = 0;                // whoever raises it makes the main screen look at its buttons again
  std::queue<int> queWaitToShowSystem;    // features that wait for their pop-up
  bool rightBottomSystemOpening = false;  // the menu in that corner is expanded

 private:
  static void UpdateRedPoints(int systemID);

  std::unordered_set<int> systemOpenFromServer;
  std::vector<int> listServerCloseSystem;
  std::unordered_set<int> _openedSystem;  // each gets one pop-up
};

inline constexpr int kNotOpenTip = 21800788;

// Whether the feature is open. If not, the player gets the tip.
bool RequireOpen(int feature, int tip = kNotOpenTip);
// Shows a button or a tab when all its features are open now, else hides it.
void ShowIfOpen(const Ref<SceneNode>& part, std::initializer_list<int> features);

}  // namespace G
