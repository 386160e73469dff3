#pragma once

#include "features/companions/TorvinProxy.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

struct NewItemPo;
class TorvinDevourPage;
struct TorvinLevelPage;
struct TorvinPage;
class TorvinPointsPage;
struct TorvinRebirthPage;
struct TorvinRecruitPage;
class TorvinSkillPage;
struct TorvinTrainPage;
struct TorvinWashPage;

struct TorvinRow : LoopItem {
  Ref<Button> button;
  Ref<Image> icon, frame;
  Ref<Text> name, level, power, state;
  Ref<SceneNode> vacant, select, redPoint;

  void ScrollCellContent(const List<Any>& content) override;
  void Fields(Binder& b) override;
};

// One of all companions that there are.
struct TorvinBookRow : LoopItem {
  Ref<Image> icon, frame;
  Ref<Text> name, skills, state;

  void ScrollCellContent(const List<Any>& content) override;
  void Fields(Binder& b) override;
};

struct TorvinView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Torvin/TorvinView";
  // The first six are asked for by number.
  enum Tab { kLevel, kTrain, kWash, kSkills, kRecruit, kBook, kPoints, kRebirth, kDevour, kTabs };

  Ref<Button> btnClose;
  std::vector<Ref<Toggle>> tabs;
  std::vector<Ref<SceneNode>> dots;
  Ref<TorvinLevelPage> level;
  Ref<TorvinPointsPage> points;
  Ref<TorvinTrainPage> train;
  Ref<TorvinRebirthPage> rebirth;
  Ref<TorvinDevourPage> devour;
  Ref<TorvinWashPage> wash;
  Ref<TorvinSkillPage> skills;
  Ref<TorvinRecruitPage> recruit;
  Ref<LoopList> book;

  Ref<SceneNode> heroes, chosen, none;  // the list, and what stands beside it
  Ref<LoopList> list;
  Ref<Button> btnIsland;
  Ref<SceneNode> islandDot;
  Ref<TextureImage> figure;
  Ref<Text> txtName, txtLevel, txtPower, txtDead, txtFight, txtLine, txtLock;
  Ref<Button> btnFight, btnLine, btnLock, btnName;
  Ref<SceneNode> renaming;
  Ref<TextInput> inputName;
  Ref<Button> btnRename, btnKeepName;

  Ref<TorvinPage> PageOf(int tab) const;  // of the chosen companion; none for the other tabs
  void ShowWait();                        // until the chosen one lives again
  void Fields(Binder& b) override;

 protected:
  void Frame() override;
};

// The player's companions: who they are, and all that can be done with them.
class TorvinMediator : public WindowMediator<TorvinView> {
 public:
  static constexpr char NAME[] = "TorvinMediator";

  TorvinMediator();

 private:
  void OpenTab(int tab);
  void OpenRecruiting() { Open(TorvinView::kRecruit); }
  void ShowRecruits(const List<std::string>& awards);
  void HideRecruits();
  void Open(int tab, std::function<void()> then = {});
  void Bind();
  void SelectTab(int tab);
  void Choose(TorvinProxy::HeroId id);
  void AskForWash() const;
  void AskAnew();
  void ShowGrowth();
  void Refresh();
  void ShowChosen();
  void ShowDots();
  void StandInLine();
  void Rename();
  void Closed() override;

  int tab_ = 0;
  int figure_ = 0;  // the model that is shown
};

struct TorvinGainView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Torvin/TorvinGain";

  Ref<Button> btnClose, btnOk;
  Ref<TextureImage> figure;
  Ref<Text> txtName;

  void Fields(Binder& b) override;
};

// A companion that an item has just brought.
class TorvinGainMediator : public WindowMediator<TorvinGainView> {
 public:
  TorvinGainMediator();

 private:
  void Await(const Row<NewItemPo>& item);
  void OnItemUsed(int itemId);
  void Hide() { view.Close(); }

  int awaited_ = 0;  // the item that is being used
};

}  // namespace G
