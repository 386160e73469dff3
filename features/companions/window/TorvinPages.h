#pragma once

#include <set>

#include "engine/scene/Component.h"
#include "features/companions/TorvinProxy.h"

namespace G {

struct HeroSkillPo;
struct StepRow;

// A figure that grows: its name, what it is, and what comes to it.
struct TorvinGainRow : Component {
  Ref<Text> name, value, gain;
  Ref<Text> effect;            // what one more brings, where that isn't plain
  Ref<Button> btnAdd, btnSub;  // the second only where something can be taken back

  void Fields(Binder& b) override;
};

std::string TorvinName(const TorvinVO& hero);   // that of its kind until it is renamed
std::string TorvinTitle(const TorvinVO& hero);  // the same in the colour of its quality

// A page of the companions' window, for the one that is chosen there: its buttons act on that one.
struct TorvinPage : Component {
  virtual void Show(const TorvinVO& hero) = 0;
  static void OnHero(const Ref<Button>& button, const std::function<void(const TorvinVO&)>& act);
};

struct TorvinLevelPage : TorvinPage {
  Ref<Text> txtLevel, txtExp, hint;
  Ref<SceneNode> attributes, attribute, items;
  Ref<Button> btnOne, btnHighest;

  void Show(const TorvinVO& hero) override;
  void Fields(Binder& b) override;

 protected:
  void Created() override;
};

// The free points are laid out first, and only sent as a whole.
class TorvinPointsPage : public TorvinPage {
 public:
  Ref<Text> txtLeft, txtPlan;
  std::vector<Ref<TorvinGainRow>> rows;
  Ref<Button> btnConfirm, btnReset, btnPlan;

  void Show(const TorvinVO& hero) override;

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  void Shift(std::size_t attribute, int by);
  int Wanted() const;  // points laid out so far
  static int Most(const TorvinVO& hero);
  static std::string PlanOf(const TorvinVO& hero);
  static std::string EffectOf(const TorvinVO& hero, int attribute);  // of one point

  static constexpr int kEachLevel = 5;

  TorvinProxy::HeroId of_ = 0;
  TorvinVO::Points wanted_{};
};

// Fosters the aptitudes up to their caps, then breaks through to higher ones.
struct TorvinTrainPage : TorvinPage {
  Ref<Text> txtBreak, txtTrain;
  std::vector<Ref<TorvinGainRow>> rows;
  Ref<SceneNode> cost, highest;
  Ref<Button> btnTrain;

  static const std::array<const char*, 6> kAptitudes;

  void Show(const TorvinVO& hero) override;
  void Fields(Binder& b) override;

 protected:
  void Created() override;
};

// The next life, or none: what the companion gives back when it leaves.
struct TorvinRebirthPage : TorvinPage {
  Ref<Text> txtCount, txtLevel, txtReturns, highest;
  Ref<SceneNode> cost;
  Ref<Button> btnRebirth, btnDecompose, btnRecycle;

  void Show(const TorvinVO& hero) override;
  void Fields(Binder& b) override;

 protected:
  void Created() override;
};

class TorvinDevourPage : public TorvinPage {
 public:
  Ref<Text> txtLevel;
  Ref<SceneNode> list, row, none;
  Ref<Button> btnDevour;

  void Show(const TorvinVO& hero) override;

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  static std::string Progress(const TorvinVO& hero);
  void Ask(const TorvinVO& hero);

  std::set<TorvinProxy::HeroId> prey_;
};

// Rolls the talents anew. The old ones stay until the new ones are saved.
struct TorvinWashPage : TorvinPage {
  Ref<SceneNode> rows, cost;
  Ref<StepRow> row;
  Ref<Button> btnWash, btnSave;

  void Show(const TorvinVO& hero) override;
  void Fields(Binder& b) override;

 protected:
  void Created() override;
};

// The skills, and the books at hand. What is ticked stays when a new skill takes another's place.
class TorvinSkillPage : public TorvinPage {
 public:
  Ref<SceneNode> list, row, books, noBook;

  void Show(const TorvinVO& hero) override;

 protected:
  void Fields(Binder& b) override;

 private:
  static std::string About(const HeroSkillPo& skill);
  void Learn(int skill) const;

  TorvinProxy::HeroId of_ = 0;
  std::set<int> kept_;
};

}  // namespace G
