/*
 * Shows the guild battle's rewards as three scrolling lists that differ just in their line class,
 * their prefab and the notification that brings them up. The line class fixes the length of its
 * list through kRows, the page template binds the list and fills it, and the mediator template
 * waits for the page's notification. That notification carries the page's node: the mediator
 * adopts it first and then has the page show its lines, since the list can't be reached before the
 * view is there.
 */
#pragma once

#include "engine/widgets/LoopList.h"
#include "features/guildbattles/OwnNotes.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

// What the guild's result gives: victory, defeat, taking part, a draw.
class NewGangBattleRewardFamilyItemView : public LoopItem {
 public:
  // The length of this array is the length of the list as well as of marks, so a row added here
  // lengthens both.
  static constexpr std::array kRows{10, 11, 7, 12};  // of the battle's settings, one for each line

  // Holds one empty reference for each row from the start, four for now, so that the slots can be
  // reached by index.
  std::vector<Ref<SceneNode>> marks{kRows.size()};
  Ref<SceneNode> items;

  void ScrollCellIndex(int idx) override;

 protected:
  void Fields(Binder& b) override;
};

// Rewards with a caption that says what they are for.
class GangBattleRewardLine : public LoopItem {
 public:
  Ref<Text> TxtRank;
  Ref<SceneNode> items;

 protected:
  void Fields(Binder& b) override;
};

// By the player's place.
class NewGangBattleRewardMySelfItemView : public GangBattleRewardLine {
 public:
  static constexpr std::array kRows{13, 14, 15, 16, 17};

  void ScrollCellIndex(int idx) override;
};

// By the player's score.
class NewGangBattleRewardMySelfScoreItemView : public GangBattleRewardLine {
 public:
  // The numbers follow no steady step (8, then 21 down to 18), so a line's row has to be looked up
  // here and can't be reckoned from its position.
  static constexpr std::array kRows{8, 21, 20, 19, 18};
  static constexpr char SHOW_TXT1[] = "双方积分第一", SHOW_TXT2[] = "积分达到{0}";

  void ScrollCellIndex(int idx) override;
};

// Line needs a static kRows with a size, and has to be a type that the binder can use for the rows
// of a list.
template <class Line>
class GangBattleRewardPage : public BaseUIView {
 public:
  Ref<LoopList> scrollRect;

  void ShowLines() {
    // The count goes in before the refresh, so that the cells are drawn for the new length.
    scrollRect->SetRows(static_cast<int>(Line::kRows.size()));
    scrollRect->RefreshCells();
  }

 protected:
  void Fields(Binder& b) override {
    BaseUIView::Fields(b);
    // The three pages share this path, so each of their templates has to keep the list under this
    // name.
    b.Rows<Line>(scrollRect, "Loop Vertical Scroll Rect");
  }
};

struct NewGangBattleRewardFamilyView : GangBattleRewardPage<NewGangBattleRewardFamilyItemView> {
  static constexpr char kTemplate[] = "Template/NewGangBattle/NewGangBattleRewardFamilyView";
  static constexpr NoteName<Ref<SceneNode>> kShow = NotificationConstant::SHOW_NEW_GANG_BATTLE_REWARD_FAMILY_VIEW;
};

struct NewGangBattleRewardMySelfView : GangBattleRewardPage<NewGangBattleRewardMySelfItemView> {
  static constexpr char kTemplate[] = "Template/NewGangBattle/NewGangBattleRewardMySelfView";
  static constexpr NoteName<Ref<SceneNode>> kShow = NotificationConstant::SHOW_NEW_GANG_BATTLE_REWARD_MYSELF_VIEW;
};

struct NewGangBattleRewardMySelfScoreView : GangBattleRewardPage<NewGangBattleRewardMySelfScoreItemView> {
  static constexpr char kTemplate[] = "Template/NewGangBattle/NewGangBattleRewardMySelfScoreView";
  static constexpr NoteName<Ref<SceneNode>> kShow = NotificationConstant::SHOW_NEW_GANG_BATTLE_REWARD_MYSELF_SCORE_VIEW;
};

// Page has to offer kShow, with a node as its payload to suit Show, and ShowLines.
template <class Page>
class GangBattleRewardPageMediator : public WindowMediator<Page> {
 protected:
  explicit GangBattleRewardPageMediator(const char* name) : WindowMediator<Page>(name) {
    this->On(Page::kShow, &GangBattleRewardPageMediator::Show);
  }

 private:
  void Show(const Ref<SceneNode>& page) {
    this->view.Adopt(page);
    // Nothing is drawn if the adoption left no view.
    if (this->view) this->view->ShowLines();
  }
};

struct NewGangBattleRewardFamilyMediator : GangBattleRewardPageMediator<NewGangBattleRewardFamilyView> {
  NewGangBattleRewardFamilyMediator() : GangBattleRewardPageMediator("NewGangBattleRewardFamilyMediator") {}
};

struct NewGangBattleRewardMyselfMediator : GangBattleRewardPageMediator<NewGangBattleRewardMySelfView> {
  NewGangBattleRewardMyselfMediator() : GangBattleRewardPageMediator("NewGangBattleRewardMyselfMediator") {}
};

struct NewGangBattleRewardMySelfScoreMediator : GangBattleRewardPageMediator<NewGangBattleRewardMySelfScoreView> {
  NewGangBattleRewardMySelfScoreMediator() : GangBattleRewardPageMediator("NewGangBattleRewardMySelfScoreMediator") {}
};

}  // namespace G
