#pragma once

#include "engine/widgets/LoopList.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

// A line of either ranking. The first three places have a medal instead of their number.
class GangBattleRankLine : public LoopItem {
 public:
  std::vector<Ref<SceneNode>> medals{3};
  Ref<Text> txtId, txtName, txtPower;

 protected:
  void Fields(Binder& b) override;
  void Show(int place, const Str& name, std::int64_t power);
};

class GangBattleGangRankLoopItem : public GangBattleRankLine {
 public:
  Ref<Text> txtScore;

  void ScrollCellContent(const List<Any>& obj) override;

 protected:
  void Fields(Binder& b) override;
};

class NewGangBattleSelfRankLoopItem : public GangBattleRankLine {
 public:
  void ScrollCellContent(const List<Any>& obj) override;
};

// A past battle: the own guild, the other one, and how it ended for each.
class GangBattleLogLoopItemView : public LoopItem {
 public:
  Ref<Text> txtGang1Name, txtGang2Name;
  Ref<SceneNode> successSelf, failSelf, dogFallSelf, successEnemy, failEnemy, dogFallEnemy;

  void ScrollCellContent(const List<Any>& obj) override;
  void Set(const Str& selfName, const Str& enemyName, int state);

 protected:
  void Fields(Binder& b) override;
};

// A window that is one list of such lines.
template <class Line>
class GangBattleListView : public BaseUIView {
 public:
  Ref<Button> btnClose;
  Ref<LoopList> scrollRect;
  Ref<SceneNode> none;  // says that there is no line

  template <class Record>
  void ShowLines(const std::vector<Record>& records) {
    scrollRect->SetRows(records);
    scrollRect->RefreshCells();
    none->SetActive(records.empty());
  }

 protected:
  void Fields(Binder& b) override {
    BaseUIView::Fields(b);
    b.Part(btnClose, "Bg/CommonTitle/BtnClose");
    b.Rows<Line>(scrollRect, "Bg/Panel/Loop Vertical Scroll Rect");
    b.Part(none, "Bg/Panel/None");
  }
};

struct NewGangBattleGangRankView : GangBattleListView<GangBattleGangRankLoopItem> {
  static constexpr char kTemplate[] = "Template/NewGangBattle/NewGangBattleGangRankView";
};

struct NewGangBattleSelfRankView : GangBattleListView<NewGangBattleSelfRankLoopItem> {
  static constexpr char kTemplate[] = "Template/NewGangBattle/NewGangBattleSelfRankView";
};

struct NewGangBattleLogView : GangBattleListView<GangBattleLogLoopItemView> {
  static constexpr char kTemplate[] = "Template/NewGangBattle/NewGangBattleLogView";
};

// The guilds, as the server ranks them.
class NewGangBattleGangRankMediator : public WindowMediator<NewGangBattleGangRankView> {
 public:
  NewGangBattleGangRankMediator();

 private:
  void Show();
  void Update();
};

// The members who have signed up, strongest first.
class NewGangBattleSelfRankMediator : public WindowMediator<NewGangBattleSelfRankView> {
 public:
  NewGangBattleSelfRankMediator();

 private:
  void Show();
  void Update();
};

// The guild's past battles.
class NewGangBattleLogMediator : public WindowMediator<NewGangBattleLogView> {
 public:
  NewGangBattleLogMediator();

 private:
  void Show();
  void Update();
};

}  // namespace G
