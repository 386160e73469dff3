#pragma once

#include "framework/Facade.h"
#include "framework/ModelProxy.h"
#include "util/OrderedMap.h"

namespace G {

struct DungeonPo;
struct NewItemPo;
struct NewMonsterPo;
struct NewTaskPo;
struct ScenePo;

// An operator's commands. Most are chat lines; the server alone decides whether the sender may give them.
class GMProxy : public ModelProxy {
 public:
  using Record = std::variant<Row<NewItemPo>, Row<NewTaskPo>, Row<NewMonsterPo>, Row<ScenePo>, Row<DungeonPo>>;
  enum class Shortcut { None, Ran, LacksNumber };

  static Ref<GMProxy> Instance() { return Facade::Proxy<GMProxy>(); }
  GMProxy() : ModelProxy("GMProxy") {}
  void Reset() override;

  std::vector<Record> poList;  // what the panel's search has found
  bool isCheatSpeed = false, isAutoStrengthen = false, isShowLog = false;
  bool isHundredMessage = false;  // the connection repeats every message

  // Typed texts.
  void initCommand();
  Shortcut RunShortcut(const std::string& typed) const;
  static void sendCommand(const std::string& commandStr);

  // The role.
  static void levelup() { sendCommand("-lvUp 1"); }
  static void levelup10(bool isBreakLimit);
  static void revive() { sendCommand("-revive"); }
  static void die() { sendCommand("-die"); }
  static void switchTask(int taskId);
  static void addMGZDPoint(int point);
  static void openAllSystem();

  // What it owns.
  static void addItem(int itemId, std::int64_t itemNum, bool isBind);
  static void addMoney();
  static void powerful();
  static void unlockBag();
  static void abilityLevelup();
  static void giveRedPacker();
  static void caihong();
  static void qionghua();
  static void chongzhu();
  static void addMount();

  // Scenes and battles.
  static void win() { sendCommand("-win"); }
  static void lose() { sendCommand("-lose"); }
  static void switchScene(int sceneId);
  static void addMonster(int monsterId);
  static void enterDungeon(int dungeonId);
  static void refreshSSFE() { sendCommand("refreshTgds"); }
  static void deathMatch();
  static void topOfHuaMountain();

  // The server's clock.
  static void changeTime(int hour, int minute, int second);
  static void changeDate(int year, int month, int day);
  static bool isDateAvalible(int year, int month, int day);
  static void revertDateTime() { sendCommand("-syn"); }

  void changeLogSwitch();

  // Names for the search.
  static int IdOf(const Record& po);
  static std::string getWholeName(const Record& po, bool useColor);
  static std::string getPingyinName(std::string_view name);  // the initials of all that isn't ASCII
  static char getFirstChar(std::string_view str);            // of one character; '*' when it has none
  static std::string_view getColor(int quality);

 private:
  static constexpr int kFirstCurrency = 100002, kCurrencies = 12;
  static constexpr float kItemsArrive = 0.5f;  // seconds after their command

  static std::optional<int> NumberAfter(std::string_view typed, char separator);
  static void Mail(std::string command);
  static void Match(void (*request)());

  OrderedMap<std::string, void (*)()> dicGMCommand;          // by the whole text
  OrderedMap<std::string, void (*)(int)> dicGMCommandParam;  // by any part of it
};

}  // namespace G
