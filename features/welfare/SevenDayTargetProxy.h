#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "util/DateTime.h"

namespace msg {
struct S2CFindSevenDayTarget;
struct S2CSevenDayAward;
struct SevenAwardStatus;
struct SevenDayToPage;
}  // namespace msg

namespace G {

struct SevenDayPeriodPo;
struct SevenDayTargetPo;

struct TargetStatuVo {
  enum class Statu { HandedIn, InProgress, Finished };

  int questId = 0;
  Statu statu = Statu::HandedIn;
};

// An event of seven days, each with pages of quests and packages, and a track of rewards for the points they earn.
class SevenDayTargetProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int ONE_PERIOD_DAYS = 7;
  enum : int { kTaskPage = 1, kPackagePage = 2 };  // a row's `pageType`

  static SevenDayTargetProxy& Instance() { return Module<SevenDayTargetProxy>(); }
  void Init() override;
  void Reset() override;

  Ptr<msg::S2CFindSevenDayTarget> SevenDayTargetData;  // none before the first
  DateTime EndDateTime() const { return BeginDateTime() + ONE_PERIOD_DAYS * DateTime::kDay; }
  bool Runs() const;

  // While it runs. Days and pages count from 1.
  int NowDay() const;
  Row<SevenDayPeriodPo> Period() const;
  std::vector<Row<SevenDayTargetPo>> PagesOf(int day) const;
  std::vector<TargetStatuVo> SortedTasks(int day, int pageId) const;
  std::optional<int> PackageStatus(int day, int pageId) const;  // 0 for sale, 1 bought; none for no package
  const std::vector<msg::SevenAwardStatus>& Steps() const;
  static int Points();

  bool GetIsShowRedPoint() const;
  bool IsStepReady(const msg::SevenAwardStatus& step) const;  // reached and not taken
  bool IsDayRed(int day) const;
  bool IsPageRed(int day, int pageId) const;

  static void SendC2SSevenDayAward(int index);
  void BuyPackage(int productKey);
  void OnPackageRechargeCompletBack(int productKey);
  void RefreshTaskStatu(int taskId, TargetStatuVo::Statu statu);

 private:
  static constexpr char TIMER_NAME[] = "SEVEN_DAY_TARGET_TIMER";

  struct Target {
    int questId = 0;
    bool handedIn = false;
  };
  struct TaskPage {
    int day = 0, pageId = 0;
    std::vector<Target> quests;
  };

  void OnS2CFindSevenDayTarget(const Ptr<msg::S2CFindSevenDayTarget>& state);
  void OnS2CSevenDayAward(const msg::S2CSevenDayAward& reply);
  DateTime BeginDateTime() const;
  void ReadTaskPages();
  static std::vector<Target> ReadTargets(std::string_view pairs);
  static TargetStatuVo::Statu StatuOf(const Target& target);
  bool IsRed(const TaskPage& page) const;
  void OnTimer();
  msg::SevenDayToPage* PackagePage(int day, int pageId) const;

  std::vector<TaskPage> taskPages_;  // in the server's order
  int dayAtReceipt_ = 0;             // of the event
  float receivedAt_ = 0;             // on the engine's clock
  int rechargeCD = 0;                // seconds until the next package may be ordered
};

}  // namespace G
