/*
 * Layers three boss pages over shared bases. A common view holds the two VIP switches, a second
 * view layer adds a count of challenges that is refreshed every second, and the concrete views
 * mostly add a template path and a boss type. On the mediator side, BossPageOf ties each mediator
 * to its view and takes the class to derive from as second argument, so the handling of the
 * switches is written once while each page supplies its own count and fight button.
 */
#pragma once

#include "features/bosses/trial/BossPageMediator.h"

// The pages of wanted villains, realm bosses and world bosses: one list, and two switches for VIPs.
namespace G {

class FieldBossView : public LiveBossView {
 public:
  // Shows one of its two buttons.
  struct Switch {
    Ref<Button> on, off;

    void Show(bool isOn) const;
  };

  Ref<SceneNode> teQuanPanelObj;
  Ref<Button> btnVip, btnCloseTeQuan;
  Switch autoSwitch, doubleSwitch;

  void ShowHPCd(const Ptr<MartialArtBossVo>& state) override;

 protected:
  using LiveBossView::LiveBossView;
  void Fields(Binder& b) override;
  void Created() override;
};

// With a count of challenges, which come back over time.
class CountedBossView : public FieldBossView {
 public:
  Ref<Text> fightNum, receiveTimesTxt;

  void ShowTimes() const;
  void UpdatePerSecond() override;

 protected:
  // The cooldown is const, so a page has to choose it at construction, together with its boss
  // type.
  CountedBossView(BossType type, int recoveryCooldown) : FieldBossView(type), recoveryCooldown_(recoveryCooldown) {}
  void Fields(Binder& b) override;
  void Created() override;

 private:
  void UpdateReceiveTimes() const;

  const int recoveryCooldown_;
};

class BossTrialChuEView : public CountedBossView {
 public:
  static constexpr char kTemplate[] = "UI/BossTrial/BossTrialChuE";

  BossTrialChuEView();

  Ref<SceneNode> buyPanelObj;
  Ref<Button> btnAdd, btnComfirm, btnCloseBuy, btnCancelBuy;
  Ref<Text> buyPanelCostT, buyPanelTimesT;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
};

struct BossTrialStateView : CountedBossView {
  static constexpr char kTemplate[] = "UI/BossTrial/BossTrialState";

  BossTrialStateView();
};

// Derives from FieldBossView directly, so this page has neither the count texts nor their refresh
// every second.
struct BossTrialWorldView : FieldBossView {
  static constexpr char kTemplate[] = "UI/BossTrial/BossTrialWorld";

  BossTrialWorldView() : FieldBossView(BossType::World) {}
};

class FieldBossMediator : public BossPageOf<FieldBossView> {
 protected:
  using BossPageOf::BossPageOf;
  void BindButtons() override;
  void ShowView() override;
  void SetInfo(int index) override;
  // Pure because the pages differ in what they count: the world page's view has no count text at
  // all.
  virtual void RefreshFightTime() = 0;
  bool ChallengeIfTimesLeft() const;

 private:
  static constexpr int kAutoFromVip = 4, kDoubleFromVip = 5;

  static bool RequireVip(int level);
  void SwitchAuto(bool on) const;
  void SwitchDouble(bool on) const;
};

// The second argument puts FieldBossMediator beneath the page, so the switch handlers come with it
// while Page() still gives this page's own view type.
class BossTrialChuEMediator : public BossPageOf<BossTrialChuEView, FieldBossMediator> {
 public:
  BossTrialChuEMediator();

 private:
  static int Bought();
  static int PurchasesLeft();

  void BindButtons() override;
  void RefreshFightTime() override;
  // The result is dropped because nothing follows the challenge here.
  void OnClickFightBtn() override { ChallengeIfTimesLeft(); }
  void SetBuyPanelTimes() const;
  void OnClickBuyPanelBuyBtn();
};

class BossTrialStateMediator : public BossPageOf<BossTrialStateView, FieldBossMediator> {
 public:
  BossTrialStateMediator();

 private:
  void RefreshFightTime() override;
  void OnClickFightBtn() override;
};

class BossTrialWorldMediator : public BossPageOf<BossTrialWorldView, FieldBossMediator> {
 public:
  BossTrialWorldMediator();

 private:
  void RefreshFightTime() override;
  void OnClickFightBtn() override;
};

}  // namespace G
